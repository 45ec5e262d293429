/*
 * Checks three ways of moving between pages: a selector that shows one page at a time, tabs that
 * slide sideways, and a navigation bar that opens menus and marks the current one. Each fixture
 * turns what can be seen into a short string, so one comparison covers both the page that should
 * show and those that should not. Time is stepped by hand to look into the middle of a change.
 * Several tests hide the widget during or before a change and check that it is in order when shown
 * again.
 */
#include "LogLines.h"
#include "WidgetTest.h"
#include "Widgets/NavigationBar.h"
#include "Widgets/PageSelector.h"
#include "Widgets/TabNavButtonRelay.h"

using namespace testing;

namespace OlvexApp {

class PageSelectorTest : public WidgetTest
{
protected:
    PageSelector* MakePages(const QByteArray& properties = {})
    {
        // The properties are put in front of the first page on the same line, so they must end
        // with a semicolon. The Repeater must not count as a page, which leaves C at index 2.
        auto* const pages = MakeWidget<PageSelector>(
            "PageSelector { " + properties +
            " Item { objectName: 'A' } Item { objectName: 'B' } Repeater {} Item { objectName: 'C' } }");
        // Added once the selector exists, so the page it starts with is not recorded. A change
        // from the first page to the third reads "A0-C2 ".
        pages->OnPageChanged.Add([this](QQuickItem* prev, QQuickItem* next, int prevIndex, int index) {
            Changes += QStringLiteral("%1%2-%3%4 ")
                           .arg(prev->objectName())
                           .arg(prevIndex)
                           .arg(next->objectName())
                           .arg(index);
        });
        return pages;
    }

    static std::string Shown(const PageSelector* pages)
    {
        QString shown;
        for (const QQuickItem* const page : pages->Pages()) {
            // The scale is written behind the name, so "A1" is a page at full size and two names
            // mean that two pages are active.
            if (IsActiveSelf(page)) shown += page->objectName() + QString::number(page->scale());
        }
        return shown.toStdString();
    }

    QString Changes;
};

TEST_F(PageSelectorTest, ShowsOnePageAtATime)
{
    PageSelector* const pages = MakePages();
    EXPECT_EQ(Shown(pages), "A1");
    pages->SetPage("C");
    EXPECT_EQ(Shown(pages), "C1");
    pages->SetPage(2);
    // Asking for the current page again, this time by index, is no change.
    EXPECT_EQ(Changes, "A0-C2 ");

    const LogLines log;
    pages->SetPage(3);
    pages->SetPage("D");
    EXPECT_THAT(log.Get(), ElementsAre("Requested page at index '3' does not exist",
                                       "Requested page 'D' does not exist"));
    EXPECT_EQ(Shown(pages), "C1");
}

TEST_F(PageSelectorTest, LetsOnePageGrowWhileTheOtherShrinks)
{
    PageSelector* const pages = MakePages("animateDefault: true;");
    pages->SetPage(1);
    Frames::Step(0.125);
    // Both pages are active at the same size, midway between 0.01 and 1: (0.01 + 1) / 2 = 0.505.
    EXPECT_EQ(Shown(pages), "A0.505B0.505");
    StepFrames(2, 0.2);
    EXPECT_EQ(Shown(pages), "B1");

    pages->SetPage(2);
    Frames::Step(0.125);
    // Cuts the running change short without an animation. B must be back at full size and C gone.
    pages->SetPage(1, false);
    Frames::Step(1);
    EXPECT_EQ(Shown(pages), "B1") << "half a change leaves nothing behind";
}

TEST_F(PageSelectorTest, ReturnsToItsDefaultPageOutOfSight)
{
    PageSelector* const pages = MakePages("animateDefault: true; defaultPage: 2;");
    EXPECT_EQ(Shown(pages), "C1");
    pages->SetPage(0, false);
    SetActive(pages, false);
    SetActive(pages, true);
    // No frame is stepped, so the return to the default page happens at once even though
    // animateDefault is set.
    EXPECT_EQ(Shown(pages), "C1");
    EXPECT_EQ(Changes, "C2-A0 A0-C2 ");
}

TEST_F(PageSelectorTest, TheSkyChangesItsColourWithoutAJump)
{
    auto* const sky = MakeWidget<PageSelector>("GameBackground {}");
    const auto red = [&](double seconds) {
        Frames::Step(seconds);
        // Reads a pixel of the rendered window, so the test sees the colour the player would. A
        // step of 0 gives the present picture.
        return Window.grabWindow().pixelColor(5, 5).red();
    };
    const int before = red(0);
    sky->SetPage("VIP");
    EXPECT_EQ(red(0), before);
    const int halfway = red(0.1);
    EXPECT_GT(halfway, before + 5);
    sky->SetPage("General");
    // Turning back starts from the mixed colour on screen, not from either page's full colour.
    EXPECT_NEAR(red(0), halfway, 1);
    EXPECT_EQ(red(1), before);

    // Nobody sees this change, so it has no animation.
    SetActive(sky, false);
    sky->SetPage("VIP");
    SetActive(sky, true);
    const int after = red(0);
    EXPECT_GT(after, halfway);
    // Another second alters nothing, so the colour was already final in the first picture.
    EXPECT_EQ(red(1), after);
}

class TabTest : public WidgetTest
{
protected:
    // The order of pageAnimators matches that of booleanObjects, so an index means the same page
    // in both: 0 is A and 2 is C. The button names no page itself; its relay sends the press on to
    // index 2.
    TabPageTransition* const Tabs = MakeWidget<TabPageTransition>(R"(
        TabPageTransition {
            id: tabs

            component Page: BooleanObject {
                id: page

                readonly property Animator animator: Animator {
                    parent: content
                    AnimatorState { name: "Init" }
                    AnimatorState { name: "Enter_Right"; trigger: "Enter_Right" }
                    AnimatorState { name: "Enter_Left"; trigger: "Enter_Left" }
                    AnimatorState { name: "Exit_Right"; trigger: "Exit_Right" }
                    AnimatorState { name: "Exit_Left"; trigger: "Exit_Left" }
                }
                trueState: content
                Item { id: content }
            }

            pageGroup: group
            pageAnimators: [a.animator, b.animator, c.animator]
            blockRaycast: blocker
            BooleanObjectGroup { id: group; booleanObjects: [a, b, c] }
            Page { id: a; objectName: "A" }
            Page { id: b; objectName: "B" }
            Page { id: c; objectName: "C" }
            Item { id: blocker; objectName: "Blocker" }
            BaseButton { TabNavButtonRelay { pageIndex: 2 } }
        })");

    /// What each visible page does, and whether input is blocked.
    std::string State() const
    {
        QString state;
        for (QQuickItem* const child : Tabs->childItems()) {
            if (child->objectName() == "Blocker" && IsActiveSelf(child)) state += "blocked";
            auto* const page = qobject_cast<BooleanObject*>(child);
            if (!page) continue;
            auto* const animator = page->property("animator").value<Animator*>();
            // A page can be active and still transparent, so its host's opacity counts as well as
            // its visibility.
            const bool isSeen = animator->isVisible() && animator->Host()->opacity() > 0;
            if (isSeen) state += page->objectName() + ':' + animator->CurrentState() + ' ';
        }
        return state.toStdString();
    }
};

TEST_F(TabTest, SlidesTowardsTheSideOfTheTab)
{
    EXPECT_EQ(State(), "A:Init ");
    FindComponent<BaseButton>(Tabs)->Press();
    StepFrames(1, 0.01);
    EXPECT_EQ(State(), "A:Init blocked") << "the new page may be seen only once it slides";
    StepFrames(2, 0.01);
    // From 0 to 2 the index grows, so the old page leaves to the left and the new one enters from
    // the right.
    EXPECT_EQ(State(), "A:Exit_Left C:Enter_Right blocked");
    StepFrames(2, 0.3);
    EXPECT_EQ(State(), "C:Enter_Right ");

    Tabs->GoToPage(1);
    StepFrames(3, 0.01);
    // From 2 back to 1 the sides are swapped.
    EXPECT_EQ(State(), "B:Enter_Left C:Exit_Right blocked");
    Tabs->GoToPage(2);
    StepFrames(2, 0.3);
    // Going back in the middle of the slide puts C into its initial state and also lifts the block
    // on input.
    EXPECT_EQ(State(), "C:Init ") << "the player changed their mind";
    Tabs->GoToPage(2);
    Tabs->GoToPage(3);
    // Neither the current page nor index 3, beyond the last page, starts a change.
    EXPECT_EQ(State(), "C:Init ");
}

TEST_F(TabTest, ShowsOnePageAfterItWasClosedInTheMiddleOfAChange)
{
    Tabs->GoToPage(2);
    StepFrames(3, 0.01);
    SetActive(Tabs, false);
    SetActive(Tabs, true);
    StepFrames(2, 0.3);
    // Reopened, the tabs begin at the first page again, with no half-finished slide and no blocked
    // input.
    EXPECT_EQ(State(), "A:Init ");
}

class NavigationBarTest : public WidgetTest
{
protected:
    NavigationBarTest()
    {
        for (const char* const menu :
             {"ShopMenu", "NewDeckBuilderMenu", "HomeMenu", "GalleryMenu", "RoadMenu"})
            AddMenu(menu, "AppMenu { noGenericTransitionAnim: true }");
        // The current menu is set before the bar is made, so the bar has to pick up the selection
        // by itself.
        Manager->SetMenu("HomeMenu", false);
        Bar = MakeWidget<NavigationBar>(R"(
            NavigationBar {
                component Tab: NavigationTab {
                    analyticsName: objectName
                    Animator { AnimatorState { name: "Normal" } AnimatorState { name: "Select" } }
                }
                Tab { objectName: "ShopMenu" }
                Tab { objectName: "NewDeckBuilderMenu" }
                Tab { objectName: "HomeMenu" }
                Tab { objectName: "GalleryMenu" }
            })");
    }

    /// The names of the tabs that look selected.
    std::string Selected() const
    {
        QString selected;
        for (BaseButton* const tab : Bar->Buttons()) {
            // Names are joined without a separator, so a second selected tab would spoil the
            // comparison.
            if (ComponentOf<Animator>(tab)->CurrentState() == "Select") selected += tab->objectName();
        }
        return selected.toStdString();
    }

    NavigationBar* Bar;
};

TEST_F(NavigationBarTest, OpensMenusAndFollowsThem)
{
    EXPECT_EQ(Selected(), "HomeMenu");
    // Buttons follow the order of the tabs in the QML, so 3 is GalleryMenu.
    Bar->Buttons()[3]->Press();
    EXPECT_EQ(Manager->CurrentMenu()->objectName(), "GalleryMenu");
    EXPECT_EQ(Selected(), "GalleryMenu");
    Manager->SetMenu("RoadMenu", true);
    EXPECT_EQ(Selected(), "GalleryMenu") << "a menu without a tab";

    // The menu changes while the bar is hidden, and the bar must catch up once it is shown.
    SetActive(Bar, false);
    Manager->SetMenu("NewDeckBuilderMenu", true);
    SetActive(Bar, true);
    Frames::Step(0.1);
    EXPECT_EQ(Selected(), "NewDeckBuilderMenu");

    Bar->InTutorial = true;
    Bar->Buttons()[0]->Press();
    // The press on ShopMenu has no effect while InTutorial is set, so the menu stays as it was.
    EXPECT_EQ(Manager->CurrentMenu()->objectName(), "NewDeckBuilderMenu");
}

}
