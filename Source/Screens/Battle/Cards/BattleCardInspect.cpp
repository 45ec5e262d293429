/*
 * Opens an enlarged copy of a card with its texts and, for an own card on the pitch, a button for
 * its ability. Inspect remembers the card and asks the battle whether the ability can be used; the
 * slot noted then is what Use later sends. Use first checks that the card is still where the board
 * shows it, since the battle may have moved on while the window was open. Closing, unless
 * PreventClose is set, drops the card, the slot and the copy.
 */
#include "Battle/Cards/BattleCardInspect.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Cards/AbilityDescription.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "TaskHelper.h"

using namespace BattleEngine;

namespace OlvexApp {

void BattleCardInspect::OnCreated()
{
    m_BattleView = BattleView::Of(this);
    m_UseButton->OnClick.Add({this, &BattleCardInspect::Use});
}

static QString Describe(const CardInfoDto& card)
{
    using namespace AbilityDescription;
    QString ability;
    QString trait;
    if (card.AbilityDto)
        ability = TextOf([&] { return ResolveAbility(card.DigitalCardId, *card.AbilityDto); });
    if (card.TraitTypes != TraitType::None)
        trait = TextOf([&] { return ResolveTrait(card.TraitTypes, card.DefenseValue); });
    // With only one of the two texts present, trimming removes the stray line break: an ability
    // without a trait ends in "\n" until then.
    return (ability + "\n" + trait).trimmed();
}

void BattleCardInspect::Inspect(BattleCard* card)
{
    if (IgnoreGroundCards && !card->InHand) return;
    m_CurrentCard = card;
    SetActive(this, true);
    UpdateUseButton();
    m_Description = Describe(*card->CardInfo);
    emit changed();

    DestroyCopy();
    const DigitalCardView* const shown = card->View();
    m_InspectCard = DigitalCardView::Spawn(card->CardModel(), card->CardInfo,
                                           GlobalData::Get().Templates.BattleCardInspectView, m_PlaceHolder);
    m_InspectCard->setObjectName("InspectCard");
    // Carries over the numbers that the board's view shows now, which may differ from those in the
    // card's info.
    m_InspectCard->UpdateStats(shown->CurrentAttack(), shown->CurrentDefense());
    m_InspectCard->setScale(0);
    m_InspectTween = Tween::Create(0.2).SetDependency(this).TweenScale(m_InspectCard, {0, 1}).Play();
}

bool BattleCardInspect::IsInHand() const { return m_CurrentCard && m_CurrentCard->InHand; }

void BattleCardInspect::UpdateUseButton()
{
    m_UseSlot.reset();
    m_UseState = NoUse;
    m_EnergyCost.clear();
    const int id = m_CurrentCard->InstanceId;
    const auto player = m_BattleView->Player();
    const bool isOwnOnTheField = m_CurrentCard->Self && m_CurrentCard->Slot;
    // Null for the opponent's cards, for hand cards and when there is no player; the state then
    // stays NoUse and the button is hidden.
    const auto deployed = isOwnOnTheField && player ? player->GetDeployedCardInfo(id) : nullptr;
    if (deployed) {
        switch (player->GetAbilityUseState(id)) {
        case CardAbilityUseState::NotEnoughEnergy: m_UseState = NoEnergy; break;
        case CardAbilityUseState::UseOnCoolDown: m_UseState = Cooldown; break;
        case CardAbilityUseState::UseAvailable: m_UseState = Active; break;
        default: break;
        }
    }
    SetActive(m_UseButton, m_UseState != NoUse);
    if (m_UseState == NoUse) return;
    m_UseSlot = m_CurrentCard->Slot->SlotID();
    m_UseButton->SetInteractable(m_UseState == Active);
    // Here deployed can't be null, since a state other than NoUse is set only when it exists.
    if (const auto cost = deployed->UsableAbilityEnergyCost()) m_EnergyCost = QString::number(*cost);
}

void BattleCardInspect::Close()
{
    if (PreventClose) return;
    m_CurrentCard = nullptr;
    m_UseSlot.reset();
    DestroyCopy();
    InnerWindow::Close();
}

void BattleCardInspect::MakeRoomForCoach()
{
    m_HasCoachBelow = true;
    emit changed();
}

void BattleCardInspect::DestroyCopy()
{
    // The tween scales the copy, so it goes first.
    m_InspectTween.Destroy();
    if (m_InspectCard) Destroy(m_InspectCard);
    m_InspectCard = nullptr;
}

void BattleCardInspect::Use(BaseButton*)
{
    if (!m_UseSlot) return;
    if (!m_CurrentCard || !m_BattleView->IsCurrent(m_CurrentCard)) return Close();
    const auto count = [](bool isAccepted) {
        if (isAccepted) Analytics::DesignEventBuffered(QStringLiteral("BattleAction:ActivateUseTrigger"));
    };
    // Reads the slot before Close clears it; only an accepted call is counted.
    TaskHelper::FireAndForget(UserProfile::Current()->BattleRunnerChannel()->UseAbility(*m_UseSlot), count);
    Close();
}

}
