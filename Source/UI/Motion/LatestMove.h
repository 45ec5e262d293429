#pragma once

#include "Motion/Tween.h"

namespace OlvexApp {

/// What moves one thing: a newer movement takes the place of the one before. Whoever waits for the older one
/// goes on at once, unless it was dropped.
class LatestMove
{
public:
    LatestMove() = default;
    LatestMove(const LatestMove&) = delete;
    LatestMove& operator=(const LatestMove&) = delete;
    ~LatestMove() { Drop(); }

    void Play(Tween tween, Handler<> whenOver)
    {
        Finish();
        m_WhenOver = std::move(whenOver);
        m_Tween = std::move(tween);
        m_Tween.Call([this] { GoOn(); }).Play();
    }

    /// Stops where it is.
    void Finish()
    {
        m_Tween.Destroy();
        GoOn();
    }
    /// The same, and nobody hears of it.
    void Drop()
    {
        m_WhenOver = {};
        m_Tween.Destroy();
    }

private:
    void GoOn() { std::exchange(m_WhenOver, {})(); }

    Tween m_Tween;
    Handler<> m_WhenOver;
};

}
