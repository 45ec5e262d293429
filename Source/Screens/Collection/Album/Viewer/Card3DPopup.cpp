/*
 * Spawns a 3D card and leads it through its opening, idle and closing clips, whose callbacks
 * switch `CanInteract`. On a page, drags arrive through the `Forward` functions, and the card
 * answers with `InteractionStarted` and `InteractionEnded`. These pause the idle clip and later
 * start `ResumeIdle`, which turns the card back. `m_IdleResumeNormalizedTime` keeps the place in
 * the idle clip across such a pause.
 */
#include "Collection/Album/Viewer/Card3DPopup.h"

#include "Cards/RoleCards.h"
#include "Frames.h"
#include "Manager/UIManager.h"
#include "Scene.h"

#include <cmath>

namespace OlvexApp {

static constexpr double OPEN_TIME = 0.85;
static constexpr double AnimatorSpeed = 1 / OPEN_TIME;
static constexpr double SoftIdleResumeDelay = 2.5;
static constexpr double SoftIdleBlendDuration = 4.5;

static const QString OPEN_STATE = QStringLiteral("Open");
static const QString IDLE_STATE = QStringLiteral("Item_Idle_3dCard");
static const QString CLOSE_STATE = QStringLiteral("Close");

// A cubic curve, slow at both ends: 0.25 gives 0.0625, 0.5 gives 0.5 and 1 gives 1.
static double EaseInOut(double t) { return t < 0.5 ? 4 * t * t * t : 1 - std::pow(2 - 2 * t, 3) / 2; }

void Card3DPopup::OnCreated() { m_Animator->SetSpeed(AnimatorSpeed); }

// Showing a card

void Card3DPopup::Open(std::shared_ptr<const Card> card)
{
    if (auto* const popup = UIManager::Instance()->OpenPopup<Card3DPopup>()) popup->Play(std::move(card));
}

void Card3DPopup::Play(std::shared_ptr<const Card> card, bool noAnimation)
{
    m_Embedded = false;
    SetActive(this, true);
    SpawnCard(std::move(card));
    if (!noAnimation) return PlayIntro();
    m_Animator->Play(IDLE_STATE);
    // No opening clip runs here that would allow turning at its end.
    m_Card3D->CanInteract = true;
}

void Card3DPopup::PlayEmbedded(std::shared_ptr<const Card> card)
{
    m_IdlePausedForDrag = false;
    m_IdleResumeNormalizedTime = 0;
    m_Animating = false;
    m_Embedded = true;
    // A routine left from the previous card would otherwise go on to turn the new one.
    m_IdleRoutine.Stop();
    SetActive(this, true);
    // The page uses a `Card3DEmbeddedDragInput`.
    if (m_Pointer) SetActive(m_Pointer, false);
    SpawnCard(std::move(card));
    // Keeps the card from also reading `m_Pointer`, since its movement now comes through
    // `ForwardEmbeddedDrag`.
    m_Card3D->UseEmbeddedPointerInput = true;
    PlayIntro();
}

void Card3DPopup::SpawnCard(std::shared_ptr<const Card> card)
{
    if (m_Card3D) Destroy(m_Card3D->Host());
    // The variation is read before `card` is moved into `Spawn`.
    const auto* const role = dynamic_cast<const RoleCard*>(card.get());
    const bool isSigned = role && role->Variation == ECardVariation::Signature;
    m_Card3D = InteractableCard3D::Spawn(std::move(card), CardOriginTransform, m_World);
    m_Card3D->Pointer = m_Pointer;
    m_Card3D->InteractionStarted.Add({this, &Card3DPopup::OnInteractionStarted});
    m_Card3D->InteractionEnded.Add({this, &Card3DPopup::OnInteractionEnded});
    Place* const place = m_Card3D->CardPlace();
    if (isSigned) place->SetLocalScale(0.8f * place->LocalScale());
}

void Card3DPopup::PlayIntro()
{
    // Turning stays blocked until `OnEndOpenAnimation` or `PlayIdle` allows it.
    m_Card3D->CanInteract = false;
    m_Animator->SetSpeed(AnimatorSpeed);
    m_Animator->Play(OPEN_STATE);
}

void Card3DPopup::BackPressed()
{
    // Ignored while a clip runs, so the closing can't be restarted or cut into the opening.
    if (!m_Animating) m_Animator->Play(CLOSE_STATE);
}

void Card3DPopup::BeginAnimation()
{
    m_Animating = true;
    if (m_Card3D) m_Card3D->CanInteract = false;
}

void Card3DPopup::OnEndOpenAnimation()
{
    m_Animating = false;
    if (m_Card3D) m_Card3D->CanInteract = true;
}

void Card3DPopup::OnEndCloseAnimation()
{
    m_Animating = false;
    // Closes the popup only now, so that the clip is seen to its end.
    Close();
}

/// A card that is shown again skips the opening animation, and turns back at once if a finger has turned it.
void Card3DPopup::OnEnabled()
{
    if (!m_Card3D) return;
    m_Animator->Play(IDLE_STATE, m_IdleResumeNormalizedTime);
    if (m_Embedded) m_IdleRoutine = StartRoutine(ResumeIdle(0));
}

void Card3DPopup::OnDisabled()
{
    // Counts the clip as finished when the item is hidden in the middle of it. Otherwise
    // `m_Animating` could stay set and block `BackPressed`.
    if (m_Animating) OnEndOpenAnimation();
}

// The card on a page moves by itself until a finger comes, and again after it has left

void Card3DPopup::OnUpdate()
{
    // The opening and closing clips must keep their speed, and their time must not be stored as
    // the idle clip's.
    if (!m_Embedded || m_Animator->CurrentState() != IDLE_STATE) return;
    if (m_IdlePausedForDrag)
        m_Animator->SetSpeed(0);
    else
        m_IdleResumeNormalizedTime = std::fmod(m_Animator->NormalizedTime(), 1);
}

void Card3DPopup::ForwardEmbeddedDrag(QVector2D screenDelta)
{
    if (m_Card3D) m_Card3D->ApplyPointerDragDelta(screenDelta);
}

void Card3DPopup::ForwardEmbeddedDragEnd()
{
    if (m_Card3D) m_Card3D->EndPointerDrag();
}

void Card3DPopup::OnInteractionStarted()
{
    // Stopped first, or the routine would turn the card back against the finger.
    m_IdleRoutine.Stop();
    m_IdlePausedForDrag = true;
}

void Card3DPopup::OnInteractionEnded()
{
    // The card may have been hidden while a finger held it.
    if (m_Embedded && isVisible()) m_IdleRoutine = StartRoutine(ResumeIdle(SoftIdleResumeDelay));
}

Routine Card3DPopup::ResumeIdle(double delay)
{
    if (delay > 0)
        co_await FrameSeconds(delay);
    else
        co_await NextFrame();

    if (m_IdlePausedForDrag) {
        // Turns the card back the shorter way. A finger may grab it at any time, so each step is its real
        // orientation.
        const QVector2D turned = m_Card3D->Orientation();
        // 350 degrees become -10, so the card turns 10 degrees back instead of 350. The tilt is
        // limited to far less than half a turn and needs no such step.
        const QVector2D from(std::remainder(turned.x(), 360.0f), turned.y());
        for (double time = 0; time < SoftIdleBlendDuration; time += Frames::DeltaTime()) {
            // The remaining share of the angle falls from 1 to 0. After 2.25 of the 4.5 seconds,
            // half of it is left.
            m_Card3D->SetOrientation(from * float(1 - EaseInOut(time / SoftIdleBlendDuration)));
            co_await NextFrame();
        }
        // The last step of the loop comes before the full time, so a small angle may remain. This
        // sets it to exactly zero.
        m_Card3D->ResetUserRotation();
    }
    PlayIdle();
}

void Card3DPopup::PlayIdle()
{
    m_Animating = false;
    m_IdlePausedForDrag = false;
    // `OnUpdate` has set the speed to 0 during the pause.
    m_Animator->SetSpeed(AnimatorSpeed);
    m_Animator->Play(IDLE_STATE, m_IdleResumeNormalizedTime);
    m_Card3D->CanInteract = true;
}

}
