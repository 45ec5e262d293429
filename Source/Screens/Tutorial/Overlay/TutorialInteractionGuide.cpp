/*
 * Runs the hand as a loop around the player's own input. ShowGuide starts one watching routine,
 * which looks up the target, shows the hand, waits for the right press or drag, hides the hand
 * until the finger is up and begins again. For a drag the watcher also starts ShowDrag, a second
 * routine that moves the hand while the first one waits. StopDemonstration ends both and has to
 * run before another guide starts.
 */
#include "Tutorial/Overlay/TutorialInteractionGuide.h"

#include "FrameWait.h"
#include "PrimaryPointer.h"
#include "Scene.h"

#include <QGuiApplication>
#include <QStyleHints>

namespace OlvexApp {

static constexpr double Approach = 0.5;

void TutorialInteractionGuide::ShowGuide(const GuideSetting& setting)
{
    StopDemonstration();
    m_Setting = &setting;
    const bool isDrag = setting.Type == GuideSetting::InteractionType::DragAndDrop;
    m_InputCheck = StartRoutine(isDrag ? GuideDrag() : GuideTap());
}

void TutorialInteractionGuide::HideGuide()
{
    StopDemonstration();
    m_Setting = nullptr;
    SetActive(m_HandRoot, false);
}

void TutorialInteractionGuide::Refresh()
{
    if (m_Setting) ShowGuide(*m_Setting);
}

void TutorialInteractionGuide::StopDemonstration()
{
    m_InputCheck.Stop();
    m_Demonstration.Stop();
    m_DragStartPose.reset();
}

// Gestures. Without a target the hand is hidden. The target is looked up each time: another card may have
// taken the place of one that was played.

Routine TutorialInteractionGuide::GuideTap()
{
    while (m_Setting) {
        const bool isHeld = m_Setting->Type == GuideSetting::InteractionType::TapAndHold;
        const QPointer<QQuickItem> target = m_Setting->Target.GetTargetTransform();
        if (!target) break;
        // This comes before ShowHand because a hidden hand is placed at once; shown first, it
        // would glide in from its old place.
        MoveHand(PlaceOf(target), Approach);
        ShowHand(isHeld ? QStringLiteral("TapAndHold") : QStringLiteral("Tap"));
        co_await FrameUntil(
            [&] { return !target || (PrimaryPointer::WentDown() && IsTapPositionValid(PlaceOf(target))); });
        SetActive(m_HandRoot, false);
        co_await NextFrame();
        co_await FrameUntil([] { return !PrimaryPointer::IsHeld(); });
    }
    SetActive(m_HandRoot, false);
}

Routine TutorialInteractionGuide::GuideDrag()
{
    while (m_Setting) {
        const QPointer<QQuickItem> target = m_Setting->Target.GetTargetTransform();
        const QPointer<QQuickItem> goal = m_Setting->ReleaseTarget.GetTargetTransform();
        if (!target || !goal) break;
        m_Demonstration = StartRoutine(ShowDrag(PlaceOf(target), PlaceOf(goal)));
        co_await FrameUntil([] { return PrimaryPointer::WentDown(); });
        // The demonstration goes on while the finger rests or presses elsewhere; only a drag that
        // has begun near the target, or the loss of the target, ends it.
        co_await FrameUntil(
            [&] { return !target || (PrimaryPointer::IsHeld() && FollowDrag(PlaceOf(target))); });
        m_Demonstration.Stop();
        m_DragStartPose.reset();
        SetActive(m_HandRoot, false);
        co_await NextFrame();
        co_await FrameUntil([] { return !PrimaryPointer::IsHeld(); });
        // The step that waits for a card ends a moment after the drop. Until then the hand must not come
        // back.
        co_await NextFrame(2);
    }
    SetActive(m_HandRoot, false);
}

// Doesn't end by itself, only through m_Demonstration.Stop(). With the default times a round takes
// 0.5 + 0.5 + 2 + 0.5 = 3.5 seconds, the first one 3 if the hand was hidden.
Routine TutorialInteractionGuide::ShowDrag(QPointF start, QPointF end)
{
    for (;;) {
        const double way = MoveHand(start, Approach);
        co_await FrameSeconds(way);
        ShowHand(QStringLiteral("DragStart"));
        co_await FrameSeconds(m_MoveDelay);
        MoveHand(end, m_MoveDuration);
        co_await FrameSeconds(m_MoveDuration);
        ShowHand(QStringLiteral("Release"));
        co_await FrameSeconds(m_MoveDelay);
    }
}

double TutorialInteractionGuide::MoveHand(QPointF place, double duration)
{
    if (!IsActiveSelf(m_HandRoot)) {
        // A glide from before the hand was hidden may still run and would pull it away from its
        // new place.
        m_MoveTween.Destroy();
        m_HandRoot->setPosition(place);
        return 0;
    }
    m_MoveTween.Destroy();
    m_MoveTween = Tween::Create(duration).TweenLocalPosition(m_HandRoot, place).Play();
    return duration;
}

void TutorialInteractionGuide::ShowHand(const QString& state)
{
    SetActive(m_HandRoot, true);
    m_HandAnimator->Play(state);
}

// The player's finger

QPointF TutorialInteractionGuide::PlaceOf(const QQuickItem* target) const
{
    return mapFromItem(target, target->boundingRect().center());
}

bool TutorialInteractionGuide::IsTapPositionValid(QPointF target) const
{
    const QPointF way = mapFromScene(PrimaryPointer::Position()) - target;
    // The area is a square: with an extent of 100, a press at (90, 90) beside the middle counts,
    // though it is 127 away, and one at (101, 0) doesn't.
    return std::max(std::abs(way.x()), std::abs(way.y())) <= m_HitExtent;
}

bool TutorialInteractionGuide::FollowDrag(QPointF start)
{
    const QPointF finger = PrimaryPointer::Position();
    if (!m_DragStartPose && IsTapPositionValid(start)) m_DragStartPose = finger;
    if (!m_DragStartPose) return false;
    const QPointF way = finger - *m_DragStartPose;
    const double threshold = QGuiApplication::styleHints()->startDragDistance();
    // Compares squares, which spares the root: with a threshold of 10, a way of (6, 8) gives 36 +
    // 64 = 100 and is just enough.
    return QPointF::dotProduct(way, way) >= threshold * threshold;
}

}
