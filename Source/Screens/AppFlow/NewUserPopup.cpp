#include "AppFlow/NewUserPopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Device.h"
#include "EventHub.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

NewUserPopup* NewUserPopup::Open() { return UIManager::Instance()->OpenPopup<NewUserPopup>(); }

void NewUserPopup::OnCreated()
{
    m_ConfirmButton->OnClickThrottle.Add(this, &NewUserPopup::Confirm);
    // A phone's keyboard covers the avatars, so there the player has to open and close it.
    if (Device::Platform() != EPlatform::Desktop) return;
    m_UsernameField->setFocus(true);
    m_UsernameField->ConfirmButton = m_ConfirmButton;
}

// Calls that fail show their error themselves. The popup stays open for another try.
Task<> NewUserPopup::Confirm(BaseButton*)
{
    // The window closes while it is still covered. Otherwise it would light up once more.
    co_await m_Progress->WaitForTaskWithAnimation(Save(m_UsernameField->Text()),
                                                  {this, &NewUserPopup::Leave});
}

void NewUserPopup::Leave(bool isSaved)
{
    if (!isSaved) return;
    Analytics::DesignEvent("Tutorial:BattleEnded:SetNameAndAvatar");
    OnSaved.RaiseEach();
    Close();
    UIManager::Instance()->SetMenu(QStringLiteral("HomeMenu"), true);
}

Task<bool> NewUserPopup::Save(QString name)
{
    if (!name.trimmed().isEmpty()) {
        const Task<> change = UserProfile::Current()->ChangeName(name);
        co_await change;
        EventHub<UsernameChangedEvent>::Publish({name});
    }
    co_return co_await m_AvatarSelection->UpdateSelected();
}

}
