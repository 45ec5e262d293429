/*
 * Picks the next single action of a player from what both sides have on the field. A Choice does
 * its work in the constructor: it rates abilities and deploys, then passes for an attacker or
 * moves for a defender, and Best returns the winner. NextAction and NextActionOfAMaster differ
 * only in the price they put on energy, while NextActionOfABeginner follows a fixed order of
 * preference. Nothing is kept between calls, so each action is judged on the field as it then
 * stands.
 */
#include "Battle/Tactics.h"

#include "Rules/AbilityTargeting.h"
#include "Rules/AbilityUtils.h"
#include "Rules/SlotIdUtils.h"
#include "Rules/SlotRelatives.h"

#include <set>

using namespace BattleEngine;

namespace LocalServer {

namespace {

int LaneOf(SlotId slot) { return static_cast<int>(SlotIdUtils::ToSlotLane(slot)); }

// The ball is looked up on the attacking side, whichever of the two that is. The result is empty
// while no card holds it.
std::optional<TheBallDto> FindTheBall(const IPlayerPossibleActions& me,
                                      const IPlayerPossibleActions& opponent)
{
    return me.IsAttacker() ? me.FindTheBall() : opponent.FindTheBall();
}

// Tells whether the function would change this card: cleansing needs an exhausted card, exhausting
// a fresh one, and the ball carrier does not count as a target for a recall. Functions not listed
// are taken to work on any card.
bool Affects(FunctionType function, const DeployedCardDto& card, bool hasTheBall)
{
    switch (function) {
    case FunctionType::Cleanse: return card.IsExhausted;
    case FunctionType::Exhaust: return !card.IsExhausted;
    case FunctionType::Recall: return !hasTheBall;
    default: return true;
    }
}

/// False if the ability aims at cards on the field, and would change none of them.
bool HasEffect(const DeployedCardDto& user, const IPlayerPossibleActions& me,
               const IPlayerPossibleActions& opponent)
{
    const AbilityFunctionDto& function = user.CardInfoDto->AbilityDto->AbilityFunctionDto;
    // Abilities without a formation count as useful. This must be settled before the formation is
    // built and dereferenced below.
    if (!AbilityUtils::TraitsOf(function.Type).HasFormation) return true;
    const auto formation = AbilityTargeting::TryCreateFormationTargeting(function.AbilityTargetingDto);
    const IPlayerPossibleActions& side = formation->ToDto().TargetsMyTeam ? me : opponent;
    const auto ball = side.FindTheBall();
    for (const int slotNumber : formation->GetTargetingSlots(SlotIdUtils::ToSlotNumber(user.SlotId))) {
        const auto card = side.GetDeployedCardId(SlotIdUtils::ToSlotId(side.TeamId(), slotNumber));
        // One affected card is enough. Empty slots are skipped, so a formation that covers only
        // empty slots has no effect.
        if (card &&
            Affects(function.Type, *side.GetDeployedCardDto(*card), ball && ball->BallCarrierId == card))
            return true;
    }
    return false;
}

/// The cards whose abilities can be used now, and would have an effect.
std::vector<int> UsefulAbilities(const IPlayerPossibleActions& me, const IPlayerPossibleActions& opponent)
{
    std::vector<int> cards = me.GetUsableCardIds();
    std::erase_if(cards, [&](int card) { return !HasEffect(*me.GetDeployedCardDto(card), me, opponent); });
    return cards;
}

/// Rates each possible action in points of force, and keeps the best one.
class Choice
{
public:
    /// `energyWorth`: how many points of force a unit of energy is worth.
    Choice(const IPlayerPossibleActions& me, const IPlayerPossibleActions& opponent, int energyWorth)
        : m_Me(me),
          m_Opponent(opponent),
          m_EnergyWorth(energyWorth),
          m_Ball(FindTheBall(me, opponent))
    {
        // The lanes come first, because the ratings of a defender's deploys and moves look them
        // up.
        if (!me.IsAttacker()) FindThreatenedLanes();
        ConsiderAbilities();
        ConsiderDeploys();
        if (me.IsAttacker())
            ConsiderPasses();
        else
            ConsiderMoves();
    }

    std::optional<PlayerAction> Best() const { return m_Best; }

private:
    // Only a strictly better action replaces the best one, so among equals the first considered
    // wins: an ability worth 4 beats a deploy worth 4. As the best worth starts at 0, an action
    // worth 0 or less is not taken, and Best may stay empty.
    void Consider(int worth, const PlayerAction& action)
    {
        if (worth <= m_BestWorth) return;
        m_BestWorth = worth;
        m_Best = action;
    }

    void ConsiderAbilities()
    {
        for (const int card : UsefulAbilities(m_Me, m_Opponent))
            Consider(4, UseCardRequestDto(m_Me.PlayerId(), card));
    }

    void ConsiderDeploys()
    {
        for (const int card : m_Me.GetDeployableCardIds()) {
            const CardInfoDto& info = *m_Me.GetNonDeployedCardDto(card)->CardInfoDto;
            for (const SlotId slot : m_Me.GetDeployableSlotIds(card))
                Consider(WorthOf(info, slot) - m_EnergyWorth * info.DeployEnergyCost,
                         DeployCardRequestDto(m_Me.PlayerId(), card, slot));
        }
    }

    // Rates a card in a slot before its energy is paid for. A goalkeeper counts by its own defence
    // alone. Elsewhere, replacing a card costs 3 points, so that a small improvement does not use
    // up a card.
    int WorthOf(const CardInfoDto& card, SlotId slot) const
    {
        if (SlotIdUtils::ToSlotType(slot) == SlotType::Goalkeeper) return 5 + card.DefenseValue;
        const int worth = m_Me.IsAttacker() ? AttackWorthOf(card, slot) : DefenceWorthOf(card, slot);
        return worth - (m_Me.GetDeployedCardId(slot) ? 3 : 0);
    }

    /// The first card on the field gets the ball. The next ones stand where a pass would help.
    int AttackWorthOf(const CardInfoDto& card, SlotId slot) const
    {
        const bool isBack = SlotIdUtils::ToSlotType(slot) == SlotType::Back;
        const bool isHindered = isBack && !HasFlag(card.TraitTypes, TraitType::Range);
        // An open lane guards with -4 and so adds 4. A card with attack 3 in the front row before
        // an open lane has a threat of 7, which rates 27 while no card has the ball and 10 in an
        // empty slot afterwards.
        const int threat = card.AttackValue - (isHindered ? 2 : 0) - Guard(m_Opponent, LaneOf(slot));
        if (!m_Ball) return 20 + threat;
        // The attack of a card that would be replaced is taken off. Attack 5 against a guard of 1,
        // in place of attack 2, gives 3 + 4 - 2 = 5, and 2 after the charge for replacing.
        return 3 + threat - AttackOf(m_Me, m_Me.GetDeployedCardId(slot));
    }

    /// The ball may be shot from where it is, and from where the attacker can still pass it.
    void FindThreatenedLanes()
    {
        if (!m_Ball) return;
        m_ThreatenedLanes.insert(BallLane());
        // Without moves, this is the last turn before the shot.
        if (!m_Me.HasMoveOrSwapCardPermission()) return;
        const auto carrier = m_Opponent.GetDeployedCardDto(m_Ball->BallCarrierId);
        const bool isLongPass = HasFlag(carrier->CardInfoDto->TraitTypes, TraitType::LongBall);
        const int from = SlotIdUtils::ToSlotNumber(*m_Ball->BallSlotId);
        constexpr int fieldSlots = 6;
        for (int slotNumber = 0; slotNumber < fieldSlots; ++slotNumber) {
            const SlotId slot = SlotIdUtils::ToSlotId(m_Opponent.TeamId(), slotNumber);
            const auto card = m_Opponent.GetDeployedCardId(slot);
            // Exhausted cards are not counted as receivers. The long ball trait of the carrier
            // changes which slots are in reach.
            if (card && SlotRelatives::IsPassAdjacent(from, slotNumber, isLongPass) &&
                !m_Opponent.GetDeployedCardDto(*card)->IsExhausted)
                m_ThreatenedLanes.insert(LaneOf(slot));
        }
    }

    /// A card in the front row defends its lane if the ball is there, or may get there.
    int DefenceWorthOf(const CardInfoDto& card, SlotId slot) const
    {
        const bool isInFront = SlotIdUtils::ToSlotType(slot) == SlotType::Forward;
        const int lane = LaneOf(slot);
        // The guard already in the lane is taken off, so open lanes are filled first. Defence 2
        // rates 3 + 2 + 4 = 9 in the open lane of the ball, but 3 + 2 - 3 = 2 where a force of 3
        // already stands.
        if (isInFront && m_ThreatenedLanes.contains(lane))
            return (lane == BallLane() ? 3 : 2) + card.DefenseValue - Guard(m_Me, lane);
        // Elsewhere an empty slot is worth a little, so that spare cards still come onto the
        // field. The division drops the remainder: a value of 3 gives 1, a value of 4 gives 2. An
        // occupied slot ends at -3 and is not chosen.
        return m_Me.GetDeployedCardId(slot) ? 0 : 1 + (isInFront ? card.AttackValue : card.DefenseValue) / 4;
    }

    void ConsiderPasses()
    {
        if (!m_Ball) return;
        const int threat = AttackOf(m_Me, m_Ball->BallCarrierId) - Guard(m_Opponent, BallLane());
        for (const int card : m_Me.GetPossibleBallReceiverCardIds()) {
            const int lane = LaneOf(m_Me.GetDeployedCardDto(card)->SlotId);
            const int newThreat = AttackOf(m_Me, card) - Guard(m_Opponent, lane);
            // The 1 taken off means that a pass must raise the threat by at least 2. From attack 3
            // against a guard of 2 to attack 2 before an open lane, the threat goes from 1 to 6
            // and the pass rates 4.
            Consider(newThreat - threat - 1, PassTheBallRequestDto(m_Me.PlayerId(), card));
        }
    }

    void ConsiderMoves()
    {
        for (const int card : m_Me.GetMovableCardIds()) {
            const int defence = m_Me.GetDeployedCardDefenseForce(card).value_or(0);
            const int lane = LaneOf(m_Me.GetDeployedCardDto(card)->SlotId);
            for (const SlotId slot : m_Me.GetPossibleMoveDestinationSlotIds(card)) {
                const int newLane = LaneOf(slot);
                if (SlotIdUtils::ToSlotType(slot) != SlotType::Forward ||
                    !m_ThreatenedLanes.contains(newLane))
                    continue;
                const bool opensLane = newLane != lane && m_ThreatenedLanes.contains(lane);
                // Leaving a threatened lane costs what opening it would lose. With defence 3,
                // moving to another open lane gains 3 + 4 = 7 and loses 7, so the card stays. From
                // a lane without threat the same move rates 7.
                const int loss = opensLane ? defence - OpenLane : 0;
                Consider(defence - Guard(m_Me, newLane) - loss,
                         MoveCardRequestDto(m_Me.PlayerId(), card, slot));
            }
        }
    }

    /// -1 while no card holds the ball.
    int BallLane() const { return m_Ball ? LaneOf(*m_Ball->BallSlotId) : -1; }

    static int AttackOf(const IPlayerPossibleActions& side, std::optional<int> card)
    {
        return card ? side.GetDeployedCardAttackForce(*card).value_or(0) : 0;
    }

    /// The force of a lane without a defender: worse than any defender's.
    static constexpr int OpenLane = -4;
    /// The force that defends a lane: the front card's, or else that of the card behind.
    static int Guard(const IPlayerPossibleActions& side, int lane)
    {
        // Slot numbers 0 to 2 are the front row and 3 to 5 the row behind, so adding 3 stays in
        // the lane. The card behind counts only if the front slot is empty.
        for (const int slotNumber : {lane, lane + 3})
            if (const auto card = side.GetDeployedCardId(SlotIdUtils::ToSlotId(side.TeamId(), slotNumber)))
                return side.GetDeployedCardDefenseForce(*card).value_or(0);
        return OpenLane;
    }

    // Both sides are held by reference, which is enough because a Choice lives only within one
    // call.
    const IPlayerPossibleActions& m_Me;
    const IPlayerPossibleActions& m_Opponent;
    const int m_EnergyWorth;
    const std::optional<TheBallDto> m_Ball;
    std::set<int> m_ThreatenedLanes;
    int m_BestWorth = 0;
    std::optional<PlayerAction> m_Best;
};

}

std::optional<PlayerAction> NextAction(const IPlayerPossibleActions& me,
                                       const IPlayerPossibleActions& opponent)
{
    return Choice(me, opponent, 0).Best();
}

std::optional<PlayerAction> NextActionOfAMaster(const IPlayerPossibleActions& me,
                                                const IPlayerPossibleActions& opponent)
{
    // A unit of energy costs 2 points here, so a deploy must be worth more than twice its price.
    return Choice(me, opponent, 2).Best();
}

std::optional<PlayerAction> NextActionOfABeginner(const IPlayerPossibleActions& me,
                                                  const IPlayerPossibleActions& opponent)
{
    if (const auto cards = UsefulAbilities(me, opponent); !cards.empty())
        return UseCardRequestDto(me.PlayerId(), cards.front());

    const auto ball = FindTheBall(me, opponent);
    // Without a ball, a fixed slot gives the lane to stay near, so that the comparison below still
    // works.
    const int ballLane = LaneOf(ball ? *ball->BallSlotId : SlotId::ACF1);
    // By strength, then in front, then near the ball.
    std::tuple best(-1, false, 0);
    std::optional<PlayerAction> action;
    for (const int card : me.GetDeployableCardIds()) {
        const CardInfoDto& info = *me.GetNonDeployedCardDto(card)->CardInfoDto;
        const int strength = me.IsAttacker() ? info.AttackValue : info.DefenseValue;
        for (const SlotId slot : me.GetDeployableSlotIds(card)) {
            // Tuples compare from left to right, so a later part only breaks ties. Strength 3 in
            // front, one lane from the ball, is (3, true, -1) and beats (3, false, 0). The
            // distance is negated to make nearer slots greater.
            const std::tuple worth(strength, SlotIdUtils::ToSlotType(slot) == SlotType::Forward,
                                   -std::abs(LaneOf(slot) - ballLane));
            if (me.GetDeployedCardId(slot) || worth <= best) continue;
            best = worth;
            action = DeployCardRequestDto(me.PlayerId(), card, slot);
        }
    }
    return action;
}

}
