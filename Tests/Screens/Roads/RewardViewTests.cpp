/*
 * Checks what a road's reward row shows for a given type, status and unlock level. View models are
 * bound to rows built from QML, and the tests then read properties, search the tree of items or
 * compare grabbed pictures. The fixture shrinks the shared game window and puts its old size back
 * at the end. Four of the five tests bind one row again and again, so that leftovers of the
 * previous reward come to light. A row belongs to the test that made it and is destroyed there.
 */
#include "LoadingPictures.h"
#include "PlayerTest.h"
#include "Progression/Roads/RoadRewardView.h"

using namespace testing;

namespace OlvexApp {

class RewardViewTest : public PlayerTest
{
protected:
    RewardViewTest()
    {
        StartedGame::Window().resize(1000, 280);
        Open("");
        m_RowTemplate.setData("import Olvex.Screens\nRoadRewardRow { width: 1000 }", {});
    }
    ~RewardViewTest() override { StartedGame::Window().resize(m_Screen); }

    RoadRewardView* MakeRow()
    {
        return Instantiate<RoadRewardView>(&m_RowTemplate, StartedGame::Window().contentItem());
    }

    /// Draws the row alone in the window, shortly after its animation has begun.
    static QImage Draw(RoadRewardView* row)
    {
        row->setY(40);
        Frames::Step(0);
        WaitUntil([=] { return !IsLoading(row); });
        // Loading can take any number of frames, so the animation is put back to its start and
        // moved on by a step of 0.1. Two rows are then caught at the same moment of it, and their
        // pictures can be compared.
        FindComponent<Animator>(row)->Reset();
        Frames::Step(0.1);
        const QImage picture = StartedGame::Window().grabWindow();
        // The window is 280 high, so at 1000 the row lies outside it and can't get into the
        // picture of the next row.
        row->setY(1000);
        return picture;
    }

    // Goes down the tree until it finds a visible item whose file is this drawing. A hidden item
    // ends the search in its branch, so a drawing that is there but not shown doesn't count. An
    // item without that property gives an invalid value, which equals no name.
    static bool Shows(const QQuickItem* item, const char* drawing)
    {
        const auto shows = [drawing](const QQuickItem* child) { return Shows(child, drawing); };
        return item->isVisible() &&
               (item->property("file") == drawing || std::ranges::any_of(item->childItems(), shows));
    }

    // All types but SingleCard get the card set id, Gold and the tokens included.
    static RawJson PayloadOf(ERewardType type)
    {
        return RawJson(type == ERewardType::SingleCard ? R"({"cardId":"7"})" : R"({"cardSetId":"2"})");
    }

private:
    // Members are initialised before the constructor's body runs, so this is the size from before
    // the resize. The destructor relies on that.
    const QSize m_Screen = StartedGame::Window().size();
    QQmlComponent m_RowTemplate{&StartedGame::Engine()};
};

/// A row that has shown many rewards looks like a new one.
TEST_F(RewardViewTest, KeepsNothingOfTheLastReward)
{
    RoadRewardView* const used = MakeRow();
    using enum ERewardType;
    // SingleCard and CardPack come twice, each time after another type, so that leftovers of
    // different predecessors would show. With 13 entries and four states, the used row is compared
    // 52 times.
    for (const ERewardType type :
         {Gem, SingleCard, Gold, CardPack, Instant, TokenA, SingleCard, OlvexShowWeeklyScore, CardPack,
          TokenB, WorldCupSeasonalScore, TokenC, ERewardType(99)}) {
        for (const int status : {3, 1, 4, 2}) {
            const auto data = std::make_shared<RewardDTO>(RewardDTO{.Id = 1,
                                                                    .Type = type,
                                                                    .Status = ERewardStatus(status),
                                                                    .Score = 120,
                                                                    .Amount = 60,
                                                                    .UnlockLevel = 4,
                                                                    .Payload = PayloadOf(type)});
            const auto item = std::make_shared<RewardViewModel>(data);
            // Set by hand to go with the status: true for 3 and 4, false for 1 and 2.
            item->ScoreUnlocked = status >= 3;
            used->Bind(item);
            const QImage picture = Draw(used);
            RoadRewardView* const fresh = MakeRow();
            // Both rows get the very same view model, so a difference between the pictures points
            // to something the used row has kept.
            fresh->Bind(item);
            EXPECT_TRUE(Draw(fresh) == picture) << int(type) << " in state " << status;
            Destroy(fresh);
        }
    }
    Destroy(used);
}

/// While the player's level locks a reward, only the number of packs is shown.
TEST_F(RewardViewTest, TellsHowMuchThereIs)
{
    RoadRewardView* const row = MakeRow();
    using enum ERewardType;
    for (const auto& [type, status, amount] :
         {std::tuple(Gold, ERewardStatus::Claimable, "x3"), std::tuple(Gold, ERewardStatus::Locked, ""),
          std::tuple(CardPack, ERewardStatus::Claimable, "x3"),
          std::tuple(CardPack, ERewardStatus::Locked, "x3")}) {
        const RewardDTO data{.Type = type, .Status = status, .Amount = 3, .Payload = PayloadOf(type)};
        // The row is bound again, not made anew. Gold goes from "x3" to an empty text, so the old
        // number has to be cleared.
        row->Bind(std::make_shared<RewardViewModel>(std::make_shared<RewardDTO>(data)));
        EXPECT_EQ(FindComponent<RewardView>(row)->property("amount"), amount) << int(type) << int(status);
    }
    Destroy(row);
}

/// At its left end lies a lock or a tick.
TEST_F(RewardViewTest, MarksSmallRewards)
{
    QQmlComponent smallRow(&StartedGame::Engine());
    smallRow.setData("import Olvex.Screens\nSmallRewardRow { width: 1000 }", {});
    auto* const row = Instantiate<RoadRewardView>(&smallRow, StartedGame::Window().contentItem());
    using enum ERewardStatus;
    // Locked comes once after Unlocked and once after Claimed, so the lock must appear on a row
    // without a mark and also replace a tick. Unlocked shows neither.
    for (const ERewardStatus status : {Unlocked, Locked, Claimed, Locked}) {
        const RewardDTO data{.Type = ERewardType::Gem, .Status = status, .Amount = 3};
        row->Bind(std::make_shared<RewardViewModel>(std::make_shared<RewardDTO>(data)));
        EXPECT_EQ(Shows(row, "Packs/Lock"), status == Locked);
        EXPECT_EQ(Shows(row, "Check"), status == Claimed);
    }
    Destroy(row);
}

/// Some servers lock everything ahead, whatever the player's level is.
TEST_F(RewardViewTest, NamesOnlyALevelThatIsAhead)
{
    RoadRewardView* const row = MakeRow();
    const int level = m_Player->Economy->LevelRoad->UserLevel;
    // Both rewards are Locked, and just their unlock level differs. At player level 5, a reward
    // for level 5 must give an empty label and one for level 6 a text.
    for (const int unlockLevel : {level, level + 1}) {
        const RewardDTO data{.Type = ERewardType::Gem,
                             .Status = ERewardStatus::Locked,
                             .Amount = 3,
                             .UnlockLevel = unlockLevel};
        row->Bind(std::make_shared<RewardViewModel>(std::make_shared<RewardDTO>(data)));
        const QString label = FindComponent<RewardView>(row)->UnlockLabel();
        EXPECT_EQ(label.isEmpty(), unlockLevel == level) << label.toStdString();
    }
    Destroy(row);
}

/// When the player scrolls back, or the road is drawn again while a popup still shows the reward, the stamp
/// is there without an animation.
TEST_F(RewardViewTest, StampsAClaimOnce)
{
    RoadRewardView* const row = MakeRow();
    auto* const reward = FindComponent<RewardView>(row);
    const auto data = std::make_shared<RewardDTO>(
        RewardDTO{.Type = ERewardType::Gold, .Status = ERewardStatus::Claimable, .Amount = 5});
    row->Bind(std::make_shared<RewardViewModel>(data));
    // The view model was made from this same pointer, so the change reaches the view without
    // another Bind.
    data->Status = ERewardStatus::Claimed;
    reward->UpdateStatusView(true);
    Frames::Step(0.01);
    Frames::Step(0.1);
    // After steps of 0.01 and 0.1 the stamp is still on its way. The further step of 1 has to
    // bring it to rest at distance 0.
    EXPECT_GT(reward->property("stampDistance").toDouble(), 0.5);
    Frames::Step(1);
    EXPECT_EQ(reward->property("stampDistance").toDouble(), 0);
    // Switching the row off and on stands for scrolling it out of sight and back. The same two
    // small steps as before must now find the stamp at 0.
    SetActive(row, false);
    SetActive(row, true);
    Frames::Step(0.01);
    Frames::Step(0.1);
    EXPECT_EQ(reward->property("stampDistance").toDouble(), 0);
    // Asks for the animation once more, though the reward is stamped already. The view must not
    // start claiming a second time.
    reward->UpdateStatusView(true);
    EXPECT_FALSE(reward->IsClaiming());
    Destroy(row);
}

}
