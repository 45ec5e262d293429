/*
 * Checks how battle records turn into JSON and back: a full state has to survive the round trip
 * byte for byte, and smaller texts pin down defaults, type tags and the writing of base members.
 * Compact strips the layout from the literals, and HubJson sets the naming and date format passed
 * to FromJson and ToJson, except where one test writes with default options for contrast. Requests
 * and recorded commands sit behind base pointers, so the tests also look at how the concrete type
 * is named on writing and found again on reading.
 */
#include "Contracts/AbilityEvents.h"
#include "Contracts/BattleRecord.h"
#include "Contracts/FlowEvents.h"
#include "Json.h"

#include <gmock/gmock.h>

#include <QRegularExpression>

using namespace BattleEngine;
using namespace OlvexApp;

namespace {

constexpr JsonOptions HubJson{.Naming = JsonNaming::FirstLetterLower, .Dates = JsonDates::Iso8601};

/// A JSON text laid out for reading, as the hub carries it.
QByteArray Compact(const char* json)
{
    // A line break goes together with the spaces right after it. Spaces within a line stay, so [1,
    // 2.50] in the reward prediction keeps its space, which the comparison of whole texts relies
    // on.
    static const QRegularExpression lineBreak(QStringLiteral("\n *"));
    // FullState holds a name in Arabic script, so the literal is decoded and encoded as UTF-8;
    // another encoding would change its bytes.
    return QString::fromUtf8(json).remove(lineBreak).toUtf8();
}

// Player A attacks with a boosted and exhausted card that holds the ball. Both hands are hidden, and the
// phase is one that this client doesn't know.
const QByteArray FullState = Compact(R"({
    "battleId":"1b4e28ba-2fa1-11d2-883f-0016d3cca427","playerIdA":7,"playerIdB":8,
    "battleVersions":{"moderatorVersion":"1.4","clientVersionA":"1.3","clientVersionB":null},
    "battleSettingsDto":{"battleEngineMode":1,"deckSize":20,"backRowAttackPenalty":-1,"goalsToWin":2,"maxRounds":10,
        "attackerFirstRoundDrawCount":3,"defenderFirstRoundDrawCount":4,"otherRoundsDrawCount":1,
        "firstRoundAttackerEnergy":3,"firstRoundDefenderEnergy":4,"otherRoundsEnergyRefill":2,
        "turnTimeoutSeconds":45,"fastTurnTimeoutSeconds":15,"joinedLockWaitSeconds":5,"turnTimeoutBufferSeconds":2,
        "fastTurnTimeoutBufferSeconds":2,"fastTurnNoActionTimeoutSeconds":1,
        "clientWaitTimes":{"initialTossTime":4.1,
            "duelWaitTimes":{"noDuelBannerTime":1.5,"initialTime":2,"goalkeeperCardTime":0.7,"skillFlipCardTime":1},
            "roundEndTime":1,"goalScoreTime":3.3}},
    "currentFlowDto":{"battlePhase":99,"roundNumber":3,
        "turnInfo":{"currentPlayerId":7,"currentTurnNumber":9,"currentTurnTotalTime":45.5,
            "currentTurnStartTime":"2026-03-21T10:00:00.1234567Z","isFinished":false,"isNoAction":false}},
    "seedPoolDto":{"initialShuffleSeedA":-5,"initialShuffleSeedB":6,"initialTossSeedA":7,"initialTossSeedB":8,
        "attackerRoundSeeds":[1,3],"defenderRoundSeeds":[2,4]},
    "scoreboardDto":{
        "playerStatsDtoA":{"playerId":7,"handCardDraws":5,"skillFlipCardDraws":3,"cardDeploys":2,"cardMoves":1,
            "cardSwaps":0,"ballPasses":1,"abilityTriggers":1,"opportunities":1,"shotBlocks":0,"goals":1,"yellowCards":0,
            "goalScorerCardIds":[12]},
        "playerStatsDtoB":{"playerId":8,"handCardDraws":6,"skillFlipCardDraws":3,"cardDeploys":0,"cardMoves":0,
            "cardSwaps":0,"ballPasses":0,"abilityTriggers":0,"opportunities":0,"shotBlocks":0,"goals":0,"yellowCards":1,
            "goalScorerCardIds":[]}},
    "generalReconnectDto":{"currentBoardPosition":3,"currentBallCarrierId":12,"lastUsedEffectId":4},
    "playerReconnectDtoA":{"playerId":7,"playerTeamId":0,"isMine":true,"playerName":"سارا","trophy":120,"avatar":"fox",
        "energy":2,"gkSlotIsActive":false,"isAttacker":true,"roundSeed":3,"hasPerformedAnActionThisTurn":true,
        "permissionGroupType":1,
        "playerCardSetsReconnectDto":{
            "deckCards":{"cards":[]},
            "handCards":{"cards":[{"cardId":13,"zone":1,"cardInfoDto":null}],"capacity":6},
            "fieldCards":{"cards":[{"cardId":12,"zone":2,
                "cardInfoDto":{"digitalCardId":301,"personalAttribute":3,"deployEnergyCost":2,"attackValue":4,
                    "defenseValue":1,"assistValue":2,"traitTypes":6,
                    "footballerMetaDataDto":{"displayName":"Nine","clubId":15,"leagueId":11,"nationalTeamId":5,
                        "cardRarity":0},
                    "abilityDto":{"abilityTriggerDto":{"type":1,"useEnergyCost":1},
                        "abilityFunctionDto":{"type":3,
                            "abilityTargetingDto":{"targetsMyTeam":true,"positionalTarget":null,
                                "myTeamRelativeTarget":7,"enemyTeamRelativeTarget":null},
                            "amount":2,"durationRounds":null}}},
                "slotId":2,"attackForce":6,"defenceForce":1,"isExhausted":true,
                "deployedCardEffectsDto":{"backRowAttackPenaltyEffectDto":null,
                    "exhaustedEffectDto":{"effectId":3,"effectType":1,"remainingRounds":1,"totalRounds":1},
                    "tikiTakaEffectDto":null,
                    "abilityUseCoolDownEffectDto":{"effectId":1,"effectType":3,"isUseAvailable":false},
                    "boostEffectsDto":{
                        "timedBoostDtos":[{"effectId":4,"effectType":4,"boostAmount":1,"remainingRounds":1,
                            "totalRounds":2}],
                        "permanentBoostDtos":[{"effectId":2,"effectType":4,"boostAmount":1}]}}}]},
            "discardCards":{"cards":[]},"skillFlipCards":{"cards":[]}},
        "battleRewardPrediction":{"Reward":{"items":[1, 2.50]},"currentTrophy":120}},
    "playerReconnectDtoB":{"playerId":8,"playerTeamId":1,"isMine":false,"playerName":"Omid","trophy":90,"avatar":"owl",
        "energy":4,"gkSlotIsActive":true,"isAttacker":false,"roundSeed":4,"hasPerformedAnActionThisTurn":false,
        "permissionGroupType":3,
        "playerCardSetsReconnectDto":{
            "deckCards":{"cards":[{"cardId":21,"zone":0,"cardInfoDto":null}]},
            "handCards":{"cards":[{"cardId":22,"zone":1,"cardInfoDto":null}],"capacity":6},
            "fieldCards":{"cards":[]},"discardCards":{"cards":[]},"skillFlipCards":{"cards":[]}},
        "battleRewardPrediction":null},
    "initialTossDto":{"cardA":{"cardId":11,"zone":0,"cardInfoDto":null},
        "cardB":{"cardId":20,"zone":0,"cardInfoDto":null},"firstPlayerId":7,"secondPlayerId":8}})");

}

// Member order, explicit nulls, empty arrays and the unknown phase 99 have to come back as they
// went in. The reward prediction is the strictest part: 2.50 would become 2.5 if it were parsed
// into a number and written again.
TEST(ContractsJson, AFullStateReadsAndWritesBackEqual)
{
    const auto state = FromJson<BattleReconnectDto>(FullState, HubJson);
    EXPECT_EQ(ToJson(state, HubJson), FullState);

    const auto& striker = state.PlayerReconnectDtoA.PlayerCardSetsReconnectDto.FieldCards.Cards.at(0);
    // Slot numbers in the text are one above the digit in the name: 2 is ACF1, and ALF0 is written
    // as 1 further down.
    EXPECT_EQ(striker.SlotId, SlotId::ACF1);
    // traitTypes is a set of bits. 6 is 4 + 2, and Range has to be found in it.
    EXPECT_TRUE(HasFlag(striker.CardInfoDto->TraitTypes, TraitType::Range));
    // A second has 10'000'000 ticks of 100 nanoseconds, so the remainder is the fraction of the
    // second. The fraction .1234567 gives 1'234'567, which shows that the seventh digit isn't
    // rounded away.
    EXPECT_EQ(TicksOf(state.CurrentFlowDto.TurnInfo->CurrentTurnStartTime) % 10'000'000, 1'234'567);
}

// An id that the text leaves out is filled in from the player's record, while a stated id is kept.
// Leaving out player B's record is an error even when both ids are there.
TEST(ContractsJson, AStateTakesThePlayersIdsFromTheirRecords)
{
    const auto read = [](const char* json) { return FromJson<BattleReconnectDto>(Compact(json), HubJson); };

    // The record of B comes first and says 8, yet the stated 9 wins, so the result may not depend
    // on the order of members. A has no stated id and takes 7 from its record.
    const auto state =
        read(R"({"playerReconnectDtoB":{"playerId":8},"playerIdB":9,"playerReconnectDtoA":{"playerId":7}})");
    EXPECT_EQ(state.PlayerIdA, 7);
    EXPECT_EQ(state.PlayerIdB, 9);

    // The id 0 has to be accepted as the id of a player and not taken for a missing one.
    const auto againstABot =
        read(R"({"playerReconnectDtoA":{"playerId":7},"playerReconnectDtoB":{"playerId":0}})");
    EXPECT_EQ(againstABot.PlayerIdB, 0);

    EXPECT_THROW(read(R"({"playerIdA":7,"playerIdB":8,"playerReconnectDtoA":{"playerId":7}})"),
                 JsonException);
}

// The $request tag is written where a member can hold different requests, for a reader couldn't
// tell them apart there. A request written as its own type has no tag, since the caller knows the
// type.
TEST(ContractsJson, ARequestNamesItsKindOnlyWhereAnyRequestMayStand)
{
    const DeployCardRequestDto deploy(7, 12, SlotId::ALF0);
    EXPECT_EQ(ToJson(deploy, HubJson), R"({"issuerPlayerId":7,"cardId":12,"slotId":1,"cardInfoDto":null})");
    // Default options keep the capital first letter of the member names.
    EXPECT_EQ(ToJson(deploy, {}), R"({"IssuerPlayerId":7,"CardId":12,"SlotId":1,"CardInfoDto":null})");

    const PerformActionEventData event(7, QStringLiteral("Sara"), PlayerActionType::MoveCard,
                                       std::make_shared<MoveCardRequestDto>(7, 12, SlotId::ACF1), nullptr,
                                       false);
    EXPECT_TRUE(
        ToJson(event, HubJson)
            .contains(
                R"("playerRequestDto":{"$request":"move-card","issuerPlayerId":7,"moveOriginCardId":12,"moveDestinationSlotId":2})"));
}

TEST(ContractsJson, AnEventIsWrittenWithAllThatItsBasesTell)
{
    // Unlike a request, the effect is written without a tag and without its rounds: the
    // ExhaustedEffectDto made here with 1 and 2 rounds shows up as effectId 3 and effectType 1
    // alone.
    const TimedEffectReducedEventData event{
        {7, QStringLiteral("Sara"), 12, std::make_shared<ExhaustedEffectDto>(3, 1, 2)}};
    EXPECT_TRUE(
        ToJson(event, HubJson)
            .endsWith(
                R"("actionRequestId":0,"playerId":7,"playerName":"Sara","cardId":12,"effectDto":{"effectId":3,"effectType":1}})"));
}

// The refused request is wrapped in the recorded command of its kind. The kind passed in must
// match the request's type, or the factory throws.
TEST(ContractsJson, ARefusedActionIsRecordedAsTheCommandItWas)
{
    const DeployCardRequestDto deploy(7, 12, SlotId::ALF0);
    const auto refusal = BattleRejectedCommand::NewClientRejectedCommand(RecordedCommandType::DeployCard,
                                                                         deploy, QStringLiteral("no"), 5);

    const auto copy = FromJson<BattleRejectedCommand>(ToJson(refusal, HubJson), HubJson);
    EXPECT_EQ(copy.RejectionPlace, RecordedCommandRejectionPlace::RejectedByClient);
    EXPECT_EQ(copy.RejectedCommand->RecordId, 5);
    // The date isn't given by the test, so the copy is compared with the original. They are equal
    // if the text keeps the date's full precision.
    EXPECT_EQ(copy.RejectedCommand->IssueDate(), refusal.RejectedCommand->IssueDate());
    // Reading has to bring back the concrete command type. ASSERT_TRUE ends the test on a null
    // pointer, before command is used.
    const auto* command = dynamic_cast<const DeployCardRecordedCommand*>(copy.RejectedCommand.get());
    ASSERT_TRUE(command);
    EXPECT_EQ(command->Request.CardId, 12);

    try {
        // If nothing is thrown, FAIL on the next line reports it. The message has to name the type
        // of the request passed in, not the kind that was asked for.
        BattleRejectedCommand::NewClientRejectedCommand(RecordedCommandType::MoveCard, deploy, {}, 5);
        FAIL() << "A deploy is no move.";
    } catch (const InvalidOperationException& error) {
        EXPECT_EQ(error.Message(), "Unsupported request type for client rejection: DeployCardRequestDto");
    }
}
