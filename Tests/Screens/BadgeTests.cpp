/*
 * Adds and removes ids under a scope and checks the number that a badge made from QML shows for
 * it. Both tests read a badge through one helper, which gives an empty string while nothing is
 * visible. One test follows the count through each change and through the loss of the session, the
 * other through a logout and a new login on the same navigation bar.
 */
#include "Badges/Badge.h"

#include "EventHub.h"
#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

class BadgeTest : public PlayerTest
{
protected:
    static QQuickItem* MakeBadge(const QByteArray& scope)
    {
        QQmlComponent badge(&StartedGame::Engine());
        badge.setData("import Olvex.UI\nBadgeMark { badgeScope: '" + scope + "' }", {});
        return Instantiate(&badge, UIManager::Instance()->CurrentMenu());
    }
    static QString Shown(const QQuickItem* badge)
    {
        // The text counts only while the badge's first child is visible, so a stale text on a
        // hidden badge reads as empty.
        return badge->childItems().front()->isVisible() ? badge->property("text").toString() : QString();
    }
};

TEST_F(BadgeTest, CountsWhatThePlayerHasNotLookedAt)
{
    IBadges::Current->Add("album", {"A-1"});
    const QQuickItem* const album = MakeBadge("album");
    const QQuickItem* const deck = MakeBadge("deck-builder");
    EXPECT_EQ(Shown(album), "1");
    EXPECT_EQ(Shown(deck), "");

    IBadges::Current->Add("album", {"A-1", "B-2"});
    IBadges::Current->Add("album", {});
    EXPECT_EQ(Shown(album), "2") << "each counts once";
    EXPECT_THAT(BadgeManager::GetAllInScope("album"), ElementsAre("A-1", "B-2"));
    BadgeManager::Remove("album", "A-1");
    // C-3 was not added before, so removing it has to leave the count at 1.
    BadgeManager::Remove("album", "C-3");
    EXPECT_EQ(Shown(album), "1");
    EXPECT_FALSE(BadgeManager::Check("album", "A-1"));
    EXPECT_EQ(Shown(deck), "");

    UserSession::SetCurrent(nullptr);
    EXPECT_EQ(Shown(MakeBadge("album")), "") << "they belong to the player";
}

TEST_F(BadgeTest, ForgetsThePlayerWhoLeft)
{
    const QQuickItem* const badge =
        FindComponent<Badge>(FindByName(UIManager::Instance()->NavigationBar, u"GalleryMenu"));
    IBadges::Current->Add("album", {"A-1"});
    EXPECT_EQ(Shown(badge), "1");

    Storage::UserPref::DeleteAll(Device, {});
    m_Player->Logout(ELogoutFlags::DeleteToken);
    Frames::Step(0.1);
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    UIManager::Instance()->SetMenu("HomeMenu", false);
    WaitUntil([badge] { return badge->isVisible(); });
    EXPECT_EQ(Shown(badge), "");
}

}
