#include "Battle/BattleEngineHelper.h"

#include "EnumNames.h"
#include "Exceptions.h"
#include "Rules/SlotIdUtils.h"

using namespace BattleEngine;

namespace OlvexApp {

bool BattleEngineHelper::IsPlayerA(const BattleReconnectDto& state)
{
    return state.BattleSettingsDto.BattleEngineMode == BattleEngineMode::PlayerA;
}

bool BattleEngineHelper::IsReconnected(const BattleReconnectDto& state)
{
    const BattleFlowPhase phase = state.CurrentFlowDto.BattlePhase;
    return phase != BattleFlowPhase::BattleStart && phase != BattleFlowPhase::InitialToss;
}

SlotId BattleEngineHelper::ToSlotId(EMatchSlot slot, TeamId team)
{
    return SlotIdUtils::ToSlotId(team, int(slot));
}

int BattleEngineHelper::ToSlotIndex(SlotId slotId) { return SlotIdUtils::ToSlotNumber(slotId); }

EPlaySide BattleEngineHelper::ToPlaySide(BoardPosition position, TeamId selfTeam)
{
    const bool isA = selfTeam == TeamId::A;
    switch (position) {
    case BoardPosition::GoalA: return isA ? EPlaySide::SelfGoal : EPlaySide::OpponentGoal;
    case BoardPosition::PenaltyAreaGoalA: return isA ? EPlaySide::Self : EPlaySide::Opponent;
    case BoardPosition::MiddleCircle: return EPlaySide::Center;
    case BoardPosition::PenaltyAreaGoalB: return isA ? EPlaySide::Opponent : EPlaySide::Self;
    case BoardPosition::GoalB: return isA ? EPlaySide::OpponentGoal : EPlaySide::SelfGoal;
    }
    throw ArgumentOutOfRangeException(QStringLiteral("position is out of range: %1").arg(int(position)));
}

EMatchResult BattleEngineHelper::MatchResult(const BattleFinishedEventData& data, bool isPlayerA)
{
    const auto result = data.BattleResultDto.ResultType;
    if (result == BattleResultType::PlayerAWins)
        return isPlayerA ? EMatchResult::Self : EMatchResult::Opponent;
    if (result == BattleResultType::PlayerBWins)
        return isPlayerA ? EMatchResult::Opponent : EMatchResult::Self;
    return EMatchResult::Draw;
}

int BattleEngineHelper::DigitalCardId(const CardDto& card)
{
    return card.CardInfoDto ? card.CardInfoDto->DigitalCardId : card.CardId;
}

bool BattleEngineHelper::IsFastCard(const CardInfoDto& info)
{
    return HasFlag(info.TraitTypes, TraitType::Fast);
}

std::optional<EAbilityEvent> BattleEngineHelper::ToAbilityEventType(TriggerType trigger)
{
    return IsMember(trigger) ? std::optional(EAbilityEvent(trigger)) : std::nullopt;
}

std::optional<EAbilityFunction> BattleEngineHelper::ToLegacyAbilityFunction(FunctionType function)
{
    // The client's enumeration has one more member in the middle: resilience, which is a trait in the engine.
    const EAbilityFunction legacy(function < FunctionType::Revitalizer ? EAbilityFunction(function)
                                                                       : EAbilityFunction(int(function) + 1));
    return IsMember(legacy) ? std::optional(legacy) : std::nullopt;
}

/// Both lists of targets number places from 100 and relations to the card from 200.
template <class Target, class Relative>
static std::optional<Target> ToTarget(std::optional<Positional> positional, std::optional<Relative> relative)
{
    if (positional) return Target(100 + int(*positional));
    if (relative) return Target(200 + int(*relative));
    return {};
}

std::pair<std::optional<EAbilityTeamTarget>, std::optional<EAbilityEnemyTarget>>
BattleEngineHelper::ConvertFormationTargeting(bool targetsMyTeam, std::optional<Positional> positional,
                                              std::optional<MyTeamRelative> myTeam,
                                              std::optional<EnemyTeamRelative> enemyTeam)
{
    if (targetsMyTeam) return {ToTarget<EAbilityTeamTarget>(positional, myTeam), {}};
    return {{}, ToTarget<EAbilityEnemyTarget>(positional, enemyTeam)};
}

}
