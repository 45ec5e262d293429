#pragma once

#include "HouseRules.h"
#include "Touches.h"

#include <QPointer>

#include <array>

namespace OlvexApp {

/// The player's two thumbs, with their habits: they tap twice where once is enough, drag one list together,
/// and lose their touches to the system.
class Thumbs
{
public:
    Thumbs(QQuickWindow& window, HouseRules& rules, QRandomGenerator& random);

    /// Call it once a frame.
    void Move();

    /// True while the thumb is on the screen, or about to tap again.
    bool IsBusy(int finger) const { return m_Thumbs[std::size_t(finger)].FramesLeft > 0; }
    /// Drags from one place to the other. If both are the same, it taps or holds.
    void Touch(int finger, const QString& how, QPointF from, QPointF to, int frames);
    /// The second thumb joins the first one in dragging a list. False when that drags none.
    bool Join();

    /// Call it after a key was pressed: a button may look pressed for a moment.
    void AllowPressedLook() { m_FreeFrames = 0; }

private:
    using Things = std::vector<QPointer<QQuickItem>>;

    struct Thumb
    {
        QPointF From;
        QPointF To;
        int Frames = 0;
        int FramesLeft = 0;
        /// Frames until it taps once more.
        int Pause = 0;
        /// What lay there at the first of two taps.
        Things Seen = {};
        bool IsSecondTap = false;
        bool IsDown = false;
    };

    bool Happens(double probability) { return m_Random.generateDouble() < probability; }
    Things ThingsAt(QPointF place) const;
    void Move(int finger);
    void Lift(int finger);
    void TapAgain(int finger);
    void LoseTouches();
    void CheckThatNothingIsHeld();

    QQuickWindow& m_Window;
    HouseRules& m_Rules;
    QRandomGenerator& m_Random;
    Touches m_Touches{m_Window};
    std::array<Thumb, 2> m_Thumbs;
    /// Frames since a finger was on the screen.
    int m_FreeFrames = 0;
};

}
