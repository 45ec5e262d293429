/*
 * Plays through the trophy road with taps and swipes against the local server, and checks that the
 * view, the loaded data and the server agree. Where progress matters, a test signs in with it
 * first, then opens the road, picks rewards from the player's data and taps their rows. Rows are
 * matched to rewards by id, which still works when an answer brings new objects. The last test
 * leaves the menu out and checks the geometry of a view made just for it.
 */
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "EventHub.h"
#include "Progression/Claims/InstantRewardPopup.h"
#include "Progression/Claims/SingleCardRewardPopup.h"
#include "Progression/LevelUpPopup.h"
#include "Progression/Roads/TrophyRoadMenu.h"
#include "Roads/RoadTest.h"

using namespace testing;

namespace OlvexApp {

class TrophyRoadMenuTest : public RoadTest
{
protected:
    // Needs the home menu, where the button is. The road gets time to open and settle before a
    // test measures places on it.
    TrophyRoadView* OpenRoad()
    {
        Tap(GameTest::Find("TrophyRoadButton"));
        StepFor(3);
        return TrophyRoadMenu::Instance()->property("trophyRoadView").value<TrophyRoadView*>();
    }

    // The rewards are shared with the player's road, so a status changed there is seen through
    // them, but the list itself isn't updated. It can be empty, so callers of front() count on a
    // score that leaves such a reward waiting.
    std::vector<std::shared_ptr<RewardDTO>> Claimable(ERewardType type) const
    {
        std::vector<std::shared_ptr<RewardDTO>> rewards;
        for (const auto& reward : m_Player->Economy->TrophyRoad->Rewards)
            if (reward->Type == type && reward->Status == ERewardStatus::Claimable) rewards.push_back(reward);
        return rewards;
    }
    // Throws when no visible row has the reward, so callers use the result without a check but
    // must bring the row into sight first.
    static RewardView* ViewOf(const RoadView* road, const RewardDTO& reward)
    {
        for (QQuickItem* const row : road->Content()->childItems()) {
            auto* const view = row->isVisible() ? FindComponent<RewardView>(row) : nullptr;
            if (view && view->Data()->Id == reward.Id) return view;
        }
        throw Exception("The reward isn't in sight.");
    }

    /// Skips the opening of a pack, and closes its popup.
    void WatchOpening()
    {
        WaitUntil([] { return Popup<CardSetOpeningPopup>(); });
        auto* const popup = Popup<CardSetOpeningPopup>();
        const auto button = [&](const char* name) { return popup->property(name).value<BaseButton*>(); };
        // The buttons appear one after the other, so each is awaited before it is pressed.
        WaitUntil([&] { return popup->SkipButton()->isVisible(); });
        popup->SkipButton()->Press();
        WaitUntil([&] { return button("continueButton")->isVisible(); });
        button("continueButton")->Press();
        WaitUntil([] { return !Popup<CardSetOpeningPopup>(); });
    }
};

TEST_F(TrophyRoadMenuTest, LeadsToWhatWaitsAndPaysItOnce)
{
    Return({.Scores = {{ERoadType::Trophy, 1100}}});
    TrophyRoadView* const road = OpenRoad();
    const int first = road->GetFirstClaimableRewardItemIndex();
    // The cast isn't checked: it relies on the index being that of a reward and not of a level.
    // The road has to open with this reward in its middle, to within a pixel.
    const auto& waiting = *std::static_pointer_cast<RewardViewModel>(road->Items()[std::size_t(first)])->Data;
    EXPECT_NEAR(PlaceOf(road, waiting).y(), road->mapToScene(road->boundingRect().center()).y(), 1);

    const int gold = m_Player->Economy->Wallet->Gold;
    int gain = 0;
    auto rewards = Claimable(ERewardType::Gold);
    // Needs at least three waiting Gold rewards. With fewer, resize would add null pointers.
    rewards.resize(3);
    for (const auto& reward : rewards) {
        TapOn(road, *reward);
        // A second tap on the same place must not pay again, so gain counts each amount once.
        m_Fingers.Tap(0, PlaceOf(road, *reward));
        gain += reward->Amount;
    }
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold + gain);

    TapOn(road, *Claimable(ERewardType::Instant).front());
    StepFor(0.5);
    Tap(Part(Popup<InstantRewardPopup>(), "ClaimButton"));
    EXPECT_GT(m_Player->Economy->Wallet->Gold, gold + gain) << "an hour's income";
    const auto footballer = Claimable(ERewardType::SingleCard).front();
    TapOn(road, *footballer);
    StepFor(1.5);
    Tap(Popup<SingleCardRewardPopup>());
    WaitUntil([&] { return ViewOf(road, *footballer)->IsClaiming(); });
    StepFor(6);
    ExpectEqualWallets();
    // Three Gold rewards, one Instant and one SingleCard make five. A request sent by one of the
    // second taps would raise the count.
    EXPECT_EQ(Claims().size(), 5u);

    // Holds the answer back, so that the pack's claim is still under way when the other buttons
    // are pressed.
    Server.Plan({.Path = "/api/v1/roads/claim-reward", .DelayMilliseconds = 400});
    const auto pack = Claimable(ERewardType::CardPack).front();
    TapOn(road, *pack);
    const auto claims = Claims().size();
    const auto other = Claimable(ERewardType::Gem).front();
    // Presses the buttons themselves instead of tapping, so rows outside the window are tried too.
    for (QQuickItem* const row : road->Content()->childItems()) {
        auto* const view = FindComponent<RewardView>(row);
        if (view && view->IsClaimable()) view->property("button").value<BaseButton*>()->Press();
    }
    EXPECT_EQ(Claims().size(), claims) << "one thing after the other";
    EXPECT_EQ(other->Status, ERewardStatus::Claimable);
    WatchOpening();
    StepFor(6);
    UIManager::Instance()->ClearPopupStack();
    StepFor(4);
    EXPECT_TRUE(ViewOf(road, *pack)->IsClaimed());
    ExpectEqualWallets();
}

TEST_F(TrophyRoadMenuTest, IsFilledInItsFirstFrame)
{
    StepFor(1);
    // OpenRoad would let more time go by. Tap moves on by a single step of 0.05, and by then the
    // road must have rows.
    Tap(GameTest::Find("TrophyRoadButton"));
    const auto* const road = TrophyRoadMenu::Instance()->property("trophyRoadView").value<TrophyRoadView*>();
    EXPECT_FALSE(road->VisibleItems().empty());
}

TEST_F(TrophyRoadMenuTest, KeepsAClaimThatAnOlderAnswerDoesNotKnow)
{
    Return({.Scores = {{ERoadType::Trophy, 30}}});
    TrophyRoadView* const road = OpenRoad();
    Server.Plan({.Path = "/api/v1/roads/trophy", .DelayMilliseconds = 300});
    // This request is on its way before the reward is claimed, so its answer may still call the
    // reward claimable. The check after the tap makes sure that the two really overlap.
    const auto answer = m_Player->Economy->FetchTrophyRoad();
    const auto gold = Claimable(ERewardType::Gold).front();
    TapOn(road, *gold);
    EXPECT_FALSE(answer.IsDone());
    WaitUntil([&] { return answer.IsDone(); });
    StepFor(1);
    // The view must show the player's present road, not one left over from before the answer.
    EXPECT_EQ(road->Data(), m_Player->Economy->TrophyRoad);
    EXPECT_TRUE(ViewOf(road, *gold)->IsClaimed());
    m_Fingers.Tap(0, PlaceOf(road, *gold));
    // Waits for the first claim and then a while longer, so that a second one would have time to
    // arrive.
    WaitUntil([&] { return !Claims().empty(); });
    StepFor(1);
    EXPECT_EQ(Claims().size(), 1u);
}

TEST_F(TrophyRoadMenuTest, UnlocksRewardsWithTheLevelAndStaysInItsPlace)
{
    const int tokenLevel = m_Player->Economy->Settings->TokenBUnlockLevel;
    // Levels are numbered from 1 but stored from 0, hence the minus one.
    const int needed = m_Player->Economy->LevelRoad->Levels[std::size_t(tokenLevel) - 1]->StartScore;
    std::vector<int> newCards;
    for (const auto& [id, card] : m_Player->DigitalCards())
        if (!std::ranges::count(m_Player->Library(), card) && newCards.size() < 4) newCards.push_back(id);
    // Leaves the player one point below the level that unlocks TokenB: with a start of 500 and 20
    // points so far, 479 are given, which makes 499. Opening the pack later has to bring the rest.
    Return({.Scores = {{ERoadType::Trophy, 440},
                       {ERoadType::Level, needed - 1 - m_Player->Economy->LevelRoad->UserCurrentScore}},
            .NextCards = newCards});
    TrophyRoadView* const road = OpenRoad();
    // Searches the player's current road at each call and returns a copy, so it tells the state of
    // that moment even if the road was replaced. The road must have such a reward.
    const auto tokens = [&] {
        const auto& rewards = m_Player->Economy->TrophyRoad->Rewards;
        return **std::ranges::find(rewards, ERewardType::TokenB, &RewardDTO::Type);
    };
    ASSERT_EQ(tokens().Status, ERewardStatus::Locked);
    const QByteArray claim = R"({"roadType":1,"rewardId":)" + QByteArray::number(tokens().Id) + "}";
    const QByteArray player = "Authorization: " + UserSession::Authorization().toUtf8() + "\r\n";
    // Goes straight to the server, past the view, so the server has to refuse a locked reward by
    // itself.
    EXPECT_EQ(Server.Send("POST", "/api/v1/roads/claim-reward", claim, player).Status, 400);

    const auto pack = Claimable(ERewardType::CardPack).back();
    SwipeTo(road, *pack);
    // The road gets time to come to rest, since the place measured next is compared with later
    // ones.
    StepFor(2);
    const QPointF place = PlaceOf(road, *pack);
    TapOn(road, *pack);
    WatchOpening();
    WaitUntil([&] { return tokens().Status == ERewardStatus::Claimable; });
    WaitUntil([] { return Popup<LevelUpPopup>(); });
    EXPECT_EQ(PlaceOf(road, *pack), place);
    EXPECT_TRUE(ViewOf(road, tokens())->IsClaimable());

    // Two more rewards lie on the way there.
    const auto longer = std::make_shared<RoadDTO<TrophyLevelDTO>>(*m_Player->Economy->TrophyRoad);
    // The copy has a list of its own, so the player's road doesn't get these two, while the older
    // rewards are shared. Though rows are added before it, the pack must keep its place on the
    // screen.
    for (const int id : {1001, 1002})
        longer->Rewards.push_back(std::make_shared<RewardDTO>(
            RewardDTO{.Id = id, .Type = ERewardType::Gold, .Score = 40, .Amount = 5}));
    EventHub<DataUpdatedEvent<std::shared_ptr<RoadDTO<TrophyLevelDTO>>>>::Publish({longer});
    EXPECT_EQ(PlaceOf(road, *pack), place);
}

TEST_F(TrophyRoadMenuTest, FillsItsBarsUpToTheScores)
{
    QQmlComponent roadTemplate(&StartedGame::Engine());
    roadTemplate.setData(R"(
        import Olvex.Screens
        TrophyRoadView {
            width: 1000; height: 600; spacing: 20
            levelHeight: 400; levelScorePosition: 60; rewardHeight: 200
            levelTemplate: ArenaRow {}
            rewardTemplate: RoadRewardRow {}
        })",
                         {});
    auto* const view = Instantiate<TrophyRoadView>(&roadTemplate, StartedGame::Window().contentItem());
    struct Bar
    {
        int Score;
        double Height;
    };
    // Rows stack up with gaps of 20: a level from 0 to 400, reward 50 from 420 to 620, a level
    // from 640 to 1040, reward 150 from 1060 to 1260. Score 50 is the middle of its row, 520, and
    // 25 is halfway there from 400, so 460. Towards 100 the bar aims at 700, 60 into the level's
    // row, so 75 gives 610. Once 100 is reached, it jumps to that row's top, 1040. Score 110 is a
    // fifth of the way on to 1160, so 1064.
    for (const auto [score, height] : {Bar{25, 460}, {50, 520}, {75, 610}, {100, 1040}, {110, 1064}}) {
        const auto road = std::make_shared<RoadDTO<TrophyLevelDTO>>();
        for (const int start : {0, 100}) {
            const auto level = road->Levels.emplace_back(std::make_shared<TrophyLevelDTO>());
            level->StartScore = start;
            level->EndScore = start + 100;
            level->No = int(road->Levels.size());
        }
        // The higher score is added first, so the expected heights also need the view to put the
        // rewards in order.
        for (const int place : {150, 50})
            road->Rewards.push_back(std::make_shared<RewardDTO>(
                RewardDTO{.Id = place, .Type = ERewardType::Gold, .Score = place, .Amount = 1}));
        road->UserCurrentScore = score;
        road->UserMaximumScore = 110;
        view->UpdateView(road);
        EXPECT_DOUBLE_EQ(view->CurrentProgress(), height) << score;
        EXPECT_DOUBLE_EQ(view->MaxProgress(), 1064);
    }
    // An empty road must clear the items of the one before, and scrolling must cope with having no
    // reward to go to.
    view->UpdateView(std::make_shared<RoadDTO<TrophyLevelDTO>>());
    EXPECT_TRUE(view->Items().empty());
    view->ScrollToRewardOrScore();
    Destroy(view);
}

}
