/*
 * Runs a tween as a list of steps that a tick moves on in each frame. The handle's functions build
 * and control one shared Sequence: Append adds steps to the list or to the innermost open group,
 * Play begins the first one, and Step calls Advance until a step is still running, the tween is
 * paused or nothing is left. Steps and callbacks may stop, replay or destroy the tween from
 * within, so the code holds extra owners and checks m_Run before it touches the progress again.
 */
#include "Motion/Tween.h"

#include "FrameTick.h"
#include "Helpers/LogHelper.h"
#include "Log.h"
#include "Motion/TweenNodes.h"

namespace OlvexApp {

/// The steps of a tween and how far they have come. It keeps itself alive while it plays.
class Tween::Sequence : public std::enable_shared_from_this<Sequence>
{
public:
    Sequence(std::source_location creator, TweenTiming timing) : m_Creator(creator), m_Timing(timing)
    {
        // The tick runs from creation, not from Play, so that the dependency is also watched while
        // the tween is stopped, paused or not yet played.
        m_Tick.TurnOn();
    }
    ~Sequence() { Destroy(); }

    void Append(std::unique_ptr<ITweenNode> node);
    void BeginParallel(TweenTiming timing);
    void EndParallel();
    const TweenTiming& Timing() const { return m_Groups.empty() ? m_Timing : m_Groups.back().Timing; }

    void Play();
    void Stop();
    void Destroy();
    void Complete();
    bool IsPlaying() const { return m_Playing != nullptr; }
    bool IsDestroyed() const { return m_IsDestroyed; }

    bool AutoDestroy = true;
    bool Paused = false;
    Handler<> OnDestroy;
    LifeGuard Dependency;

private:
    struct Group
    {
        TweenParallelNode* Node;
        TweenTiming Timing;
    };

    void Step();
    bool Advance(bool atOnce);
    void Warn(const char* text) const;

    std::source_location m_Creator;
    TweenTiming m_Timing;
    std::vector<std::shared_ptr<ITweenNode>> m_Nodes;
    /// Those that are still open, from the outermost to the innermost.
    std::vector<Group> m_Groups;

    // Points to this sequence itself while it plays, which keeps it alive without a handle. Stop
    // must clear it, or the sequence would never be freed.
    std::shared_ptr<Sequence> m_Playing;
    /// Changes at each `Play` and `Stop`, since a step may call them.
    int m_Run = 0;
    // Index of the current step. It equals the number of steps once all are done.
    std::size_t m_Current = 0;
    // Whether Begin was already called for the current step, so that a step that runs for many
    // frames begins only once.
    bool m_HasBegun = false;
    bool m_IsDestroyed = false;
    FrameTick m_Tick{FramePhase::Animate, {this, &Sequence::Step}};
};

void Tween::Sequence::Append(std::unique_ptr<ITweenNode> node)
{
    if (m_Groups.empty()) {
        m_Nodes.push_back(std::move(node));
    } else {
        m_Groups.back().Node->Append(std::move(node));
    }
}

void Tween::Sequence::BeginParallel(TweenTiming timing)
{
    auto group = std::make_unique<TweenParallelNode>();
    // The timing is settled before the group is opened, so whatever it leaves unset comes from the
    // surrounding group or the tween.
    const Group opened{group.get(), timing.Within(Timing())};
    // Must come before push_back: Append writes to the innermost open group, and the new group
    // belongs in the one around it, not in itself.
    Append(std::move(group));
    m_Groups.push_back(opened);
}

void Tween::Sequence::EndParallel()
{
    if (!m_Groups.empty()) return m_Groups.pop_back();
    Log::Error(QStringLiteral("You are calling pop more than push on parent nodes"));
    Log::Error(QStringLiteral("EndParallel called while another container type is at the top of stack."));
}

void Tween::Sequence::Warn(const char* text) const
{
    Log::Warning(QStringLiteral("Tween [%1] %2").arg(LogHelper::Place(m_Creator), QLatin1String(text)));
}

void Tween::Sequence::Play()
{
    if (m_IsDestroyed) return;
    if (IsPlaying()) return Warn("Tween is already playing.");
    if (m_Nodes.empty()) return Warn("Tween has zero nodes.");
    // Needs a sequence that is owned by a shared_ptr, as Create makes it.
    m_Playing = shared_from_this();
    ++m_Run;
    Paused = false;
    m_Current = 0;
    m_HasBegun = true;
    // Begin runs right here, not in the next frame. The copy keeps the step alive if its Begin
    // destroys the tween and so empties the list.
    const auto first = m_Nodes.front();
    first->Begin();
}

void Tween::Sequence::Stop()
{
    ++m_Run;
    // This may be the last owner. Held in a local, it is released only when the function ends and
    // no member is used any more.
    const auto last = std::exchange(m_Playing, {});
}

void Tween::Sequence::Destroy()
{
    // The flag is set before anything else, so a destroy action that calls Destroy again returns
    // here, and handles already count as empty while it runs.
    if (std::exchange(m_IsDestroyed, true)) return;
    m_Tick.TurnOff();
    // Callbacks may own the last handle, so they are destroyed at the end.
    const auto nodes = std::exchange(m_Nodes, {});
    m_Groups.clear();
    // The destructor comes through here too, and no exception may leave it, so a failing action is
    // only logged.
    try {
        std::exchange(OnDestroy, {})();
    } catch (...) {
        Log::CurrentException();
    }
    Stop();
}

void Tween::Sequence::Complete()
{
    // A step may release the last handle, and the loop still reads members after it.
    const auto alive = shared_from_this();
    // Advance does the work. Paused is not asked, so a paused tween is completed too, while one
    // that isn't playing is left alone.
    while (IsPlaying() && !Dependency.IsGone() && Advance(true)) {
    }
}

void Tween::Sequence::Step()
{
    const auto alive = shared_from_this();
    do {
        // Asked again before each step, since the step before it may have destroyed the object. It
        // also applies to a tween that isn't playing.
        if (Dependency.IsGone()) return Destroy();
    } while (IsPlaying() && !Paused && Advance(false));
}

/// Takes the current step. False when there is nothing more to do in this frame.
bool Tween::Sequence::Advance(bool atOnce)
{
    if (m_Current == m_Nodes.size()) {
        // Reached in the frame in which the last step completed, unless that step paused the
        // tween.
        AutoDestroy ? Destroy() : Stop();
        return false;
    }
    // The step may end the tween, or play it again.
    const auto node = m_Nodes[m_Current];
    const int run = m_Run;
    if (!std::exchange(m_HasBegun, true)) node->Begin();
    if (atOnce) {
        node->Complete();
    } else if (node->Execute() == ETweenStatus::Running) {
        return false;
    }
    // Progress now belongs to another run. If a first step calls Stop and Play, m_Run goes from 1
    // to 3 and m_Current is 0 again; counting on would skip the first step of the new run.
    if (run != m_Run) return false;
    ++m_Current;
    m_HasBegun = false;
    return true;
}

Tween Tween::Create(double duration, ETweenCurve transition, bool unscaledTime, std::source_location caller)
{
    Tween tween;
    tween.m_Sequence = std::make_shared<Sequence>(
        caller, TweenTiming{.Duration = duration, .Transition = transition, .UnscaledTime = unscaledTime});
    return tween;
}

Tween& Tween::DependOn(LifeGuard object)
{
    // The functions that return the tween for chaining use the sequence unchecked, so they need a
    // handle from Create. Stop, Destroy and Complete also take an empty one.
    m_Sequence->Dependency = std::move(object);
    return *this;
}

Tween& Tween::SetAutoDestroy(bool autoDestroy)
{
    m_Sequence->AutoDestroy = autoDestroy;
    return *this;
}

Tween& Tween::SetDestroyAction(Handler<> action)
{
    m_Sequence->OnDestroy = std::move(action);
    return *this;
}

Tween& Tween::Play()
{
    m_Sequence->Play();
    return *this;
}

// The functions called here may release this handle and all others, so a copy keeps the tween alive.

void Tween::Stop()
{
    if (const auto sequence = m_Sequence) sequence->Stop();
}

void Tween::Destroy()
{
    if (const auto sequence = m_Sequence) sequence->Destroy();
}

void Tween::Complete()
{
    if (const auto sequence = m_Sequence) sequence->Complete();
}

void Tween::SetPaused(bool paused)
{
    // Only sets the flag, which Step reads before it advances. The progress is kept, so the
    // current step isn't begun again afterwards.
    if (m_Sequence) m_Sequence->Paused = paused;
}

bool Tween::Paused() const { return m_Sequence && m_Sequence->Paused; }
bool Tween::IsPlaying() const { return m_Sequence && m_Sequence->IsPlaying(); }
Tween::operator bool() const { return m_Sequence && !m_Sequence->IsDestroyed(); }

TweenTiming Tween::Timing() const { return m_Sequence->Timing(); }

Tween& Tween::Append(std::unique_ptr<ITweenNode> node)
{
    m_Sequence->Append(std::move(node));
    return *this;
}

Tween& Tween::BeginParallel(TweenTiming timing)
{
    m_Sequence->BeginParallel(timing);
    return *this;
}

Tween& Tween::EndParallel()
{
    m_Sequence->EndParallel();
    return *this;
}

Tween& Tween::Call(Handler<> callback, std::source_location caller)
{
    // An empty callback adds no step at all. Any other becomes a delayed call with a delay of 0.
    return callback ? DelayedCall(0, std::move(callback), false, caller) : *this;
}

Tween& Tween::DelayedCall(double delay, Handler<> callback, bool unscaledTime, std::source_location caller)
{
    return Append(std::make_unique<TweenCallbackNode>(delay, unscaledTime, std::move(callback), caller));
}

// Goes to DelayedCall directly, because Call would drop the empty callback and with it the wait.
Tween& Tween::Wait(double duration, bool unscaledTime) { return DelayedCall(duration, {}, unscaledTime); }

Tween& Tween::WaitFrames(int count) { return Append(std::make_unique<TweenWaitFrameNode>(count)); }

Tween& Tween::Pause() { return Append(std::make_unique<TweenPauseNode>(m_Sequence->Paused)); }

Tween& Tween::Print(const QString& message)
{
    return Call([message] { Log::Trace(message); });
}

Tween& Tween::PlayAnimator(Animator* animator, const QString& state, double normalizedTime)
{
    // State and time are copied into the action, since it runs long after the caller's arguments
    // are gone.
    return Append(std::make_unique<TweenPlayAnimatorNode>(
        animator, [=](Animator& player) { player.Play(state, normalizedTime); }));
}

Tween& Tween::TriggerAnimator(Animator* animator, const QString& trigger)
{
    return Append(std::make_unique<TweenPlayAnimatorNode>(
        animator, [=](Animator& player) { player.SetTrigger(trigger); }));
}

Tween& Tween::WaitOnAnimator(Animator* animator)
{
    return Append(std::make_unique<TweenPlayAnimatorNode>(animator));
}

Tween& Tween::RunRoutine(Routine routine)
{
    return Append(std::make_unique<TweenRoutineNode>(std::move(routine)));
}

}
