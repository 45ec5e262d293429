/*
 * Gives the steps of the scripted match access to the running battle, and turns catalogue cards
 * into the records of the battle engine. The lookups build on each other: `CardAt` goes through
 * `SlotAt` and `GetGround` to `Board`, which throws if there is no battle. The board is looked up
 * anew at each call, so a step keeps no pointer to a screen that may have closed.
 */
#include "Tutorial/Battle/BattleTutStep.h"

#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleMenu.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Tutorial/TutorialManager.h"

using namespace BattleEngine;

namespace OlvexApp {

BattleMenu* BattleTutStep::BattleMenuInstance() { return BattleMenu::Instance(); }

BattleView* BattleTutStep::BattleView()
{
    const BattleMenu* const menu = BattleMenuInstance();
    // Null without a menu. Callers that can't go on without a board use `Board`, which turns null
    // into an exception.
    return menu ? menu->BattleView() : nullptr;
}

BattleView& BattleTutStep::Board()
{
    if (OlvexApp::BattleView* const board = BattleView()) return *board;
    throw NothingThereException(QStringLiteral("There is no battle."));
}

// The two sides

int BattleTutStep::GetPlayerId(bool self)
{
    return self ? UserProfile::Current()->Id() : TutorialBattleInteractor::OpponentId;
}

TeamId BattleTutStep::GetTeamId(bool self) { return self ? TeamId::A : TeamId::B; }

const std::vector<BattleSlot*>& BattleTutStep::GetGround(bool self) { return Board().Ground->Slots(self); }

SlotId BattleTutStep::ToSlotId(bool self, int slot)
{
    // `slot` counts within one side, as in `SlotAt`; the team tells the two sides apart.
    return BattleEngineHelper::ToSlotId(EMatchSlot(slot), GetTeamId(self));
}

BattleCard& BattleTutStep::CardAt(bool self, int slot)
{
    // A number outside the ground already fails in `SlotAt`, with the `std::out_of_range` of `at`.
    // The exception below is for an existing slot that is empty.
    if (BattleCard* const card = SlotAt(self, slot)->Card()) return *card;
    throw NothingThereException(QStringLiteral("No card stands at %1.").arg(slot));
}

TutorialBattlePlayerPossibleActions& BattleTutStep::PlayerActions()
{
    return *Context().BattleState->PlayerInteractor;
}

// Cards

SharedCardInfo BattleTutStep::ConvertDgCard(const DigitalCard& card)
{
    const EDigitalCardRarity rarity = card.Rarity();
    // Any rarity other than Premium and Advance becomes Basic.
    CardInfoDto info{.DigitalCardId = card.Id,
                     .PersonalAttribute = card.PersonalAttribute,
                     .DeployEnergyCost = card.Energy,
                     .AttackValue = card.Attack,
                     .DefenseValue = card.Defense,
                     .AssistValue = card.Assist,
                     .TraitTypes = card.Trait,
                     .FootballerMetaDataDto = {card.Name, 1, 1, 1,
                                               rarity == EDigitalCardRarity::Premium   ? CardRarity::Premium
                                               : rarity == EDigitalCardRarity::Advance ? CardRarity::Advance
                                                                                       : CardRarity::Basic}};
    // Only the first ability is carried over; a card with two loses the second here. The check
    // comes first because `front` needs an element.
    if (card.HasAbility()) info.AbilityDto = card.Abilities.front().ToDto();
    return std::make_shared<const CardInfoDto>(std::move(info));
}

DeployedCardDto BattleTutStep::Deployed(int cardId, SlotId slot, int attack, int defense, bool isExhausted)
{
    const auto card = CatalogueCard(cardId);
    // 0 is a real value, not a request for the default: an attack of 0 and a defense of -1 give
    // attack 0 and the catalogue's defense.
    return {cardId,
            ConvertDgCard(*card),
            slot,
            attack >= 0 ? attack : card->Attack,
            defense >= 0 ? defense : card->Defense,
            isExhausted};
}

void BattleTutStep::CheckCommitChanges() const
{
    // Does nothing unless the step has asked for a commit.
    if (CommitStateChange) TutorialManager::Instance()->CommitBattleState(AnimateStateChanges);
}

void BattleTutStep::DisableBattleIntroFx(BattleIntroPopup* popup)
{
    if (!popup) popup = UIManager::Instance()->GetPopup<BattleIntroPopup>();
    // Without an open intro, the draw piles are left alone, too.
    if (!popup) return;
    popup->HideLightning();
    // Both sides' piles go to the state after the intro. This needs an open battle, or `Board`
    // throws.
    for (const bool self : {true, false})
        Board().UI->Of(self).DrawPileAnimator->Play(QStringLiteral("IntroFinished"));
}

}
