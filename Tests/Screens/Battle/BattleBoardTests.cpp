#include "Battle/BattleTest.h"

using namespace testing;

namespace OlvexApp {

using BattleBoardTest = BattleTest;

TEST_F(BattleBoardTest, FingersPlayAWholeMatch)
{
    JoinMatch();
    int turns = 0;
    while (Menu() == "BattleMenu") {
        PlayUntil([] { return Menu() != "BattleMenu" || Board().IsMyTurn(); });
        if (Menu() != "BattleMenu") break;
        PlayUntil([] { return Shown() == Expected(); });
        while (Board().IsMyTurn() && Act()) {
        }
        PlayUntil([] { return Shown() == Expected(); });
        ++turns;
        EndTurn();
        PlayUntil([] { return Menu() != "BattleMenu" || !Board().IsMyTurn(); });
    }
    EXPECT_GT(turns, 5);
}

}
