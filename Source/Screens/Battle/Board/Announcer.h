#pragma once

#include "Animator.h"

#include <deque>

namespace OlvexApp {

/// The banner over the board. Each message plays the state "Announcer"; further ones wait for its end. While
/// the banner is hidden, it drops all messages and calls back at once.
class Announcer : public Animator
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER m_Message NOTIFY changed)

public:
    /// Calls back when nearly all of the banner has been shown.
    void Announce(const QString& message, Handler<> animCallback);
    /// Whether `Skip` would drop a message that hasn't been shown.
    bool IsAnnouncing() const { return !m_Waiting.empty(); }
    /// Ends the banner and drops all messages, without calling back. For when a new state is loaded.
    void Skip();

signals:
    void changed();

protected:
    void OnDisabled() override;

private:
    struct Announcement
    {
        QString Message;
        Handler<> Shown;
    };

    void PlayNext();

    /// The first is being shown.
    std::deque<Announcement> m_Waiting;
    bool m_IsPlaying = false;
    RoutineHandle m_Wait;
    QString m_Message;
};

}
