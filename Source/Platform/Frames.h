#pragma once

#include "FrameTick.h"
#include "FrameWait.h"

namespace OlvexApp {

/// Runs everything that happens in a frame: input, hooks, waits and animations. All of it happens on the main
/// thread.
///
/// Three clocks, in seconds: game time adds up the frames and stands still in the background; unscaled time
/// and real time run on there, also while the device sleeps.
class Frames
{
public:
    /// One whole frame, `seconds` of game time after the last. Tests walk through time with it.
    static void Step(double seconds);

    /// The two halves of `Step`, for the window: the frame up to its late hooks, and the rest once it is
    /// drawn.
    static void Begin(double seconds);
    static void End();

    /// Runs the start hooks that are due. False if there were none.
    static bool CallStarts();

    static std::int64_t Count();
    static double Time();
    static double DeltaTime();
    static double UnscaledDeltaTime();
    static double RealTime();

    /// For the end of the program: coroutines that still wait are destroyed where they stand, together with
    /// those that wait for them. None of them runs on.
    static void AbandonWaits();

private:
    friend class FrameTick;
    friend class FrameWait;
    friend class HandClock;

    struct State;
    static State& Current();
};

/// For tests. While it exists, only `Frames::Step` and `Pass` advance real time. At first, `DeltaTime` is 0.
/// The destructor abandons all waits.
class HandClock
{
public:
    HandClock();
    ~HandClock();
    HandClock(const HandClock&) = delete;
    HandClock& operator=(const HandClock&) = delete;

    /// Advances real time without a frame, as in the background.
    void Pass(double seconds);
};

}
