#pragma once

#include "Battle/BattleVocabulary.h"
#include "Cards/DigitalCard.h"
#include "Contracts/BattleReconnectDto.h"
#include "Contracts/FlowEvents.h"
#include "Rules/IDeployedCardInfo.h"

#include <utility>

/// Converts the battle engine's types into those of the battle screen.
namespace OlvexApp::BattleEngineHelper {

// The players of a battle's state

bool IsPlayerA(const BattleEngine::BattleReconnectDto& state);

/// The local player's part comes first.
template <class T>
std::pair<const T&, const T&> GetPlayersData(const BattleEngine::BattleReconnectDto& state, const T& dataA,
                                             const T& dataB)
{
    if (IsPlayerA(state)) return {dataA, dataB};
    return {dataB, dataA};
}

inline auto GetPlayers(const BattleEngine::BattleReconnectDto& state)
{
    return GetPlayersData(state, state.PlayerReconnectDtoA, state.PlayerReconnectDtoB);
}
inline const auto& GetPlayer(const BattleEngine::BattleReconnectDto& state)
{
    return GetPlayers(state).first;
}
inline const auto& GetOpponent(const BattleEngine::BattleReconnectDto& state)
{
    return GetPlayers(state).second;
}

/// Whether the battle was under way already.
bool IsReconnected(const BattleEngine::BattleReconnectDto& state);
inline bool IsBot(const BattleEngine::BasePlayerDto& player) { return player.PlayerId <= 0; }

// The board

BattleEngine::SlotId ToSlotId(EMatchSlot slot, BattleEngine::TeamId team);
/// 0 to 6. An id that names no slot throws.
int ToSlotIndex(BattleEngine::SlotId slotId);
inline int SlotIndex(const BattleEngine::DeployedCardDto& card) { return ToSlotIndex(card.SlotId); }
inline int SlotIndex(const BattleEngine::IDeployedCardInfo& card) { return card.SlotNumberId(); }
inline EMatchSlot SlotType(const BattleEngine::IDeployedCardInfo& card)
{
    return EMatchSlot(SlotIndex(card));
}

EPlaySide ToPlaySide(BattleEngine::BoardPosition position, BattleEngine::TeamId selfTeam);

EMatchResult MatchResult(const BattleEngine::BattleFinishedEventData& data, bool isPlayerA);

// Cards and their abilities

/// The card's id in the catalogue. While the card is hidden, its id in this battle.
int DigitalCardId(const BattleEngine::CardDto& card);
bool IsFastCard(const BattleEngine::CardInfoDto& info);
inline EPersonalAttrib ToGamePa(BattleEngine::PersonalAttribute pa) { return pa; }

// Nothing uses the next three yet.

std::optional<EAbilityEvent> ToAbilityEventType(BattleEngine::TriggerType trigger);
std::optional<EAbilityFunction> ToLegacyAbilityFunction(BattleEngine::FunctionType function);

/// If `positional` has a value, `myTeam` and `enemyTeam` are ignored.
std::pair<std::optional<EAbilityTeamTarget>, std::optional<EAbilityEnemyTarget>>
ConvertFormationTargeting(bool targetsMyTeam, std::optional<BattleEngine::Positional> positional,
                          std::optional<BattleEngine::MyTeamRelative> myTeam,
                          std::optional<BattleEngine::EnemyTeamRelative> enemyTeam);

}
