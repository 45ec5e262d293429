#pragma once

#include "Events/Hubs/ContestHub.h"
#include "Events/Poll/FanSidePollScreen.h"
#include "Manager/MenuAccess.h"

namespace OlvexApp {

/// Everything about the Olvex show: its contests, the draft, the lottery, the poll among its fans, and the
/// partner that broadcasts it. One golden button is the player's next step.
class OlvexShowHubMenu : public ContestHub, public MenuAccess<OlvexShowHubMenu>
{
    Q_OBJECT
    QML_ELEMENT
    /// "Register", then "Link" until the account at the partner is linked, then "Linked".
    Q_PROPERTY(OlvexApp::PageSelector* userState MEMBER m_UserState)
    /// How many days the subscription at the partner still runs.
    Q_PROPERTY(QString caption MEMBER m_Caption NOTIFY changed)
    /// Once the subscription has ended, only a new link brings points again.
    Q_PROPERTY(bool isSubActive READ IsSubActive NOTIFY changed)
    /// The tiles in it appear one after another.
    Q_PROPERTY(QQuickItem* itemsRoot MEMBER m_ItemsRoot)
    /// The tile of another partner, a shop. Hidden until the account is linked.
    Q_PROPERTY(QQuickItem* digiKalaItemView MEMBER m_DigiKalaItemView)
    Q_PROPERTY(OlvexApp::FanSidePollScreen* fanSideScreen MEMBER m_FanSideScreen)
    Q_PROPERTY(bool hasVideo READ HasVideo CONSTANT)

public:
    /// Waits for its turn on `screen`, and tells the player of a prize that they don't know of yet. False
    /// when there is none, or the player has left.
    static Task<bool> TryOpenEventWinner(QPointer<Menu> screen);

    Q_INVOKABLE void OpenFanSideScreen();
    Q_INVOKABLE void OpenWatchUrl();
    Q_INVOKABLE void OpenFilimoLinkPopup();
    Q_INVOKABLE void OpenRedeemPage();
    Q_INVOKABLE void OpenDigiKalaURL();

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnBackPressedCustomCode() override;
    bool IsCovered() const override;

private:
    void LiveUpdate(int) { UpdateUserState(); }
    void UpdateUserState();
    Task<> LinkFilimo();
    static bool IsSubActive() { return UserSession::IsFilimoSubActive(); }
    static bool HasVideo();

    PageSelector* m_UserState = nullptr;
    QQuickItem* m_ItemsRoot = nullptr;
    QQuickItem* m_DigiKalaItemView = nullptr;
    FanSidePollScreen* m_FanSideScreen = nullptr;
    QString m_Caption;
};

}
