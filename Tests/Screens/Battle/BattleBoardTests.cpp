#include "Battle/BattleTest.h"
#include "Battle/End/BattleEndPopup.h"

using namespace testing;

namespace OlvexApp {

using BattleBoardTest = BattleTest;

TEST_F(BattleBoardTest, FingersPlayAWholeMatch)
{
    JoinMatch();
    int turns = 0;
    const auto isOver = [] { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); };
    while (!isOver()) {
        PlayUntil([&] { return isOver() || Board().IsMyTurn(); });
        if (isOver()) break;
        PlayUntil([] { return Shown() == Expected(); });
        while (Board().IsMyTurn() && Act()) {
        }
        PlayUntil([] { return Shown() == Expected(); });
        ++turns;
        // While something is being shown, the button doesn't answer.
        const auto hasEnded = [&] {
            if (!isOver()) EndTurn();
            return isOver() || !Board().IsMyTurn();
        };
        PlayUntil(hasEnded);
    }
    EXPECT_GT(turns, 5);
    Settle();
    const auto* const end = UIManager::Instance()->GetPopup<BattleEndPopup>();
    end->property("continueButton").value<BaseButton*>()->Press();
    PlayUntil([] { return Menu() == "HomeMenu"; });
}

}
