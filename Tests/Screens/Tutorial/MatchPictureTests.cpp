#include "PictureTest.h"
#include "Tutorial/Debutant.h"

namespace OlvexApp {

TEST_P(PictureTest, FirstMatch)
{
    GlobalData::Get().TutorialSetting.PlayAfterCheckpointDelay = 0;
    OpenHome();
    Pupil::Manager().Skip = false;
    ResultOf(Pupil::Manager().TryStartTutorial());
    Debutant player;
    Pupil::PlayUntil(&Pupil::IsTaught);
    int picture = 0;
    const auto draw = [&] { Draw(QStringLiteral("match-%1").arg(++picture, 2, 10, QChar('0')), 0.6); };
    draw();
    const auto play = [&] {
        if (!Debutant::MayMove() && !Pupil::Overlay().Dialogue->TakesTap()) return false;
        draw();
        const bool isOver = BattlePlayer::IsOver();
        if (!isOver) player.GoOn();
        return isOver;
    };
    Pupil::PlayUntil(play);
}

}
