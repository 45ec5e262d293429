#pragma once

#include "Component.h"
#include "Handler.h"

namespace OlvexApp {

/// Covers the whole screen for a moment, in which the screen behind it may change.
class BattleTransition : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// From 0 to 1. At 0.5 the whole screen is covered.
    Q_PROPERTY(double time MEMBER m_Time NOTIFY timeChanged)

public:
    static void Apply(Handler<> middleAction, Handler<> endAction);

signals:
    void timeChanged();

private:
    void Play(double duration, Handler<> middleAction, Handler<> endAction);

    static inline QPointer<BattleTransition> s_Instance;

    double m_Time = 0;
};

}
