/*
 * Checks that players whose tokens have vanished from the server's database get back into the same
 * account, wherever they are. Each parameter names a place and holds the function that leads
 * there; the test calls it, deletes the tokens, confirms the failure dialog and compares the
 * player's id.
 */
#include "Battle/BattleTest.h"
#include "Database.h"
#include "Tutorial/TutorialTest.h"

using namespace testing;

namespace OlvexApp {

// Declared ahead because the fixture takes it as its parameter type, while its function pointer
// takes the fixture.
struct Whereabouts;

/// The server has forgotten the player's token.
class RefusedTokenTest : public TutorialTest, public WithParamInterface<Whereabouts>
{
public:
    void Search()
    {
        Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)});
        GameTest::Press("battleButton");
        WaitUntil([] { return Menu() == "MatchMakingMenu"; });
    }
    void Play() { BattlePlayer::JoinMatch(); }
    void Learn()
    {
        LearnThreeLessons();
        Start();
    }

protected:
    ~RefusedTokenTest() override { Server.PlayAsUsual(); }
};

struct Whereabouts
{
    const char* Name;
    void (*Go)(RefusedTokenTest&);
};

// GoogleTest finds this by its name and would otherwise print the raw bytes.
static void PrintTo(const Whereabouts& place, std::ostream* stream) { *stream << place.Name; }

TEST_P(RefusedTokenTest, LeadsBackToTheSameAccount)
{
    const int player = m_Player->Id();
    GetParam().Go(*this);
    Server.Stop();
    Database(Server.DatabaseFile()).Run("DELETE FROM Tokens");
    Server.Start();
    // Wait for the old profile to go first, or the later wait for a profile would end at once.
    WaitUntil([] { return !UserProfile::Current(); });

    EXPECT_EQ(Dialog()->Text(), Translate("lbl_loading_failure"));
    Answer(DialogPopup::Confirm);
    WaitUntil([] { return UserProfile::Current(); });
    EXPECT_EQ(UserProfile::Current()->Id(), player);
}

INSTANTIATE_TEST_SUITE_P(Each, RefusedTokenTest,
                         Values(Whereabouts{"AtHome", [](RefusedTokenTest&) {}},
                                Whereabouts{"InASearch", [](RefusedTokenTest& test) { test.Search(); }},
                                Whereabouts{"InAMatch", [](RefusedTokenTest& test) { test.Play(); }},
                                Whereabouts{"InALesson", [](RefusedTokenTest& test) { test.Learn(); }}),
                         [](const auto& info) { return std::string(info.param.Name); });

}
