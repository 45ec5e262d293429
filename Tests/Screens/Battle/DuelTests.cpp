/*
 * Plays a made-up lost attack in the duel popup, and checks the totals it counts through, the
 * result it names and that it closes by itself.
 */
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/MadeUpDuel.h"

using namespace testing;

namespace OlvexApp {

class DuelTest : public BattleTest
{
protected:
    DuelTest() { JoinMatch(); }
};

TEST_F(DuelTest, CountsInFrontOfThePlayer)
{
    bool isOver = false;
    const auto* const popup =
        BattleSkillFlipPopup::Open(MadeUpDuel::LostAttack(), &Board(), {}, [&] { isOver = true; });
    QStringList totals;
    QString result;
    for (double time = 0; time < 15 && !isOver; time += 0.05) {
        const QString total = QStringLiteral("%1:%2").arg(popup->Self().Sum()).arg(popup->Opponent().Sum());
        // Notes each total once, in the order of appearance, so 7:5 may stand for many frames but
        // is listed only once.
        if (!totals.contains(total)) totals << total;
        result = popup->property("result").toString();
        Frames::Step(0.05);
    }
    EXPECT_THAT(totals, ElementsAre("7:5", "7:9", "10:9", "10:11"));
    EXPECT_EQ(result, Translate("lbl_skillflip_you_lost"));
    EXPECT_TRUE(isOver);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

}
