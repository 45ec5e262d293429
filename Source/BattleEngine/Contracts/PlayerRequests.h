#pragma once

#include "Contracts/CardInfoDto.h"
#include "DateTime.h"
#include "JsonFamily.h"

#include <array>

namespace BattleEngine {

/// What a player asks for, or what the moderator says about a player.
struct IPlayerRequestDto
{
    int IssuerPlayerId;

    explicit IPlayerRequestDto(int issuerPlayerId = 0) : IssuerPlayerId(issuerPlayerId) {}
    virtual ~IPlayerRequestDto() = default;
};
BOOST_DESCRIBE_STRUCT(IPlayerRequestDto, (), (IssuerPlayerId))

/// Asks for the full state.
struct ConnectRequestDto : IPlayerRequestDto
{
    BattleEngine::ConnectReason ConnectReason;

    explicit ConnectRequestDto(int issuerPlayerId = 0, BattleEngine::ConnectReason reason = {})
        : IPlayerRequestDto(issuerPlayerId),
          ConnectReason(reason)
    {}
};
BOOST_DESCRIBE_STRUCT(ConnectRequestDto, (IPlayerRequestDto), (ConnectReason))

/// Puts a hand card on a slot. The card's information stands in it only when the moderator relays the request
/// to the opponent, from whom the hand is hidden.
struct DeployCardRequestDto : IPlayerRequestDto
{
    int CardId;
    BattleEngine::SlotId SlotId;
    SharedCardInfo CardInfoDto;

    explicit DeployCardRequestDto(int issuerPlayerId = 0, int cardId = 0, BattleEngine::SlotId slotId = {},
                                  SharedCardInfo cardInfoDto = nullptr)
        : IPlayerRequestDto(issuerPlayerId),
          CardId(cardId),
          SlotId(slotId),
          CardInfoDto(std::move(cardInfoDto))
    {}
};
BOOST_DESCRIBE_STRUCT(DeployCardRequestDto, (IPlayerRequestDto), (CardId, SlotId, CardInfoDto))

struct PassTheBallRequestDto : IPlayerRequestDto
{
    int BallReceiverCardId;

    explicit PassTheBallRequestDto(int issuerPlayerId = 0, int ballReceiverCardId = 0)
        : IPlayerRequestDto(issuerPlayerId),
          BallReceiverCardId(ballReceiverCardId)
    {}
};
BOOST_DESCRIBE_STRUCT(PassTheBallRequestDto, (IPlayerRequestDto), (BallReceiverCardId))

/// Moves a deployed card, or swaps it with the card on its destination.
struct MoveCardRequestDto : IPlayerRequestDto
{
    int MoveOriginCardId;
    SlotId MoveDestinationSlotId;

    explicit MoveCardRequestDto(int issuerPlayerId = 0, int moveOriginCardId = 0,
                                SlotId moveDestinationSlotId = {})
        : IPlayerRequestDto(issuerPlayerId),
          MoveOriginCardId(moveOriginCardId),
          MoveDestinationSlotId(moveDestinationSlotId)
    {}
};
BOOST_DESCRIBE_STRUCT(MoveCardRequestDto, (IPlayerRequestDto), (MoveOriginCardId, MoveDestinationSlotId))

/// Uses the ability of a deployed card.
struct UseCardRequestDto : IPlayerRequestDto
{
    int CardId;

    explicit UseCardRequestDto(int issuerPlayerId = 0, int cardId = 0)
        : IPlayerRequestDto(issuerPlayerId),
          CardId(cardId)
    {}
};
BOOST_DESCRIBE_STRUCT(UseCardRequestDto, (IPlayerRequestDto), (CardId))

struct EndTurnRequestDto : IPlayerRequestDto
{
    int EndingTurnNumber;

    explicit EndTurnRequestDto(int issuerPlayerId = 0, int endingTurnNumber = 0)
        : IPlayerRequestDto(issuerPlayerId),
          EndingTurnNumber(endingTurnNumber)
    {}
};
BOOST_DESCRIBE_STRUCT(EndTurnRequestDto, (IPlayerRequestDto), (EndingTurnNumber))

struct SurrenderRequestDto : IPlayerRequestDto
{
    using IPlayerRequestDto::IPlayerRequestDto;
};
BOOST_DESCRIBE_STRUCT(SurrenderRequestDto, (IPlayerRequestDto), ())

/// The moderator ends a turn whose time has run out. A player who has done nothing in it may get a yellow
/// card.
struct TurnTimeoutRequestDto : IPlayerRequestDto
{
    int EndingTurnNumber = 0;
    bool IsFastTurn = false;
    float TurnTotalTime = 0;
    OlvexApp::DateTime TurnStartTime;
    bool IsFastTurnNoAction = false;
    bool ReceivedYellowCard = false;

    using IPlayerRequestDto::IPlayerRequestDto;
};
BOOST_DESCRIBE_STRUCT(TurnTimeoutRequestDto, (IPlayerRequestDto),
                      (EndingTurnNumber, IsFastTurn, TurnTotalTime, TurnStartTime, IsFastTurnNoAction,
                       ReceivedYellowCard))

/// The moderator orders a player's client to load the full state again.
struct ForceReconnectRequestDto : IPlayerRequestDto
{
    using IPlayerRequestDto::IPlayerRequestDto;
};
BOOST_DESCRIBE_STRUCT(ForceReconnectRequestDto, (IPlayerRequestDto), ())

}

template <>
struct OlvexApp::JsonFamily<BattleEngine::IPlayerRequestDto>
{
    static constexpr const char* Discriminator = "$request";
    static const std::array<JsonKind<BattleEngine::IPlayerRequestDto>, 9> Kinds;
};
