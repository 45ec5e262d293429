/*
 * Checks the dialogs that have to be answered: that they come for their reason, go with it, stay
 * usable while the screens change around them, and end something once tapped. The fixture calls up
 * four such dialogs by planning failures or pushing a message on the test server, and then waits
 * for the dialog's title. The first test piles up three dialogs and watches which of them go. The
 * second runs once per row of a table, carrying one dialog through a duel and, where it outlives
 * the battle, on through the next search and a lesson before answering it.
 */
#include "AppFlow/ChangePhonePopup.h"
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/MadeUpDuel.h"
#include "EventHub.h"
#include "Matchmaking/MatchMakingMenu.h"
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
        // The cast relies on popups marked as MustBeAnswered being dialogs. Their title is the
        // first line of the text: section cuts at line breaks and keeps part 0.
        for (OlvexApp::Popup* const popup : UIManager::Instance()->FindPopups(&IsFinal))
            titles.push_back(static_cast<DialogPopup*>(popup)->Text().section('\n', 0, 0));
        return titles;
    }
    static bool IsFinal(const OlvexApp::Popup* popup) { return popup->MustBeAnswered; }
    static void WaitFor(const char* text)
    {
        // Exactly one dialog may bear the title, so a second copy of the same dialog keeps the
        // wait from ending.
        PlayUntil([text] { return std::ranges::count(Titles(), Translate(text)) == 1; });
    }

    /// The last visible one: the shade behind the dialog is a button, too.
    static BaseButton* Button()
    {
        // Takes the topmost in the order of FindPopups. One such dialog with a visible button has
        // to be open, as neither the list nor the search result is checked for being empty.
        const auto buttons = UIManager::Instance()->FindPopups(&IsFinal).back()->findChildren<BaseButton*>();
        return *std::find_if(buttons.rbegin(), buttons.rend(), std::mem_fn(&QQuickItem::isVisible));
    }
    /// Presses the button, and leaves it again before the finger is lifted.
    void ExpectTouchable(const char* when)
    {
        Settle();
        const BaseButton* const button = Button();
        BattlePlayer::Press(button->mapToScene(button->boundingRect().center()));
        Frames::Step(0.05);
        EXPECT_EQ(button->Look(), BaseButton::Pressed) << when;
        // Lifting the finger on the button would answer the dialog, which the later stages still
        // need. The pointer is therefore moved to the default point first.
        MoveTo({});
        LetGo();
        Settle();
    }

    void FailToReloadBattle()
    {
        // The failure has to be planned before the keys are pressed, since they set off the call
        // that is to meet it.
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
        // The popup may be closed before the answer comes.
        UIManager::Instance()->ClearPopupStack();
        // The window and the items read from it belong to the popup just cleared away, so only the
        // dialog is looked at from here on.
        WaitFor("msg_change_phone_terminate");
    }
    void FailToPay()
    {
        Server.Plan({.Path = "/api/v1/economy/wallet", .Status = 500});
        // Nobody waits for the result here: the failure is noticed by the dialog that it brings.
        FireAndForget(RestAPI::Economy::Wallet());
        WaitFor("err_server");
    }
    void ComeOnAnotherDevice()
    {
        Server.Push("/ws", "ConcurrentDeviceDetected", R"([{"deviceModel": "Phone X"}])");
        WaitFor("err_concurrent_device_detected");
    }
};

// The table's row points to members of the test class, and the test class takes that row as its
// parameter. Declaring the struct first breaks the circle.
struct FinalDialog;

// The using lines make the protected steps public, so that the table outside the class can take
// their addresses.
class EachFinalDialogTest : public FinalDialogTest, public WithParamInterface<FinalDialog>
{
public:
    using FinalDialogTest::ChangePhone;
    using FinalDialogTest::ComeOnAnotherDevice;
    using FinalDialogTest::FailToPay;
    using FinalDialogTest::FailToReloadBattle;
};

TEST_F(FinalDialogTest, GoWithTheirReason)
{
    JoinMatch();
    ChangePhone();
    FailToPay();
    FailToReloadBattle();
    EXPECT_EQ(Titles().size(), 3u);
    PressControlR();
    // No error is planned for the second reload, so the battle is joined again and its dialog
    // goes, leaving 2 of 3. The other two have nothing to do with the battle and wait for the
    // logout.
    PlayUntil([] { return Titles().size() == 2 && Board().TurnTimeout(); });
    m_Player->Logout(ELogoutFlags::None);
    EXPECT_THAT(Titles(), IsEmpty());
}

struct FinalDialog
{
    // Also ends the name of the test, where GoogleTest wants letters, digits and underscores, and
    // no name twice.
    const char* Name;
    void (EachFinalDialogTest::*Come)();
    // When false, the test goes straight from the duel to the answer.
    bool OutlivesTheBattle = true;
    // When true, the answer has to quit the application; otherwise it has to end the user's
    // session.
    bool EndsTheGame = false;
    // The value that SIGNIN_PENDING must have in the device's storage after the answer.
    bool LeadsToTheSignIn = false;
};

// GoogleTest finds this function by the type of its argument and uses it instead of printing the
// bytes of the struct.
static void PrintTo(const FinalDialog& dialog, std::ostream* stream) { *stream << dialog.Name; }

TEST_P(EachFinalDialogTest, StaysUntilItIsAnswered)
{
    const FinalDialog& dialog = GetParam();
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    (this->*dialog.Come)();

    // Publishing the event brings up the duel's popup without a duel being played on the board.
    EventHub<DuelCompletedEventData>::Publish(MadeUpDuel::LostAttack());
    PlayUntil([] { return Popup<BattleSkillFlipPopup>(); });
    ExpectTouchable("in a duel");
    if (dialog.OutlivesTheBattle) {
        // The surrender isn't sent before the player may give up.
        PlayUntil([] { return Me()->GetCanSurrender(); });
        FireAndForget(m_Player->BattleRunnerChannel()->Surrender());
        PlayUntil(&IsOver);
        ExpectTouchable("after a battle");
        Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>()->Press();
        PlayUntil([] { return Menu() == "HomeMenu"; });

        // With a search of a minute there is time to try the dialog and to cancel before the
        // search is over.
        Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)});
        const auto request = [] { return UserProfile::Current()->BattleMakerChannel->Request(); };
        FireAndForget(MatchMakingMenu::RequestMatch(request));
        PlayUntil([] { return Menu() == "MatchMakingMenu"; });
        ExpectTouchable("in a search");
        GameTest::Press("cancelButton");
        PlayUntil([] { return Menu() == "HomeMenu"; });

        TutorialFlags::ReplayScenario("tutorial_scenario_deck");
        PlayUntil([] { return TutorialFlags::Running; });
        ExpectTouchable("in a lesson");
    }
    if (dialog.EndsTheGame) {
        // Quitting the application makes its running event loops return, so this loop stands in
        // for the game's own. The tap is queued to happen inside the loop, as a quit before exec()
        // would be lost on it. If nothing quits within 5 seconds, the loop returns 1 and the
        // expectation fails.
        QEventLoop game;
        QTimer::singleShot(0, &game, [this] { TapOn(Button()); });
        QTimer::singleShot(5'000, &game, [&] { game.exit(1); });
        EXPECT_EQ(game.exec(), 0);
    } else {
        TapOn(Button());
        EXPECT_FALSE(UserSession::Current());
    }
    EXPECT_EQ(Storage::UserPref::GetBool(Device, Storage::SIGNIN_PENDING), dialog.LeadsToTheSignIn);
}

INSTANTIATE_TEST_SUITE_P(
    Of, EachFinalDialogTest,
    Values(FinalDialog{.Name = "ABattleOutOfStep",
                       .Come = &EachFinalDialogTest::FailToReloadBattle,
                       .OutlivesTheBattle = false},
           FinalDialog{
               .Name = "AChangedPhone", .Come = &EachFinalDialogTest::ChangePhone, .LeadsToTheSignIn = true},
           FinalDialog{.Name = "AFailedPayment", .Come = &EachFinalDialogTest::FailToPay},
           FinalDialog{.Name = "AnotherDevice",
                       .Come = &EachFinalDialogTest::ComeOnAnotherDevice,
                       .EndsTheGame = true}),
    [](const auto& dialog) { return dialog.param.Name; });

}
