#include "AppFlow/ChangePhonePopup.h"
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/MadeUpDuel.h"
#include "EventHub.h"
#include "Home/Matchmaking/MatchMakingMenu.h"
#include "Networking/RestAPI/Economy.h"
#include "TutorialFlags.h"
#include "Widgets/InputField.h"

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

/// Dialogs whose button ends something, in a battle and on the way to the next one.
class FinalDialogTest : public BattleTest
{
protected:
    static std::vector<QString> Titles()
    {
        std::vector<QString> titles;
        for (OlvexApp::Popup* const popup : UIManager::Instance()->FindPopups(&IsFinal))
            titles.push_back(static_cast<DialogPopup*>(popup)->Text().section('\n', 0, 0));
        return titles;
    }
    static bool IsFinal(const OlvexApp::Popup* popup) { return popup->MustBeAnswered; }
    static void WaitFor(const char* text)
    {
        PlayUntil([text] { return std::ranges::count(Titles(), Translate(text)) == 1; });
    }

    void FailToLoadAnew()
    {
        Server.PlanCall({.Hub = "/moderator/battle", .Method = "Connect", .Error = "busy"});
        PressControlR();
        WaitFor("msg_resyncmatch_failed");
    }
    void ChangePhone()
    {
        Server.Plan({.Path = "/api/v1/user/verify-phone", .Body = R"({"status":0})"});
        ChangePhonePopup::Open();
        auto* const window = Popup<ChangePhonePopup>();
        window->property("verifyField").value<InputField*>()->SetText("12345");
        window->property("verifyOtpButton").value<BaseButton*>()->Press();
        // It may be gone when the answer comes.
        UIManager::Instance()->ClearPopupStack();
        WaitFor("msg_change_phone_terminate");
    }
    void FailToPay()
    {
        Server.Plan({.Path = "/api/v1/economy/wallet", .Status = 500});
        FireAndForget(RestAPI::Economy::Wallet());
        WaitFor("err_server");
    }
    void ComeOnAnotherDevice()
    {
        Server.Push("/ws", "ConcurrentDeviceDetected", R"([{"deviceModel": "Phone X"}])");
        WaitFor("err_concurrent_device_detected");
    }
};

TEST_F(FinalDialogTest, StayUntilTheyAreAnswered)
{
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    ChangePhone();
    FailToPay();
    ComeOnAnotherDevice();
    const auto all = Titles();
    ASSERT_EQ(all.size(), 3u);
    const auto expectAll = [&](const char* when) {
        EXPECT_EQ(Titles(), all) << when;
        const auto open = UIManager::Instance()->FindPopups([](OlvexApp::Popup*) { return true; });
        EXPECT_TRUE(IsFinal(open.back())) << when;
    };

    FailToLoadAnew();
    EXPECT_EQ(Titles().size(), 4u);
    PressControlR();
    PlayUntil([] { return Titles().size() == 3 && Board().TurnTimeout(); });

    EventHub<DuelCompletedEventData>::Publish(MadeUpDuel::LostAttack());
    PlayUntil([] { return Popup<BattleSkillFlipPopup>(); });
    expectAll("in a duel");
    PlayUntil([] { return Me()->GetCanSurrender(); });
    FireAndForget(m_Player->BattleRunnerChannel()->Surrender());
    PlayUntil(&IsOver);
    expectAll("after a battle");
    Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>()->Press();
    PlayUntil([] { return Menu() == "HomeMenu"; });

    Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)});
    const auto request = [] { return UserProfile::Current()->BattleMakerChannel->Request(); };
    FireAndForget(MatchMakingMenu::RequestMatch(request));
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    Settle();
    expectAll("in a search");
    GameTest::Press("cancelButton");
    PlayUntil([] { return Menu() == "HomeMenu"; });

    TutorialFlags::ReplayScenario("tutorial_scenario_deck");
    PlayUntil([] { return TutorialFlags::Running; });
    Settle();
    expectAll("in a lesson");

    // The answer to one is the end of all.
    static_cast<DialogPopup*>(UIManager::Instance()->FindPopups(&IsFinal)[1])
        ->CloseWithResult(DialogPopup::Confirm);
    EXPECT_FALSE(UserSession::Current());
    EXPECT_THAT(Titles(), IsEmpty());
}

}
