/*
 * Plays the tutorial's lessons and draws its overlay on the real home menu, for the screens that
 * PictureTest takes as its parameter. Two tests go through the tutorial manager: they store a
 * progress string, start the tutorial and let a pupil tap until the lesson is over. The other
 * three open the overlay themselves, feed it settings, draw it and destroy it. The manager, its
 * Skip flag and the saved progress are shared, so Skip has to be cleared and the progress stored
 * before TryStartTutorial().
 */
#include "Layout/TransformHelper.h"
#include "PictureTest.h"
#include "Tutorial/Debutant.h"
#include "Tutorial/Steps/CoachTutSteps.h"

#include <QMetaEnum>

using namespace testing;

namespace OlvexApp {

/// The tutorial's overlay without a lesson.
static TutorialUI& OpenOverlay()
{
    return *TutorialUI::Open(QUrl("qrc:/qt/qml/Olvex/Screens/TutorialUITemplate.qml"));
}

/// The coach's words take two lines at most.
static void ExpectShortThoughts(const QQuickItem* item)
{
    // An item that is no text gives null here and is passed through to its children. isVisible()
    // also takes hidden parents into account, so text in a closed part of the overlay isn't
    // measured.
    const auto* const text = qobject_cast<const QQuickText*>(item);
    if (text && text->isVisible()) {
        EXPECT_LE(text->lineCount(), 2) << text->text().toStdString();
        // One unit of slack is for rounding: in a box 80 high, content of 81 still passes and 82
        // fails.
        EXPECT_LE(text->contentHeight(), text->height() + 1) << text->text().toStdString();
    }
    for (const QQuickItem* const child : item->childItems()) ExpectShortThoughts(child);
}

/// The ids of all texts in the scenario.
static QStringList TextsOf(const TutorialScenario& scenario)
{
    QStringList ids;
    // findChildren() searches the whole object tree below the scenario, so ids nested deep in a
    // step are found as well. Speech of the coach and text items keep their ids in different
    // places, hence two passes.
    for (const auto* const talk : scenario.findChildren<DialogueTutStep*>()) ids << talk->Setting.TextId;
    for (const auto* const text : scenario.findChildren<TextItem*>()) ids << text->TextId;
    return ids;
}

/// Plays the next scenario to its end.
static void PlayLesson(QSize screen)
{
    Debutant pupil;
    PlayUntil(&Pupil::IsTaught);
    // The lesson's end is told by this very run being gone. CurrentRun() alone wouldn't do, as it
    // could by then belong to another scenario.
    const LifeGuard lesson = LifeGuard::Of(Pupil::Manager().CurrentRun());
    bool isChecked = false;
    const auto isOver = [&] {
        if (lesson.IsGone()) return true;
        const ScenarioRun* const run = Pupil::Manager().CurrentRun();
        // The exchange gives false on the first call alone, so the scenario and its translations
        // are checked once per lesson, while the checks below are repeated as the lesson goes on.
        if (!std::exchange(isChecked, true)) {
            EXPECT_THAT(run->Scenario()->Validate(), IsEmpty());
            for (const char* const table : {"Localization/fa.csv", "Localization/ar.csv"})
                for (const QString& id : TextsOf(*run->Scenario()))
                    EXPECT_TRUE(CsvToDictionary(Assets::Read(table)).contains(id))
                        << id.toStdString() << table;
        }
        ExpectShortThoughts(Pupil::Overlay().Dialogue);
        for (const auto& hole : Pupil::Dimmer().Holes()) {
            // A hole's goal is given in the dimmer's own coordinates, and the window's rectangle
            // below is in those of the scene.
            const QRectF place = Pupil::Dimmer().mapRectToScene(hole->Goal);
            // Holes are only as exact as a pixel of the window, and the round corners of large ones lie
            // outside.
            const double edge = 1 + 100 * TransformHelper::WorldScale(UIManager::Instance()->UIRoot);
            // The margin grows with the scale of the UI. At a scale of 0.5 the edge is 1 + 50 =
            // 51, so on a screen 1080 wide a hole may reach from -51 to 1131.
            const QRectF window = QRectF({}, screen).adjusted(-edge, -edge, edge, edge);
            EXPECT_TRUE(!hole->IsActive || window.contains(place)) << place.bottom();
        }
        // Comes after the checks, so that they see the screen before the pupil's next move changes
        // it.
        pupil.GoOn();
        return false;
    };
    PlayUntil(isOver);
}

TEST_P(PictureTest, EveryLesson)
{
    GlobalData::Get().TutorialSetting.PlayAfterCheckpointDelay = 0;
    OpenHome();
    // The lesson after the tutorial has a property of its own and is appended, so it is played
    // last, following on the final checkpoint of the others.
    const auto lessons = Pupil::Manager().property("scenarios").value<QList<QUrl>>() +
                         QList{Pupil::Manager().property("postTutorial").toUrl()};
    // Carries each lesson's final checkpoint over to the next one, which is then started from the
    // same saved progress that a player who finished the lesson before would have.
    QString progress;
    for (const QUrl& file : lessons) {
        const ScenarioInfo lesson = ScenarioInfo::Of(file, StartedGame::Engine());
        SCOPED_TRACE(lesson.Name.toStdString());
        QStringList starts{progress};
        // One parameter also starts the lesson anew from its checkpoints. With the checkpoints A,
        // B and End, the starts are the progress so far, A and B. End is dropped again, since
        // whoever has reached it is already due for the next lesson.
        if (GetParam().Name == QString("Tall")) {
            QQmlComponent document(&StartedGame::Engine(), file);
            const std::unique_ptr<QObject> scenario(
                document.createWithInitialProperties({{"visible", false}}));
            // This instance serves for reading the steps and isn't played. The cast is unchecked,
            // so each listed document needs a TutorialScenario as its root.
            for (const TutorialStep* const step : static_cast<TutorialScenario*>(scenario.get())->Steps())
                if (step->IsCheckpoint()) starts << TutorialScenario::FullName(lesson.Name, step->StepName);
            starts.removeLast();
        }
        for (const QString& start : starts) {
            SCOPED_TRACE(start.toStdString());
            // Whatever menu the last round ended in, the next one begins at home.
            Open("HomeMenu");
            Pupil::Manager().Skip = false;
            ResultOf(RemoteSave::StoreValue(TutorialManager::ProgressKey, start));
            EXPECT_TRUE(ResultOf(Pupil::Manager().TryStartTutorial()));
            PlayLesson(GetParam().Screen);
        }
        progress = lesson.FinalCheckpointName();
    }
}

/// Draws what newcomers see after their first match, each time when the lesson waits for a tap.
TEST_P(PictureTest, FirstLessons)
{
    OpenHome();
    ResultOf(RemoteSave::StoreValue(TutorialManager::ProgressKey, "tutorial_scenario_first_match:End"));
    Pupil::Manager().Skip = false;
    ResultOf(Pupil::Manager().TryStartTutorial());
    Pupil pupil;
    PlayUntil(&Pupil::IsTaught);
    // A tutorial that has ended counts as well, or the wait after the last tap would look for
    // another one that never comes. Between two scenarios there is no run, and then the wait goes
    // on.
    const auto isWanted = [] {
        return !TutorialFlags::Running || (Pupil::Manager().CurrentRun() && Pupil::WantedTap());
    };
    for (int tap = 1; TutorialFlags::Running; ++tap) {
        // The number is padded to two digits, as in lesson-01, which keeps the pictures in order
        // when sorted by name.
        Draw(QStringLiteral("lesson-%1").arg(tap, 2, 10, QLatin1Char('0')));
        pupil.Obey();
        // Gives the tap time to work. Asked at once, the coach might still want the tap that has
        // just been made, and the same moment would be drawn twice.
        Pupil::PlayFor(0.2);
        PlayUntil(isWanted);
    }
}

TEST_P(PictureTest, Coach)
{
    OpenHome();
    TutorialUI& overlay = OpenOverlay();
    HighlightSetting dark;
    overlay.Highlighter->UpdateHighlight(dark);
    // `Translate` returns it unchanged, for it is no id.
    const QString longest = Longest("coach_");
    const auto poses = QMetaEnum::fromType<DialogueSetting::ETutorialDialoguePose>();
    // The index is used both for the key's name and, cast, as the pose itself. That holds as long
    // as the poses are numbered from 0 without gaps.
    for (int pose = 0; pose < poses.keyCount(); ++pose) {
        DialogueSetting thought;
        thought.Large = true;
        thought.TextId = longest;
        thought.Pose = DialogueSetting::ETutorialDialoguePose(pose);
        overlay.Dialogue->ShowDialogue(thought);
        overlay.Dialogue->SetTakesTap(true);
        Draw(QStringLiteral("coach-%1").arg(poses.key(pose)).toLower(), 0.6);
        // Measured after the drawing, when the words have been laid out.
        ExpectShortThoughts(&overlay);
    }
    DialogueSetting aside;
    aside.TextId = longest;
    overlay.Dialogue->ShowDialogue(aside);
    Draw("coach-small", 0.6);
    ExpectShortThoughts(&overlay);
    overlay.Dialogue->HideDialogue();

    overlay.ShowSkipButton(true);
    overlay.ShowSkipButtonDialogue(true);
    Draw("coach-skip", 0.6);
    overlay.ShowSkipButtonDialogue(false);
    overlay.ShowSkipOfferDialogue("msg_tutorial_skip", {});
    Draw("coach-skip-offer", 0.6);
    Destroy(&overlay);
}

TEST_P(PictureTest, Highlight)
{
    OpenHome();
    TutorialUI& overlay = OpenOverlay();
    QQmlComponent layout(&StartedGame::Engine());
    // The empty items just mark places. The fit items lay them over the battle button, the chest
    // and a tab of the home menu, and the holes, outlines and arrows then refer to them by id.
    // Index 0 of the unmasks is the battle button, which makes its hole the one for the hit area.
    layout.setData(R"(
        import QtQuick
        import Olvex.Screens
        import Olvex.UI
        Item {
            property HighlightSetting setting: HighlightSetting {
                fitItems: [
                    FitItem { rect: battle; elementType: FindElementArgs.HomeBattleButton },
                    FitItem { rect: chest; elementType: FindElementArgs.HomeIdleRewardIndicator },
                    FitItem { rect: deck; elementType: FindElementArgs.NavButton; navButtonIndex: 1 }
                ]
                unmasks: [battle, chest]
                hitAreaUnmaskIndex: 0
                outlineItems: [OutlineItem { target: battle; color: Style.gold }, OutlineItem { target: deck }]
                arrowItems: [
                    ArrowItem { start: chest; end: battle; color: Style.gold; numHeads: 2 },
                    ArrowItem { start: middle; end: deck; invertCurve: true }
                ]
                textItems: TextItem { target: words; textId: "offer_item_remaining_reward_count"; textValues: [["{NUM}", "3"]] }
                decorObjects: Component { Drawing { file: "Star"; width: 160; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 500 } } }
            }
            anchors.fill: parent
            opacity: 0
            Item { id: battle }
            Item { id: chest }
            Item { id: deck }
            Item { id: middle; anchors.centerIn: parent }
            TitleText { id: words; width: parent.width; height: 120; y: 700 }
        }
    )",
                   {});
    const auto* const scene = Instantiate(&layout, &overlay);
    overlay.Highlighter->UpdateHighlight(*scene->property("setting").value<HighlightSetting*>());
    // Three pictures in quick succession catch the highlight on its way, and the one after a full
    // second shows it at rest.
    for (const int moment : {1, 2, 3}) Draw(QStringLiteral("highlight-%1").arg(moment), 0.05);
    Draw("highlight", 1);
    Destroy(&overlay);
}

TEST_P(PictureTest, LessonOnTheBoard)
{
    OpenHome();
    BattlePlayer::JoinMatch();
    // The lesson begins with an empty pitch.
    for (const bool self : {true, false}) BattlePlayer::Board().SetFieldCards(self, {}, self);
    BattlePlayer::Board().UpdateBallCarrier(nullptr, false, {});
    TutorialUI& overlay = OpenOverlay();
    // Each picture builds on the one before: the movement is drawn with the sections still on, and
    // the sections go off before the labels are drawn. A changed order gives other pictures.
    overlay.PlayAnimationGroundSections(true);
    Draw("lesson-sections", 1.2);
    overlay.PlayAnimationGroundMovement(true);
    Draw("lesson-movement", 0.7);
    overlay.ShowHideSlotLabels(true);
    overlay.PlayAnimationGroundSections(false);
    HighlightSetting dark;
    overlay.Highlighter->UpdateHighlight(dark);
    overlay.ControlledAnimationAnnouncer(true, EMatchRoundPhase::Positioning, true, false);
    Draw("lesson-labels", 0.5);
    Destroy(&overlay);
}

}
