/*
 * Tests the trophy road widget of the home screen with a road built in memory, apart from one test
 * that uses the player's own road and the server. The fixture makes three arenas, a test adds
 * rewards and then calls Show, which wraps the road in a new state and hands it to the widget.
 * Later changes reach the widget through that state or through events, and the tests read back its
 * progress, its reward place and the size of its mark.
 */
#include "Home/TrophyRoadPreview.h"

#include "EventHub.h"
#include "Networking/RestAPI/Roads.h"
#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

/// Shows a trophy road of the test's own in the home screen's widget.
class TrophyRoadPreviewTest : public PlayerTest
{
protected:
    // Preview is bound before the road exists, as members are initialised in order of declaration;
    // the loop may use m_Road because the body runs after all of them.
    TrophyRoadPreviewTest() : Preview(*FindComponent<TrophyRoadPreview>(UIManager::Instance()->CurrentMenu()))
    {
        // Three arenas of 100 trophies: 0 to 100, 100 to 200 and 200 to 300, numbered from 1.
        for (int start = 0; start < 300; start += 100) {
            const auto arena = m_Road->Levels.emplace_back(std::make_shared<TrophyLevelDTO>());
            arena->No = int(m_Road->Levels.size());
            arena->StartScore = start;
            arena->EndScore = start + 100;
        }
        m_Road->UserLevel = 1;
    }

    // The road and the caller share the reward, so a test can change its status later. Rewards
    // stay in the order of the calls, not of their scores.
    std::shared_ptr<RewardDTO> AddReward(int score, ERewardStatus status)
    {
        const auto reward = m_Road->Rewards.emplace_back(std::make_shared<RewardDTO>());
        reward->Type = ERewardType::Gold;
        reward->Score = score;
        reward->Status = status;
        return reward;
    }
    void Show(int score)
    {
        m_Road->UserCurrentScore = m_Road->UserMaximumScore = score;
        m_State = std::make_shared<EconomyBarState>(nullptr, nullptr, nullptr, m_Road);
        Preview.Init(m_State);
    }

    double MarkSize() const { return Preview.property("markSize").toDouble(); }

    TrophyRoadPreview& Preview;
    const std::shared_ptr<RoadDTO<TrophyLevelDTO>> m_Road = std::make_shared<RoadDTO<TrophyLevelDTO>>();
    std::shared_ptr<EconomyBarState> m_State;
};

TEST_F(TrophyRoadPreviewTest, PointsAtTheNextReward)
{
    AddReward(80, ERewardStatus::Locked);
    const auto claimable = AddReward(50, ERewardStatus::Claimable);
    Show(60);
    StepFor(10);
    EXPECT_EQ(Preview.RewardPlace(), 0.5);
    EXPECT_EQ(MarkSize(), 1) << "it waits for the player";

    claimable->Status = ERewardStatus::Claimed;
    EventHub<RewardClaimedEvent>::Publish({ERoadType::Trophy, claimable, false});
    EXPECT_EQ(Preview.RewardPlace(), 0.8);
    QQuickItem* const home = UIManager::Instance()->CurrentMenu();
    // The mark goes between 4.8 and 5.4 seconds after the home screen is shown again. The 3
    // seconds before it was hidden don't count, or 3 + 4.8 would already have been too long.
    StepFor(3);
    SetActive(home, false);
    StepFor(3);
    SetActive(home, true);
    StepFor(4.8);
    EXPECT_EQ(MarkSize(), 1);
    StepFor(0.6);
    EXPECT_EQ(MarkSize(), 0);

    SetActive(home, false);
    SetActive(home, true);
    StepFor(0.05);
    EXPECT_EQ(MarkSize(), 0) << "the player has seen this one";

    SetActive(home, false);
    AddReward(70, ERewardStatus::Claimable);
    m_State->UpdateRoadRewards({}, {}, m_Road);
    SetActive(home, true);
    EXPECT_EQ(Preview.RewardPlace(), 0.7);
}

/// The connection was lost when the match ended: its trophies are known, but not what they have unlocked.
TEST_F(TrophyRoadPreviewTest, FollowsARoadThatComesAfterItsTrophies)
{
    UserEconomy& economy = *m_Player->Economy;
    // The welcome gift is claimed first, since it could make the widget claimable before the
    // trophies do.
    const int welcomeGift = economy.TrophyRoad->Rewards.front()->Id;
    ResultOf(RestAPI::Roads::ClaimReward(ERoadType::Trophy, welcomeGift));
    ResultOf(economy.FetchTrophyRoad());
    constexpr int trophies = 30;
    Server.Give({.UserId = m_Player->Id(), .Scores = {{ERoadType::Trophy, trophies}}});
    economy.TrophyRoad->UserCurrentScore = trophies;
    EconomyBar::Instance()->UpdateRoadView({});
    WaitUntil([this] { return Preview.Trophies() == trophies; });
    ASSERT_FALSE(Preview.IsClaimable());
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::TrophyRoad});
    WaitUntil([this] { return Preview.IsClaimable(); });
}

TEST_F(TrophyRoadPreviewTest, FollowsTheScoreIntoTheLastArena)
{
    AddReward(240, ERewardStatus::Locked);
    AddReward(1000, ERewardStatus::Locked);
    Show(60);
    // The last arena reaches from 200 to the last reward at 1000 instead of its own end at 300, so
    // 400 gives (400 - 200) / (1000 - 200) = 0.25.
    m_State->SetScore(EScoreElement::Trophy, 400);
    EXPECT_EQ(Preview.Arena(), 3);
    EXPECT_EQ(Preview.CurrentProgress(), 0.25) << "it ends at the last reward";
    EXPECT_EQ(Preview.RewardPlace(), 1);
    m_State->SetScore(EScoreElement::Trophy, 150);
    EXPECT_EQ(Preview.Arena(), 2);
    EXPECT_EQ(Preview.CurrentProgress(), 0.5);
    EXPECT_EQ(Preview.MaxProgress(), 1);
}

TEST_F(TrophyRoadPreviewTest, ANewStadiumFadesIn)
{
    // No other test has drawn the stadiums in this size.
    const QSize size(1074, 1910);
    StartedGame::Window().resize(size);
    StartedGame::Window().contentItem()->setSize(size);
    Show(60);
    const auto picture = [] {
        // Shrinking the cut-out to 4 by 4 pixels evens out small details, and differs() returns
        // the largest change of grey among those 16.
        const QImage stadium = StartedGame::Window().grabWindow().copy(300, 250, 480, 350);
        return stadium.scaled(4, 4, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    };
    const auto draw = [this] {
        StepFor(1);
        WaitUntil([this] { return !IsDrawing(&Preview); });
        StepFor(1);
    };
    draw();
    const QImage old = picture();
    m_State->SetScore(EScoreElement::Trophy, 150);
    Frames::Step(1. / 60);
    const auto differs = [&] {
        int difference = 0;
        const QImage now = picture();
        for (int x = 0; x < 4; ++x)
            for (int y = 0; y < 4; ++y)
                difference = std::max(difference, std::abs(qGray(old.pixel(x, y)) - qGray(now.pixel(x, y))));
        return difference;
    };
    EXPECT_LE(differs(), 8);
    // If the test is repeated, the new one has been drawn before.
    for (int frame = 0; frame < 60 && IsDrawing(&Preview); ++frame) Frames::Step(1. / 60);
    EXPECT_LE(differs(), 8) << "slow phones are still drawing the new one";
    draw();
    EXPECT_GT(differs(), 20);
}

TEST_F(TrophyRoadPreviewTest, ShowsAnArenaWithoutNameAndPicture)
{
    // Eleven more entries point to the same third arena, whose No is still 3, so the 14 in the
    // expected name can't come from there.
    m_Road->Levels.resize(14, m_Road->Levels.back());
    m_Road->UserLevel = 14;
    Show(250);
    EXPECT_EQ(Preview.property("arenaName"), Translate("lbl_stadium") + " 14");
    EXPECT_EQ(Preview.Stadium(), 1);
}

}
