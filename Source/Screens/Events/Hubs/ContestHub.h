#pragma once

#include "Account/UserProfile.h"
#include "Effects/UiDelayedVisualReveal.h"
#include "Events/Hubs/ContestTiles.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

/// A menu that lists contests. Its tiles appear one after the other. It asks players to register, and tells
/// winners about their prizes.
class ContestHub : public Menu
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQmlListProperty<OlvexApp::ContestTiles> contests READ Contests CONSTANT)
    /// Calls the player to register. An animator in it plays the trigger "IsRegistered" afterwards.
    Q_PROPERTY(QQuickItem* notRegisterGroup MEMBER m_NotRegisterGroup)

public:
    bool IsRegistered() const { return m_Player->IsRegistered(); }
    Q_INVOKABLE void OpenRegisterPopup();

protected:
    void OnEnabled() override;
    void OnStarted() override;
    void GoBack() override;

    virtual void UpdateView();
    /// True while something covers the hub, so that nobody would see an animation on it.
    virtual bool IsCovered() const { return UIManager::Instance()->PopupCount() > 0; }
    /// Lets the tiles below `root` appear one after the other.
    void Reveal(QQuickItem* root);
    /// Null while there are no contests.
    OlvexShowEventViewModel* Model() const { return m_Player->Economy->OlvexShowEventViewModel.get(); }

    /// Keeps the profile's data after a logout, until the menu has closed.
    const std::shared_ptr<UserProfile> m_Player = UserProfile::Current();

private:
    QQmlListProperty<ContestTiles> Contests() { return {this, &m_Contests}; }
    void OnRegistered(const UserAuthValueUpdatedEvent&);

    QList<ContestTiles*> m_Contests;
    QQuickItem* m_NotRegisterGroup = nullptr;
    /// The player has just registered: `notRegisterGroup` stays visible for its animation.
    bool m_IsCelebrating = false;
    std::vector<QPointer<UiDelayedVisualReveal>> m_IntroAnimItems;
};

}
