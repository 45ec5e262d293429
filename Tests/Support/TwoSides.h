/*
 * Builds small states for tests of the battle rules, and records what the engine publishes. A test
 * describes its cards and fills two sides with them; `TwoSides` makes players and a board from
 * these in its constructor, so the sides must be complete by then. Events reach the log through
 * the publisher, and the test reads them there after it has acted.
 */
#pragma once

#include "Rules/BattleEventPublisher.h"
#include "Rules/Board.h"
#include "Rules/Player.h"

#include <gmock/gmock.h>

namespace BattleEngine {

/// Records all events that the engine publishes.
struct EventLog : IEventPublisher
{
    void PublishEvent(std::shared_ptr<IBattleEvent> event) override { Events.push_back(std::move(event)); }

    std::vector<EventType> Types() const
    {
        std::vector<EventType> types;
        for (const auto& event : Events) types.push_back(event->EventType);
        return types;
    }

    // The events of one type, in the order of publishing. The pointers don't own them: after
    // `Clear`, they may dangle.
    template <class T>
    std::vector<const T*> Of() const
    {
        std::vector<const T*> found;
        for (const auto& event : Events)
            if (const T* match = As<T>(*event)) found.push_back(match);
        return found;
    }

    void Clear() { Events.clear(); }

    std::vector<std::shared_ptr<IBattleEvent>> Events;
};

inline SharedCardInfo Info(CardInfoDto info = {})
{
    return std::make_shared<const CardInfoDto>(std::move(info));
}

inline CardDto Card(int cardId, CardInfoDto info = {})
{
    return {cardId, CardZone::InHand, Info(std::move(info))};
}

inline DeployedCardDto CardOn(SlotId slotId, int cardId, CardInfoDto info = {})
{
    return {cardId, Info(std::move(info)), slotId, 0, 0, false};
}

/// A side without cards, to be filled by the test.
inline PlayerReconnectDto Side(TeamId teamId)
{
    PlayerReconnectDto side;
    // Side A is Sara, player 1, who attacks; side B is Omid, player 2. `StateOf` writes the same
    // ids into its scoreboard.
    side.PlayerId = teamId == TeamId::A ? 1 : 2;
    side.PlayerTeamId = teamId;
    side.IsMine = teamId == TeamId::A;
    side.IsAttacker = teamId == TeamId::A;
    side.PlayerName = teamId == TeamId::A ? QStringLiteral("Sara") : QStringLiteral("Omid");
    side.Energy = 10;
    side.PermissionGroupType = PermissionGroupType::NormalTurnPermissions;
    side.PlayerCardSetsReconnectDto.HandCards.Capacity = 6;
    return side;
}

/// Two players and their board, without a `Battle`. The log begins when both have taken the field.
class TwoSides
{
public:
    TwoSides(const PlayerReconnectDto& a, const PlayerReconnectDto& b,
             int ballCarrierId = TheBall::IdleCarrierId)
        : A(a, BackRowAttackPenalty, EffectIds, Publisher),
          B(b, BackRowAttackPenalty, EffectIds, Publisher),
          Board(BattleEngineMode::Moderator, BoardPosition::MiddleCircle, FindCard(ballCarrierId),
                A.PlayerBoard(), B.PlayerBoard(), Publisher)
    {
        // The players need each other and the board, which don't exist yet while the members are
        // being built.
        A.TakeTheField(B, Board);
        B.TakeTheField(A, Board);
        Log.Clear();
    }

    std::shared_ptr<DeployedCard> FindCard(int cardId) const
    {
        // If both sides had a card with this id, the one of A would be found.
        const auto card = A.FindDeployedCard(cardId);
        return card ? card : B.FindDeployedCard(cardId);
    }

    static constexpr int BackRowAttackPenalty = -3;

    // The order of these members matters, since they are built from top to bottom: the players
    // take the ids and the publisher, the publisher takes the log, and the board needs both
    // players, also for `FindCard` in the constructor.
    EventLog Log;
    IncreasingIdGenerator EffectIds;
    BattleEventPublisher Publisher{Log, QUuid()};
    Player A;
    Player B;
    BattleEngine::Board Board;
};

}
