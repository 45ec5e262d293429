#include "Frames.h"

#include "Exceptions.h"
#include "Log.h"
#include "PrewarmedObjects.h"
#include "Task.h"

#include <array>
#include <cmath>
#include <ctime>
#include <optional>

namespace OlvexApp {

using NotCounted = boost::intrusive::constant_time_size<false>;
using TickList = boost::intrusive::list<FrameTick, NotCounted>;
using WaitList = boost::intrusive::list<FrameWait, NotCounted>;

// steady_clock would stand still while the device sleeps.
static double SecondsSinceBoot()
{
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

struct Frames::State
{
    TickList& Ticks(FramePhase phase) { return m_Ticks[std::size_t(phase)]; }
    WaitList& Waits(FramePhase phase) { return phase == FramePhase::End ? m_EndWaits : m_Waits; }

    bool CallStarts();
    void Call(FramePhase phase);
    void Resume(FramePhase phase);
    double RealTime() const;

    std::int64_t Count = 0;
    double Time = 0;
    double DeltaTime = 0;
    double UnscaledDeltaTime = 0;
    std::optional<double> LastRealTime;
    double StartTime = SecondsSinceBoot();
    std::optional<double> HandTime;
    bool IsDrawing = false;

private:
    std::array<TickList, std::size_t(FramePhase::End) + 1> m_Ticks;
    WaitList m_Waits;
    WaitList m_EndWaits;
};

// Never destroyed: objects that outlive main() still leave its lists.
Frames::State& Frames::Current()
{
    static State& state = *new State;
    return state;
}

bool Frames::State::CallStarts()
{
    TickList& starts = Ticks(FramePhase::Start);
    if (starts.empty()) return false;
    while (!starts.empty()) {
        FrameTick& tick = starts.front();
        tick.TurnOff();
        tick.Call();
    }
    return true;
}

void Frames::State::Call(FramePhase phase)
{
    TickList& ticks = Ticks(phase);
    TickList due, called;
    due.splice(due.end(), ticks);
    while (!due.empty()) {
        FrameTick& tick = due.front();
        called.splice(called.end(), due, due.begin());
        tick.Call();
    }
    ticks.splice(ticks.begin(), called);
}

void Frames::State::Resume(FramePhase phase)
{
    WaitList& waits = Waits(phase);
    WaitList due;
    due.splice(due.end(), waits);
    while (!due.empty()) {
        FrameWait& wait = due.front();
        waits.splice(waits.end(), due, due.begin());
        if (!wait.MayGoOn()) continue;
        wait.unlink();
        Detail::Resume(wait.m_Coroutine);
    }
}

double Frames::State::RealTime() const { return HandTime ? *HandTime : SecondsSinceBoot() - StartTime; }

void Frames::Step(double seconds)
{
    Begin(seconds);
    End();
    if (PrewarmedObjects::IsHurrying()) PrewarmedObjects::PrewarmNext();
}

void Frames::Begin(double seconds)
{
    State& state = Current();
    // The window may have had nothing to draw.
    if (state.IsDrawing) End();

    ++state.Count;
    state.Time += seconds;
    state.DeltaTime = seconds;
    if (state.HandTime) *state.HandTime += seconds;
    const double now = state.RealTime();
    state.UnscaledDeltaTime = now - state.LastRealTime.value_or(now - seconds);
    state.LastRealTime = now;

    state.Call(FramePhase::Input);
    state.CallStarts();
    state.Call(FramePhase::Update);
    state.Resume(FramePhase::Update);
    state.Call(FramePhase::Animate);
    state.Call(FramePhase::Late);
    state.CallStarts();
    state.IsDrawing = true;
}

void Frames::End()
{
    State& state = Current();
    state.IsDrawing = false;
    state.Call(FramePhase::End);
    state.Resume(FramePhase::End);
}

bool Frames::CallStarts() { return Current().CallStarts(); }

std::int64_t Frames::Count() { return Current().Count; }
double Frames::Time() { return Current().Time; }
double Frames::DeltaTime() { return Current().DeltaTime; }
double Frames::UnscaledDeltaTime() { return Current().UnscaledDeltaTime; }
double Frames::RealTime() { return Current().RealTime(); }

void Frames::AbandonWaits()
{
    for (const FramePhase phase : {FramePhase::Update, FramePhase::End}) {
        WaitList& waits = Current().Waits(phase);
        while (!waits.empty()) waits.front().m_Coroutine.destroy();
    }
}

void FrameTick::TurnOn()
{
    if (!IsOn()) Frames::Current().Ticks(m_Phase).push_back(*this);
}

void FrameTick::Call()
{
    // The call may destroy the tick.
    const Handler<> call = m_Call;
    try {
        call();
    } catch (...) {
        Log::CurrentException();
    }
}

void FrameWait::await_suspend(std::coroutine_handle<> coroutine)
{
    m_Coroutine = coroutine;
    m_Since = Frames::Count();
    Frames::Current().Waits(m_Phase).push_back(*this);
}

bool FrameWait::MayGoOn()
{
    if (m_Owner && m_Owner->IsGone()) return true;
    if (m_Phase == FramePhase::Update && m_Since == Frames::Count()) return false;
    try {
        return IsOver();
    } catch (...) {
        m_Error = std::current_exception();
        return true;
    }
}

bool FrameSeconds::await_ready()
{
    if (m_Left <= 0) return true;
    m_Left -= m_Clock == FrameClock::Game ? Frames::DeltaTime() : Frames::UnscaledDeltaTime();
    return false;
}

bool FrameSeconds::IsOver()
{
    if (m_Stop.stop_requested()) throw OperationCancelledException();
    return await_ready();
}

HandClock::HandClock()
{
    Frames::State& state = Frames::Current();
    // A whole number keeps the sums exact.
    state.HandTime = state.LastRealTime = std::ceil(state.RealTime());
    state.DeltaTime = state.UnscaledDeltaTime = 0;
}

HandClock::~HandClock()
{
    Frames::AbandonWaits();
    Frames::State& state = Frames::Current();
    state.StartTime = SecondsSinceBoot() - *state.HandTime;
    state.HandTime.reset();
}

void HandClock::Pass(double seconds) { *Frames::Current().HandTime += seconds; }

}
