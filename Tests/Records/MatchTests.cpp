/*
 * Feeds hand-written JSON to the match records and checks what comes out: the order in which a
 * recorded match is replayed, the messages for recordings that cannot be used, and the names of
 * the fields in JSON. MatchWith supplies a small recording in which only the record varies.
 * MessageOf turns an exception into text, or into "no error", so a missing exception fails the
 * same substring check. The last test needs no recording and checks which slots count as
 * neighbours.
 */
#include "Battle/MatchSpectate.h"
#include "Battle/MatchStart.h"
#include "RecordJson.h"

#include <QTemporaryDir>
#include <QTemporaryFile>

using namespace testing;

namespace OlvexApp {

// The record is pasted in as raw JSON, so a caller can pass null as well as an array. The lists
// hold one state change and two skill flips, which limits how often a record may ask for each.
static QByteArray MatchWith(const char* record)
{
    return QByteArray(
               R"({"start": {"playerReconnectDtoA": {"playerId": 1}, "playerReconnectDtoB": {"playerId": 2}}, "end": {},
                          "stateChanged": [{"playerReconnectDtoA": {"playerId": 1}, "playerReconnectDtoB": {"playerId": 2}}],
                          "goalScored": [], "skillFlip": [{"winner": true}, {"undefended": true}],
                          "feedbacks": [], "abilityTriggers": [], "record": )") +
           record + "}";
}

TEST(RecordedMatch, IsWatchedInItsOrder)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath("match.json");
    // A 2 takes the next skill flip and a 0 the next state change. With the start in front and the
    // end behind, [2, 0, 2] makes five nodes.
    JsonHelper::DeserializeUTF8<MatchSpectate>(MatchWith("[2, 0, 2]")).Save(file);

    const auto match = MatchSpectate::Load(file);
    // Asserted, since the indexing below would run past a shorter list.
    ASSERT_EQ(match->Nodes.size(), 5u);
    EXPECT_EQ(std::get<0>(match->Nodes[0]), match->Start);
    EXPECT_TRUE(std::get<std::shared_ptr<MatchSkillFlip>>(match->Nodes[1])->Winner);
    EXPECT_EQ(std::get<0>(match->Nodes[2]), match->StateChanged->at(0));
    EXPECT_TRUE(std::get<std::shared_ptr<MatchSkillFlip>>(match->Nodes[3])->Undefended);
    EXPECT_EQ(std::get<std::shared_ptr<MatchEnd>>(match->Nodes[4]), match->End);
}

TEST(RecordedMatch, ThatIsNotWholeIsAnError)
{
    const auto read = [](const QByteArray& json) {
        return [json] { JsonHelper::DeserializeUTF8<MatchSpectate>(json); };
    };
    // Three flips are asked for but only two are there, so the message must name the list that ran
    // out.
    EXPECT_THAT(MessageOf(read(MatchWith("[2, 2, 2]"))), HasSubstr("skillFlip"));
    EXPECT_THAT(MessageOf(read(MatchWith("null"))), HasSubstr("record"));
    EXPECT_THAT(MessageOf(read("{}")), HasSubstr("stateChanged"));
    EXPECT_THAT(MessageOf([] { MatchSpectate::Load("/nowhere/match.json"); }),
                HasSubstr("/nowhere/match.json"));
    QTemporaryFile empty;
    // The flush brings the bytes to the file before Load opens it by its name.
    EXPECT_TRUE(empty.open() && empty.write("null") && empty.flush());
    EXPECT_THAT(MessageOf([&] { MatchSpectate::Load(empty.fileName()); }),
                HasSubstr(empty.fileName().toStdString()));
}

TEST(RecordedMatch, RecordsHaveTheirNamesInJson)
{
    // The text is read and written back, so names, order and explicit nulls must match to the
    // letter.
    ExpectJson<MatchEnd>(
        R"({"startedTicks":1,"result":1,"reason":2,"rewardPrediction":{"reward":{"items":[{"resourceType":2,)"
        R"("amount":10,"vipAmount":5}],"remainingRewardableBattle":3},"currentTrophy":4,"winingTrophy":5,)"
        R"("lossingTrophy":6,"tiedTrophy":7,"olvexShowScore":{"seasonal":1,"weekly":2,"worldCupSeasonal":3,)"
        R"("worldCupWeekly":4}},"opponentRewardPrediction":null,"selfStats":{"goalScorers":[9,9],)"
        R"("opportunities":1,"clearances":2,"cardsPlayed":3,"cardsMoved":4,"passes":5,"abilitiesUsed":6},)"
        R"("opponentStats":null})");
    EXPECT_EQ(JsonHelper::DeserializeUTF8<MatchStart>(R"({"state": {"ball": {"placement": 6}}})")
                  .State->Ball->Placement,
              EMatchSlot::GoalKeeper);
}

TEST(MatchSlot, KnowsItsNeighbours)
{
    using enum EMatchSlot;
    struct Case
    {
        EMatchSlot Slot;
        EMatchSlot Other;
        bool IsBeside;
        bool IsBesideOrDiagonal;
    };
    for (const auto& [slot, other, isBeside, isBesideOrDiagonal] :
         {Case{TopLeft, TopMid, true, true}, Case{TopLeft, BotLeft, true, true},
          Case{TopLeft, BotMid, false, true}, Case{TopLeft, TopRight, false, false},
          Case{TopRight, BotLeft, false, false}, Case{TopLeft, TopLeft, false, false},
          Case{BotMid, GoalKeeper, false, false}}) {
        EXPECT_EQ(MatchSlotUtil::IsNeighbor(slot, other, false), isBeside) << int(slot) << int(other);
        // Here the slots are swapped and diagonals count, so TopLeft and BotMid are neighbours in
        // this call but not in the one above.
        EXPECT_EQ(MatchSlotUtil::IsNeighbor(other, slot, true), isBesideOrDiagonal)
            << int(slot) << int(other);
    }
}

}
