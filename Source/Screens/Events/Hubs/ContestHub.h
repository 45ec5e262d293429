#pragma once

#include "Account/UserProfile.h"
#include "Effects/UiDelayedVisualReveal.h"
#include "Events/Hubs/ContestTiles.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

/// A screen from which players go to their contests. Tiles come one after the other. Whoever isn't registered
/// is called to do so, and whoever has won hears of it.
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

    void BackPressed() override;

protected:
    void OnEnabled() override;
    void OnStarted() override;

    virtual void UpdateView();
    /// Something lies over the hub, where nobody sees it.
    virtual bool IsCovered() const { return UIManager::Instance()->PopupCount() > 0; }
    /// The tiles below an object come in one after the other.
    void Reveal(QQuickItem* root);
    /// Null while there are no contests.
    OlvexShowEventViewModel* Model() const { return m_Player->Economy->OlvexShowEventViewModel.get(); }

    /// Kept for as long as the screen needs to close.
    const std::shared_ptr<UserProfile> m_Player = UserProfile::Current();

private:
    QQmlListProperty<ContestTiles> Contests() { return {this, &m_Contests}; }
    void OnRegistered(const UserAuthValueUpdatedEvent&);

    QList<ContestTiles*> m_Contests;
    QQuickItem* m_NotRegisterGroup = nullptr;
    /// Whoever has just registered sees it with the call to do so.
    bool m_IsCelebrating = false;
    std::vector<QPointer<UiDelayedVisualReveal>> m_IntroAnimItems;
};

}
