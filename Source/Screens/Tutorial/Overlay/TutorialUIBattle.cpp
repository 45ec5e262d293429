/*
 * Shows the battle's board step by step for the tutorial: the names and arrows on the pitch, the
 * slot labels, the turn banner, and the objects that grow into place. The names and arrows share
 * one object, m_GroundSections, so the names have to be shown before the arrows can play, and the
 * outro removes both. The banner is borrowed from the battle, put in front of the overlay and
 * given back by a delayed call.
 */
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleMenu.h"
#include "Battle/Board/TurnMessage.h"
#include "Battle/Cards/BattleSlot.h"
#include "DeferredCall.h"
#include "Manager/UIManager.h"
#include "Motion/Tween.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Sound/BundleSound.h"
#include "Tutorial/Overlay/TutorialUI.h"

namespace OlvexApp {

static const QString MovementState = QStringLiteral("GroundMove_Enter");

static void PlaySound(SharedSound TutorialSounds::*sound)
{
    PlayBundleSound(&SoundAssetBundle::TutorialSounds, sound);
}

BattleView& TutorialUI::Board()
{
    auto* const menu = dynamic_cast<BattleMenu*>(UIManager::Instance()->CurrentMenu());
    if (!menu) throw InvalidOperationException(QStringLiteral("There is no battle on the screen."));
    return *menu->BattleView();
}

// The pitch

void TutorialUI::PlayAnimationGroundSections(bool play, Handler<> onComplete)
{
    if (play) {
        if (!m_GroundSections) {
            m_GroundSections = Instantiate(m_GroundSectionsAnimationTemplate, Board().Ground);
            PlaySound(&TutorialSounds::GroundSectionsOpenSound);
        }
        return PlayGroundAnimation(QStringLiteral("GroundSections_Intro"), std::move(onComplete));
    }
    if (!m_GroundSections) return onComplete();
    PlaySound(&TutorialSounds::GroundSectionsCloseSound);
    // The animator belongs to the sections, so they are destroyed only after the outro. The
    // pointer is cleared before the callback, which can then show new ones.
    const auto end = [this, onComplete] {
        Destroy(m_GroundSections);
        m_GroundSections = nullptr;
        onComplete();
    };
    PlayGroundAnimation(QStringLiteral("GroundSections_Outro"), end);
}

void TutorialUI::PlayAnimationGroundMovement(bool play, Handler<> onComplete)
{
    if (!m_GroundSections) return onComplete();
    auto* const animator = FindComponent<Animator>(m_GroundSections);
    if (play) {
        const auto playSound = [] { PlaySound(&TutorialSounds::GroundSectionsArrowsSound); };
        playSound();
        DeferredCall::Delayed(this, 1.3, playSound);
        return PlayGroundAnimation(MovementState, std::move(onComplete));
    }
    // Arrows at 0.6 of their animation are waited for; at 1, or in another state, there is nothing
    // to wait for.
    const bool isOver = animator->CurrentState() != MovementState || animator->NormalizedTime() >= 1;
    if (isOver) return onComplete();
    DeferredCall::WaitForAnimation(this, animator, std::move(onComplete));
}

void TutorialUI::PlayGroundAnimation(const QString& state, Handler<> onComplete)
{
    DeferredCall::WaitForAnimation(this, FindComponent<Animator>(m_GroundSections), std::move(onComplete),
                                   state);
}

void TutorialUI::ShowHideSlotLabels(bool show)
{
    // Goes first, so that showing twice leaves one set. Hiding doesn't ask for the board and thus
    // needs no battle on the screen.
    Destroy(m_SlotLabels);
    m_SlotLabels = show ? Instantiate(m_SlotLabelsTemplate, Board().Ground) : nullptr;
}

// The banner

double TutorialUI::ControlledAnimationAnnouncer(bool isMyTurn, EMatchRoundPhase phase, bool firstHalf,
                                                bool full)
{
    BattleView& board = Board();
    Announcer* const announcer = board.UI->Announcer;
    if (!announcer->IsActive()) return 0;
    // A return still due from the last call would take the banner away in the middle of this one.
    m_BannerReturn.Stop();
    // Done only while the banner is at home: once borrowed, its parent is the overlay's, and the
    // way back would be lost.
    if (!m_Banner) {
        m_Banner = announcer->Host();
        m_BannerPlace = m_Banner->parentItem();
        SetParent(m_Banner, parentItem());
        m_Banner->stackAfter(this);
    }
    const QString state = full        ? QStringLiteral("Announcer")
                          : firstHalf ? QStringLiteral("FirstHalf")
                                      : QStringLiteral("SecondHalf");
    announcer->Skip();
    announcer->setProperty("message", TurnMessage(isMyTurn, phase == EMatchRoundPhase::Action));
    announcer->Play(state);
    const double length = announcer->StateLength();
    // After a first half the banner stays in front for the second. Otherwise it goes back 0.1
    // seconds after its end: with a length of 1.5, after 1.6.
    if (full || !firstHalf)
        m_BannerReturn = DeferredCall::Delayed(this, length + 0.1, {this, &TutorialUI::PutBannerBack});
    return length;
}

void TutorialUI::PutBannerBack()
{
    // Emptied at once, so that a second call, from the timer or from OnDestroyed, does nothing.
    QQuickItem* const banner = std::exchange(m_Banner, nullptr);
    if (!banner) return;
    if (!m_BannerPlace) return Destroy(banner);
    SetParent(banner, m_BannerPlace);
    // An inspected card lies in front of the banner.
    banner->stackBefore(static_cast<BattleView*>(m_BannerPlace.data())->CardInspect);
}

// What comes onto the board

static constexpr TweenTiming Entrance{.Duration = 0.35, .Transition = ETweenCurve::BackOut};
static constexpr float Smallest = 0.01f;

static void BringIn(QQuickItem* object)
{
    SetActive(object, true);
    Tween::Create().TweenScale(object, {Smallest, 1}, Entrance).Play();
}

/// An object on the pitch is scaled through its `Place`.
static void BringIn(QQuickItem* object, Place* place)
{
    SetActive(object, true);
    // The goal is the scale the place has now, so it must be at rest: started again while it has
    // grown to 0.4 of 1, it would end at 0.4.
    const float size = place->LocalScale();
    Tween::Create()
        .TweenProperty<float>(place, &Place::SetLocalScale, &Place::LocalScale, {Smallest, size}, Entrance)
        .Play();
}

void TutorialUI::IntroBattleBall() { BringIn(Board().Ground->Ball, Board().Ground->Ball->Spot()); }
void TutorialUI::IntroBattleEndTurnButton() { BringIn(Board().UI->EndTurnButton); }
void TutorialUI::IntroBattleEnergy(bool self) { BringIn(Board().UI->Of(self).EnergyAnimator->Host()); }
void TutorialUI::IntroBattleDrawPile(bool self) { BringIn(Board().UI->Of(self).DrawPileAnimator->Host()); }

void TutorialUI::IntroBattleSlots(bool self, const std::vector<int>& justThese)
{
    const auto& slotsOfSide = Board().Ground->Slots(self);
    for (int i = 0; i < int(slotsOfSide.size()); ++i) {
        BattleSlot* const slot = slotsOfSide[std::size_t(i)];
        // An index without a slot matches nothing: with five slots, {0, 9} brings in slot 0 only.
        const bool isMeant = justThese.empty() || std::ranges::count(justThese, i);
        if (isMeant && !IsActiveSelf(slot)) BringIn(slot, slot->Spot());
    }
}

}
