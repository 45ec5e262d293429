#pragma once

#include "AppFlow/NewUserPopup.h"
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "PlayerTest.h"
#include "Storage/RemoteSave.h"
#include "Touches.h"
#include "Tutorial/BrokenStep.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"
#include "TutorialFlags.h"
#include "Widgets/NavigationBar.h"

#include <QTemporaryDir>

namespace OlvexApp {

/// A player who touches what the coach asks for, and nothing else.
class Pupil
{
public:
    static TutorialManager& Manager() { return *TutorialManager::Instance(); }
    static TutorialUI& Overlay() { return *Manager().CurrentRun()->Context.TutorialUI; }
    static TutorialDimmer& Dimmer()
    {
        return *Overlay().Highlighter->property("dimmer").value<TutorialDimmer*>();
    }
    /// The step that is being played, or none.
    static TutorialStep* CurrentStep()
    {
        const ScenarioRun* const run = Manager().CurrentRun();
        if (!run || !run->Scenario() || run->StepIndex() < 0) return nullptr;
        const auto steps = run->Scenario()->Steps();
        return run->StepIndex() < std::ssize(steps) ? steps[std::size_t(run->StepIndex())] : nullptr;
    }
    static QString Step() { return CurrentStep() ? CurrentStep()->StepName : QString(); }

    /// The first step has begun.
    static bool IsTaught()
    {
        const ScenarioRun* const run = Manager().CurrentRun();
        return run && run->StepIndex() >= 0 && !IsActiveSelf(UIManager::Instance()->InteractionBlocker);
    }

    static bool IsCoachTalking()
    {
        const auto isShown = [](const char* box) {
            return IsActiveSelf(Overlay().Dialogue->property(box).value<QQuickItem*>());
        };
        return isShown("large") || isShown("small");
    }

    /// The middle of the hole that lets fingers through, in the scene.
    static std::optional<QPointF> OpenHole()
    {
        if (!Dimmer().isVisible()) return {};
        for (const auto& hole : Dimmer().Holes()) {
            const QPointF middle = hole->Goal.center();
            if (hole->IsActive && !Dimmer().contains(middle)) return Dimmer().mapToScene(middle);
        }
        return {};
    }
    /// The button that leads on in the open popup, or none.
    static const BaseButton* WayOn()
    {
        const UIManager& manager = *UIManager::Instance();
        QList<BaseButton*> buttons;
        if (const auto* const card = manager.GetPopup<DigitalCardInspectPopup>())
            buttons = card->AcceptButtons();
        if (const auto* const pack = manager.GetPopup<CardSetOpeningPopup>())
            for (const char* const name : {"nextCardButton", "continueButton"})
                buttons << pack->property(name).value<BaseButton*>();
        if (const auto* const club = manager.GetPopup<NewUserPopup>())
            buttons << club->property("confirmButton").value<BaseButton*>();
        const auto isOpen = [](const BaseButton* one) {
            return one && one->IsActive() && one->IsInteractable();
        };
        const auto found = std::ranges::find_if(buttons, isOpen);
        return found == buttons.end() ? nullptr : *found;
    }
    /// Where the player is to tap now. An offer to skip lessons is declined.
    static std::optional<QPointF> WantedTap()
    {
        const QQuickItem* item = WayOn();
        if (IsActiveSelf(Overlay().SkipOfferDialogue)) item = FindByName(Overlay().SkipOfferDialogue, u"No");
        if (!item) {
            if (const auto hole = OpenHole()) return hole;
            if (Overlay().Dialogue->TakesTap())
                item = Overlay().Dialogue->property("large").value<QQuickItem*>();
        }
        return item ? std::optional(item->mapToScene(item->boundingRect().center())) : std::nullopt;
    }

    void Tap(QPointF place) { m_Fingers.Tap(0, place); }
    void TapOn(const QQuickItem* item) { Tap(item->mapToScene(item->boundingRect().center())); }
    /// False when there is nothing to do now.
    bool Obey()
    {
        const auto place = WantedTap();
        if (place) Tap(*place);
        return place.has_value();
    }

    static void PlayFor(double seconds)
    {
        const double end = Frames::Time() + seconds;
        PlayUntil([end] { return Frames::Time() >= end; });
    }

private:
    Touches m_Fingers{StartedGame::Window()};
};

/// A newcomer on the home screen. The test chooses the lessons.
class TutorialTest : public PlayerTest, protected Pupil
{
protected:
    TutorialTest()
    {
        GlobalData::Get().TutorialSetting.PlayAfterCheckpointDelay = 0;
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        Manager().Skip = false;
        BrokenStep::Register();
        qunsetenv("OLVEX_SKIP_TUTORIAL");
    }
    ~TutorialTest() override { qputenv("OLVEX_SKIP_TUTORIAL", "1"); }

    /// While a scenario runs, the current player is its copy.
    static UserProfile& Copy() { return *UserProfile::Current(); }
    static BaseButton* Tab(int index)
    {
        return FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar)->Buttons()[index];
    }

    /// The scenarios Battle, Battle2 and, as the one after the tutorial, After. Each step waits for a tap.
    void LearnThreeLessons()
    {
        const auto step = [](const QByteArray& name) {
            return "WaitForClickTutStep { stepName: '" + name + "'; checkpoint: true }\n";
        };
        const QByteArray end =
            "WaitForClickTutStep { stepName: 'End'; checkpoint: true; oldStepNames: ['Finish'] }";
        Learn({Write("Battle", step("Intro") + step("Goal") + end),
               Write("Battle2", step("Intro") + step("End"))},
              Write("After", step("End")));
    }
    void Learn(const QList<QUrl>& scenarios, const QUrl& postTutorial)
    {
        Manager().setProperty("scenarios", QVariant::fromValue(scenarios));
        Manager().setProperty("postTutorial", postTutorial);
    }
    /// Writes a scenario with these steps. They may refer to `spot`, which `HoleOnTheBattleButton` lays over
    /// the battle button.
    QUrl Write(const QString& name, const QByteArray& steps, const QByteArray& more = {})
    {
        QFile file(m_Folder.filePath(name + ".qml"));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("import QtQuick\nimport Lessons\nimport Olvex.Screens\nTutorialScenario {\nname: '" +
                   name.toUtf8() + "'\nanchors.fill: parent\nItem { id: spot }\n" + more +
                   "\nstepLists: TutorialStepList {\n" + steps + "\n}\n}");
        return QUrl::fromLocalFile(file.fileName());
    }
    static constexpr char HoleOnTheBattleButton[] = R"(
        HighlightTutStep {
            setting {
                fitItems: FitItem { rect: spot; elementType: FindElementArgs.HomeBattleButton }
                unmasks: spot
                hitAreaUnmaskIndex: 0
            }
        }
    )";

    static void Save(const QString& key, const QString& value)
    {
        ResultOf(RemoteSave::StoreValue(key, value));
    }
    static QString Saved(const char* key) { return ResultOf(RemoteSave::LoadString(key)); }
    /// Starts the tutorial, and plays until its first step has begun.
    static void Start()
    {
        EXPECT_TRUE(ResultOf(Manager().TryStartTutorial()));
        PlayUntil(&IsTaught);
    }

private:
    QTemporaryDir m_Folder;
};

}
