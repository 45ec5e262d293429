/*
 * Switches the player's touch on or off for hand cards, slots and the ball, and keeps the sets and
 * flags in `PlayerActions` in line with it. `Act` clears the flags, lets the hand, the slots and,
 * if asked, the ball set them again, and refreshes the board last, when all of them are up to
 * date. For cards and slots `IsEnabled` makes the decision.
 */
#include "Tutorial/Battle/ChangeObjectInteractablityBattleTutStep.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

template <class T>
static void SetMember(std::set<T>& set, T member, bool isIn)
{
    if (isIn)
        set.insert(member);
    else
        set.erase(member);
}

void ChangeObjectInteractablityBattleTutStep::Act()
{
    if (!BattleView()) return;
    auto& actions = PlayerActions();
    // These flags are rebuilt from this step alone, while the sets keep entries for objects that
    // it leaves as they are.
    actions.MayDeployCard = actions.MayMoveCard = actions.MayPassTheBall = false;
    ChangeHand();
    ChangeSlots();
    if (ForBall) ChangeBall();
    Board().UpdateInteractionObjectsState();
}

/// Returns nothing for an object that stays as it is.
std::optional<bool> ChangeObjectInteractablityBattleTutStep::IsEnabled(const QList<int>& named,
                                                                       int index) const
{
    // With `Disable`, `Exclusive` and only index 0 named, card 0 of three is disabled and cards 1
    // and 2 are enabled. Without `Exclusive` those two stay untouched.
    if (named.contains(index)) return !Disable;
    return Exclusive ? std::optional(Disable) : std::nullopt;
}

void ChangeObjectInteractablityBattleTutStep::ChangeHand() const
{
    auto& actions = PlayerActions();
    const auto& cards = Board().SelfHand->Cards();
    for (int i = 0; i < int(cards.size()); ++i) {
        const auto isEnabled = IsEnabled(HandCards, i);
        if (!isEnabled) continue;
        BattleCard* const card = cards[std::size_t(i)];
        card->IsWithinReach = *isEnabled;
        SetMember(actions.DeployableCards, card->InstanceId, *isEnabled);
        // One enabled card is enough to set the flag.
        actions.MayDeployCard |= *isEnabled;
    }
}

void ChangeObjectInteractablityBattleTutStep::ChangeSlots() const
{
    auto& actions = PlayerActions();
    // Only one side is visited, so even `Exclusive` doesn't reach the slots of the other.
    for (BattleSlot* const slot : GetGround(!OpponentSlots)) {
        const auto isEnabled = IsEnabled(Slots, int(slot->SlotID()));
        if (!isEnabled) continue;
        const BattleEngine::SlotId id = ToSlotId(!OpponentSlots, int(slot->SlotID()));
        slot->IsWithinReach = *isEnabled;
        SetMember(actions.DeployableSlotIds, id, *isEnabled);
        SetMember(actions.MoveDestinationSlotIds, id, *isEnabled);

        BattleCard* const card = slot->Card();
        if (!card) continue;
        // A card in the slot becomes a possible receiver of the ball, or stops being one, even
        // without `SlotCards`. That property only governs touching and moving the card.
        SetMember(actions.PossibleBallReceiverCard, card->InstanceId, *isEnabled);
        if (!SlotCards) continue;
        card->IsWithinReach = *isEnabled;
        SetMember(actions.MovableCards, card->InstanceId, *isEnabled);
        actions.MayMoveCard |= *isEnabled;
    }
}

void ChangeObjectInteractablityBattleTutStep::ChangeBall() const
{
    // The ball follows `Disable` alone; `Exclusive` plays no part.
    Board().Ground->Ball->IsWithinReach = !Disable;
    PlayerActions().IsBallPassable = PlayerActions().MayPassTheBall = !Disable;
}

}
