/*
 * Drives a real UIManager scene through menu changes, popups, shades, preloading, logout and
 * screen sizes, and checks what a player would see or could tap. Each test writes small QML
 * templates, opens them through the manager, and then advances time by hand with Frames::Step or
 * StepFrames, so an expectation holds for one exact moment of a transition. A step of 0 seconds
 * applies a starting pose without letting time pass; StepFrames defaults to 0.25 seconds a frame.
 * Results are read from the menu stack, animator states, positions, hit tests or the colour of a
 * grabbed pixel.
 */
#include "EventHub.h"
#include "GameWindow.h"
#include "IdleDetector.h"
#include "Manager/InnerWindow.h"
#include "Manager/InteractionBlock.h"
#include "Manager/MenuAccess.h"
#include "Picture.h"
#include "PointerHits.h"
#include "PrewarmedObjects.h"
#include "SceneSearch.h"
#include "SlowPictures.h"
#include "UITest.h"
#include "Widgets/BaseButton.h"
#include "Widgets/BooleanObject.h"
#include "Widgets/MenuBackButton.h"

using namespace testing;

namespace OlvexApp {

// The menu behind nearly all templates here. MenuAccess supplies the static Instance() and Open()
// that some tests check, so several templates of this one class compete for a single instance
// pointer.
class TestMenu : public Menu, public MenuAccess<TestMenu>
{
    Q_OBJECT
    Q_PROPERTY(QString opens MEMBER m_Opens)

protected:
    // Nests a second SetMenu inside whatever enabled this menu, which is how the tests reach
    // re-entrant menu changes. It does nothing before Started() holds or while `opens` is empty.
    void OnEnabled() override
    {
        if (Started() && !m_Opens.isEmpty()) UIManager::Instance()->SetMenu(m_Opens, false);
    }

private:
    QString m_Opens;
};

/// Takes longer to make than one call of `PrewarmNext` may last.
class HeavyItem : public QQuickItem
{
    Q_OBJECT

public:
    HeavyItem()
    {
        // CLOCKS_PER_SEC / 200 is 5 ms as std::clock counts it. The loop has to spin, because on
        // systems where that clock counts processor time a sleep would hardly advance it.
        for (const std::clock_t end = std::clock() + CLOCKS_PER_SEC / 200; std::clock() < end;) {
        }
    }
};

// The constructor runs anew for each test, so every test starts with the same six menus and an
// empty stack; the QML types are registered once for the whole suite.
class UIManagerTest : public UITest
{
protected:
    static void SetUpTestSuite()
    {
        // Must happen before a template with `import Tests` is loaded, or its types would be
        // unknown.
        qmlRegisterType<TestMenu>("Tests", 1, 0, "TestMenu");
        qmlRegisterType<HeavyItem>("Tests", 1, 0, "HeavyItem");
    }

    UIManagerTest()
    {
        // The locations 0, 2 and 3 place Shop left of Home and Home left of Album, which decides
        // the direction of a slide. Plain, Match and Welcome have no animator; Match and Welcome
        // are also not kept once they are left.
        AddMenu("Shop", AnimatedMenu(0));
        AddMenu("Home", AnimatedMenu(2));
        AddMenu("Album", AnimatedMenu(3));
        AddMenu("Plain", "TestMenu {}");
        AddMenu("Match", "TestMenu { persistInMemory: false }");
        AddMenu("Welcome", "TestMenu { persistInMemory: false; aboveLoginBackground: true }");
    }

    void AddMenu(const QString& type, const QByteArray& text)
    {
        // Hides the base method of the same name, so the call has to be qualified or it would
        // recurse. The base puts its own imports in front of this one, which keeps all imports at
        // the top of the file.
        UITest::AddMenu(type, "import Tests\n" + text);
    }

    // Makes a menu whose animator has one state per trigger, named like the trigger, so that
    // State() reveals which trigger the manager fired last. `Rest` has no trigger and comes first.
    static QByteArray AnimatedMenu(int location)
    {
        QByteArray states;
        for (const char* trigger :
             {"Enter", "Enter_Left", "Enter_Right", "Exit", "Exit_Left", "Exit_Right", "Intro"})
            states += QByteArray("AnimatorState { name: '") + trigger + "'; trigger: '" + trigger + "' }\n";
        return "TestMenu { introAfter: 'Match'; virtualLocation: " + QByteArray::number(location) +
               "; transitionAnimator: slide; Animator { id: slide; AnimatorState { name: 'Rest' }\n" +
               states + "} }";
    }

    // Names from the bottom of the stack to the top; the current menu is last.
    std::vector<std::string> Stack() const
    {
        std::vector<std::string> names;
        for (const Menu* const menu : Manager->MenuStack()) names.push_back(menu->objectName().toStdString());
        return names;
    }

    // Needs a menu with a transition animator, so it suits those from AnimatedMenu but not Plain
    // or Match.
    static std::string State(Menu* menu) { return menu->TransitionAnimator->CurrentState().toStdString(); }
};

TEST_F(UIManagerTest, UnwindsItsStackAndSlidesFromSideToSide)
{
    // The second argument asks for an animated change.
    Menu* const shop = Manager->SetMenu("Shop", true);
    Menu* const home = Manager->SetMenu("Home", true);
    EXPECT_THAT(Stack(), ElementsAre("Shop", "Home"));
    Frames::Step(0.25);
    // From location 0 to 2 the movement is to the left: the old menu leaves left and the new one
    // comes in from the right.
    EXPECT_EQ(State(shop), "Exit_Left");
    EXPECT_EQ(State(home), "Enter_Right");

    // A second change in the middle of the first: the menu that was leaving is gone, the one that was
    // entering leaves.
    Menu* const album = Manager->SetMenu("Album", true);
    EXPECT_FALSE(shop->IsActive());
    Frames::Step(0.25);
    EXPECT_EQ(State(home), "Exit_Left");
    EXPECT_EQ(State(album), "Enter_Right");
    EXPECT_THAT(Stack(), ElementsAre("Shop", "Home", "Album"));
    StepFrames(6);
    EXPECT_FALSE(home->IsActive());

    // Shop is still on the stack, so opening it drops Home and Album above it instead of pushing a
    // second Shop, and the same object comes back.
    EXPECT_EQ(Manager->SetMenu("Shop", true), shop);
    EXPECT_THAT(Stack(), ElementsAre("Shop"));
    Frames::Step(0.25);
    // From location 3 back to 0 both directions are reversed.
    EXPECT_EQ(State(album), "Exit_Right");
    EXPECT_EQ(State(shop), "Enter_Left");
    StepFrames(6);
    EXPECT_FALSE(album->IsActive());
    // Off the stack, but kept in memory, so the same object is handed out again.
    EXPECT_EQ(Manager->GetOrCreateMenu("Album"), album);
}

TEST_F(UIManagerTest, SlidesAndFadesMenusThatNameATransition)
{
    // `introAfter: 'Login'` makes a menu that follows Login use its intro instead of a slide,
    // which is why the last change below expects Deck in the middle.
    const auto add = [this](const char* type, int location, const char* transition) {
        AddMenu(type, QString("TestMenu { anchors.fill: parent; introAfter: 'Login'; virtualLocation: %1; "
                              "transitionAnimator: %2 {} }")
                          .arg(location)
                          .arg(transition)
                          .toUtf8());
    };
    add("Deck", 1, "SlideTransition");
    add("Cards", 2, "SlideTransition");
    add("Chat", 2, "SlideTransition");
    add("Login", 3, "MenuTransition");
    const auto left = [](const Menu* menu) { return menu->mapToScene(QPointF()).x(); };

    struct Change
    {
        const char *From, *To;
        /// Positions soon after the start: -1 to the left, 1 to the right, 0 in the middle, half faded.
        int Leaving, Entering;
    };
    // Deck (1) to Cards (2) slides left and the way back slides right. Cards and Chat share
    // location 2, so neither side is given and both fade. From Deck to Login only Deck slides,
    // since Login has a fading transition.
    for (const Change& change :
         {Change{"Deck", "Cards", -1, 1}, Change{"Cards", "Deck", 1, -1}, Change{"Cards", "Chat", 0, 0},
          Change{"Deck", "Login", -1, 0}, Change{"Login", "Deck", 0, 0}}) {
        SCOPED_TRACE(std::string(change.From) + " to " + change.To);
        Menu* const leaving = Manager->SetMenu(change.From, false);
        EXPECT_EQ(left(leaving), 0) << "wherever it went last time";
        Menu* const entering = Manager->SetMenu(change.To, true);
        // Puts the entering menu at its starting place, a full window width of 1080 to one side,
        // or at 0 if it fades.
        Frames::Step(0);
        EXPECT_EQ(left(entering), change.Entering * 1080);
        Frames::Step(0.1);
        for (const auto& [menu, side] : {std::pair(leaving, change.Leaving), {entering, change.Entering}}) {
            // Reduces a position to its sign: -1 left of the middle, otherwise the comparison
            // gives 1 or 0.
            EXPECT_EQ(left(menu) < 0 ? -1 : left(menu) > 0, side);
            // A menu either slides or fades: the one in the middle is translucent, the one at a
            // side stays opaque.
            EXPECT_EQ(menu->opacity() < 1, side == 0);
        }
        // Holds only when both slide in the same direction; then no gap or overlap may open
        // between them during the movement.
        if (change.Entering == -change.Leaving && change.Entering != 0) {
            EXPECT_NEAR(std::abs(left(entering) - left(leaving)), 1080, 0.01) << "side by side";
        }
        StepFrames(4);
        EXPECT_EQ(left(entering), 0);
        EXPECT_FALSE(leaving->IsActive());
    }
}

TEST_F(UIManagerTest, GrowsAndShrinksMenusWithoutAnAnimator)
{
    Menu* const plain = Manager->SetMenu("Plain", true);
    EXPECT_EQ(plain->scale(), 1) << "the first menu takes over from nobody";
    Menu* const match = Manager->SetMenu("Match", true);
    Frames::Step(0.125);
    // Half of the 0.25 seconds of growth has passed, hence 0.5. Plain is halfway from 1 to 0.01,
    // and (1 + 0.01) / 2 is 0.505.
    EXPECT_EQ(match->scale(), 0.5);
    EXPECT_NEAR(plain->scale(), 0.505, 1e-9);
    Frames::Step(0.125);
    EXPECT_EQ(match->scale(), 1);
    Frames::Step(0.125);
    EXPECT_FALSE(plain->IsActive());

    // Plain is cut off half grown and then opened without animation. Its scale has to be put back
    // to 1, or it would stay small.
    Manager->SetMenu("Plain", true);
    Frames::Step(0.125);
    Manager->SetMenu("Shop", false);
    Manager->SetMenu("Plain", false);
    EXPECT_EQ(plain->scale(), 1);
}

// A menu that isn't kept can't be shown twice: if it opens again while it still leaves, a new one is made.
TEST_F(UIManagerTest, OpensAMenuThatIsNotKeptAnewEachTime)
{
    Manager->SetMenu("Plain", false);
    Menu* const first = Manager->SetMenu("Match", false);
    Manager->SetMenu("Home", true);
    Frames::Step(0.125);
    // Home names Match in `introAfter`, so it plays its intro rather than entering from a side.
    EXPECT_EQ(State(Manager->CurrentMenu()), "Intro");
    EXPECT_TRUE(first->IsActive()) << "it still leaves";

    Menu* const second = Manager->SetMenu("Match", true);
    EXPECT_NE(second, first);
    // Match left the stack when Home replaced it. Had it stayed, opening it again would have
    // unwound to Plain and Match and dropped Home.
    EXPECT_THAT(Stack(), ElementsAre("Plain", "Home", "Match"));
    Frames::Step(0.25);
    EXPECT_TRUE(first->IsGone());
    // A gone menu stays in memory until its deferred deletion is processed. Deleting the first one
    // must not disturb Instance(), which by now belongs to the second.
    DeleteTheDestroyed();
    EXPECT_EQ(TestMenu::Instance(), second);

    // Some menus learn only on their way out that nobody needs them any more.
    Menu* const home = Manager->SetMenu("Home", false);
    Manager->SetMenu("Shop", true);
    // Changed while the exit is already running, so the manager has to look at the flag when the
    // exit ends, not when it starts.
    home->PersistInMemory = false;
    StepFrames(6);
    EXPECT_TRUE(home->IsGone());
    EXPECT_NE(Manager->GetOrCreateMenu("Home"), home);
}

TEST_F(UIManagerTest, AMenuMayOpenAnotherWhenItAppears)
{
    AddMenu("Detour", "TestMenu { opens: 'Home' }");
    Menu* const detour = Manager->SetMenu("Detour", false);
    // Detour redirects only after it has started, so it is shown once and given a frame before the
    // test comes back to it.
    Frames::Step(0.25);
    Menu* const plain = Manager->SetMenu("Plain", false);
    // Unwinds the stack to Detour, whose OnEnabled opens Home before this call returns. The outer,
    // animated change must not then carry on with Detour: Home stays current and no change is left
    // pending.
    Manager->SetMenu("Detour", true);
    EXPECT_THAT(Stack(), ElementsAre("Detour", "Home"));
    EXPECT_FALSE(plain->IsActive());
    EXPECT_FALSE(detour->IsActive());
    EXPECT_TRUE(Manager->CurrentMenu()->IsActive());
    EXPECT_FALSE(Manager->ChangingMenu());

    // The same nesting, but from the event. Only the change to Plain triggers it, so the inner
    // change to Shop doesn't call itself again.
    Manager->OnMenuChanged.Add([this](Menu*, Menu* next) {
        if (next->objectName() == "Plain") Manager->SetMenu("Shop", false);
    });
    Manager->SetMenu("Plain", false);
    EXPECT_FALSE(plain->IsActive());
    EXPECT_TRUE(Manager->CurrentMenu()->IsActive());
    EXPECT_EQ(Manager->CurrentMenu()->objectName(), "Shop");
}

TEST_F(UIManagerTest, GoesBackToTheMenuBelow)
{
    // PopMenu takes a menu, not a type. It returns whether it went back, and refuses unless that
    // menu is the current one with another below it.
    const auto pop = [this](const QString& type) {
        return Manager->PopMenu(Manager->GetOrCreateMenu(type), false);
    };
    Menu* const plain = Manager->SetMenu("Plain", false);
    EXPECT_FALSE(pop("Plain")) << "the last one stays";
    Menu* const home = Manager->SetMenu("Home", false);
    EXPECT_FALSE(pop("Plain")) << "it is not the current one";

    EXPECT_TRUE(pop("Home"));
    EXPECT_EQ(Manager->CurrentMenu(), plain);
    EXPECT_TRUE(plain->IsActive());
    Frames::Step(0.25);
    // Going back destroys the popped menu, even though Home would be kept after an ordinary change
    // to another menu.
    EXPECT_TRUE(home->IsGone());
}

TEST_F(UIManagerTest, ABackButtonIsAllThatLeadsBack)
{
    AddMenu("Cup", "TestMenu { BackButton {} }");
    Menu* const plain = Manager->SetMenu("Plain", false);
    Menu* const cup = Manager->SetMenu("Cup", false);
    EXPECT_FALSE(Manager->NavigationBar->isVisible()) << "it would cover the button";
    // FindComponent yields the component; the button to press is its host. Press() acts on it
    // directly, without a hit test.
    static_cast<BaseButton*>(FindComponent<MenuBackButton>(cup)->Host())->Press();
    EXPECT_EQ(Manager->CurrentMenu(), plain);
}

TEST_F(UIManagerTest, SomeMenusEndAllBelowThem)
{
    AddMenu("Hub", "TestMenu { deleteMenuStack: true }");
    Menu* const plain = Manager->SetMenu("Plain", false);
    Manager->SetMenu("Shop", false);
    Manager->SetMenu("Hub", true);
    // The menus below live on while the animated change runs, since Plain is still on screen; two
    // frames later they are gone.
    EXPECT_FALSE(plain->IsGone());
    StepFrames(2);
    EXPECT_TRUE(plain->IsGone());
    EXPECT_THAT(Stack(), ElementsAre("Hub"));
    DeleteTheDestroyed();
    // The old Plain has been deleted, so `plain` dangles from here on and must not be compared or
    // used. The manager has to build a new one.
    EXPECT_TRUE(Manager->SetMenu("Plain", true)->IsActive());

    QString left;
    Manager->OnMenuChanged.Add([&](Menu* prev, Menu*) { left = prev ? prev->objectName() : "nobody"; });
    Manager->SetMenu("Hub", false);
    // Hub ends Plain here as well, yet the event still has to name it as the previous menu.
    EXPECT_EQ(left, "Plain");
}

TEST_F(UIManagerTest, ShowsBesideAMenuWhatItAsksFor)
{
    AddMenu("Vip", "TestMenu { vipMode: true; showsNavigationBar: false; disableDelay: 0.5 }");
    AddMenu("Battle",
            "TestMenu { showsBackground: false; showsEconomyBar: false; showsNavigationBar: false }");
    // Order in each expectation: background, economy bar, navigation bar, VIP mode.
    const auto shown = [this] {
        return std::array{Manager->Background->isVisible(), Manager->EconomyBar->isVisible(),
                          Manager->NavigationBar->isVisible(), Manager->VipMode()};
    };
    std::vector<std::pair<Menu*, Menu*>> changes;
    Manager->OnMenuChanged.Add([&](Menu* prev, Menu* next) { changes.emplace_back(prev, next); });

    EXPECT_THAT(shown(), ElementsAre(false, false, false, false));
    Menu* const vip = Manager->SetMenu("Vip", false);
    EXPECT_THAT(shown(), ElementsAre(true, true, false, true));
    // Vip has a `disableDelay` of 0.5, so it stays active after the change, and the surroundings
    // stay as Vip asked until it goes. Two frames of 0.25 seconds use up the delay.
    Menu* const home = Manager->SetMenu("Home", false);
    EXPECT_TRUE(vip->IsActive()) << "it stays for a moment";
    EXPECT_THAT(shown(), ElementsAre(true, true, false, true));
    StepFrames(2);
    EXPECT_FALSE(vip->IsActive());
    EXPECT_THAT(shown(), ElementsAre(true, true, true, false));
    Menu* const battle = Manager->SetMenu("Battle", false);
    EXPECT_THAT(shown(), ElementsAre(false, false, false, false));
    EXPECT_THAT(changes, ElementsAre(Pair(nullptr, vip), Pair(vip, home), Pair(home, battle)));

    // Back to a menu that is still leaving.
    Manager->SetMenu("Vip", false);
    Manager->SetMenu("Home", false);
    Manager->SetMenu("Vip", false);
    // One second is twice the delay. The deactivation scheduled when Vip was left must have been
    // called off, or it would switch off the menu that is current again.
    StepFrames(4);
    EXPECT_TRUE(vip->IsActive());
    EXPECT_THAT(shown(), ElementsAre(true, true, false, true));
}

TEST_F(UIManagerTest, MovesTheNavigationBarWithTheMenuThatShowsIt)
{
    // Left without its closing brace, so that each template can add its own properties.
    const QByteArray menu = "TestMenu { anchors.fill: parent; transitionAnimator: SlideTransition {} ";
    AddMenu("Tab", menu + "virtualLocation: 1 }");
    AddMenu("Cup", menu + "virtualLocation: 2; showsNavigationBar: false }");
    const QQuickItem* const bar = Manager->NavigationBar;
    const QQuickItem* const tab = Manager->SetMenu("Tab", false);
    // First Tab leaves and the bar goes out with it, then Tab returns and the bar comes in with
    // it.
    for (const char* const next : {"Cup", "Tab"}) {
        Manager->SetMenu(next, true);
        for (int frame = 0; frame < 4; ++frame) {
            Frames::Step(0.05);
            EXPECT_TRUE(bar->isVisible());
            // Checked in each of four frames 0.05 seconds apart, because the bar could match at
            // both ends and still lag behind in between.
            EXPECT_EQ(bar->mapToScene({}), tab->mapToScene({}));
        }
        StepFrames(4);
        EXPECT_EQ(bar->isVisible(), tab->isVisible());
    }

    // Stops 0.2 seconds into the slide, with the bar away from its place. Opening Tab without
    // animation must bring the bar back to the origin too.
    Manager->SetMenu("Cup", true);
    StepFrames(4, 0.05);
    Manager->SetMenu("Tab", false);
    StepFrames(4);
    EXPECT_TRUE(bar->isVisible());
    EXPECT_EQ(bar->mapToScene({}), QPointF()) << "it was on its way out";
}

/// The back buttons of other menus lie where the bar has its tabs.
TEST_F(UIManagerTest, TapsMissANavigationBarThatFadesAway)
{
    const QByteArray menu = "TestMenu { anchors.fill: parent; transitionAnimator: MenuTransition {} ";
    AddMenu("Tab", menu + "}");
    AddMenu("Road", menu + "showsNavigationBar: false }");
    // Stands in for a tab of the bar: as a child of it, the item fades and loses its reach
    // together with the bar.
    auto* const button = Make<PointerItem>("import Olvex.Platform\nPointerItem { width: 100; height: 100 }");
    SetParent(button, Manager->NavigationBar);
    Manager->SetMenu("Tab", false);
    EXPECT_TRUE(button->IsWithinReach());

    Manager->SetMenu("Road", true);
    // At 0.35 seconds the bar is still partly visible but no interaction block is left, so the bar
    // itself has to refuse taps.
    StepFrames(7, 0.05);
    EXPECT_TRUE(button->isVisible());
    EXPECT_FALSE(InteractionBlock::IsAny());
    EXPECT_FALSE(button->IsWithinReach());

    Manager->SetMenu("Tab", true);
    StepFrames(4);
    EXPECT_TRUE(button->IsWithinReach());
}

TEST_F(UIManagerTest, KeepsThePlayerFromInterrupting)
{
    int clicks = 0;
    auto* const button = Make<BaseButton>("import Olvex.UI\nBaseButton { width: 100; height: 100 }");
    SetParent(button, Manager->PopupsRoot);
    button->OnClick.Add([&](BaseButton*) { ++clicks; });
    // Sends mouse events to the window rather than to the button, so that delivery and blocking
    // take their usual course. The point 50, 50 lies inside the 100 by 100 button.
    const auto send = [this](QEvent::Type type) {
        QMouseEvent event(type, {50, 50}, {50, 50}, Qt::LeftButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&Window, &event);
    };
    const auto click = [&] {
        send(QEvent::MouseButtonPress);
        send(QEvent::MouseButtonRelease);
        // Returns the clicks counted so far and resets them to 0, so that each check stands alone.
        return std::exchange(clicks, 0);
    };
    EXPECT_EQ(click(), 1);

    // The press comes before the block and the release during it; the pair must not count as a
    // click.
    send(QEvent::MouseButtonPress);
    {
        const InteractionBlock outer;
        // Two blocks overlap; taps get through again only after both have ended with this scope.
        const auto inner = std::make_unique<InteractionBlock>();
        send(QEvent::MouseButtonRelease);
        EXPECT_EQ(std::exchange(clicks, 0), 0) << "begun before the block";
        EXPECT_EQ(click(), 0);
    }
    EXPECT_EQ(click(), 1);

    Manager->SetMenu("Shop", false);
    Manager->SetMenu("Home", true);
    // An animated change blocks input until the entering menu has come to rest: still blocked
    // after 0.5 seconds, free after 1.
    EXPECT_EQ(click(), 0);
    StepFrames(2);
    EXPECT_EQ(click(), 0);
    StepFrames(2);
    EXPECT_EQ(click(), 1) << "the menu has not come to rest yet";

    Manager->SetMenu("Shop", true);
    // Interrupts Shop's entrance. The block held for it has to be released as well, or taps would
    // stay dead after Plain has opened.
    Manager->SetMenu("Plain", true);
    Frames::Step(0.25);
    EXPECT_EQ(click(), 1) << "its entrance was called off";
}

/// In a gap, a finger would reach what lies behind.
TEST_F(UIManagerTest, CoversTheScreenToItsLastPixel)
{
    // Reaches 9 units beyond its parent on each side, so it lies under every edge point. Wherever
    // IsHit finds it, the cover has a gap.
    auto* const bar =
        Make<BaseButton>("import Olvex.UI\nBaseButton { anchors { fill: parent; margins: -9 } }");
    SetParent(bar, Manager->MenusRoot);
    AddPopup("Window", "DialogPopup { anchors.fill: parent; Shade {} }");
    const auto expectCover = [&](const char* cover) {
        int free = 0;
        // The points lie 0.01 inside the window, since a gap may be narrower than a pixel.
        const QRectF edge = QRectF({}, Window.size()).adjusted(0.01, 0.01, -0.01, -0.01);
        for (double x = edge.left(); x < edge.right(); ++x)
            for (const double y : {edge.top(), edge.bottom()}) free += IsHit(bar, {x, y});
        for (double y = edge.top(); y < edge.bottom(); ++y)
            for (const double x : {edge.left(), edge.right()}) free += IsHit(bar, {x, y});
        EXPECT_EQ(free, 0) << cover << " at " << Window.width() << " x " << Window.height();
    };
    // Various proportions and odd sizes, for which the scale of the scene is often not a whole
    // number and rounding could leave a seam.
    for (const QSize screen :
         {QSize(1080, 1920), {960, 2133}, {1600, 2000}, {1179, 2556}, {1125, 2436}, {496, 882}}) {
        Window.resize(screen);
        Root.setSize(screen);
        Frames::Step(0);
        {
            const InteractionBlock block;
            expectCover("the block");
        }
        // With the block gone, the bar can be hit again. This shows that the zeros above come from
        // the cover and not from a bar that is never hit.
        EXPECT_TRUE(IsHit(bar, {Window.width() / 2., Window.height() / 2.}));
        OlvexApp::Popup* const popup = Manager->OpenPopup("Window");
        expectCover("a popup's shade");
        popup->Close();
    }
}

TEST_F(UIManagerTest, DarkensAndBecomesBrightSoftly)
{
    AddPopup("Dark", "DialogPopup { anchors.fill: parent; Shade {} }");
    AddPopup("Faint", "DialogPopup { anchors.fill: parent; opacity: 0.4; Shade { opacity: 0.5 } }");
    AddPopup("Hidden", R"(
        DialogPopup {
            anchors.fill: parent
            Shade { id: shade }
            Animator {
                AnimatorState {
                    Track {
                        target: shade
                        property: "visible"
                        TrackKey { value: true }
                        TrackKey { at: 0.1; value: false }
                    }
                }
            }
        })");
    // The HSV value, 0 to 255, of the pixel in the middle of the 1080 by 1920 window.
    const auto brightness = [this] { return Window.grabWindow().pixelColor(540, 960).value(); };
    const int bright = brightness();
    // Three ways to misjudge how dark it is: a shade weakened by its own and its popup's opacity
    // (0.5 and 0.4), two shades on top of each other, and a shade that its animator hides after
    // 0.1 seconds.
    for (const QStringList& popups : {QStringList{"Faint"}, {"Dark", "Faint"}, {"Hidden"}}) {
        for (const QString& popup : popups) Manager->OpenPopup(popup);
        Frames::Step(0);
        // At the moment of opening nothing may have darkened yet; 12 is the tolerance.
        EXPECT_NEAR(brightness(), bright, 12) << popups.join('+').toStdString();
        Frames::Step(0.15);
        StepFrames(3);
        const int before = brightness();
        Manager->ClearPopupStack();
        Frames::Step(0);
        // The popups are closed, but the darkness has to start fading from where it was instead of
        // vanishing with them.
        EXPECT_NEAR(brightness(), before, 12) << popups.join('+').toStdString();
        Frames::Step(0.1);
        // At most half the way back after 0.1 seconds. With brightness 100 before and 240 at rest,
        // up to 170 is allowed.
        EXPECT_LE(brightness(), (before + bright) / 2) << "it flashes up before the next screen";
        StepFrames(2);
        EXPECT_EQ(brightness(), bright);
    }

    AddPopup("White", "DialogPopup { anchors.fill: parent; Rectangle { anchors.fill: parent } }");
    Manager->SetMenu("Home", false);
    for (const bool isMenu : {false, true}) {
        Manager->OpenPopup("Dark");
        StepFrames(2);
        const int before = brightness();
        Manager->ClearPopupStack();
        if (isMenu)
            Manager->SetMenu("Shop", true);
        else
            Manager->OpenPopup("White");
        Frames::Step(0.1);
        // If another screen opens at once, the rest of the darkness must not lie over it. A white
        // popup has to be fully white (255) after 0.1 seconds, and a menu more than halfway to the
        // earlier brightness.
        EXPECT_GT(brightness(), isMenu ? (before + bright) / 2 : 254) << "the next screen is dark";
        Manager->ClearPopupStack();
        StepFrames(2);
    }
}

TEST_F(UIManagerTest, DrawsWhatOpensWithItsPictures)
{
    GameWindow window(Engine);
    Root.setParentItem(window.contentItem());
    // The engine takes ownership of the provider.
    Engine.addImageProvider("slow", new SlowPictures);
    AddMenu("Gallery", R"(
        AppMenu {
            Picture { asynchronous: true; source: "image://slow/20" }
            InnerWindow { visible: false; Picture { asynchronous: true; source: "image://slow/21" } }
            BooleanObject { trueState: tab }
            Item { id: tab; objectName: "Tab"; Picture { asynchronous: true; source: "image://slow/23" } }
        })");
    AddPopup("Offer", "DialogPopup { Picture { asynchronous: true; source: 'image://slow/22' } }");
    Menu* const menu = Manager->SetMenu("Gallery", false);
    auto* const inner = menu->findChild<InnerWindow*>();
    // Allows a screen one short frame and one grab, after which its asynchronous picture must be
    // ready. Only direct children are searched, so the menu's own picture isn't confused with
    // those of its window or tab.
    const auto isDrawnWith = [&](const QQuickItem* screen) {
        Frames::Step(0.02);
        window.grabWindow();
        return screen->findChild<Picture*>({}, Qt::FindDirectChildrenOnly)->status() == Picture::Ready;
    };
    EXPECT_TRUE(isDrawnWith(menu));
    SetActive(inner, true);
    EXPECT_TRUE(isDrawnWith(inner));
    menu->findChild<BooleanObject*>()->SetState(true);
    EXPECT_TRUE(isDrawnWith(menu->findChild<QQuickItem*>("Tab")));
    EXPECT_TRUE(isDrawnWith(Manager->OpenPopup("Offer")));
    // Has to happen before the local window is destroyed at the end of the test, so that the scene
    // is taken down in the fixture's window.
    Root.setParentItem(Window.contentItem());
}

TEST_F(UIManagerTest, ADuskStaysWhereTheShadeWas)
{
    AddMenu("Club", R"(
        TestMenu {
            anchors.fill: parent
            transitionAnimator: SlideTransition {}
            InnerWindow { anchors.fill: parent; Shade {} }
        })");
    AddPopup("Dark", "DialogPopup { anchors.fill: parent; Shade {} }");
    AddPopup("White", "DialogPopup { anchors.fill: parent; Rectangle { anchors.fill: parent } }");
    AddPopup("Night", R"(
        DialogPopup {
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: Style.night; ShadeLift {} }
        })");
    const auto brightness = [this] { return Window.grabWindow().pixelColor(540, 960).value(); };
    const int bright = brightness();

    auto* const window = FindComponent<InnerWindow>(Manager->SetMenu("Club", false));
    StepFrames(2);
    int last = brightness();
    EXPECT_LT(last, bright / 2);
    window->Close();
    Frames::Step(0);
    EXPECT_NEAR(brightness(), last, 12) << "a window is hidden";
    // Leaves Club while the dusk of its closed window is still fading. On return it must be over,
    // not resume where the hidden menu stopped.
    Manager->SetMenu("Plain", false);
    StepFrames(2);
    Manager->SetMenu("Club", false);
    Frames::Step(0);
    EXPECT_EQ(brightness(), bright) << "the dusk has waited in its menu";

    SetActive(window, true);
    StepFrames(2);
    Manager->SetMenu("Plain", true);
    // One second in steps of 0.05. Brightness may only rise: a dip would mean that the dusk stayed
    // behind or was laid over the screen again.
    for (int frame = 0; frame < 20; ++frame) {
        Frames::Step(0.05);
        const int before = std::exchange(last, brightness());
        EXPECT_GE(last, before) << "the window has slid out with its menu";
    }
    EXPECT_EQ(last, bright);

    OlvexApp::Popup* const dark = Manager->OpenPopup("Dark");
    Manager->OpenPopup("White");
    StepFrames(2);
    // Dark lies beneath White, so its dusk has to fade there too and leave the white popup
    // untouched.
    dark->Close();
    Frames::Step(0);
    EXPECT_EQ(brightness(), bright) << "the popup in front is dark";

    Manager->ClearPopupStack();
    Manager->OpenPopup("Night");
    StepFrames(2);
    last = brightness();
    Manager->ClearPopupStack();
    // Unlike a plain shade, a popup with ShadeLift leaves its darkness almost unchanged for the
    // first 0.15 seconds.
    Frames::Step(0.15);
    EXPECT_NEAR(brightness(), last, 12) << "what comes out of the night hasn't faded in yet";
    StepFrames(2);
    EXPECT_EQ(brightness(), bright);
}

TEST_F(UIManagerTest, ADuskOutlivesWhatItLiesIn)
{
    AddPopup("Question", R"(
        DialogPopup {
            anchors.fill: parent
            InnerWindow { anchors.fill: parent; Shade {} }
        })");
    const auto brightness = [this] { return Window.grabWindow().pixelColor(540, 960).value(); };
    const int bright = brightness();
    // With 0 the window and its popup close in the same frame; with 1 the dusk has already begun
    // inside the popup when that closes. Either way it must survive its surroundings.
    for (const int framesBetween : {0, 1}) {
        OlvexApp::Popup* const question = Manager->OpenPopup("Question");
        StepFrames(2);
        const int dark = brightness();
        FindComponent<InnerWindow>(question)->Close();
        StepFrames(framesBetween, 0.02);
        question->Close();
        Frames::Step(0);
        EXPECT_NEAR(brightness(), dark, 12) << framesBetween;
        StepFrames(4);
        EXPECT_EQ(brightness(), bright);
    }
}

TEST_F(UIManagerTest, APopupThatFadesIsClosedAlready)
{
    AddPopup("Result", R"(
        DialogPopup {
            anchors.fill: parent
            transitionAnimator: MenuTransition {}
            Rectangle { anchors.fill: parent; color: "black" }
            BaseButton { anchors.fill: parent }
        })");
    const auto brightness = [this] { return Window.grabWindow().pixelColor(540, 960).value(); };
    const int bright = brightness();
    OlvexApp::Popup* const result = Manager->OpenPopup("Result");
    StepFrames(2);
    const auto* const button = FindComponent<BaseButton>(result);
    EXPECT_TRUE(IsHit(button, {540, 960}));

    result->Close();
    // The popup is off the stack and out of reach at once, while its picture goes on fading. Only
    // after the fade is the object gone.
    EXPECT_EQ(Manager->PopupCount(), 0);
    EXPECT_FALSE(IsHit(button, {540, 960})) << "a second tap would lead on twice";
    // At 0.08 seconds the screen must be between black and its full brightness, which proves that
    // the popup fades.
    StepFrames(4, 0.02);
    EXPECT_GT(brightness(), 0);
    EXPECT_LT(brightness(), bright) << "it has gone at once";
    StepFrames(4);
    EXPECT_EQ(brightness(), bright);
    EXPECT_TRUE(result->IsGone());
}

TEST_F(UIManagerTest, PreloadsAMenuOutOfSight)
{
    Manager->SetMenu("Plain", false);
    std::vector<Menu*> loaded;
    const auto note = [&](Menu* menu) { loaded.push_back(menu); };
    Manager->PreloadMenu("Home", note);
    Manager->PreloadMenu("Shop", note);
    Menu* const home = Manager->GetOrCreateMenu("Home");
    EXPECT_TRUE(home->IsActive());
    // A preloaded menu is really active so that it can load, but it is placed outside the window.
    EXPECT_FALSE(home->mapRectToScene(home->boundingRect()).intersects(QRectF({}, Window.size())));

    // Opens Shop while it is being preloaded. Its callback still has to come, but the clean-up
    // that deactivates Home must spare it.
    Menu* const shop = Manager->SetMenu("Shop", false);
    Frames::Step(0.25);
    EXPECT_THAT(loaded, ElementsAre(home, shop));
    EXPECT_FALSE(home->IsActive());
    // Back under its usual parent, ready for an ordinary opening.
    EXPECT_EQ(home->parentItem(), Manager->MenusRoot);
    EXPECT_TRUE(shop->IsActive()) << "it was opened meanwhile";
}

TEST_F(UIManagerTest, LogoutLeavesOnlyTheWelcomeMenu)
{
    Menu* const plain = Manager->SetMenu("Plain", false);
    Menu* const home = Manager->SetMenu("Home", true);
    Manager->OpenPopup("DialogPopup");
    // Held across the logout: the blocker has to disappear although this block still exists.
    const InteractionBlock block;
    Manager->EnterLoginBackground();
    Manager->ExitLoginBackground();

    EventHub<UserLogoutEvent>::Publish({});
    EXPECT_THAT(Stack(), ElementsAre("Welcome"));
    EXPECT_EQ(Manager->PopupCount(), 0);
    EXPECT_FALSE(Manager->InteractionBlocker->isVisible());
    // A logout destroys even menus that are otherwise kept.
    EXPECT_TRUE(plain->IsGone());
    EXPECT_TRUE(home->IsGone());
    StepFrames(10);
    // The exit requested before the logout must not take the login background away later. Welcome
    // asks to lie above it and so sits under the front root.
    EXPECT_TRUE(FindByName(Manager, u"LoginBackground"));
    EXPECT_EQ(Manager->CurrentMenu()->parentItem(), Manager->FrontMenusRoot);
}

TEST_F(UIManagerTest, AMissingTemplateChangesNothing)
{
    Manager->SetMenu("Plain", false);
    EXPECT_EQ(Manager->SetMenu("Lottery", true), nullptr);
    EXPECT_EQ(Manager->OpenPopup("FriendsPopup"), nullptr);
    // No template is named after the class itself, so opening it by type finds nothing.
    EXPECT_EQ(TestMenu::Open(true), nullptr);
    // This template is found but can't be built, because TestMenu has no such property. The
    // current menu must survive that as well.
    AddMenu("Broken", "TestMenu { nonsense: 1 }");
    EXPECT_EQ(Manager->SetMenu("Broken", true), nullptr);
    EXPECT_THAT(Stack(), ElementsAre("Plain"));
    EXPECT_EQ(Manager->PopupCount(), 0);
}

TEST_F(UIManagerTest, TheLoginBackgroundCoversTheWayIn)
{
    std::vector<std::string> calls;
    // Makes a handler that records its name, so `calls` shows which callbacks have run.
    const auto note = [&](const char* what) { return Handler<>([&calls, what] { calls.push_back(what); }); };
    // Without a loading transition the callback runs immediately.
    Manager->CallAfterLoadingTransition(note("nothing to wait for"));
    Manager->EnterLoginBackground(note("entered"));
    Manager->CallAfterLoadingTransition(note("gone"));
    const Task<> wait = Manager->WaitForLoadingTransition();
    StepFrames(4);
    // However long the background stays, those waiting for its end are not called before the exit
    // is requested.
    EXPECT_THAT(calls, ElementsAre("nothing to wait for", "entered"));

    Manager->CallOnLoadingTransitionTime(note("soon gone"), 0.5);
    StepFrames(8, 0.1);
    Manager->ExitLoginBackground(note("exited"));
    EXPECT_THAT(calls, ElementsAre("nothing to wait for", "entered"));
    StepFrames(8, 0.1);
    EXPECT_TRUE(wait.IsDone());
    // Only that each callback ran once is checked, not the order of those that come with the exit.
    EXPECT_THAT(calls, UnorderedElementsAre("nothing to wait for", "entered", "soon gone", "gone", "exited"));
}

TEST_F(UIManagerTest, FitsTheGameToTheScreen)
{
    // Sets the notch before the resize, since the layout is worked out from both. The positions
    // are compared in scene pixels, but the returned size is in the scaled units of the UI root.
    const auto fit = [this](int width, int height, int notch = 0) {
        qputenv("OLVEX_NOTCH", QByteArray::number(notch));
        Root.setSize(QSizeF(width, height));
        const auto area = [](const QQuickItem* object) {
            return object->mapRectToScene(object->boundingRect()).toRect();
        };
        const QRect game = area(Manager->UIRoot);
        EXPECT_EQ(game.top(), notch);
        // QRect::bottom() is top + height - 1, hence the 1.
        EXPECT_EQ(game.bottom(), height - 1);
        EXPECT_EQ(area(Manager->Background), QRect(0, 0, width, height));
        return Manager->UIRoot->size();
    };
    EXPECT_EQ(fit(1080, 1920), QSizeF(1080, 1920));
    // At a ratio of 0.45, a height of 1920 would leave only 864 units of width. The width is held
    // at 960 instead, and the height grows to about 2133.
    EXPECT_EQ(fit(1080, 2400), QSizeF(960, 960 / 0.45));
    // Wider than 9:16, so the game keeps 1080 by 1920 and leaves room at the sides, while the
    // background still fills the screen.
    EXPECT_EQ(fit(1536, 2048), QSizeF(1080, 1920));
    // Between both limits the height stays 1920 and the width follows the ratio, here about 978.
    EXPECT_EQ(fit(540, 1060), QSizeF(1920 * 540 / 1060.0, 1920));
    // Less the notch of 100, a height of 2400 remains, the same case as the second.
    EXPECT_EQ(fit(1080, 2500, 100), QSizeF(960, 960 / 0.45)) << "a camera covers the top";
    // The variable belongs to the process and would otherwise reach later tests.
    qunsetenv("OLVEX_NOTCH");
}

TEST_F(UIManagerTest, MakesAheadWhatOpensNext)
{
    AddMenu("Hall", "TestMenu { opensNext: ['Shop', 'Heavy'] }");
    // Two items of at least 5 ms each, so that making this menu is spread over several calls of
    // PrewarmNext.
    AddMenu("Heavy", "TestMenu { HeavyItem {} HeavyItem {} }");
    Manager->SetMenu("Shop", false);
    Menu* const hall = Manager->SetMenu("Hall", false);
    StepFrames(8);
    PrewarmedObjects::ChangePlayer(true);
    for (int i = 0; i < 10; ++i) {
        PrewarmedObjects::PrewarmNext();
        // A menu made ahead is a TestMenu too, but it must not take over Instance() before it is
        // opened.
        ASSERT_EQ(TestMenu::Instance(), hall) << "also while the next one is half made";
    }
    // Only the heavy menu: the shop is already on the stack.
    const QList<QQuickItem*> spares = FindComponent<PrewarmedObjects>(&Root)->childItems();
    ASSERT_THAT(spares, SizeIs(1));

    // The spare itself is opened instead of a new object, and only now does Instance() move on to
    // it.
    EXPECT_EQ(Manager->SetMenu("Heavy", false), spares.front());
    EXPECT_EQ(TestMenu::Instance(), spares.front());
    EXPECT_FALSE(IdleDetector::IsIdle()) << "the next ones would delay what opens now";
}

}

#include "UIManagerTests.moc"
