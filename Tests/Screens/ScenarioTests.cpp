/*
 * Checks that the scenario popup fills its list and that a scenario pressed there leads to a
 * battle, and takes a picture of the list.
 */
#include "Battle/BattleTest.h"
#include "Matchmaking/ScenarioPopup.h"
#include "PictureTest.h"

using namespace testing;

namespace OlvexApp {

static QQuickItem* OpenScenarios() { return ScenarioPopup::Open()->property("content").value<QQuickItem*>(); }

TEST_F(PlayerTest, BeginsAScenario)
{
    const QQuickItem* const list = OpenScenarios();
    // The rows come some time after the popup, and first() needs at least one.
    WaitUntil([list] { return !list->childItems().isEmpty(); });
    QQuickItem* const scenario = list->childItems().first();
    EXPECT_THAT(scenario->property("text").toString().toStdString(), Not(HasSubstr("/")));
    Press(scenario, "BOT");
    PlayUntil([] { return Menu() == "BattleMenu"; });
}

TEST_P(PictureTest, Scenarios)
{
    OpenHome();
    const QQuickItem* const list = OpenScenarios();
    WaitUntil([list] { return !list->childItems().isEmpty(); });
    Take("scenarios");
}

}
