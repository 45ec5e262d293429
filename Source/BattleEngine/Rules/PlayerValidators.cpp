/*
 * Tests a request for one of the four actions against the current state, without changing it. The
 * order of the checks matters: later ones dereference cards, slots and costs that earlier ones
 * have found to exist, and it decides which reason is reported. Success can carry a result: the
 * card's info for a deployment, or whether a move is a swap. An acceptance holds only for the
 * state it was given on, so the action has to follow before anything else changes.
 */
#include "Rules/Player.h"

#include "Json.h"
#include "Rules/SlotRelatives.h"

using namespace Qt::StringLiterals;

/// The rules that decide whether a player may act. The first one that is broken gives the refusal; its text
/// goes to the moderator as well.
namespace BattleEngine {

namespace {

// Starts with a line break and a tab, like EnergyText, so that it can be appended to a reason as
// an indented line.
QString PermissionText(const Permissions& permissions)
{
    return "\r\n\tPlayer Permission Types: "_L1 + permissions.ToString();
}

QString EnergyText(int available)
{
    return "\r\n\tAvailable Energy Amount is "_L1 + QString::number(available);
}

QString ExhaustText(const DeployedCard& card)
{
    return QString::number(card.CardId()) + " Exhaust Summary: "_L1 + card.ExhaustedSummary();
}

// Works for each request type that ToJson accepts. The JSON arrives as UTF-8 bytes and is decoded
// before it joins the text.
template <class Request>
QString WithRequest(const QString& reason, const Request& request)
{
    return reason + "\r\n"_L1 + QString::fromUtf8(OlvexApp::ToJson(request, {}));
}

}

DeployCardActionResult Player::DeployCardValidator(const DeployCardRequestDto& request) const
{
    // Deploy refusals go out without the request as JSON, which the other validators add to most
    // of theirs.
    const auto refuse = DeployCardActionResult::Failed;

    // Kept as a value because a fast permission passes this first check but limits the choice of
    // card further down.
    const auto permission = m_Permissions.DeployCardPermissionType();
    if (permission == PermissionType::None) {
        return refuse("Right now this player cannot deploy a card"_L1 + PermissionText(m_Permissions) +
                      (m_Hand.IsEmpty() ? "\r\n\tAnd Hand is empty."_L1 : ""_L1));
    }

    // Finds only a card that is in the hand and revealed. The checks below depend on that, as they
    // read its CardInfoDto.
    const CardDto* card = m_Hand.FindExtractableCard(request.CardId);
    if (!card) {
        return refuse(
            u"Player %1 cannot extractCard %2 from their Hand to Deploy it"
            "\r\n\tThe card is either not in the hand or is not revealed"_s.arg(request.IssuerPlayerId)
                .arg(request.CardId));
    }
    const CardInfoDto& info = *card->CardInfoDto;

    if (permission == PermissionType::FastDeployCard && !HasFlag(info.TraitTypes, TraitType::Fast)) {
        return refuse(u"Deploy Card Failed, The player Can only Deploy Fast Cards"
                      "\r\n\tBut Card %1 is not Fast"_s.arg(request.CardId));
    }
    // Must be checked before the action, because PayEnergy takes whatever is left when there is
    // too little: with 2 energy, a cost of 3 would be settled for 2.
    if (!m_Energy.CanPay(info.DeployEnergyCost)) {
        return refuse(u"Deploy Card Failed, Player %1 cannot Pay the Energy Cost"_s.arg(PlayerId()) +
                      EnergyText(EnergyAmount()) +
                      u", Deploy Energy Cost is %1"_s.arg(info.DeployEnergyCost));
    }

    const Slot* slot = m_PlayerBoard.FindSlot(request.SlotId);
    // Named before the null test, since that refusal needs the name too.
    const QString slotName = OlvexApp::EnumName(request.SlotId);
    if (!slot) return refuse(u"Deploy Card Failed, Slot with Id %1 is not found"_s.arg(slotName));

    // Card and slot must match both ways: a goalkeeper card goes only to the goalkeeper's slot,
    // and other cards never do. Rights are checked last, so a goalkeeper card aimed at a field
    // slot is refused for the slot, even without rights.
    const bool isGkCard = HasFlag(info.TraitTypes, TraitType::GoalKeeper);
    if (isGkCard && !slot->IsGoalkeeper())
        return refuse(u"Deploy Card Failed, selected slot %1 is not a GK slot"_s.arg(slotName));
    if (!isGkCard && slot->IsGoalkeeper())
        return refuse(u"Deploy Card Failed, selected card %1 is not a GK card"_s.arg(request.CardId));
    if (isGkCard && !HasGkRights()) {
        return refuse(
            u"Deploy Card Failed, GK slot %1 is not active and cannot accept a GK card"_s.arg(slotName));
    }
    // Other occupied slots are allowed and lead to a replacement. A card with the ball would not
    // leave its slot when discarded, so the new card could not take its place.
    if (SlotHasTheBall(*slot))
        return refuse(u"Deploy Card Failed, selected slot %1 has the ball"_s.arg(slotName));

    return DeployCardActionResult::Successful(card->CardInfoDto);
}

PassTheBallActionResult Player::PassTheBallValidator(const PassTheBallRequestDto& request) const
{
    const auto refuse = [&](const QString& reason) {
        return PassTheBallActionResult::Failed(WithRequest(reason, request));
    };

    if (!m_Permissions.HasPassTheBallPermission()) {
        return PassTheBallActionResult::Failed("Right now this player cannot pass the ball"_L1 +
                                               PermissionText(m_Permissions));
    }
    if (request.IssuerPlayerId != PlayerId()) return refuse(u"This is not the player who passed the ball"_s);

    // Searches this side only: a ball in the middle or with the opponent gives no passer.
    const auto passer = m_FieldCards.FindBallCarrier();
    if (!passer) return refuse(u"This player does not possess the ball"_s);
    if (!m_IsAttacker) {
        return refuse(u"This player is not attacker ths round. Player Has the ball: True"
                      "Uh oh something is wrong here if this non attacker player somehow has The Ball"_s);
    }
    if (passer->IsExhausted()) return refuse("Passer Card is Exhausted, "_L1 + ExhaustText(*passer));

    // Only this player's field is searched, so an opponent's card counts as not found.
    const auto receiver = FindDeployedCard(request.BallReceiverCardId);
    if (!receiver) return refuse(u"Receiver Card is not found or is not revealed"_s);
    if (!receiver->CanClaimTheBall())
        return refuse("Receiver Card Cannot Claim the ball, "_L1 + ExhaustText(*receiver));
    // Comes after the claim test, so a pass to oneself gets this reason only if the passer could
    // claim the ball.
    if (receiver == passer)
        return refuse(u"Passer Slot and Receiver Slot are the same, this pass is invalid"_s);

    const bool isLongPass = passer->HasTrait(TraitType::LongBall);
    // GetPossibleBallReceiverCardIds takes its reach from PlayerBoard::GetPassAdjacentFullSlots
    // instead. A change to one has to be made in the other, or players are offered passes that are
    // refused here.
    if (!SlotRelatives::IsPassAdjacent(passer->Slot()->SlotNumber(), receiver->Slot()->SlotNumber(),
                                       isLongPass)) {
        return refuse(isLongPass ? u"This passer and receiver slots are not long-pass-adjacent"_s
                                 : u"This passer and receiver slots are not pass-adjacent"_s);
    }
    return PassTheBallActionResult::Successful();
}

MoveCardActionResult Player::MoveCardValidator(const MoveCardRequestDto& request) const
{
    const auto refuse = [&](const QString& reason) {
        return MoveCardActionResult::Failed(WithRequest(reason, request));
    };

    if (!m_Permissions.HasMoveCardPermission()) {
        return MoveCardActionResult::Failed("Right now this player cannot move/swap a card"_L1 +
                                            PermissionText(m_Permissions));
    }
    if (request.IssuerPlayerId != PlayerId()) return refuse(u"This is not the player who moved a card"_s);

    const auto card = FindDeployedCard(request.MoveOriginCardId);
    if (!card) return refuse(u"Move Origin Card is not found or is not revealed"_s);
    if (card->IsExhausted()) return refuse("Move Origin Card is Exhausted, "_L1 + ExhaustText(*card));

    const Slot& origin = *card->Slot();
    const Slot* destination = m_PlayerBoard.FindSlot(request.MoveDestinationSlotId);
    if (!destination) return refuse(u"Move Destination is invalid"_s);
    // Both point into m_PlayerBoard, so equal addresses mean the same slot.
    if (destination == &origin) return refuse(u"Cannot move to the same slot"_s);

    const bool isLongMove = card->HasTrait(TraitType::LongMove);
    // The counterpart of PlayerBoard::GetMoveAdjacentSlots, which supplies the destinations
    // offered to the player; the two have to agree.
    if (!SlotRelatives::IsMoveAdjacent(origin.SlotNumber(), destination->SlotNumber(), isLongMove)) {
        return refuse(isLongMove ? u"This origin and destination slots are not long-move-adjacent"_s
                                 : u"This origin and destination slots are not move-adjacent"_s);
    }
    if (origin.IsGoalkeeper()) return refuse(u"Cannot move from a goal keeper slot"_s);
    if (card->HasTheBall()) return refuse(u"Cannot move a card that has the ball"_s);
    // A swap moves both cards, so the ball may be at neither end.
    if (SlotHasTheBall(*destination)) return refuse(u"Cannot move on a card that has the ball"_s);

    // True announces a swap: MoveCard exchanges the two cards if the destination is occupied.
    return MoveCardActionResult::Successful(!destination->IsEmpty());
}

UseCardActionResult Player::UseCardValidator(const UseCardRequestDto& request) const
{
    const auto refuse = [&](const QString& reason) {
        return UseCardActionResult::Failed(WithRequest(reason, request));
    };

    if (!m_Permissions.HasUseCardPermission()) {
        return UseCardActionResult::Failed("Right now this player cannot use a card"_L1 +
                                           PermissionText(m_Permissions));
    }
    if (request.IssuerPlayerId != PlayerId()) return refuse(u"This is not the player who used a card"_s);

    const auto card = FindDeployedCard(request.CardId);
    if (!card) return refuse(u"Used Card %1 is not found or is not revealed"_s.arg(request.CardId));

    const auto cost = card->UsableAbilityEnergyCost();
    // An absent cost means that there is nothing to use, while a cost of 0 passes. The energy
    // check and UseCard both dereference this value.
    if (!cost) {
        return refuse(
            u"Used Card %1 has no Ability "
            "or Ability Trigger is not On Use or the ability trigger has no use Cost"_s.arg(request.CardId));
    }
    if (!card->IsUseAbilityAvailable())
        return refuse(u"Used Card %1 Use Ability is on Cooldown"_s.arg(request.CardId));
    // Checked after the cooldown, as in GetAbilityUseState, so that the refusal and the state
    // shown to the player name the same obstacle.
    if (!m_Energy.CanPay(*cost)) {
        return UseCardActionResult::Failed(
            u"Use Card Failed, Player %1 cannot Pay the Energy Cost"_s.arg(PlayerId()) +
            EnergyText(EnergyAmount()) + u", Use Energy Cost is %1"_s.arg(*cost));
    }
    return UseCardActionResult::Successful();
}

}
