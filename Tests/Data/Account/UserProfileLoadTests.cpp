/*
 * Runs the login that loads a whole profile and checks the steps it reports, the requests that
 * reach the test server and what remains when a step fails, is cancelled or meets an unusable
 * answer. The tests that need a special answer plan it first, then log in and look at the current
 * profile and the recorded requests. A second login within a test follows a logout, and where
 * requests are compared the server's record is reset in between. The catalogue file on the device
 * outlives a logout, so a later login depends on what an earlier one has stored.
 */
#include "ProfileTest.h"

#include "ApplicationPaths.h"

#include <QDir>
#include <QFile>

using namespace testing;

namespace OlvexApp {

using UserPref = Storage::UserPref;

class UserProfileLoadTest : public ProfileTest
{
protected:
    /// Leaves out the requests that are sent in the background after the load.
    std::vector<std::string> LoadCalls()
    {
        std::vector<std::string> calls = Calls();
        // The entry avatars/list itself stays and what follows it goes. If the request is missing,
        // the list is returned whole, so a comparison shows what was sent instead.
        const auto last = std::ranges::find(calls, "avatars/list");
        if (last != calls.end()) calls.erase(last + 1, calls.end());
        return calls;
    }
};

TEST_F(UserProfileLoadTest, FetchesEverythingAndTheCatalogueOfPrintedCardsOnlyOnce)
{
    std::vector<std::string> steps;
    std::vector<float> progress;
    const auto report = [&](const QString& step, float share) {
        // The profile may become current only after the last step has been reported. Otherwise a
        // screen could get hold of a player whose data are half loaded.
        EXPECT_FALSE(UserProfile::Current());
        steps.push_back(step.toStdString());
        progress.push_back(share);
    };
    const auto logins = Count<UserLoginEvent>();
    // Set beforehand, so that the check further down proves that a finished load clears it.
    // Without this line the flag could be false because nobody had set it.
    UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING, true);
    const auto newcomer = ResultOf(UserProfile::LoginAndLoadUser(report));

    EXPECT_THAT(steps,
                ElementsAre("Login", "LoadPhysicalCardsData", "LoadDigitalCardsData", "LoadUserAlbum",
                            "LoadUserLibrary", "LoadFriends", "UpdateMessenger", "LoadEconomy", "LoadNews",
                            "LoadAvatars", "StreamConnection", "PrepareDeckPresets", "SendFCMToken"));
    // The steps share the range from 0 to 1 evenly: "Login" reports 0 / 12 = 0, "UpdateMessenger"
    // 6 / 12 = 0.5 and "SendFCMToken" 12 / 12 = 1.
    for (int i = 0; i < 13; ++i) EXPECT_FLOAT_EQ(progress.at(i), i / 12.f);
    const std::vector<std::string> calls = LoadCalls();
    EXPECT_THAT(calls,
                ElementsAre("auth/login", "server/ping", "server/patch-notes", "cards/info",
                            "digitalcards/info", "cards/album", "digitalcards/user-owned", "friends/mine",
                            "messenger/message/overview", "roads/trophy", "roads/level", "roads/vip",
                            "economy/wallet", "economy/setting", "cardset/info", "user/profile",
                            "dailyrewards/info", "idlerewards/info", "RewardPages/info",
                            "battlerewards/summary", "server/news", "avatars/list"));
    EXPECT_EQ(newcomer, UserProfile::Current());
    EXPECT_EQ(*logins, 1);
    EXPECT_FALSE(UserPref::GetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING));

    // The record is reset after the logout and before the login, so the returned calls belong to
    // the new load alone.
    const auto loadAgain = [&] {
        Rest();
        UserProfile::Current()->Logout(ELogoutFlags::None);
        Server.Reset();
        const auto player = Login();
        EXPECT_EQ(player->Id(), newcomer->Id());
        EXPECT_EQ(player->Cards().size(), newcomer->Cards().size());
        return LoadCalls();
    };
    std::vector<std::string> fewerCalls = calls;
    std::erase(fewerCalls, "cards/info");
    EXPECT_EQ(loadAgain(), fewerCalls);

    QFile catalogue(ApplicationPaths::Data() + "/file_storage/cards.json");
    // Half of the file can't be parsed any more. The load has to treat it like a missing one and
    // fetch the cards again; the load after that finds a complete file and saves the request.
    catalogue.resize(catalogue.size() / 2);
    EXPECT_EQ(loadAgain(), calls);
    EXPECT_EQ(loadAgain(), fewerCalls);
}

TEST_F(UserProfileLoadTest, AsksAtEachLoginForThePrintedCardsOfAServerThatHasNoneYet)
{
    // The patch number is 9 at both logins, so a new number can't be the reason why the second one
    // asks for the cards.
    const auto plan = [this](const char* notes) {
        Server.Plan({.Path = "/api/v1/server/patch-notes",
                     .Body = QStringLiteral(R"({"patchNo": 9, "changes": "%1"})").arg(notes)});
    };
    plan("A new server");
    Server.Plan({.Path = "/api/v1/cards/info", .Body = R"({"players": [], "coaches": []})"});
    const auto player = Login();
    EXPECT_TRUE(player->Cards().empty());
    EXPECT_EQ(UserPref::GetString(player->PrefsId(), Storage::PATCH_NOTE_CONTENT), "A new server");
    EXPECT_EQ(UserPref::GetInt(player->PrefsId(), Storage::PATCH_NOTE_SEEN), 9)
        << "The notes would come again.";

    Rest();
    player->Logout(ELogoutFlags::None);
    plan("");
    // The empty answer was planned for one request. This login gets the server's own cards,
    // provided that it asks for them and doesn't trust the empty catalogue from before.
    EXPECT_FALSE(Login()->Cards().empty());
}

TEST_F(UserProfileLoadTest, LeavesOutPrintedCardsThatOnlyNewerVersionsKnow)
{
    const QString known = Login()->Cards().begin()->first;
    // The catalogue is fetched once more, but not at each login.
    for (const std::size_t downloads : {1, 0}) {
        Rest();
        UserProfile::Current()->Logout(ELogoutFlags::None);
        Server.Reset();
        Server.Plan({.Path = "/api/v1/cards/album",
                     .Times = 2,
                     .Body = QStringLiteral(R"({"items": {"N99A00001": 1, "%1": 2}})").arg(known)});
        EXPECT_THAT(Login()->Album(), ElementsAre(Pair(Pointee(Field(&Card::Id, known)), 2)));
        EXPECT_EQ(Server.Requests("/api/v1/cards/info").size(), downloads);
    }
}

// The load fails before the first connection to a hub, and after it.
TEST_F(UserProfileLoadTest, LeavesNothingBehindWhenAStepFails)
{
    const auto logins = Count<UserLoginEvent>();
    const auto notices = Count<DraftEventStatusChangedEvent>();
    for (const char* const path : {"/api/v1/roads/vip", "/battle/negotiate"}) {
        Server.Plan({.Path = path, .Status = 500});
        FailureOf<Exception>(UserProfile::LoginAndLoadUser());
        EXPECT_FALSE(UserProfile::Current()) << path;
    }
    EXPECT_EQ(*logins, 0);

    Login();
    EXPECT_EQ(*logins, 1);
    // A connection that was left open would receive the message as well.
    Server.Push(AppHub, "DraftEvent_Started");
    // This message marks the end of the wait: once the link shows, the draft message sent before
    // it has arrived too, and the number of notices can be judged.
    Server.Push(AppHub, "Filimo_Updated", R"([{"expiry": 70}])");
    WaitUntil([] { return UserProfile::IsFilimoLinked(); });
    EXPECT_EQ(*notices, 1);
}

TEST_F(UserProfileLoadTest, NamesWhatIsWrongWithAnAnswer)
{
    const struct
    {
        const char* Path;
        const char* Answer;
        // A part of the error's text. It has to contain the offending id, so that the message
        // alone tells which entry of a long answer is wrong.
        const char* Value;
    } cases[]{
        {"cards/info",
         R"({"players": [], "coaches": [], "stadiums": [{"id": "S24A00001"}, {"id": "S24A00001"}]})",
         "S24A00001 comes twice"},
        {"digitalcards/info", R"({"cards": [{"id": 7001}, {"id": 7001}]})", "7001 comes twice"},
        {"digitalcards/user-owned", R"({"ids": [{"id": 7002}]})", "lacks the player's card 7002"},
        {"friends/mine", R"({"items": [{"userId": 7003}, {"userId": 7003}]})", "7003 comes twice"},
    };
    for (const auto& [path, answer, value] : cases) {
        Server.Plan({.Path = QStringLiteral("/api/v1/") + path, .Body = answer});
        EXPECT_THAT(FailureOf<Exception>(UserProfile::LoginAndLoadUser()).what(), HasSubstr(value));
    }
    Server.PlanCall({.Hub = AppHub, .Method = "Deck_GetCards", .Result = RawJson("[1, 2]")});
    EXPECT_THAT(FailureOf<Exception>(UserProfile::LoginAndLoadUser()).what(),
                HasSubstr("Deck 0 has 2 slots"));
    // None of the five failed loads above may keep the next one from succeeding.
    Login();
}

TEST_F(UserProfileLoadTest, ChoosesTheNearestDeckIfTheServerNamesOneThatDoesNotExist)
{
    // The decks are numbered from 0 to 4, so 5 lies just behind the last one and the nearest is 4.
    Server.PlanCall({.Hub = AppHub, .Method = "Deck_GetActive", .Result = RawJson("5")});
    EXPECT_EQ(Login()->ActiveDeckPreset()->DeckId, 4);
}

TEST_F(UserProfileLoadTest, EndsWithItsLogin)
{
    for (const char* const path :
         {"/api/v1/server/patch-notes", "/api/v1/roads/vip", "/api/v1/server/news", "/battle/negotiate"}) {
        // The pass before has left a foreign token, with which this load could not begin as a new
        // login.
        UserSession::SetAuthorization("");
        Server.Reset();
        // The delay keeps the request open long enough for the token to change while the load
        // waits for this very path.
        Server.Plan({.Path = path, .DelayMilliseconds = 100});
        const auto load = UserProfile::LoginAndLoadUser();
        WaitUntil([&] { return !Server.Requests(path).empty(); });
        UserSession::SetAuthorization("Bearer of somebody else");
        // Another token means another session. The load has to end as cancelled, not as failed,
        // and must not make its player the current one.
        FailureOf<OperationCancelledException>(load);
        EXPECT_FALSE(UserProfile::Current()) << path;
    }
}

TEST_F(UserProfileLoadTest, NeedsNoRoomForTheCatalogue)
{
    const QString file = ApplicationPaths::Data() + "/file_storage/cards.json";
    QFile::remove(file);
    // A directory now stands where the file belongs, so the catalogue can't be written. The load
    // must go on with the cards it has just received.
    QDir().mkpath(file);
    EXPECT_GT(Login()->Cards().size(), 0u);
    QDir().rmdir(file);
}

TEST_F(UserProfileLoadTest, ForgetsATokenThatTheServerDoesNotKnow)
{
    UserSession::SetAuthorization("Bearer of another server");
    FailureOf<Exception>(UserProfile::LoginAndLoadUser());
    // If the refused token were kept, the next login would send it again and fail in the same way.
    EXPECT_EQ(UserSession::Authorization(), "");
    Login();
}

TEST_F(UserProfileLoadTest, RefillsTheLibraryThatAScreenHolds)
{
    const auto player = Login();
    // A reference, such as a screen would hold, whereas the line below makes a copy. The later
    // checks therefore see what an update does to the very object that is on display.
    const auto& shown = player->Library();
    const auto before = shown;
    // The unknown card 7002 comes second. An update that filled the library while still reading
    // would have changed it before the error shows; the whole answer has to be checked first.
    Server.Plan({.Path = "/api/v1/digitalcards/user-owned", .Body = R"({"ids": [{"id": 1}, {"id": 7002}]})"});
    FailureOf<Exception>(player->UpdateLibrary());
    EXPECT_EQ(shown, before);

    const auto isNew = [&](const auto& card) { return std::ranges::count(before, card.second) == 0; };
    const auto card = std::ranges::find_if(player->DigitalCards(), isNew)->second;
    // A card that the player doesn't own has the default date, which lies before the date of any
    // card obtained later.
    EXPECT_EQ(player->GetLibraryObtainedDate(card->Id, {}), DateTime());
    Server.Give({.UserId = player->Id(), .Cards = {card->Id}});
    ResultOf(player->UpdateLibrary());
    EXPECT_EQ(shown.size(), before.size() + 1);
    EXPECT_THAT(shown, Contains(card));
    EXPECT_GT(player->GetLibraryObtainedDate(card->Id, {}), DateTime());
}

}
