#pragma once

#include "ServerControl.h"
#include "Touches.h"

#include <QQuickWindow>
#include <QRandomGenerator>

#include <array>

namespace OlvexApp {

/// A player with two thumbs who never gets tired. It knows no screen: it touches whatever it sees, and likes
/// best what it knows least, what has just appeared, and what leads on. It taps, holds, drags, types and goes
/// back, also while things move.
class RestlessPlayer
{
public:
    RestlessPlayer(QQuickWindow& window, ServerControl& server, QRandomGenerator& random);

    /// Once a frame.
    void Play();

private:
    struct Thumb
    {
        QPointF From;
        QPointF To;
        int Frames = 0;
        int FramesLeft = 0;
        bool IsDown = false;
    };

    bool Happens(double probability) { return m_Random.generateDouble() < probability; }
    void Move(int finger);
    void Act(int finger);
    void Touch(int finger, const QString& how, QPointF from, QPointF to, int frames);
    void GoBack();
    void Type();
    QString SomethingToWrite();
    void Press(int key, const QString& text = {});
    /// The least known of what can be touched now, with some luck.
    std::optional<std::pair<QString, QPointF>> ChooseTarget();

    QQuickWindow& m_Window;
    ServerControl& m_Server;
    QRandomGenerator& m_Random;
    Touches m_Touches{m_Window};
    std::array<Thumb, 2> m_Thumbs;
    /// How well each kind of thing is known. What has changed nothing soon bores, and every player begins
    /// with a taste of their own.
    QHash<QString, double> m_Known;
    QString m_LastTouched;
    std::vector<QQuickItem*> m_LastSeen;
    /// There is so little to touch that it may be better to wait and see, for a while.
    bool m_IsPatient = false;
    /// Since the screen has changed.
    int m_FruitlessActs = 0;
    /// Frames until the next step.
    int m_Rest = 0;
};

}
