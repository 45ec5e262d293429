/*
 * Turns a 3D card by finger movement, either taken from `Pointer` on each update or pushed in
 * through `ApplyPointerDragDelta`. Both ways set `m_Delta`, which `ApplyRotation` adds to the
 * orientation. After a release, the first way lets the card glide to rest, while `EndPointerDrag`
 * stops it at once.
 */
#include "Collection/Album/Viewer/InteractableCard3D.h"

#include "Frames.h"
#include "Scene.h"

#include <algorithm>

namespace OlvexApp {

static constexpr float DragStartThresholdSq = 1e-6f;
// Compared with a squared length, so it stands for a delta of 0.01.
static constexpr float InertiaSettledThresholdSq = 1e-4f;
static constexpr float PointerDragScale = 0.05f;
static constexpr float RotateSpeed = 5;
static constexpr float RotateFriction = 7;
/// In degrees.
static constexpr float RotateLimit = 25;

InteractableCard3D* InteractableCard3D::Spawn(std::shared_ptr<const Card> card, Place* parent, World* world)
{
    return AddComponent<InteractableCard3D>(PhysicalCardView::Spawn(std::move(card), parent, world));
}

void InteractableCard3D::OnUpdate()
{
    if (UseEmbeddedPointerInput || !Pointer) return;
    // Taken even if the card can't be turned now: otherwise it would jump when it can.
    const QVector2D way = Pointer->TakeMovement();
    if (!CanInteract) return;
    if (Pointer->IsHeld()) {
        // A movement of 10 gives a delta of 0.5, which `RotateSpeed` makes 2.5 degrees.
        m_Delta = way * PointerDragScale;
        TryBeginDrag();
    } else {
        // At 60 frames a second, each frame takes off about 12 percent. The clamp keeps a frame
        // longer than 1/7 second from reversing the direction.
        m_Delta *= 1 - std::clamp(float(Frames::DeltaTime()) * RotateFriction, 0.0f, 1.0f);
        TryEndDrag(false);
        if (m_Delta.lengthSquared() < InertiaSettledThresholdSq) return;
    }
    ApplyRotation();
}

void InteractableCard3D::ApplyPointerDragDelta(QVector2D screenDelta)
{
    if (!CanInteract) return;
    m_Delta = screenDelta * PointerDragScale;
    TryBeginDrag();
    ApplyRotation();
}

void InteractableCard3D::EndPointerDrag()
{
    if (!CanInteract) return;
    m_Delta = {};
    TryEndDrag(true);
}

void InteractableCard3D::TryBeginDrag()
{
    // Raises `InteractionStarted` once for each drag, and not for a finger that rests.
    if (m_DragSessionActive || m_Delta.lengthSquared() < DragStartThresholdSq) return;
    m_DragSessionActive = true;
    InteractionStarted.Raise();
}

void InteractableCard3D::TryEndDrag(bool force)
{
    if (!m_DragSessionActive) return;
    if (!force && m_Delta.lengthSquared() >= InertiaSettledThresholdSq) return;
    m_DragSessionActive = false;
    InteractionEnded.Raise();
}

void InteractableCard3D::ApplyRotation()
{
    const QVector2D turned = m_Orientation + m_Delta * RotateSpeed;
    // The tilt stops at the limit, but the card can be turned all the way round.
    SetOrientation({turned.x(), std::clamp(turned.y(), -RotateLimit, RotateLimit)});
}

/// Turns the card before tilting it, so that the visible side follows the finger, be it front or back.
void InteractableCard3D::SetOrientation(QVector2D orientation)
{
    m_Orientation = orientation;
    CardPlace()->SetLocalRotation(QQuaternion::fromAxisAndAngle(1, 0, 0, orientation.y()) *
                                  QQuaternion::fromAxisAndAngle(0, 1, 0, -orientation.x()));
}

// Ends the drag without raising `InteractionEnded`, which would make an embedded `Card3DPopup`
// start `ResumeIdle` again.
void InteractableCard3D::ResetUserRotation()
{
    m_Delta = {};
    m_DragSessionActive = false;
    SetOrientation({});
}

}
