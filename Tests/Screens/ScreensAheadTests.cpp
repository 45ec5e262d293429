/*
 * Checks what is made or loaded before the player gets to see it. One test makes each menu and
 * popup template ahead and collects the components that are already active. The others lay a
 * finger on a button, wait until loading has ended, lift the finger and expect the window that
 * opens to have nothing left to load. These two give the window's content an unusual size and set
 * it back at the end.
 */
#include "Collection/Packs/CardSetItemView.h"
#include "PlayerTest.h"
#include "PrewarmedObjects.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Touches.h"

using namespace testing;

namespace OlvexApp {

/// A component that is active while its screen is prewarmed would play its entrance before it is seen.
TEST_F(PlayerTest, KeepsScreensStillThatAreMadeAhead)
{
    const GlobalData::TemplatesData& templates = GlobalData::Get().Templates;
    std::vector<GlobalData::Template> files = templates.MenuTemplates;
    files.insert(files.end(), templates.PopupTemplates.begin(), templates.PopupTemplates.end());
    // A set, so that several active components of one class in the same file are named once.
    std::set<std::string> living;
    for (const QUrl file : files) {
        PrewarmedObjects::PrewarmPartsNow({file});
        // Works until nothing urgent is left, so that Take gets a screen that has been made ahead.
        do PrewarmedObjects::PrewarmNext();
        while (PrewarmedObjects::IsHurrying());
        QQuickItem* const screen = PrewarmedObjects::Take(file);
        Frames::Step(0.05);
        for (const Component* const component : screen->findChildren<Component*>())
            if (component->IsActive())
                living.insert(file.fileName().toStdString() + ": " + component->metaObject()->className());
        Destroy(screen);
        // Removes the screen for good before the next one is made, so they don't pile up.
        DeleteTheDestroyed();
    }
    EXPECT_THAT(living, IsEmpty());
}

/// How many pictures of packs and of the chest are still loading.
static int LateThingsIn(const QQuickItem* item)
{
    const auto* const image = qobject_cast<const QQuickImageBase*>(item);
    const QString file = image ? image->source().path() : QString();
    const bool isThing = file.contains("/Packs/") || file.contains("/Chest/");
    // Adds 1 or 0. The status is read only if the path matched, which can't happen without an
    // image, so the pointer isn't null there.
    int count = isThing && image->status() == QQuickImageBase::Loading;
    for (const QQuickItem* const child : item->childItems()) count += LateThingsIn(child);
    return count;
}

TEST_F(PlayerTest, LoadsWhatAWindowShowsWhileAFingerLiesOnItsButton)
{
    QQuickItem* const content = StartedGame::Window().contentItem();
    const QSizeF size = content->size();
    // No other test has loaded the pictures in this size.
    content->setSize({999, 1776});
    StepFor(1);
    Touches fingers(StartedGame::Window());
    QQuickItem* const home = UIManager::Instance()->CurrentMenu();
    for (BaseButton* const button : std::initializer_list<BaseButton*>{
             FindComponent<CardSetItemView>(home), FindComponent<IdleRewardIndicator>(home)}) {
        const QPointF place = button->mapToScene(button->boundingRect().center());
        fingers.Press(0, place);
        Frames::Step(0.05);
        // The finger still lies on the button, so this loading was begun by the touch and not by
        // the opening.
        WaitUntil([=] { return LateThingsIn(button) == 0; });
        fingers.Lift(0, place);
        Frames::Step(0.05);
        ASSERT_EQ(UIManager::Instance()->PopupCount(), 1);
        EXPECT_EQ(LateThingsIn(UIManager::Instance()->PopupsRoot), 0);
        // The next button must again find no popup open, since exactly one is expected after its
        // press.
        UIManager::Instance()->ClearPopupStack();
        StepFor(0.5);
    }
    content->setSize(size);
}

TEST_F(PlayerTest, LoadsTheSearchWhileAFingerLiesOnTheBattleButton)
{
    QQuickItem* const content = StartedGame::Window().contentItem();
    const QSizeF size = content->size();
    // No other test has loaded the stadium in this size.
    content->setSize({998, 1774});
    StepFor(1);
    Touches fingers(StartedGame::Window());
    const QQuickItem* const button = Find("battleButton");
    const QPointF place = button->mapToScene(button->boundingRect().center());
    fingers.Press(0, place);
    // Finishes the urgent work while the finger is down; lifting it then leads to the search.
    do PrewarmedObjects::PrewarmNext();
    while (PrewarmedObjects::IsHurrying());
    WaitUntil([=] { return !IsDrawing(content); });
    fingers.Lift(0, place);
    WaitUntil([] { return Menu() == "MatchMakingMenu"; });
    EXPECT_FALSE(IsDrawing(UIManager::Instance()->CurrentMenu()));
    content->setSize(size);
}

}
