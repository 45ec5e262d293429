#pragma once

#include "Animator.h"
#include "Motion/ITweenNode.h"

#include <QPointer>

#include <source_location>

/// The steps of a tween that move nothing themselves.
namespace OlvexApp {

/// Several steps at once. It takes as long as the longest of them.
class TweenParallelNode final : public ITweenNode
{
public:
    void Append(std::unique_ptr<ITweenNode> node) { m_Nodes.push_back({std::move(node)}); }

    void Begin() override;
    ETweenStatus Execute() override;
    void Complete() override;

private:
    struct Child
    {
        std::unique_ptr<ITweenNode> Node;
        bool IsFinished = false;
    };

    std::vector<Child> m_Nodes;
};

/// A wait, a call, or a call after a wait.
class TweenCallbackNode final : public ITweenNode
{
public:
    TweenCallbackNode(double delay, bool unscaledTime, Handler<> callback, std::source_location caller)
        : m_Delay(delay),
          m_UnscaledTime(unscaledTime),
          m_Callback(std::move(callback)),
          m_Caller(caller)
    {}

    void Begin() override;
    ETweenStatus Execute() override;
    void Complete() override;

private:
    double m_Delay;
    double m_Passed = 0;
    bool m_UnscaledTime;
    bool m_IsCalled = false;
    Handler<> m_Callback;
    std::source_location m_Caller;
};

/// Pauses its tween, and ends when the tween is no longer paused.
class TweenPauseNode final : public ITweenNode
{
public:
    explicit TweenPauseNode(bool& paused) : m_Paused(paused) {}

    void Begin() override { m_Paused = true; }
    ETweenStatus Execute() override { return m_Paused ? ETweenStatus::Running : ETweenStatus::Completed; }

private:
    bool& m_Paused;
};

/// Calls `start`, which may change the animator's state, and waits until the state has played once.
class TweenPlayAnimatorNode final : public ITweenNode
{
public:
    using Start = std::function<void(Animator&)>;

    explicit TweenPlayAnimatorNode(Animator* animator, Start start = {})
        : m_Animator(animator),
          m_Start(std::move(start))
    {}

    void Begin() override;
    ETweenStatus Execute() override;

private:
    QPointer<Animator> m_Animator;
    Start m_Start;
    bool m_SkipFrame = false;
    /// The state's loop in which the wait began.
    std::optional<double> m_StartingLoop;
};

/// Runs a routine to its end, once.
class TweenRoutineNode final : public ITweenNode
{
public:
    explicit TweenRoutineNode(Routine routine) : m_Routine(std::move(routine)) {}
    ~TweenRoutineNode() override { m_Host.StopAll(); }

    void Begin() override;
    ETweenStatus Execute() override;

private:
    std::optional<Routine> m_Routine;
    RoutineHost m_Host;
    RoutineHandle m_Running;
};

class TweenWaitFrameNode final : public ITweenNode
{
public:
    explicit TweenWaitFrameNode(int count) : m_Total(count) {}

    void Begin() override { m_Current = 0; }
    ETweenStatus Execute() override;

private:
    int m_Total;
    int m_Current = 0;
};

}
