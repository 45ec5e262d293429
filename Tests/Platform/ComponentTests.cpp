/*
 * Checks when a Component's hooks run, from its template to its end, and how PrewarmedObjects
 * makes such objects ahead of their use. The recorders write their hooks into one static list,
 * which a test empties with TakeCalls stage by stage, so a comparison covers the calls since the
 * last one. A new object needs a frame to be started and shown, while SetActive and Destroy run
 * their hooks at once. The prewarming tests work through static functions, above all PrewarmNext,
 * which does a small piece of work per call.
 */
#include "IdleDetector.h"
#include "PrewarmedObjects.h"
#include "SceneSearch.h"
#include "SceneTest.h"

#include "Task.h"

#include <QQuickWindow>
#include <QTemporaryDir>

using namespace testing;

namespace OlvexApp {

static std::vector<std::string> s_Calls;

static std::vector<std::string> TakeCalls() { return std::exchange(s_Calls, {}); }

/// Records every call of a hook, with its own name.
class HookRecorder : public Component
{
    Q_OBJECT

public:
    void Init() { Tell("Init"); }

    // Waits for the next frame. A recorder that is destroyed before it must not tell "waited".
    Task<> WaitAndTell()
    {
        co_await NextFrame();
        Tell("waited");
    }

    // Has no end of its own; disabling the component stops it.
    Routine Blink()
    {
        for (;;) {
            Tell("blinks");
            co_await NextFrame();
        }
    }

    // Run after their hook has been recorded, so what they cause stands behind it in the list.
    std::function<void()> WhenEnabled, WhenDestroyed;

protected:
    void OnCreated() override { Tell("created"); }
    void OnEnabled() override
    {
        Tell("enabled");
        if (WhenEnabled) WhenEnabled();
    }
    void OnStarted() override { Tell("started"); }
    void OnShown() override { Tell("shown"); }
    void OnDisabled() override { Tell("disabled"); }
    void OnDestroyed() override
    {
        Tell("destroyed");
        if (WhenDestroyed) WhenDestroyed();
    }

private:
    void Tell(const char* what) { s_Calls.push_back(objectName().toStdString() + " " + what); }
};

/// Begins to blink before it is enabled.
class Lamp : public HookRecorder
{
    Q_OBJECT

protected:
    // Replaces the recorder's hook, so a lamp has no "created" in the list, nor a "disabled".
    void OnCreated() override { StartRoutine(Blink()); }
    // A routine that is started while its component is being disabled does not even reach its
    // first line.
    void OnDisabled() override { StartRoutine(Blink()); }
};

// Counts its frames instead of recording them. Like the other Q_OBJECT classes in this .cpp file,
// it needs the .moc include at the end.
class Walker : public Component
{
    Q_OBJECT

public:
    int Updates = 0;
    int LateUpdates = 0;

private:
    void OnUpdate() override { ++Updates; }
    void OnLateUpdate() override { ++LateUpdates; }
};

class ComponentTest : public SceneTest
{
protected:
    // Templates import these types by name, so they have to be registered before the first Make.
    // PrewarmedObjectsTest inherits this function, and its suite runs it again.
    static void SetUpTestSuite()
    {
        qmlRegisterType<HookRecorder>("Tests", 1, 0, "HookRecorder");
        qmlRegisterType<Walker>("Tests", 1, 0, "Walker");
        qmlRegisterType<Lamp>("Tests", 1, 0, "Lamp");
    }

    // The list outlives each test, so calls that an earlier one left in it would appear in the
    // first comparison.
    ComponentTest() { s_Calls.clear(); }

    template <class T = QQuickItem>
    T* Make(const QByteArray& text)
    {
        return SceneTest::Make<T>("import Tests\n" + text);
    }
};

TEST_F(ComponentTest, LivesFromItsTemplateToItsEnd)
{
    HookRecorder* const menu = Make<HookRecorder>(R"(
        HookRecorder {
            objectName: "menu"
            Item { HookRecorder { objectName: "card" } }
            HookRecorder { objectName: "button" }
        })");
    menu->Init();
    // The whole tree is created before the first object is enabled, so OnEnabled finds its
    // children created. Both passes go from the parent to its children in the order of the
    // template.
    EXPECT_THAT(TakeCalls(), ElementsAre("menu created", "card created", "button created", "menu enabled",
                                         "card enabled", "button enabled", "menu Init"));

    Frames::Step(0.25);
    Frames::Step(0.25);
    EXPECT_THAT(TakeCalls(), ElementsAre("menu started", "menu shown", "card started", "card shown",
                                         "button started", "button shown"));

    // Hiding goes from the children to the parent. On the way back, shown needs no frame, and
    // started does not come a second time.
    SetActive(menu, false);
    EXPECT_THAT(TakeCalls(), ElementsAre("card disabled", "button disabled", "menu disabled"));
    SetActive(menu, true);
    EXPECT_THAT(TakeCalls(), ElementsAre("menu enabled", "menu shown", "card enabled", "card shown",
                                         "button enabled", "button shown"));

    FireAndForget(menu->WaitAndTell());
    const LifeGuard guard = LifeGuard::Of(menu->findChild<HookRecorder*>("card"));
    Destroy(menu);
    EXPECT_TRUE(guard.IsGone());
    EXPECT_TRUE(Root.childItems().isEmpty());
    // This is the frame that WaitAndTell was waiting for. The coroutine has ended with the menu,
    // so no "waited" appears. The destroyed hooks go from the last child back to the menu.
    Frames::Step(0.25);
    EXPECT_THAT(TakeCalls(), ElementsAre("card disabled", "button disabled", "menu disabled",
                                         "button destroyed", "card destroyed", "menu destroyed"));
}

TEST_F(ComponentTest, WakesWhenItIsFirstShown)
{
    QQuickItem* const page = Make("Item { visible: false; HookRecorder { objectName: 'tip' } }");
    Frames::Step(0.25);
    EXPECT_THAT(TakeCalls(), IsEmpty());

    // Between two frames the tip is created and enabled, but started and shown wait for a frame
    // that finds it active.
    SetActive(page, true);
    SetActive(page, false);
    EXPECT_THAT(TakeCalls(), ElementsAre("tip created", "tip enabled", "tip disabled"));

    SetActive(page, true);
    Frames::Step(0.25);
    EXPECT_THAT(TakeCalls(), ElementsAre("tip enabled", "tip started", "tip shown"));
}

TEST_F(ComponentTest, FollowsWhatTheTemplateBinds)
{
    QQuickItem* const page = Make(R"(
        Item {
            id: page
            property int coins: 0
            Item { visible: page.coins > 0; HookRecorder { objectName: "purse" } }
            Repeater { model: page.coins; HookRecorder { objectName: "coin" } }
        })");
    page->setProperty("coins", 1);
    Frames::Step(0.25);
    // Whether the binding or the Repeater acts first is left open.
    EXPECT_THAT(TakeCalls(),
                UnorderedElementsAre("purse created", "purse enabled", "purse started", "purse shown",
                                     "coin created", "coin enabled", "coin started", "coin shown"));
    page->setProperty("coins", 0);
    Frames::Step(0.25);
    EXPECT_THAT(TakeCalls(), Contains("purse disabled"));
}

// A hook may change the very tree that is being shown, hidden or destroyed.
TEST_F(ComponentTest, HooksMayChangeTheScene)
{
    HookRecorder* const menu = Make<HookRecorder>(R"(
        HookRecorder {
            objectName: "menu"
            HookRecorder { objectName: "a" }
            HookRecorder { objectName: "b" }
        })");
    HookRecorder* const a = menu->findChild<HookRecorder*>("a");
    HookRecorder* const b = menu->findChild<HookRecorder*>("b");

    Frames::Step(0.25);
    SetActive(menu, false);
    TakeCalls();
    // The menu hides itself before its children have had their turn: they are neither enabled nor
    // disabled, and the menu is not told that it is shown.
    menu->WhenEnabled = [&] { SetActive(menu, false); };
    SetActive(menu, true);
    EXPECT_FALSE(b->isVisible());
    EXPECT_THAT(TakeCalls(), ElementsAre("menu enabled", "menu disabled"));

    // a is destroyed before its turn to be enabled, so it gets no "disabled", and the walk goes on
    // to b.
    menu->WhenEnabled = [&] { Destroy(a); };
    SetActive(menu, true);
    EXPECT_TRUE(a->IsGone());
    EXPECT_THAT(TakeCalls(),
                ElementsAre("menu enabled", "a destroyed", "menu shown", "b enabled", "b shown"));

    // Asks for the menu's end again from within that end; each hook still runs once.
    b->WhenDestroyed = [&] { Destroy(menu); };
    Destroy(menu);
    EXPECT_THAT(TakeCalls(), ElementsAre("b disabled", "menu disabled", "b destroyed", "menu destroyed"));
}

TEST_F(ComponentTest, HasItsFramesWhileActive)
{
    Walker* const walker = Make<Walker>("Walker {}");
    Frames::Step(0.25);
    Frames::Step(0.25);
    SetActive(walker, false);
    Frames::Step(0.25);
    SetActive(walker, true);
    Frames::Step(0.25);
    EXPECT_EQ(walker->Updates, 3);
    EXPECT_EQ(walker->LateUpdates, 3);
}

TEST_F(ComponentTest, RunsRoutinesUntilItIsHidden)
{
    Lamp* const lamp = Make<Lamp>("Lamp { objectName: 'lamp' }");
    Frames::Step(0.25);
    // The first blink comes from StartRoutine itself, ahead of "enabled"; the second belongs to
    // the frame and follows "shown".
    EXPECT_THAT(TakeCalls(),
                ElementsAre("lamp blinks", "lamp enabled", "lamp started", "lamp shown", "lamp blinks"));

    SetActive(lamp, false);
    SetActive(lamp, true);
    Frames::Step(0.25);
    // A blink here would mean that the routine from OnCreated or the one from OnDisabled had
    // survived.
    EXPECT_THAT(TakeCalls(), ElementsAre("lamp enabled", "lamp shown"));
}

TEST_F(ComponentTest, KnowsItsOwnFlagFromItsParents)
{
    // The first child cannot be seen because of its parent, yet its own flag is set.
    // QQuickItem::isVisible() would be false for both children.
    QQuickItem* const page = Make("Item { visible: false; Item {} Item { visible: false } }");
    EXPECT_FALSE(IsActiveSelf(page));
    EXPECT_TRUE(IsActiveSelf(page->childItems().at(0)));
    EXPECT_FALSE(IsActiveSelf(page->childItems().at(1)));
}

TEST_F(ComponentTest, IsFoundByNameTypeAndPath)
{
    QQuickItem* const page = Make(R"(
        Item {
            Item { objectName: "left"; Item { objectName: "icon"; Walker { objectName: "deep" } } }
            Item { objectName: "right"; visible: false; Item { objectName: "icon" } }
            Item { objectName: "icon" }
            Walker { objectName: "shallow" }
        })");
    const QList<QQuickItem*> children = page->childItems();
    // FindByName looks at direct children, so it passes over the icon inside left.
    EXPECT_EQ(FindByName(page, u"icon"), children.at(2));
    // The search finishes one child's subtree before it turns to the next child, so left's icon
    // comes before the nearer one. FindComponent finds "deep" before "shallow" in the same way.
    EXPECT_EQ(FindDescendant(page, u"icon"), children.at(0)->childItems().at(0));
    EXPECT_EQ(FindByPath(page, u"right/icon"), children.at(1)->childItems().at(0));
    EXPECT_EQ(FindByPath(page, u"left/deep"), nullptr);
    EXPECT_EQ(FindComponent<Walker>(page)->objectName(), "deep");
    EXPECT_EQ(FindComponent<HookRecorder>(page), nullptr);
}

TEST_F(ComponentTest, RefusesTemplatesThatMakeSomethingElse)
{
    // A wrong type, an object that is no item, an unset required property, broken text and a
    // missing file all end in the same exception, and nothing half made stays in Root.
    EXPECT_THROW(Make<HookRecorder>("Item {}"), InvalidOperationException);
    EXPECT_THROW(Make("QtObject {}"), InvalidOperationException);
    EXPECT_THROW(Make("Item { required property int level }"), InvalidOperationException);
    EXPECT_THROW(Make("Item { nonsense"), InvalidOperationException);
    EXPECT_THROW(Instantiate(QUrl("qrc:/Missing.qml"), &Root), InvalidOperationException);
    EXPECT_TRUE(Root.childItems().isEmpty());
}

/// A template in a file, like the game's, and a `PrewarmedObjects`.
class PrewarmedObjectsTest : public ComponentTest
{
protected:
    PrewarmedObjectsTest()
    {
        // Closed, and thereby written out, when the constructor ends, which is before a test loads
        // the template.
        QFile file(m_Folder.filePath("Menu.qml"));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        // Each `delay` takes longer than one turn of `PrewarmNext`.
        file.write(R"(
            import QtQuick
            import Tests
            HookRecorder {
                id: menu
                objectName: "menu"
                width: parent.width
                function delay(seconds) { for (const end = Date.now() + 1000 * seconds; Date.now() < end;); return 1; }
                Item { HookRecorder { objectName: "card"; z: menu.delay(0.006) } }
                Repeater { model: 2; HookRecorder { objectName: "cell" + index; z: menu.delay(0.006) } }
                HookRecorder { objectName: "hidden"; visible: false }
            })");
        Template = QUrl::fromLocalFile(file.fileName());
        // Deliberately not Root's width of 20: the menu binds its width to its parent, and Open
        // checks that a prewarmed one follows the new parent.
        Prewarmed = Make<PrewarmedObjects>("PrewarmedObjects { width: 30 }");
        Root.setWidth(20);
        // Nothing has moved for a second: the moment is idle.
        Frames::Step(1);
    }

    /// Returns the hooks that run from the opening to the end.
    std::vector<std::string> Open()
    {
        // Takes a prewarmed object if there is one, and otherwise makes a new one.
        HookRecorder* const menu = Instantiate<HookRecorder>(Template, &Root);
        menu->Init();
        EXPECT_EQ(menu->width(), 20);
        Frames::Step(0.25);
        Destroy(menu);
        return TakeCalls();
    }

    QUrl Template;
    PrewarmedObjects* Prewarmed;

private:
    const QTemporaryDir m_Folder;
};

TEST_F(PrewarmedObjectsTest, LiveFromTheirUseLikeNewOnes)
{
    // Nothing is prewarmed yet, so these are the hooks of an ordinary object, by which the rounds
    // below are measured.
    const std::vector<std::string> calls = Open();
    ASSERT_THAT(calls, Contains("menu started"));

    // Takes the object after 1 turn, 2 turns and so on, until it is complete.
    int turns = 0;
    for (bool isWhole = false; !isWhole && turns < 20; ++turns) {
        PrewarmedObjects::PrewarmParts({Template});
        for (int i = 0; i <= turns; ++i) PrewarmedObjects::PrewarmNext();
        Frames::Step(1);
        EXPECT_THAT(TakeCalls(), IsEmpty());
        const QQuickItem* const last = FindByName(Prewarmed, u"cell1");
        // z becomes 1 when `delay` has returned, so this tells a finished cell from one whose
        // bindings are still to be evaluated.
        isWhole = last && last->z() == 1;
        PrewarmedObjects::PrewarmParts({});
        EXPECT_EQ(Open(), calls) << turns;
        EXPECT_THAT(Prewarmed->childItems(), IsEmpty());
        Frames::Step(1);
    }
    // The count equals the turns of the last round. More than 2 shows that the work was really
    // split; 20 means that the limit was reached.
    EXPECT_THAT(turns, AllOf(Gt(2), Lt(20)));
}

TEST_F(PrewarmedObjectsTest, AreMadeInIdleMomentsAndForgottenWithTheirPlayer)
{
    const auto makeAll = [] {
        for (int i = 0; i < 20; ++i) PrewarmedObjects::PrewarmNext();
    };
    // The missing file must not hold up the entry behind it, and naming Template twice asks for
    // two objects.
    PrewarmedObjects::PrewarmScreens({Template, QUrl("qrc:/Missing.qml"), Template});
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), IsEmpty()) << "without a player";

    PrewarmedObjects::ChangePlayer(true);
    IdleDetector::ReportMotion();
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), IsEmpty());

    Frames::Step(1);
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(2));

    // The list still asks for two, so the one that is taken gets replaced.
    Destroy(PrewarmedObjects::Take(Template));
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(2));

    PrewarmedObjects::PrewarmParts({Template});
    makeAll();
    // The two screens go with their player, while the part stays.
    PrewarmedObjects::ChangePlayer(false);
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(1));
    // No hook had run for the object that was taken and destroyed, so its end is silent, too.
    EXPECT_THAT(TakeCalls(), IsEmpty());
}

TEST_F(PrewarmedObjectsTest, EndWithTheirScene)
{
    QQuickWindow window;
    Root.setParentItem(window.contentItem());
    PrewarmedObjects::PrewarmPartsNow({Template});
    for (int i = 0; i < 3; ++i) PrewarmedObjects::PrewarmNext();
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(1)) << "half made";
    EXPECT_TRUE(PrewarmedObjects::IsHurrying());
    // Leaving the window ends the prewarmed objects, even one that is half made.
    Root.setParentItem(nullptr);
    EXPECT_THAT(Prewarmed->childItems(), IsEmpty());
}

TEST_F(PrewarmedObjectsTest, UrgentPartsWaitForNoIdleMoment)
{
    IdleDetector::ReportMotion();
    PrewarmedObjects::PrewarmPartsNow({Template, Template});
    int turns = 0;
    do PrewarmedObjects::PrewarmNext();
    while (PrewarmedObjects::IsHurrying() && ++turns < 20);
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(2));
    EXPECT_FALSE(PrewarmedObjects::IsHurrying());

    PrewarmedObjects::PrewarmParts({Template, Template, Template});
    for (int i = 0; i < 20; ++i) PrewarmedObjects::PrewarmNext();
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(2)) << "no idle moment has come";
}

TEST_F(PrewarmedObjectsTest, WhatAFingerIsAboutToOpenWaitsForNoIdleMoment)
{
    const auto makeAll = [] {
        for (int i = 0; i < 20; ++i) PrewarmedObjects::PrewarmNext();
    };
    PrewarmedObjects::ChangePlayer(true);
    IdleDetector::ReportMotion();
    PrewarmedObjects::Expect(Template);
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), SizeIs(1));

    // An expectation is good for one object: once that is used, even an idle moment brings no
    // other.
    Open();
    Frames::Step(1);
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), IsEmpty()) << "nobody wants the next one";

    IdleDetector::ReportMotion();
    PrewarmedObjects::Expect(Template);
    // A new list of screens cancels the expectation. It wants the same template, but without
    // hurry, and motion has just been reported.
    PrewarmedObjects::PrewarmScreens({Template});
    makeAll();
    EXPECT_THAT(Prewarmed->childItems(), IsEmpty()) << "the finger has opened something else";
    PrewarmedObjects::ChangePlayer(false);
}

TEST_F(PrewarmedObjectsTest, NothingHurriesForAScreenThatDoesNotOpenAfterAll)
{
    const auto work = [](int turns) {
        for (int i = 0; i < turns; ++i) PrewarmedObjects::PrewarmNext();
    };
    PrewarmedObjects::ChangePlayer(true);
    IdleDetector::ReportMotion();
    PrewarmedObjects::Expect(Template);
    work(3);
    EXPECT_TRUE(PrewarmedObjects::IsHurrying());
    const QList<QQuickItem*> halfMade = Prewarmed->childItems();
    ASSERT_THAT(halfMade, SizeIs(1));
    // Ends the hurry but deletes nothing yet, so the next Expect goes on with the same half-made
    // object.
    PrewarmedObjects::PrewarmScreens({});
    EXPECT_FALSE(PrewarmedObjects::IsHurrying()) << "another screen has opened";

    PrewarmedObjects::Expect(Template);
    work(20);
    EXPECT_FALSE(PrewarmedObjects::IsHurrying());
    ASSERT_EQ(Prewarmed->childItems(), halfMade);
    EXPECT_TRUE(FindByName(Prewarmed, u"cell1")) << "complete";

    PrewarmedObjects::PrewarmScreens({Template});
    // Gives an idle moment, in which a second object would be made if the finished one did not
    // count for the list.
    Frames::Step(1);
    work(20);
    EXPECT_EQ(Prewarmed->childItems(), halfMade) << "still wanted";
    PrewarmedObjects::PrewarmScreens({});
    work(20);
    EXPECT_THAT(Prewarmed->childItems(), IsEmpty());
    EXPECT_THAT(TakeCalls(), IsEmpty());

    PrewarmedObjects::PrewarmScreens({Template});
    PrewarmedObjects::Expect(Template);
    // Taking the object fulfils the expectation. The list may ask for another, but that one is not
    // urgent.
    Destroy(PrewarmedObjects::Take(Template));
    EXPECT_FALSE(PrewarmedObjects::IsHurrying()) << "the next one can wait";
    PrewarmedObjects::ChangePlayer(false);
}

}

#include "ComponentTests.moc"
