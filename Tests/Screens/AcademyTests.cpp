#include "PictureTest.h"
#include "PlayerTest.h"
#include "Tutorial/AcademyPopup.h"
#include "TutorialFlags.h"

using namespace testing;

namespace OlvexApp {

static AcademyPopup* OpenAcademy()
{
    auto& popups = GlobalData::Get().Templates.PopupTemplates;
    popups.push_back("qrc:/qt/qml/Olvex/Screens/AcademyPopupTemplate.qml");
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
    static_cast<BaseButton*>(rows->childItems().at(1))->Press();
    TutorialFlags::ReplayScenario = {};
    EXPECT_EQ(replayed, "tutorial_scenario_duel");
    EXPECT_TRUE(IsReported("Menu:Home:Academy:Part 2"));
    EXPECT_FALSE(UIManager::Instance()->IsPopupOpen<AcademyPopup>());
}

TEST_P(PictureTest, Academy)
{
    OpenHome();
    OpenAcademy();
    Take("academy");
}

}
