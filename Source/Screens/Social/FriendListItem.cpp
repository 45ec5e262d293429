/*
 * Lets the player end a friendship from a row in the friend list. A tap lays a delete panel over
 * the row, and the panel's button leads to a question. After a yes the panel is dismissed, Deleted
 * is raised, and then the server is asked.
 */
#include "Social/FriendListItem.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "Motion/Tween.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

void FriendListItem::OnCreated()
{
    FriendListItemBase::OnCreated();
    OnClick.Add({this, &FriendListItem::ShowDeletePanel});
}

void FriendListItem::ShowDeletePanel(BaseButton*)
{
    Analytics::DesignEvent("Menu:FriendList:FriendOptions:SelectAFriend");
    // A further tap while the panel is there doesn't create a second one.
    if (!m_DeletePanel) m_DeletePanel = Instantiate(m_DeletePanelTemplate, this);
}

void FriendListItem::DismissClosePanel()
{
    // The pointer is cleared at once, so a repeated call returns early and can't destroy the same
    // panel twice.
    QQuickItem* const panel = std::exchange(m_DeletePanel, nullptr);
    if (!panel) return;
    // The panel takes no more taps while it is animated out.
    panel->setEnabled(false);
    Tween::Create()
        .SetDependency(this)
        .PlayAnimator(FindComponent<Animator>(panel), QStringLiteral("HideDeleteButton"))
        .Call({this, [panel] { Destroy(panel); }})
        .Play();
}

Task<> FriendListItem::AskAndDelete()
{
    const auto answer = co_await DialogPopup::YesOrNo(Translate(QStringLiteral("title_remove_friend")),
                                                      Translate(QStringLiteral("msg_remove_friend")));
    if (answer != DialogPopup::Yes) co_return;
    Analytics::DesignEvent("Menu:FriendList:FriendOptions:RemoveFriend");
    // The panel would cover the row's exit animation.
    DismissClosePanel();
    // Raised without waiting for the server, so the row can leave at once.
    Deleted.Raise();
    const Task<> removal = UserProfile::Current()->RemoveFriend(Friend()->UserId);
    co_await removal;
}

}
