/*
 * Fills a leaderboard with made-up rows and checks what it draws and how it animates a climb. The
 * fixture builds the view from inline QML, and the tests hand it entries through Init. They then
 * let time pass before reading, and Read and the climb test look at the view's visible items, not
 * at the entries.
 */
#include "Events/Tables/LeaderboardView.h"
#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

class EventTableTest : public PlayerTest
{
protected:
    EventTableTest()
    {
        QQmlComponent table(&StartedGame::Engine());
        table.setData(R"(
            import QtQuick
            import Olvex.Screens
            LeaderboardView {
                width: 1000; height: 1400
                horizontal: false
                defaultItemSize: 132
                itemTemplate: Component { LeaderboardRow {} }
            })",
                      {});
        m_Table = Instantiate<LeaderboardView>(&table, UIManager::Instance()->OverlayRoot);
    }

    static std::shared_ptr<LeaderboardEntryDto> Row(int rank, int userId, int avatar = 0)
    {
        // The score falls as the rank grows: rank 4 gets 30 - 4 = 26.
        return std::make_shared<LeaderboardEntryDto>(
            LeaderboardEntryDto{userId, "Somebody", rank, 30 - rank, avatar});
    }
    LeaderboardView::Entries Rows(int count, int ownRank) const
    {
        LeaderboardView::Entries rows;
        // Other people get -1 - rank, from -2 downwards. So -1 stays free for the row that is to
        // look empty.
        for (int rank = 1; rank <= count; ++rank)
            rows.push_back(Row(rank, rank == ownRank ? m_Player->Id() : -1 - rank));
        return rows;
    }

    QStringList Read(const char* property) const
    {
        QStringList values;
        for (const auto& holder : m_Table->VisibleItems())
            values << holder.View->property(property).toString();
        return values;
    }

    LeaderboardView* m_Table;
};

// The table is filled while hidden and must still be complete once shown. The own row takes its
// avatar from the profile, not from the entry's 0. The user id -1 leaves name and result empty,
// but the rank stays.
TEST_F(EventTableTest, ShowsThePodiumAndThePlayer)
{
    m_Player->ActiveAvatar = m_Player->Avatars.back();
    SetActive(m_Table, false);
    LeaderboardView::Entries rows = Rows(4, 2);
    rows.push_back(Row(5, -1));
    m_Table->Init(rows);
    StepFor(0.2);
    SetActive(m_Table, true);
    StepFor(0.2);
    EXPECT_EQ(Read("look"), QStringList({"First", "SecondSelf", "Third", "Normal", "Normal"}));
    EXPECT_EQ(Read("avatar")[1], m_Player->ActiveAvatar->ImageAddr());
    EXPECT_EQ(Read("name").mid(3), QStringList({"Somebody", ""}));
    EXPECT_EQ(Read("result").mid(3), QStringList({"26", ""}));
    EXPECT_EQ(Read("rank")[4], "5");
}

// Climbing from 20 to 20 is no climb, so the first call returns false. From 23 the player passes
// the three rows that now hold ranks 21 to 23.
TEST_F(EventTableTest, ThePlayerClimbsPastOthers)
{
    m_Table->Init(Rows(30, 20));
    StepFor(0.2);
    EXPECT_FALSE(m_Table->ShowClimb(20));
    EXPECT_TRUE(m_Table->ShowClimb(23));
    // Collects how far each visible row is drawn from its place, keyed by rank, as ItemIndex
    // counts from 0.
    const auto shifts = [this] {
        QHash<int, double> found;
        for (const auto& holder : m_Table->VisibleItems())
            found[holder.ItemIndex + 1] = holder.View->property("shift").toDouble();
        return found;
    };
    StepFor(0.4);
    const QHash<int, double> begun = shifts();
    // Shifts are measured in rows, downwards positive. The player starts 3 below rank 20 and has
    // covered less than one row by now. Rank 21 still lies one row higher, where it was before the
    // climb, and rank 19 isn't involved.
    EXPECT_GT(begun[20], 2);
    EXPECT_EQ(begun[19], 0);
    EXPECT_EQ(begun[21], -1) << "Nobody has passed this one yet.";
    StepFor(2);
    for (const double shift : shifts()) EXPECT_EQ(shift, 0);
}

}
