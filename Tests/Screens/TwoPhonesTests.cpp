/*
 * Signs one player in on two phones and checks that the phone under test, on reconnecting, doesn't
 * push out the other. The app itself is the first phone; raw hub clients speak for the second on
 * both hubs. The line must be lost before the second phone logs in, and its match state is noted
 * before the first phone is watched, so that any change shows up.
 */
#include "App.h"
#include "MatchDayTest.h"
#include "RawHubClient.h"

using namespace testing;
using LocalServer::HubRecord;
using LocalServer::RawHubClient;
using LocalServer::TestPlayer;

namespace OlvexApp {

using EState = RealtimeChannel::EState;
using EStateType = BattleStreamState::EStateType;

/// What the player does on the other phone when this one reconnects.
BOOST_DEFINE_ENUM_CLASS(EElsewhere, SignedIn, SignedInBeforeARestart, Searching, Playing)

static void PrintTo(EElsewhere elsewhere, std::ostream* stream)
{
    *stream << EnumName(elsewhere).toStdString();
}

/// The player has put this phone away, and goes on playing on another one.
class TwoPhonesTest : public MatchDayTest, public WithParamInterface<EElsewhere>
{
protected:
    TestPlayer On(const char* phone)
    {
        // Both phones carry the same token and player id and differ only in the phone's name. The
        // prefix is cut off because `TestPlayer` is given the bare token.
        return {Server, phone, UserSession::Authorization().toUtf8().mid(qstrlen("Bearer ")), m_Player->Id()};
    }

    void LoseTheLine()
    {
        for (const char* const hub : {"/ws", "/battle"}) Server.DropClients(hub);
        // The app notices a dropped connection only after a while. Without this wait the other
        // phone could log in while a channel here still counts as connected.
        WaitUntil([this] {
            return m_Player->AppChannel->State() == EState::Reconnecting &&
                   m_Player->BattleMakerChannel->State() == EState::Reconnecting;
        });
    }

    static bool IsNotice(const HubRecord& record) { return record.Target == "ConcurrentDeviceDetected"; }
};

TEST_P(TwoPhonesTest, TheOneThatWasLeftDisturbsNobody)
{
    const EElsewhere elsewhere = GetParam();
    const TestPlayer thisPhone = On(App::UDID().toUtf8()), otherPhone = On("another phone");
    LoseTheLine();

    otherPhone.Login();
    if (elsewhere == EElsewhere::SignedInBeforeARestart) {
        Server.Stop();
        Server.Start();
    }
    RawHubClient game(Server, "/ws", otherPhone), matches(Server, "/battle", otherPhone);
    if (elsewhere == EElsewhere::Searching) Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)});
    const bool wantsToPlay = elsewhere == EElsewhere::Searching || elsewhere == EElsewhere::Playing;
    if (wantsToPlay) matches.Call("Request");
    if (elsewhere == EElsewhere::Playing) matches.WaitForMessage<MatchOverviewEvent>("MatchPrepared");
    const auto state = [&] { return matches.Ask<BattleStreamState>("GetCurrentState").Type; };
    const EStateType before = state();

    Question("title_concurrent_device_detected");
    StepFor(5);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_EQ(state(), before);
    EXPECT_THAT(game.Listen("Deck_GetActive"), Not(Contains(Truly(&IsNotice))));

    // The player comes back to the first one.
    thisPhone.Login();
    // The same clients do get the notice after a real login here, which shows that the silence
    // above wasn't just a deaf connection.
    game.WaitForMessage<ConcurrentDeviceDetectedEvent>("ConcurrentDeviceDetected");
    EXPECT_TRUE(matches.IsThrownOut());
}

INSTANTIATE_TEST_SUITE_P(Each, TwoPhonesTest,
                         Values(EElsewhere::SignedIn, EElsewhere::SignedInBeforeARestart,
                                EElsewhere::Searching, EElsewhere::Playing),
                         PrintToStringParamName());

}
