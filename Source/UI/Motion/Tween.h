#pragma once

#include "Handler.h"
#include "Motion/TweenPropertyNode.h"
#include "Routine.h"

#include <QQuickItem>

#include <source_location>

namespace OlvexApp {

class Animator;
class AudioSource;
class ScrollView;
class SDFAnimation;

/// A chain of movements, waits and calls, written as one expression:
///
///     m_Tween = Tween::Create(0.25)
///                   .SetDependency(this)
///                   .BeginParallel()
///                   .TweenScale(panel, {0.01, 1})
///                   .TweenLocalPosition(ball, goal, {0.5, ETweenCurve::Bounce})
///                   .EndParallel()
///                   .Call({this, &Popup::ShowButtons})
///                   .Play();
///
/// Each step begins in the frame in which the one before it ended. If the object of a step is destroyed,
/// later steps still run. `SetDependency` ends the whole tween together with an object.
///
/// This is a handle. A tween lives as long as it plays or a handle is kept, and is gone, for all handles,
/// once it has played to its end or was destroyed. A handle without a tween may be stopped, completed and
/// destroyed.
class Tween
{
public:
    Tween() = default;

    /// The defaults for all movements of the tween.
    static Tween Create(double duration = 1, ETweenCurve transition = ETweenCurve::EaseInOut,
                        bool unscaledTime = false,
                        std::source_location caller = std::source_location::current());

    /// Destroys the tween, also a paused one, when the object is gone.
    template <class T>
    Tween& SetDependency(const T* object)
    {
        if (!object) Destroy();
        return DependOn(LifeGuard::Of(object));
    }
    /// Without it, the tween isn't destroyed at its end, and can be played again. On by default.
    Tween& SetAutoDestroy(bool autoDestroy = true);
    /// Called once when the tween is destroyed, for any reason.
    Tween& SetDestroyAction(Handler<> action);

    Tween& Play();
    bool IsPlaying() const;
    /// While paused, no step goes on. `Play` begins unpaused.
    bool Paused() const;
    void SetPaused(bool paused);
    /// Everything stays where it is, and the tween can be played again.
    void Stop();
    /// The same, and the tween is gone.
    void Destroy();
    /// Does at once what is left: movements reach their ends, calls are made, nothing waits.
    void Complete();

    /// False without a tween and once it is gone.
    explicit operator bool() const;

    // Groups, whose steps run at the same time. They may contain further groups.

    Tween& BeginParallel(TweenTiming timing = {});
    Tween& EndParallel();

    // Steps

    Tween& Call(Handler<> callback, std::source_location caller = std::source_location::current());
    Tween& DelayedCall(double delay, Handler<> callback, bool unscaledTime = false,
                       std::source_location caller = std::source_location::current());
    Tween& Wait(double duration, bool unscaledTime = false);
    /// Waits for `count` whole frames. The next step begins in the frame after them.
    Tween& WaitFrames(int count);
    /// Pauses the tween. The next step begins after `SetPaused(false)`.
    Tween& Pause();
    Tween& Print(const QString& message);
    /// Plays a state once, from that share of its length.
    Tween& PlayAnimator(Animator* animator, const QString& state, double normalizedTime = 0);
    /// Sets the trigger, and waits until the state to which it leads has played once.
    Tween& TriggerAnimator(Animator* animator, const QString& trigger);
    /// Waits until the current state has played once.
    Tween& WaitOnAnimator(Animator* animator);
    Tween& RunRoutine(Routine routine);

    // Movements. Without an object, no step is added.

    /// Any property: `TweenProperty<double>(card, &Card::SetGlow, &Card::Glow, 1)`.
    template <class T, class Object, class Set, class Get>
    requires std::is_invocable_v<Get, Object*> Tween&
    TweenProperty(Object* object, Set set, Get get, std::type_identity_t<TweenRange<T>> values,
                  TweenTiming timing = {});
    /// The same for what can only be written: `TweenProperty<double>(card, &Card::ShowFlight, 0, 1)`.
    template <class T, class Object, class Set>
    Tween& TweenProperty(Object* object, Set set, std::type_identity_t<T> start, std::type_identity_t<T> end,
                         TweenTiming timing = {});

    /// Moves the object's middle in scene coordinates, like `TransformHelper::SetWorldPosition`.
    Tween& TweenPosition(QQuickItem* object, TweenRange<QPointF> positions, TweenTiming timing = {});
    /// The same on a curve that bends towards the control point.
    Tween& TweenPositionArc(QQuickItem* object, QPointF control, TweenRange<QPointF> positions,
                            TweenTiming timing = {});
    /// Moves the object's `x` and `y`.
    Tween& TweenLocalPosition(QQuickItem* object, TweenRange<QPointF> positions, TweenTiming timing = {});
    /// In degrees, the shorter way around.
    Tween& TweenRotation(QQuickItem* object, TweenRange<double> angles, TweenTiming timing = {});
    Tween& TweenLocalRotation(QQuickItem* object, TweenRange<double> angles, TweenTiming timing = {});
    Tween& TweenScale(QQuickItem* object, TweenRange<double> scales, TweenTiming timing = {});
    Tween& TweenSizeDelta(QQuickItem* object, TweenRange<QSizeF> sizes, TweenTiming timing = {});
    /// The places of two corners, the upper left and the lower right, as shares of the parent's size.
    Tween& TweenAnchorMinMax(QQuickItem* object, TweenRange<std::pair<QPointF, QPointF>> corners,
                             TweenTiming timing = {});
    /// For anything with a `color`: pictures, texts, rectangles.
    Tween& TweenColor(QQuickItem* object, TweenRange<QColor> colors, TweenTiming timing = {});
    /// A number that a shader effect declares.
    Tween& TweenMaterialFloat(QQuickItem* effect, const char* name, TweenRange<double> values,
                              TweenTiming timing = {});
    /// By default plays all frames, once.
    Tween& PlaySDFAnimation(SDFAnimation* film, std::optional<TweenRange<double>> frames = {},
                            TweenTiming timing = {});
    /// Counts up or down in a text.
    Tween& TweenIntegerText(QQuickItem* text, TweenRange<int> numbers, TweenTiming timing = {});
    /// From 1, the top, to 0, the bottom.
    Tween& TweenScrollViewVertical(ScrollView* view, TweenRange<double> positions, TweenTiming timing = {});
    /// From 0, the left end, to 1, the right end.
    Tween& TweenScrollViewHorizontal(ScrollView* view, TweenRange<double> positions, TweenTiming timing = {});
    Tween& TweenVolume(AudioSource* source, TweenRange<float> volumes, TweenTiming timing = {});

private:
    class Sequence;

    Tween& DependOn(LifeGuard object);
    Tween& Append(std::unique_ptr<ITweenNode> node);

    template <class T, class Object, class Set, class Get>
    Tween& Move(Object* object, Set set, Get get, std::type_identity_t<TweenRange<T>> values,
                TweenTiming timing, typename TweenValueNode<T>::LerpFunc lerp = &TweenValueNode<T>::Lerp);
    /// The defaults of the innermost open group, or of the tween.
    TweenTiming Timing() const;

    std::shared_ptr<Sequence> m_Sequence;
};

template <class T, class Object, class Set, class Get>
Tween& Tween::Move(Object* object, Set set, Get get, std::type_identity_t<TweenRange<T>> values,
                   TweenTiming timing, typename TweenValueNode<T>::LerpFunc lerp)
{
    if (!object) return *this;
    return Append(std::make_unique<TweenValueNode<T>>(
        LifeGuard::Of(object), [object, set](const T& value) { std::invoke(set, object, value); },
        [object, get] { return T(std::invoke(get, object)); }, std::move(values), timing.Within(Timing()),
        std::move(lerp)));
}

template <class T, class Object, class Set, class Get>
requires std::is_invocable_v<Get, Object*> Tween&
Tween::TweenProperty(Object* object, Set set, Get get, std::type_identity_t<TweenRange<T>> values,
                     TweenTiming timing)
{
    return Move<T>(object, set, get, std::move(values), timing);
}

template <class T, class Object, class Set>
Tween& Tween::TweenProperty(Object* object, Set set, std::type_identity_t<T> start,
                            std::type_identity_t<T> end, TweenTiming timing)
{
    const auto get = [start](Object*) { return start; };
    return Move<T>(object, set, get, {start, std::move(end)}, timing);
}

}
