#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Tutorial/TutorialTest.h"

using namespace testing;

namespace OlvexApp {

/// A match on the real board, which has no rules but what its steps say.
class ScriptedMatchTest : public TutorialTest
{
protected:
    static constexpr char EmptyPitch[] = "InitStateBattleTutStep { totalRound: 2 }";
    static constexpr char End[] = "WaitForClickTutStep { stepName: 'End'; checkpoint: true }";

    /// Until the match waits for a tap with that name.
    void PlayTo(const QString& step, const QByteArray& steps, const QByteArray& opening = EmptyPitch)
    {
        Learn({Write("Match", opening + steps + End)}, Write("After", End));
        Start();
        PlayTo(step);
    }
    static void PlayTo(const QString& step)
    {
        PlayUntil([&] { return Step() == step; });
    }
    void GoOnTo(const QString& step)
    {
        Tap({540, 960});
        PlayTo(step);
    }
};

TEST_F(ScriptedMatchTest, ADrawnCardHelpsIfItsOwnSideHasTheAttribute)
{
    PlayTo("End", R"(
        OpenSkillFlipBattleTutStep {
            cards: [DuelCard { cardId: 18 }, DuelCard { cardId: 78 }]
            pas: [Match.Power, Match.Speed]
            cardsDrawn: [15, 38]
            statesToPause: [BattleSkillFlipPopup.AfterResultBanner]
            waitForFirstStateNow: true
        }
    )");
    const auto* const duel = Popup<BattleSkillFlipPopup>();
    EXPECT_EQ(duel->Opponent().Sum(), 6);
    EXPECT_EQ(duel->Self().Sum(), 5);
    EXPECT_EQ(duel->property("result").toString(), Translate("lbl_skillflip_you_lost"));
}

TEST_F(ScriptedMatchTest, TheCoachFindsADuelThatWaitsAlready)
{
    const QByteArray all = R"([
        BattleSkillFlipPopup.BeforeResultBanner, BattleSkillFlipPopup.AfterResultBanner,
        BattleSkillFlipPopup.AfterPersonalAttributes, BattleSkillFlipPopup.PlayerCardDrawAssistAdded])";
    const QByteArray open = R"(
        OpenSkillFlipBattleTutStep {
            attacker: true
            winner: true
            cards: [DuelCard { cardId: 78 }, DuelCard { cardId: 18 }]
            pas: [Match.Speed]
            cardsDrawn: [15]
            delayAfter: 8
            statesToPause: )" + all + "}";
    QByteArray waits;
    for (const char* const state :
         {"AfterPersonalAttributes", "PlayerCardDrawAssistAdded", "BeforeResultBanner", "AfterResultBanner"})
        waits += "WaitForSkillFlipPopupStateBattleTutStep { state: BattleSkillFlipPopup." + QByteArray(state) +
                 " }\nResumeSkillFlipPopupBattleTutStep { delayAfter: 8 }\n";
    // The second duel passes by its other pauses.
    PlayTo("End", open + waits + open + waits.mid(waits.lastIndexOf("Wait")));
    EXPECT_FALSE(Popup<BattleSkillFlipPopup>());
    EXPECT_TRUE(IsActiveSelf(BattlePlayer::Board().UI->Self->DrawPileObject));
}

TEST_F(ScriptedMatchTest, TheIntroStandsStillWhileTheBoardPlaysOn)
{
    PlayTo("Stopped", R"(
        BattleIntroAnimControlBattleTutStep { normalizedTime: 0.5; pause: true }
        ChangeEnergyBattleTutStep { player: true; energy: 3 }
        WaitForClickTutStep { stepName: 'Stopped' }
        BattleIntroAnimControlBattleTutStep { normalizedTime: 0.5; delayAfter: 1 }
        WaitForClickTutStep { stepName: 'GoesOn' }
        CloseBattleIntroBattleTutStep {}
        WaitForBattleIntroFinishBattleTutStep { waitForIntroFirst: false }
    )",
           "InitStateBattleTutStep { totalRound: 2; showIntro: true; tossCards: [78, 18] }");
    const auto intro = [] { return Popup<BattleIntroPopup>(); };
    const auto players = intro()->property("players").toList();
    EXPECT_TRUE(players.at(0).toMap()["hasCard"].toBool() && players.at(1).toMap()["hasCard"].toBool());
    PlayFor(8);
    EXPECT_NEAR(intro()->Progress(), 0.5, 0.02);
    EXPECT_EQ(BattlePlayer::Board().UI->Self->EnergyValue(), 3);
    GoOnTo("GoesOn");
    EXPECT_GT(intro()->Progress(), 0.6);
    GoOnTo("End");
    EXPECT_FALSE(intro());
}

TEST_F(ScriptedMatchTest, TheResultTellsWhatThePlayerHasDone)
{
    PlayTo("End", R"(
        BagAddPassCountBattleTutStep {}
        BagAddPassCountBattleTutStep {}
        BagAddPassCountBattleTutStep {}
        BagAddGoalScorerChangeBattleTutStep { oldScorerId: 80; newScorerId: 78 }
        BagAddGoalScorerChangeBattleTutStep { oldScorerId: 18; newScorerId: 17 }
        EndTheMatchBattleTutStep {
            ghangeGoalScorerByBagData: true
            data {
                result: BattleEndPopup.Draw
                rewardPrediction { currentTrophy: 300; winingTrophy: 330; lossingTrophy: 290 }
                player { goalScorers: [80, 80]; passes: 2 }
                opponent { goalScorers: [80, 18]; passes: 1 }
            }
        }
    )");
    const auto* const end = Popup<BattleEndPopup>();
    EXPECT_EQ(end->property("result").toInt(), BattleEndPopup::Draw);
    EXPECT_THAT(end->property("rewards").toList(), IsEmpty());
    const auto passes = end->property("stats").toList().at(4).toMap();
    EXPECT_EQ(passes["self"], 5);
    EXPECT_EQ(passes["opponent"], 1);
    const auto scorers = [&](int player, const std::vector<int>& ids) {
        QStringList names;
        for (const int id : ids) names << DigitalCard::Get(id)->Name;
        EXPECT_EQ(end->property("players").toList().at(player).toMap()["scorers"], names.join('\n'));
    };
    scorers(0, {78, 80});
    scorers(1, {80, 17});
}

}
