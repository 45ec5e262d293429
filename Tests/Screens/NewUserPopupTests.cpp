/*
 * Plays the popup in which a new player picks a name and an avatar through its own field, button
 * and avatar items, and checks what the player ends up with. The fixture opens the popup before
 * each test, and replies of the server are planned before the press that asks for them. A press
 * only starts the work, so its outcome is awaited instead of being read right afterwards.
 */
#include "AppFlow/NewUserPopup.h"

#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

class NewUserPopupTest : public PlayerTest
{
protected:
    NewUserPopupTest()
    {
        NewUserPopup::Open();
        Frames::Step(0);
    }

    // The popup has to be open, for it is used without a check.
    static void Confirm(const QString& name)
    {
        const auto* const popup = Popup<NewUserPopup>();
        popup->property("usernameField").value<InputField*>()->SetText(name);
        popup->property("confirmButton").value<BaseButton*>()->Press();
    }

    /// While the last try is still being worked on, the button does nothing.
    static void ConfirmUntilClosed(const QString& name)
    {
        // Each round presses again, so a press that was ignored does no harm. The popup is looked
        // up anew after the press, which may have closed it.
        WaitUntil([&] {
            if (Popup<NewUserPopup>()) Confirm(name);
            return !Popup<NewUserPopup>();
        });
    }

    // The second avatar if the first one is active, else the first, so the player needs at least
    // two.
    const std::shared_ptr<Avatar> m_Other =
        m_Player->Avatars[m_Player->Avatars.front() == m_Player->ActiveAvatar ? 1 : 0];
};

TEST_F(NewUserPopupTest, LeadsHomeWithANameAndAFace)
{
    // Starts away from home, so that finding HomeMenu at the end shows that the popup led there.
    UIManager::Instance()->SetMenu("GalleryMenu", false);
    Confirm("ab");
    EXPECT_EQ(Dialog()->Text(), Translate("err_username_invalid"));
    Answer(DialogPopup::Confirm);
    ASSERT_TRUE(Popup<NewUserPopup>());

    Press(Popup<NewUserPopup>(), m_Other->Name.toUtf8());
    ConfirmUntilClosed("abc");
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_TRUE(IsReported("Tutorial:BattleEnded:SetNameAndAvatar"));

    // Logs in anew, so that the name and the avatar come from a fresh load.
    const auto known = ResultOf(UserProfile::LoginAndLoadUser());
    EXPECT_EQ(known->Name, "abc");
    EXPECT_EQ(known->ActiveAvatar->Id, m_Other->Id);
}

TEST_F(NewUserPopupTest, ClosesWhileItIsCovered)
{
    const QPointer<QQuickItem> cover =
        Popup<NewUserPopup>()->property("progress").value<InProgressAnimationHandler*>()->parentItem();
    Server.Plan({.Path = "/api/v1/user/update-username", .DelayMilliseconds = 600});
    Confirm("abc");
    double last = 0;
    // While the popup is open its cover may only get darker: 0.4 followed by 0.3 would fail. The
    // popup is looked up first, because the cover may be gone along with it.
    const auto isClosed = [&] {
        if (!Popup<NewUserPopup>()) return true;
        EXPECT_GE(cover->opacity(), last) << "the window lights up once more";
        last = cover->opacity();
        return false;
    };
    WaitUntil(isClosed);
    EXPECT_EQ(last, 1);
}

TEST_F(NewUserPopupTest, GoesBackToTheOldFaceWhenTheNewOneIsRefused)
{
    const auto isChosen = [](const Avatar& avatar) {
        return IsActiveSelf(
            dynamic_cast<AvatarSelectionItem*>(Part(Popup<NewUserPopup>(), avatar.Name.toUtf8()))
                ->SelectedBG);
    };
    const auto own = m_Player->ActiveAvatar;
    Press(Popup<NewUserPopup>(), m_Other->Name.toUtf8());
    EXPECT_TRUE(isChosen(*m_Other));
    Server.Plan({.Path = "/api/v1/avatars/change", .Body = R"({"status":false})"});
    Confirm("");
    WaitUntil([&] { return isChosen(*own); });
    EXPECT_FALSE(isChosen(*m_Other));

    ConfirmUntilClosed("");
    EXPECT_EQ(UserProfile::Current()->Name, m_Player->Name);
}

TEST_F(NewUserPopupTest, ShowsOnWhichSideMoreFacesAre)
{
    // The popup from the constructor was filled before the avatars below were added.
    UIManager::Instance()->ClearPopupStack();
    for (int i = 0; i < 30; ++i) m_Player->Avatars.push_back(m_Other);
    const auto* const picker = NewUserPopup::Open()->property("avatarSelection").value<UIAvatarSelection*>();
    Frames::Step(0);
    StartedGame::Window().grabWindow();
    const auto arrows = [picker] {
        const auto isShown = [picker](const char* arrow) {
            return picker->property(arrow).value<QQuickItem*>()->isVisible();
        };
        return std::pair(isShown("upArrow"), isShown("downArrow"));
    };
    // Position 0 is the end of the list, where only the arrow up is left. Halfway neither arrow
    // shows.
    auto* const view = picker->property("scrollView").value<ScrollView*>();
    EXPECT_EQ(arrows(), std::pair(false, true));
    view->SetVerticalPosition(0.5);
    EXPECT_EQ(arrows(), std::pair(false, false));
    view->SetVerticalPosition(0);
    EXPECT_EQ(arrows(), std::pair(true, false));
}

}
