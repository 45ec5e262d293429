/*
 * Opens the popup at the end of a battle with made-up results and checks its words, rewards,
 * reports, sound and first frames. One helper turns a short description of the battle into the
 * popup's arguments and notes when the player goes on. Another test plays a real match while the
 * trophy road cannot be loaded, and follows the result from the popup to the economy bar and the
 * next menu. The last one checks how numbers of battles are grouped for reporting.
 */
#include "Battle/BattleTest.h"
#include "Battle/End/BattleEndPopup.h"
#include "Economy/EconomyBar.h"
#include "LoadingPictures.h"
#include "LoudnessMeter.h"
#include "Networking/RestAPI/Roads.h"

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

class BattleEndTest : public PlayerTest
{
protected:
    // The type and the goals are told by side A and B, not by winner and loser or by self and
    // opponent. Only IsPlayerA says which side is the player's, so the same battle can be seen
    // from both ends.
    struct End
    {
        bool IsPlayerA;
        BattleResultType Type;
        BattleEndReason Reason;
        int GoalsA;
        int GoalsB;
    };

    BattleEndPopup* Show(const End& end)
    {
        BattleEndPopup::Args args;
        auto start = std::make_shared<BattleReconnectDto>();
        start->PlayerReconnectDtoA.PlayerName = "A";
        start->PlayerReconnectDtoB.PlayerName = "B";
        args.StartData = start;
        args.IsPlayerA = end.IsPlayerA;
        args.Callback = [this] { m_HasGoneOn = true; };
        args.ResultData.BattleResultDto = {true, end.Type, end.Reason};
        auto& [a, b] = args.ResultData.ScoreboardDto;
        a.Goals = end.GoalsA;
        b.Goals = end.GoalsB;
        // These 2 moves and 3 swaps belong to side A whichever side the player is on. Together
        // they are the 5 that the test of the stats looks for.
        a.CardMoves = 2;
        a.CardSwaps = 3;
        // Only the player's own side gets this prediction. A popup that read the opponent's would
        // find no rewards and fail the comparison.
        const RawJson prediction(R"({"reward":{"items":[{"resourceType":2,"amount":10,"vipAmount":5},
            {"resourceType":1,"amount":7}]},"currentTrophy":100,"winingTrophy":120,"lossingTrophy":88,"tiedTrophy":100,
            "olvexShowScore":{"weekly":3,"seasonal":5}})");
        (end.IsPlayerA ? args.ResultData.BattleRewardPredictionA : args.ResultData.BattleRewardPredictionB) =
            prediction;
        return BattleEndPopup::Open(args);
    }

    static QStringList Rewards(const BattleEndPopup* popup)
    {
        QStringList amounts;
        for (const QVariant& reward : popup->property("rewards").toList())
            amounts << reward.toMap()["amount"].toString();
        return amounts;
    }

    bool m_HasGoneOn = false;
};

TEST_F(BattleEndTest, TellsBothPlayersHowItEnded)
{
    using enum BattleResultType;
    using enum BattleEndReason;
    struct Case
    {
        End Battle;
        BattleEndPopup::EResult Result;
        const char* Reason;
        QStringList Rewards;
        const char* Event;
    };
    // A win leads from 100 trophies to 120 and a loss to 88, hence +20 and -12. The 15 is the
    // amount of 10 with the vip amount of 5 added. The item with an amount of 7 is not expected in
    // the list.
    const QStringList won{"+20", "+5", "15"};
    const QStringList lost{"-12", "+5", "15"};
    for (const auto& [battle, result, reason, rewards, event] : {
             Case{{true, PlayerAWins, ReachedMaxGoals, 3, 1},
                  BattleEndPopup::Won,
                  "",
                  won,
                  "BattleResult:Win:ByScore:3-1"},
             Case{{false, PlayerAWins, ReachedMaxGoals, 3, 1}, BattleEndPopup::Lost, "", lost, ""},
             Case{{true, DrawnBattle, ReachedMaxRounds, 0, 0},
                  BattleEndPopup::Draw,
                  "",
                  {},
                  "BattleResult:Draw:Unknown:0-0"},
             Case{{false, PlayerBWins, PlayerReceivedRedCard, 1, 0},
                  BattleEndPopup::Won,
                  "lbl_match_reason_redcard_opponent",
                  won,
                  "BattleResult:Win:ByRedCard:1-0"},
             Case{{true, PlayerBWins, PlayerSurrendered, 0, 0},
                  BattleEndPopup::Lost,
                  "lbl_match_reason_surrender_self",
                  {"-12"},
                  ""},
         }) {
        SCOPED_TRACE(event);
        // Reports made before the popup opens are counted out later, so each case sees only the
        // news that it caused itself.
        const auto sent = m_Reports->Lines();
        const BattleEndPopup* const popup = Show(battle);
        EXPECT_EQ(popup->property("result").value<BattleEndPopup::EResult>(), result);
        EXPECT_EQ(popup->property("reason").toString(), *reason ? Translate(reason) : "");
        EXPECT_EQ(Rewards(popup), rewards);
        const QVariantMap first = popup->property("players").toList().first().toMap();
        EXPECT_EQ(first["name"].toString(), battle.IsPlayerA ? "A" : "B");
        // The fourth stat is that of side A, so it stands under "self" when the player is A and
        // under "opponent" otherwise.
        EXPECT_EQ(
            popup->property("stats").toList()[3].toMap()[battle.IsPlayerA ? "self" : "opponent"].toInt(), 5);
        const auto news = m_Reports->Lines().mid(sent.size()).filter("BattleResult");
        // A case with an empty event expects that no battle result is reported, rather than
        // leaving the report unchecked.
        EXPECT_EQ(news, *event ? QStringList("event " + QString(event)) : QStringList());

        popup->property("continueButton").value<BaseButton*>()->Press();
        // Reads the flag and clears it in one step, so a callback from an earlier case cannot
        // count for the next one.
        EXPECT_TRUE(std::exchange(m_HasGoneOn, false));
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }
}

/// The trophy is made in a frame of its own, which may last long.
TEST_F(BattleEndTest, NothingIsSeenBeforeItsTrophy)
{
    BattleEndPopup* const popup =
        Show({true, BattleResultType::PlayerAWins, BattleEndReason::ReachedMaxGoals, 3, 1});
    const QQuickItem* const trophy =
        FindBreadthFirst(popup, [](const QQuickItem* item) { return item->inherits("QQuickLoader"); });
    // The story is found by its place, two levels above the loader. Whoever moves the loader
    // within the popup has to adapt this.
    const QQuickItem* const story = trophy->parentItem()->parentItem();
    for (int frame = 0; frame < 10; ++frame) {
        Frames::Step(1 / 60.);
        // The loader has no child until the trophy is made. Up to then the story must be fully
        // transparent, however many frames that takes; after ten frames it must have begun to
        // appear.
        if (trophy->childItems().isEmpty()) EXPECT_EQ(story->opacity(), 0) << frame;
    }
    EXPECT_GT(story->opacity(), 0);
}

TEST_F(BattleEndTest, ItsTuneEndsWithIt)
{
    ResultOf(DownloadSounds());
    SoundProbe probe;
    BattleEndPopup* const popup =
        Show({true, BattleResultType::PlayerAWins, BattleEndReason::ReachedMaxGoals, 3, 1});
    probe.Watch(1);
    // The tune has to be heard first, or the silence after closing would prove nothing.
    EXPECT_GT(probe.Loudness(0.5), -40);
    popup->Close();
    probe.Watch(1);
    EXPECT_LT(probe.Loudness(0.5), -60);
}

TEST_F(BattleEndTest, HasDarkFacesUntilTheyAreCutRound)
{
    // On a smaller screen, a face is cut at once.
    StartedGame::Window().resize(1440, 2560);
    StartedGame::Window().contentItem()->setSize({1440, 2560});
    BattleEndPopup* const popup =
        Show({true, BattleResultType::DrawnBattle, BattleEndReason::ReachedMaxRounds, 0, 0});
    const auto* const face = FindComponent<RemotePicture>(popup);
    StepFor(1);
    // The picture can be ready while the face still counts as loading. The first brightness is
    // taken in that gap, the second after it.
    WaitUntil([=] { return face->status() == RemotePicture::Ready; });
    // Grabs the window and reads the grey value, from 0 to 255, of the pixel in the middle of the
    // face. Scene positions serve as pixel positions, which holds while one unit is one pixel.
    const auto brightness = [=] {
        const QPoint middle = face->mapToScene(face->boundingRect().center()).toPoint();
        return qGray(StartedGame::Window().grabWindow().pixel(middle));
    };
    EXPECT_LT(brightness(), 50);
    WaitUntil([=] { return !IsLoading(face); });
    EXPECT_GT(brightness(), 50);
}

/// The line breaks while the game loads what a won match has changed.
TEST_F(BattleTest, KeepsTheResultOfAMatchWhoseNewsAreLate)
{
    const auto score = [](EScoreElement element) {
        return EconomyBar::Instance()->State()->GetScore(element);
    };
    const int gold = score(EScoreElement::Gold);
    Server.PlayWithoutWaits({.Seed = 7, .AreOpponentsIdle = true});
    TapOn(GameTest::Find("battleButton"));
    PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
    // Requests for the trophy road fail from here on, so trying again does not help until the
    // plans are forgotten. The match itself and the other requests go on as usual.
    Server.Plan({.Path = "/api/v1/roads/trophy", .Times = 1000, .BreakAfter = 0});
    PlayTurns(true);
    PlayUntil([this] { return m_Player->IsStale(ESyncedEntry::TrophyRoad); });
    StepFor(1);
    EXPECT_TRUE(IsOver());
    // The single popup is the result, so the failed loading has not put a message on top of it.
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);

    TapOn(Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>());
    // The road still cannot be loaded, so the trophies shown here have to be known without a fresh
    // answer from it. The number is compared with the server's once the line works again.
    PlayUntil([&] { return score(EScoreElement::Gold) > gold && score(EScoreElement::Trophy) > 0; });
    Settle();
    const int trophies = score(EScoreElement::Trophy);
    Server.ForgetPlans();
    EXPECT_EQ(ResultOf(RestAPI::Roads::Trophy())->UserCurrentScore, trophies);
    // After the change of menu the road has to be loaded at last, and the number must be the one
    // that the bar had already shown.
    UIManager::Instance()->SetMenu("ShopMenu", false);
    PlayUntil([this] { return !m_Player->IsStale(ESyncedEntry::TrophyRoad); });
    EXPECT_EQ(m_Player->Economy->TrophyRoad->UserCurrentScore, trophies);
    EXPECT_EQ(UserProfile::Current(), m_Player) << "logged out";
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST(BattleCountTest, CountsFewBattlesOneByOne)
{
    // Where a bucket spans several battles, only its last one gives a name: 7 gives nothing and 8
    // gives "B7-8", 18 gives nothing and 19 gives "B17-19". So a bucket is reported once, and 21
    // is again inside one that is not complete.
    for (const auto& [number, bucket] : {std::pair(1, "B1"),
                                         {6, "B6"},
                                         {7, ""},
                                         {8, "B7-8"},
                                         {9, ""},
                                         {16, "B15-16"},
                                         {18, ""},
                                         {19, "B17-19"},
                                         {20, "B20"},
                                         {21, ""}})
        EXPECT_EQ(BattleMenu::BattleCountBucket(number), bucket) << number;
}

}
