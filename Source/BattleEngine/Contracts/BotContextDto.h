/*
 * Gathers what a computer player needs to choose a move: the phase, its energy, the ball, and the
 * cards in deck, in hand and on both sides of the board. Cards share two ids and add details by
 * where they lie. Two callbacks answer which slots can be passed to or swapped with.
 */
#pragma once

#include "Contracts/Enumerations.h"

#include <functional>
#include <map>
#include <optional>
#include <vector>

/// One moment of a battle as a computer player sees it. Nothing uses it yet.
namespace BattleEngine {

struct BotBaseCardDto
{
    int CardId = 0;
    int DigitalCardId = 0;
};

// Adds nothing, so a hand card's values must be looked up elsewhere by its ids.
struct BotHandCardDto : BotBaseCardDto
{};

struct BotDeckCardDto : BotBaseCardDto
{
    int AttackValue = 0;
    int DefenseValue = 0;
    int AssistValue = 0;
    int DeployEnergyCost = 0;
    bool IsRange = false;
    bool IsFast = false;
    bool IsGoalkeeper = false;
    BattleEngine::PersonalAttribute PersonalAttribute{};
};

struct BotDeployedCardDto : BotBaseCardDto
{
    int AttackForce = 0;
    int DefenseForce = 0;
    bool IsExhausted = false;
};

struct BotContextDto
{
    std::optional<int> CurrentTurnNumber;
    BotSide BallSide{};
    bool IsAttacker = false;
    std::optional<SlotId> BallSlotId;
    BattleEngine::BattleFlowPhase BattleFlowPhase{};
    int EnergyAmount = 0;
    BotSide GroundSide{};
    std::map<int, BotDeckCardDto> DeckCards;
    std::vector<BotHandCardDto> HandDigitalCardIds;
    // Entries can be empty, so test each before use and don't drop the empty ones, or positions
    // would shift.
    std::vector<std::optional<BotDeployedCardDto>> SelfDeployedCards;
    std::vector<std::optional<BotDeployedCardDto>> OpponentDeployedCards;
    // Empty until assigned; calling an empty std::function throws std::bad_function_call.
    std::function<std::vector<SlotId>()> GetPassableSlotIds;
    std::function<std::vector<SlotId>(SlotId)> GetSwappableSlotIds;
};

}
