/*
 * Opens the academy popup, presses its first lesson to see which scenario is replayed and what is
 * reported, and takes a picture of the popup.
 */
#include "PictureTest.h"
#include "PlayerTest.h"
#include "Tutorial/AcademyPopup.h"
#include "TutorialFlags.h"

using namespace testing;

namespace OlvexApp {

static AcademyPopup* OpenAcademy()
{
    AcademyPopup* const popup = AcademyPopup::Open();
    Frames::Step(0);
    return popup;
}

TEST_F(PlayerTest, TheAcademyPlaysALessonOnceMore)
{
    QString replayed;
    TutorialFlags::ReplayScenario = [&](const QString& name) { replayed = name; };
    const auto* const rows = OpenAcademy()->property("container").value<QQuickItem*>();
    EXPECT_TRUE(IsReported("Home:Academy:Opened"));
    static_cast<BaseButton*>(rows->childItems().at(0))->Press();
    // The handler refers to a local string of this test, so it must be gone before the test ends.
    TutorialFlags::ReplayScenario = {};
    EXPECT_EQ(replayed, "tutorial_scenario_first_match");
    EXPECT_TRUE(IsReported("Menu:Home:Academy:Part 1"));
    EXPECT_FALSE(UIManager::Instance()->IsPopupOpen<AcademyPopup>());
}

TEST_P(PictureTest, Academy)
{
    OpenHome();
    OpenAcademy();
    Take("academy");
}

}
