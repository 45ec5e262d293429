/*
 * Checks the pitch geometry on which passes and moves rest. The first test reads the expected
 * number, lane, row and side of a slot from its name, the second works out neighbours from a small
 * grid, and the third asks a board with cards on it which slots a pass or a move can reach.
 */
#include "EnumNames.h"
#include "Exceptions.h"
#include "Rules/SlotIdUtils.h"
#include "Rules/SlotRelatives.h"
#include "Rules/SlotSets.h"
#include "TwoSides.h"

using namespace BattleEngine;

// "ALB3": side A, left lane, back row, number 3.
TEST(SlotTest, IsWhatItsNameSpells)
{
    for (int value = 1; value <= 14; ++value) {
        const auto slotId = static_cast<SlotId>(value);
        const QString name = OlvexApp::EnumName(slotId);
        SCOPED_TRACE(name.toStdString());

        EXPECT_EQ(SlotIdUtils::ToSlotNumber(slotId), name.back().digitValue());
        // The place of the letter in the string is the expected enum value, so reordering the
        // lanes or the rows breaks this.
        EXPECT_EQ(static_cast<int>(SlotIdUtils::ToSlotLane(slotId)), QStringLiteral("LCRG").indexOf(name[1]));
        EXPECT_EQ(static_cast<int>(SlotIdUtils::ToSlotType(slotId)), QStringLiteral("FBK").indexOf(name[2]));
        EXPECT_EQ(SlotIdUtils::ToSlotId(name[0] == 'A' ? TeamId::A : TeamId::B, name.back().digitValue()),
                  slotId);
    }
    // Values on either side of the range 1 to 14 must throw instead of giving a slot.
    EXPECT_THROW(SlotIdUtils::ToSlotType(SlotId::None), OlvexApp::ArgumentOutOfRangeException);
    EXPECT_THROW(SlotIdUtils::ToSlotNumber(static_cast<SlotId>(15)), OlvexApp::ArgumentOutOfRangeException);
}

TEST(SlotTest, HasItsNeighboursAsOnAPitch)
{
    struct Place
    {
        int Row, Column;
    };
    // The goalkeeper is nobody's neighbour.
    const Place places[] = {{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}, {9, 9}};

    // A slot is also compared with itself: both distances are 0, so it must not be its own
    // neighbour.
    for (int from = 0; from < 7; ++from) {
        for (int to = 0; to < 7; ++to) {
            SCOPED_TRACE(testing::Message() << from << " to " << to);
            const int rows = std::abs(places[to].Row - places[from].Row);
            const int columns = std::abs(places[to].Column - places[from].Column);
            EXPECT_EQ(SlotRelatives::Adjacent(from).Contains(to), rows + columns == 1);
            // From 0 to 4 is one row and one column: the sum 2 rules out adjacent, the maximum 1
            // still makes a neighbour.
            EXPECT_EQ(SlotRelatives::AllNeighbors(from).Contains(to), std::max(rows, columns) == 1);
        }
    }
}

TEST(SlotTest, TellsWhereItsCardCanPassAndMove)
{
    using namespace SlotSets;
    auto side = Side(TeamId::A);
    side.GkSlotIsActive = true;
    side.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1), CardOn(SlotId::ARF2, 2),
                                                        CardOn(SlotId::ALB3, 3), CardOn(SlotId::AGK6, 4)};
    const TwoSides sides(side, Side(TeamId::B));
    const PlayerBoard& board = sides.A.PlayerBoard();

    // From counts from 0 and the set names from 1, so From 3 is ALB3 and LB4 in the sets. From 4,
    // a short pass also reaches the diagonals LF1 and RF3, a short move does not. Passes need a
    // taken slot; moves may also go to one.
    const struct
    {
        int From;
        bool IsLong;
        SlotSet Passes, Moves;
    } cases[] = {
        {3, false, LF1, LF1 | CB5},
        {3, true, LF1 | RF3, AllButGk - LB4},
        {4, false, LF1 | RF3 | LB4, CF2 | LB4 | RB6},
        {6, false, {}, {}},
        {6, true, {}, {}},
    };
    for (const auto& [from, isLong, passes, moves] : cases) {
        SCOPED_TRACE(testing::Message() << from << (isLong ? " far" : ""));
        EXPECT_EQ(board.GetPassAdjacentFullSlots(board[from], isLong), passes);
        EXPECT_EQ(board.GetMoveAdjacentSlots(board[from], isLong), moves);
    }
}
