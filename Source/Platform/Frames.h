#pragma once

#include "FrameTick.h"
#include "FrameWait.h"

namespace OlvexApp {

/// Runs everything that happens in a frame: input, hooks, waits and animations. All of it happens on the main
/// thread.
///
/// All times are in seconds. `Time` and `DeltaTime` are in game time: the sum of the frames' lengths, which
/// stops while the game is in the background. `RealTime` and `UnscaledDeltaTime` include the time in the
/// background, also while the device sleeps.
class Frames
{
public:
    /// One whole frame, `seconds` of game time after the last. Tests call it to let time pass.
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

    /// For the end of the program: destroys all coroutines that wait for a frame, and all coroutines that
    /// await them.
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
