/*
 * Plays the rating popup against the test server and checks when players are asked, what reaches
 * the rating endpoint and which store page opens. Ask opens the popup and hands back its
 * unfinished task, Press works the buttons, and the task ends once the popup is gone. Ratings then
 * gives the request bodies the server received, and Store the pages shown.
 */
#include "Browser.h"
#include "Home/Rating/RateUsPopup.h"
#include "Networking/RemoteConfig.h"
#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

class RateUsTest : public PlayerTest
{
protected:
    RateUsTest() { ResultOf(RemoteConfig::Load()); }
    // The flag is global, so it is reset here even if an expectation ends a test early.
    ~RateUsTest() override { GlobalData::Get().FeatureFlags.DisableRateUs = false; }

    void SetGames(int count) { m_Player->Economy->ProfileStats->GamesPlayed = count; }

    // Steps one frame of zero length, so that buttons can be pressed at once while the caller
    // still holds the open task.
    Task<bool> Ask()
    {
        Task<bool> task = RateUsPopup::Open();
        Frames::Step(0);
        return task;
    }
    // Page 1 holds the comment field, page 2 the thanks.
    static int Page() { return Popup<RateUsPopup>()->property("states").value<PageSelector*>()->CurrentPage; }
    static void Press(const char* button) { PlayerTest::Press(Popup<RateUsPopup>(), button); }

    std::vector<std::string> Ratings()
    {
        std::vector<std::string> bodies;
        for (const auto& request : Server.Requests("/api/v1/server/rate"))
            bodies.push_back(request.Body.toStdString());
        return bodies;
    }

    Browser Store;
};

TEST_F(RateUsTest, AsksAfterAWonMatchAndAgainWhenThePlayerWanted)
{
    const auto ask = [this](int games, bool hasWon) {
        SetGames(games);
        return RateUsPopup::ShouldShow(hasWon);
    };
    EXPECT_FALSE(ask(2, true));
    EXPECT_FALSE(ask(3, false));
    EXPECT_TRUE(ask(3, true));
    GlobalData::Get().FeatureFlags.DisableRateUs = true;
    EXPECT_FALSE(ask(3, true));
    GlobalData::Get().FeatureFlags.DisableRateUs = false;

    // Putting it off at 10 games holds until 15: at 14 even a win isn't enough, at 15 no win is
    // needed.
    SetGames(10);
    const auto closed = Ask();
    Press("LaterButton");
    EXPECT_TRUE(ResultOf(closed));
    EXPECT_FALSE(ask(14, true));
    EXPECT_TRUE(ask(15, false));
    WaitUntil([this] { return !Ratings().empty(); });
    EXPECT_THAT(Ratings(), ElementsAre(R"({"submit":false,"star":null,"comment":null})"));
}

TEST_F(RateUsTest, LeadsWhoeverGivesAllStarsToTheStore)
{
    const auto closed = Ask();
    Press("Star5");
    Press("SubmitButton");
    EXPECT_TRUE(ResultOf(closed));
    EXPECT_THAT(Ratings(), ElementsAre(R"({"submit":true,"star":5,"comment":null})"));
    EXPECT_THAT(Store.Shown, ElementsAre(Server.Addresses().Server + "/people/example.olvex.app"));
    // Three games and a win would do for a new player, as tested above, so only the rating can be
    // the reason.
    SetGames(3);
    EXPECT_FALSE(RateUsPopup::ShouldShow(true)) << "rated already";
}

TEST_F(RateUsTest, KnowsTheStoreAlsoIfTheServerDoesNot)
{
    // Without items there is no configured address, and the popup falls back to its built-in one.
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {}})"});
    ResultOf(RemoteConfig::Load());
    RateUsPopup::OpenAppReviewPage();
    EXPECT_THAT(Store.Shown, ElementsAre("https://myket.olvex.example/comment/example.olvex.app"));
}

TEST_F(RateUsTest, AsksOthersWhatToDoBetter)
{
    const auto closed = Ask();
    Press("Star3");
    Press("SubmitButton");
    EXPECT_EQ(Page(), 1);
    EXPECT_THAT(Ratings(), IsEmpty());
    GameTest::Press(FindComponent<BaseButton>(Part(Popup<RateUsPopup>(), "Comment")));
    const auto type = [](const QString& key) {
        QKeyEvent press(QEvent::KeyPress, key == "\r" ? Qt::Key_Return : Qt::Key_unknown, {}, key);
        QCoreApplication::sendEvent(&StartedGame::Window(), &press);
    };
    // The expected text has 200 characters: 14 for the words and the line break, 186 for the
    // exclamation marks. The loop types 199 of them, so the emoji is refused, the next mark fits
    // and the last one is refused.
    const std::string end(200 - std::string_view("More goals\nBye").size(), '!');
    for (const char letter : "More goals\rBye" + end.substr(1)) type(QChar(letter));
    // An emoji counts as two characters, and has no room.
    for (const char* const key : {"😀", "!", "!"}) type(key);
    EXPECT_EQ(Page(), 1);
    Press("CommentButton");
    WaitUntil([] { return Page() == 2; });
    EXPECT_THAT(Ratings(),
                ElementsAre(R"({"submit":true,"star":3,"comment":"More goals\nBye)" + end + "\"}"));
    Press("ThanksButton");
    EXPECT_TRUE(ResultOf(closed));
    EXPECT_THAT(Store.Shown, IsEmpty());
}

TEST_F(RateUsTest, GoesWhenTheServerIsOutOfReach)
{
    Server.Plan({.Path = "/api/v1/server/rate", .Times = 9, .Status = 500});
    const auto closed = Ask();
    Press("Star5");
    Press("SubmitButton");
    EXPECT_TRUE(ResultOf(closed));
    EXPECT_THAT(Store.Shown, IsEmpty());
    EXPECT_FALSE(m_Player->UserInfo.IsRated);
}

TEST_F(RateUsTest, TellsWhoeverWaitsThatItWasClearedAway)
{
    const auto closed = Ask();
    // Clearing the stack ends the task with false, whereas the buttons end it with true.
    UIManager::Instance()->ClearPopupStack();
    EXPECT_FALSE(ResultOf(closed));
}

}
