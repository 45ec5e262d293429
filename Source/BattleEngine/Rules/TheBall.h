#pragma once

#include "Contracts/TheBallDto.h"

#include <QString>

#include <memory>

namespace BattleEngine {

class BattleEventPublisher;
class DeployedCard;

/// The one ball of a battle. A card on the field carries it, or it lies on the middle of the board.
class TheBall
{
public:
    /// The carrier id that records and events give for the middle of the board.
    static constexpr int IdleCarrierId = 9999;

    TheBall(std::shared_ptr<DeployedCard> carrier, BattleEventPublisher& eventPublisher);
    TheBall(const TheBall&) = delete;

    /// The card that holds the ball, or none.
    const std::shared_ptr<DeployedCard>& Carrier() const { return m_Carrier; }
    int CarrierId() const;
    bool IsOnDefaultCarrier() const { return !m_Carrier; }

    /// Gives the ball to a card, or back to the middle of the board. A card that may not claim it doesn't get
    /// it.
    void ChangeBallCarrier(std::shared_ptr<DeployedCard> newCarrier);
    /// An attacker's new card takes a ball that lies in the middle.
    void NotifyCardDeployed(const std::shared_ptr<DeployedCard>& card);

    TheBallDto ToDto() const;
    /// The same text for every ball: `CarrierId` tells where it is.
    QString ToString() const { return QStringLiteral("Ball 92:48"); }

private:
    BattleEventPublisher& m_EventPublisher;
    std::shared_ptr<DeployedCard> m_Carrier;
};

}
