#pragma once

#include "ServerControl.h"
#include "Thumbs.h"

namespace OlvexApp {

/// A player with two thumbs who never gets tired. It knows no screen: it touches whatever it sees, and likes
/// best what it knows least, what has just appeared, and what leads on. It taps, holds, drags, types and goes
/// back, also while things move.
class RestlessPlayer
{
public:
    RestlessPlayer(QQuickWindow& window, ServerControl& server, HouseRules& rules, QRandomGenerator& random);

    /// Once a frame.
    void Play();

private:
    bool Happens(double probability) { return m_Random.generateDouble() < probability; }
    void Act(int finger);
    void GoBack();
    void PressTheFocused();
    void Type();
    QString SomethingToWrite();
    void Press(int key, const QString& text = {});
    /// The least known of what can be touched now, with some luck.
    std::optional<std::pair<QString, QPointF>> ChooseTarget();

    QQuickWindow& m_Window;
    ServerControl& m_Server;
    QRandomGenerator& m_Random;
    Thumbs m_Thumbs;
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
