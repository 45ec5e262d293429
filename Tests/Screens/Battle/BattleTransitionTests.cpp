/*
 * Checks the moments around a match by stepping frames and looking at what shows: the transition's
 * cover, the colours of the intro, its idle time and its texts. Where a test needs the intro's own
 * time, it multiplies the progress by its length of 5.8 seconds.
 */
#include "Battle/BattleTest.h"
#include "Battle/BattleTransition.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Battle/MadeUpDuel.h"
#include "IdleDetector.h"
#include "ScreenTexts.h"

using namespace testing;

namespace OlvexApp {

using BattleTransitionTest = GameTest;

TEST_F(BattleTransitionTest, CoversTheScreenForAMoment)
{
    Open("");
    const auto layers = [] { return UIManager::Instance()->OverlayRoot->childItems(); };
    for (int run = 0; run < 2; ++run) {
        std::vector<std::pair<double, bool>> calls;
        const double begin = Frames::Time();
        const auto note = [&] { calls.emplace_back(Frames::Time() - begin, layers().front()->isVisible()); };
        // The same callback serves both moments: about 0.75 seconds in, with the cover visible,
        // and about 1.5 seconds in, with it hidden again.
        BattleTransition::Apply(note, note);
        // Two seconds, which is past the second call.
        for (int i = 0; i < 40; ++i) Frames::Step(0.05);
        EXPECT_THAT(calls,
                    ElementsAre(Pair(DoubleNear(0.75, 0.11), true), Pair(DoubleNear(1.5, 0.2), false)));
        EXPECT_EQ(layers().size(), 1) << "there is one for all times";
    }
}

TEST_F(BattleTransitionTest, RedAndBlueCoverTheScreenWhileTheyShake)
{
    StartedGame::Window().resize(1080, 1920);
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    Open("");
    const auto* const intro = BattleIntroPopup::Open({});
    const auto time = [intro] { return 5.8 * intro->Progress(); };
    while (time() < 1.1) Frames::Step(1 / 60.);
    for (; time() < 1.35; Frames::Step(1 / 60.)) {
        const QImage picture = StartedGame::Window().grabWindow();
        // The first and the last row of a picture 1920 high, where a shaken background would first
        // show a gap.
        const QColor top = picture.pixelColor(200, 0), bottom = picture.pixelColor(200, 1919);
        EXPECT_GT(top.red(), top.blue()) << time();
        EXPECT_GT(bottom.blue(), 2 * bottom.red()) << time();
    }
}

TEST_F(BattleTransitionTest, LeavesAnIdleMomentBeforeTheMatch)
{
    Open("");
    const auto* const intro = BattleIntroPopup::Open({});
    std::vector<double> moments;
    while (!intro->IsGone()) {
        Frames::Step(0.05);
        if (!intro->IsGone() && IdleDetector::IsIdle()) moments.push_back(5.8 * intro->Progress());
    }
    // More than 20 steps of 0.05 make over a second of idleness, all of it between 3.9 and 5.4.
    EXPECT_THAT(moments, AllOf(SizeIs(Gt(20)), Each(AllOf(Gt(3.9), Lt(5.4)))));
}

TEST_F(BattleTest, IntroducesAnOpponentWithoutAName)
{
    const auto card = MadeUpDuel::Drawn(1, 3).DrawnCard;
    const auto* const intro =
        BattleIntroPopup::Open({.Self = {"Sara", {}, 1234, card}, .Opponent = {{}, {}, 1190, card}});
    StepFor(2);
    // The opponent's 1190 is looked for in Persian digits.
    EXPECT_THAT(ScreenTexts({}).Of(intro).filter("۱۱۹۰"), Not(IsEmpty()));
}

}
