#pragma once

#include "Animator.h"

#include <deque>

namespace OlvexApp {

/// Plays how a number of the board grows or shrinks, one change after the other. Its states wait for the
/// triggers "Increase" and "Decrease".
class NumberFeedback : public Animator
{
    Q_OBJECT
    QML_ELEMENT
    /// The change that is being shown.
    Q_PROPERTY(int delta MEMBER m_Delta NOTIFY changed)
    /// The opponent has caused the change.
    Q_PROPERTY(bool special MEMBER m_Special NOTIFY changed)

public:
    struct Change
    {
        int Delta = 0;
        bool Special = false;
        /// Called when the animation begins.
        Handler<> Started = {};
        /// Called when the animation has reached `TargetNormTime`: 0 is its beginning, 1 its end.
        Handler<> Shown = {};
        double TargetNormTime = 0.99;
    };

    bool CanShow(int delta) const { return delta != 0 && IsActive(); }
    /// Calls back at once if the change can't be shown.
    void Show(Change change);
    /// Drops all changes without calling back. For when a new state is loaded.
    void Forget();

protected:
    void OnDisabled() override;

signals:
    void changed();

private:
    void PlayNext();

    std::deque<Change> m_Changes;
    RoutineHandle m_Wait;
    int m_Delta = 0;
    bool m_Special = false;
};

}
