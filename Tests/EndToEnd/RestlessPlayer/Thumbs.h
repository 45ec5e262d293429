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

    /// Once a frame.
    void Move();

    /// It is on the screen, or about to come back.
    bool IsBusy(int finger) const { return m_Thumbs[std::size_t(finger)].FramesLeft > 0; }
    /// Stays where it is when both places are the same.
    void Touch(int finger, const QString& how, QPointF from, QPointF to, int frames);
    /// The second one does what the first one does, on the same list. False when that drags none.
    bool Join();

    /// A key was pressed, and a button shows it for a moment.
    void ForgiveLooks() { m_FreeFrames = 0; }

private:
    using Things = std::vector<QPointer<QQuickItem>>;

    struct Thumb
    {
        QPointF From;
        QPointF To;
        int Frames = 0;
        int FramesLeft = 0;
        /// Until it taps once more.
        int Pause = 0;
        /// What lay there at the first of two taps.
        Things Seen = {};
        bool IsEcho = false;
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
    /// Since a finger was on the screen.
    int m_FreeFrames = 0;
};

}
