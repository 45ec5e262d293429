#pragma once

#include "Motion/Tween.h"

namespace OlvexApp {

/// Plays the movements of one object: a new one replaces the current one, whose `whenOver` is called at once.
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
    /// The same, without calling `whenOver`.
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
