#pragma once

#include "Contracts/CardDto.h"
#include "Contracts/DeployedCardDto.h"
#include "Contracts/Enumerations.h"
#include "Contracts/TheBallDto.h"
#include "Rules/IDeployedCardInfo.h"

#include <QString>

#include <memory>
#include <optional>
#include <vector>

namespace BattleEngine {

/// What the battle screen, the server's moderator and its computer players may ask about one player: numbers,
/// permissions and the actions to offer. All values are up to date at each call. The lists may contain
/// actions that the rules refuse.
class IPlayerPossibleActions
{
public:
    virtual ~IPlayerPossibleActions() = default;

    virtual int PlayerId() const = 0;
    virtual BattleEngine::TeamId TeamId() const = 0;
    virtual bool IsAttacker() const = 0;
    virtual int EnergyAmount() const = 0;
    virtual int HandCardCount() const = 0;
    virtual bool HasTheBall() const = 0;

    virtual bool HasDeployCardPermission() const = 0;
    virtual bool HasPassTheBallPermission() const = 0;
    virtual bool HasMoveOrSwapCardPermission() const = 0;
    virtual bool HasUseCardPermission() const = 0;
    virtual bool HasEndTurnPermission() const = 0;
    virtual bool HasSurrenderPermission() const = 0;

    /// Ending the turn and surrendering do not count.
    virtual bool CanPerformAnyActionThisTurn() const = 0;
    /// A text for people who read logs.
    virtual QString GetAllPossibleActions() const = 0;

    virtual std::optional<int> GetDeployedCardId(SlotId slotId) const = 0;
    /// The card's id in the card catalogue. Every other card id here is an id in this battle.
    virtual std::optional<int> GetDigitalCardId(int cardId) const = 0;
    virtual std::optional<int> GetDeployedCardAttackForce(int cardId) const = 0;
    virtual std::optional<int> GetDeployedCardDefenseForce(int cardId) const = 0;
    virtual std::optional<CardDto> GetNonDeployedCardDto(int cardId) const = 0;
    virtual std::optional<DeployedCardDto> GetDeployedCardDto(int deployedCardId) const = 0;
    /// A live view of the card, to be kept for as long as it is shown.
    virtual std::shared_ptr<const IDeployedCardInfo> GetDeployedCardInfo(int deployedCardId) const = 0;

    virtual std::vector<int> GetDeployableCardIds() const = 0;
    virtual std::vector<SlotId> GetDeployableSlotIds(int handCardId) const = 0;

    /// Empty if none of this player's cards holds the ball.
    virtual std::optional<TheBallDto> FindTheBall() const = 0;
    virtual bool GetIsBallPassable() const = 0;
    virtual std::vector<int> GetPossibleBallReceiverCardIds() const = 0;

    virtual std::vector<int> GetMovableCardIds() const = 0;
    virtual std::vector<SlotId> GetPossibleMoveDestinationSlotIds(int deployedCardId) const = 0;

    virtual std::vector<int> GetUsableCardIds() const = 0;
    virtual CardAbilityUseState GetAbilityUseState(int deployedCardId) const = 0;

    /// The same as `HasSurrenderPermission`.
    virtual bool GetCanSurrender() const = 0;
};

}
