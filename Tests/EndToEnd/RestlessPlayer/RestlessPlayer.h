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

    /// Call it once a frame.
    void Play();

private:
    bool Happens(double probability) { return m_Random.generateDouble() < probability; }
    void Act(int finger);
    void GoBack();
    void PressTheFocused();
    void Type();
    QString SomethingToWrite();
    void Press(int key, const QString& text = {});
    /// Chooses at random what to touch now. The less something is known, the likelier it is chosen.
    std::optional<std::pair<QString, QPointF>> ChooseTarget();

    QQuickWindow& m_Window;
    ServerControl& m_Server;
    QRandomGenerator& m_Random;
    Thumbs m_Thumbs;
    /// How well each kind of item is known. One that has changed nothing soon becomes unlikely. The first
    /// values are random, so every player prefers other items.
    QHash<QString, double> m_Known;
    QString m_LastTouched;
    std::vector<QQuickItem*> m_LastSeen;
    /// True while there is so little to touch that it may be better to wait.
    bool m_IsPatient = false;
    /// How often the player has acted since the screen last changed.
    int m_FruitlessActs = 0;
    /// Frames until the next step.
    int m_Rest = 0;
};

}
