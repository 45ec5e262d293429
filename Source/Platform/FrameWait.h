#pragma once

#include "FrameTick.h"

#include <coroutine>
#include <cstdint>
#include <exception>
#include <stop_token>

namespace OlvexApp {

/// Base of the awaitables that resume a coroutine in a later frame. One begins to wait when it is awaited,
/// lives in the coroutine's own frame and allocates nothing. When the coroutine's owner is gone, the
/// coroutine ends in the next frame and `IsOver` is never asked again.
class FrameWait : public Detail::FrameHook
{
public:
    void SetOwner(const LifeGuard& owner) { m_Owner = &owner; }
    void await_suspend(std::coroutine_handle<> coroutine);
    void await_resume() const
    {
        if (m_Error) std::rethrow_exception(m_Error);
    }

protected:
    explicit FrameWait(FramePhase phase = FramePhase::Update) : m_Phase(phase) {}
    FrameWait(const FrameWait&) = default;
    ~FrameWait() = default;

    /// Asked once a frame, from the next one on. What it throws reaches the coroutine.
    virtual bool IsOver() = 0;

private:
    friend class Frames;
    bool MayGoOn();

    FramePhase m_Phase;
    std::coroutine_handle<> m_Coroutine;
    const LifeGuard* m_Owner = nullptr;
    std::int64_t m_Since = 0;
    std::exception_ptr m_Error;
};

/// Waits for the next frame, or for `count` frames. With 0 or less, the coroutine goes on at once.
class NextFrame final : public FrameWait
{
public:
    explicit NextFrame(int count = 1) : m_Left(count) {}
    bool await_ready() const { return m_Left <= 0; }

private:
    bool IsOver() override { return --m_Left <= 0; }

    int m_Left;
};

enum class FrameClock
{
    Game,
    Real
};

/// Waits until the lengths of the frames, from the running one on, add up to `seconds`. With 0 or less, the
/// coroutine goes on at once. After a stop request, throws `OperationCancelledException` in the next frame.
class FrameSeconds final : public FrameWait
{
public:
    explicit FrameSeconds(double seconds, FrameClock clock = FrameClock::Game, std::stop_token stop = {})
        : m_Left(seconds),
          m_Clock(clock),
          m_Stop(std::move(stop))
    {}
    bool await_ready();

private:
    bool IsOver() override;

    double m_Left;
    FrameClock m_Clock;
    std::stop_token m_Stop;
};

/// Waits until a condition holds. It is asked at once and then once a frame.
template <class Condition>
class FrameUntil final : public FrameWait
{
public:
    explicit FrameUntil(Condition condition) : m_Condition(std::move(condition)) {}
    bool await_ready() { return m_Condition(); }

private:
    bool IsOver() override { return m_Condition(); }

    Condition m_Condition;
};

/// Waits until the running frame has been drawn.
class EndOfFrame final : public FrameWait
{
public:
    EndOfFrame() : FrameWait(FramePhase::End) {}
    bool await_ready() const { return false; }

private:
    bool IsOver() override { return true; }
};

}
