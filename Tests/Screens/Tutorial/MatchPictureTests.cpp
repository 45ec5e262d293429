#include "Battle/BattleMenu.h"
#include "PictureTest.h"
#include "Tutorial/Debutant.h"

#include <private/qquickwindow_p.h>

namespace OlvexApp {

TEST_P(PictureTest, FirstMatch)
{
    GlobalData::Get().TutorialSetting.PlayAfterCheckpointDelay = 0;
    OpenHome();
    Pupil::Manager().Skip = false;
    ResultOf(Pupil::Manager().TryStartTutorial());
    Debutant player;
    PlayUntil([] { return BattleMenu::Instance() != nullptr; });
    // Game time stands still meanwhile, or the first flight over the stadium would be over.
    EXPECT_TRUE(RestUntil([] { return !IsLoading(UIManager::Instance()); }, 5'000));
    PlayUntil(&Pupil::IsTaught);
    int picture = 0;
    const auto draw = [&] { Draw(QStringLiteral("match-%1").arg(++picture, 2, 10, QChar('0')), 0.6); };
    draw();
    const TutorialStep* drawn = nullptr;
    const auto play = [&] {
        // Lays the screen out as before each drawing. Otherwise the coach would point beside what is laid out
        // late.
        QQuickWindowPrivate::get(&StartedGame::Window())->polishItems();
        if (!Debutant::MayMove() && !Pupil::Overlay().Dialogue->TakesTap()) return false;
        if (std::exchange(drawn, Pupil::CurrentStep()) != Pupil::CurrentStep()) draw();
        const bool isOver = BattlePlayer::IsOver();
        if (!isOver) player.GoOn();
        return isOver;
    };
    PlayUntil(play);
}

}
