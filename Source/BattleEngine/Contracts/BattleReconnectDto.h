#pragma once

#include "Contracts/BattleSettingsDto.h"
#include "Contracts/PlayerDto.h"
#include "Contracts/ScoreboardDto.h"
#include "Contracts/SeedPoolDto.h"
#include "Contracts/UpdateFlowRequestDto.h"

#include <QUuid>

namespace BattleEngine {

/// The versions of the battle rules that the moderator and the two clients run.
struct BattleVersionsDto
{
    QString ModeratorVersion;
    QString ClientVersionA;
    QString ClientVersionB;
};
BOOST_DESCRIBE_STRUCT(BattleVersionsDto, (), (ModeratorVersion, ClientVersionA, ClientVersionB))

struct GeneralReconnectDto
{
    BoardPosition CurrentBoardPosition{};
    /// The card that holds the ball, or `TheBall::IdleCarrierId` if it lies in the middle of the board.
    int CurrentBallCarrierId = 0;
    int LastUsedEffectId = 0;
};
BOOST_DESCRIBE_STRUCT(GeneralReconnectDto, (), (CurrentBoardPosition, CurrentBallCarrierId, LastUsedEffectId))

/// The two cards of the kick-off toss, and who plays first.
struct InitialTossDto
{
    CardDto CardA;
    CardDto CardB;
    int FirstPlayerId = 0;
    int SecondPlayerId = 0;
};
BOOST_DESCRIBE_STRUCT(InitialTossDto, (), (CardA, CardB, FirstPlayerId, SecondPlayerId))

struct BaseBattleDto
{
    QUuid BattleId;
    int PlayerIdA = UnknownPlayerId;
    int PlayerIdB = UnknownPlayerId;
    BattleVersionsDto BattleVersions;
    BattleEngine::BattleSettingsDto BattleSettingsDto;
    UpdateFlowRequestDto CurrentFlowDto;
    BattleEngine::SeedPoolDto SeedPoolDto;
};
BOOST_DESCRIBE_STRUCT(BaseBattleDto, (),
                      (BattleId, PlayerIdA, PlayerIdB, BattleVersions, BattleSettingsDto, CurrentFlowDto,
                       SeedPoolDto))

/// The complete state of a running battle: a battle is built from it and exports it again.
struct BattleReconnectDto : BaseBattleDto
{
    BattleEngine::ScoreboardDto ScoreboardDto;
    BattleEngine::GeneralReconnectDto GeneralReconnectDto;
    PlayerReconnectDto PlayerReconnectDtoA;
    PlayerReconnectDto PlayerReconnectDtoB;
    BattleEngine::InitialTossDto InitialTossDto;

    BattleReconnectDto() = default;
    /// Takes the ids of the players from their records.
    BattleReconnectDto(QUuid battleId, BattleVersionsDto battleVersions,
                       BattleEngine::BattleSettingsDto settings, UpdateFlowRequestDto currentFlow,
                       BattleEngine::ScoreboardDto scoreboard, BattleEngine::GeneralReconnectDto general,
                       PlayerReconnectDto playerA, PlayerReconnectDto playerB,
                       BattleEngine::InitialTossDto initialToss, BattleEngine::SeedPoolDto seedPool);

    /// Called after the record was read from JSON. If `PlayerIdA` or `PlayerIdB` is missing, takes it from
    /// the player's own record. Throws if that record has no id.
    void OnDeserialized();
};
BOOST_DESCRIBE_STRUCT(BattleReconnectDto, (BaseBattleDto),
                      (ScoreboardDto, GeneralReconnectDto, PlayerReconnectDtoA, PlayerReconnectDtoB,
                       InitialTossDto))

/// The set-up of a battle before its first round.
struct BattleInitDto : BaseBattleDto
{
    PlayerInitDto PlayerInitDtoA;
    PlayerInitDto PlayerInitDtoB;

    void OnDeserialized();
};
BOOST_DESCRIBE_STRUCT(BattleInitDto, (BaseBattleDto), (PlayerInitDtoA, PlayerInitDtoB))

}
