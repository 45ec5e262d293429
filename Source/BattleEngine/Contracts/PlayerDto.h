#pragma once

#include "Contracts/CardSetDto.h"
#include "Contracts/RewardPrediction.h"

#include <limits>

namespace BattleEngine {

/// The id in records that name no player. Ids of 0 and below belong to bots.
inline constexpr int UnknownPlayerId = std::numeric_limits<int>::min();

struct BasePlayerDto
{
    int PlayerId = UnknownPlayerId;
    TeamId PlayerTeamId{};
    /// True if the record also shows this player's hidden cards.
    bool IsMine = false;
    QString PlayerName;
    int Trophy = 0;
    QString Avatar;
};
BOOST_DESCRIBE_STRUCT(BasePlayerDto, (), (PlayerId, PlayerTeamId, IsMine, PlayerName, Trophy, Avatar))

struct PlayerCardSetsReconnectDto
{
    CardSetDto DeckCards;
    CappedCardSetDto HandCards;
    FieldCardSetDto FieldCards;
    CardSetDto DiscardCards;
    ActiveCardSetDto SkillFlipCards;

    /// The sets as the opponent may see them.
    PlayerCardSetsReconnectDto HideDeckAndHandCards() const;
};
BOOST_DESCRIBE_STRUCT(PlayerCardSetsReconnectDto, (),
                      (DeckCards, HandCards, FieldCards, DiscardCards, SkillFlipCards))

/// One player in a running battle.
struct PlayerReconnectDto : BasePlayerDto
{
    int Energy = 0;
    bool GkSlotIsActive = false;
    bool IsAttacker = false;
    int RoundSeed = 0;
    bool HasPerformedAnActionThisTurn = false;
    BattleEngine::PermissionGroupType PermissionGroupType{};
    BattleEngine::PlayerCardSetsReconnectDto PlayerCardSetsReconnectDto;
    /// Empty in the state that the opponent gets.
    RewardPrediction BattleRewardPrediction;
};
BOOST_DESCRIBE_STRUCT(PlayerReconnectDto, (BasePlayerDto),
                      (Energy, GkSlotIsActive, IsAttacker, RoundSeed, HasPerformedAnActionThisTurn,
                       PermissionGroupType, PlayerCardSetsReconnectDto, BattleRewardPrediction))

struct PlayerCardSetsInitDto
{
    CardSetDto DeckCards;
    bool DoShuffle = false;
    int HandCapacity = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerCardSetsInitDto, (), (DeckCards, DoShuffle, HandCapacity))

/// One player before the first round: nothing has been dealt.
struct PlayerInitDto : BasePlayerDto
{
    PlayerCardSetsInitDto CardSets;
};
BOOST_DESCRIBE_STRUCT(PlayerInitDto, (BasePlayerDto), (CardSets))

}
