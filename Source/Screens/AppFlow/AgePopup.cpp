/*
 * Runs the form for age and province, from opening to reward. When the popup starts, it shows the
 * possible gains and loads the provinces in the background. Confirming sends the answers and at
 * once marks the profile, books the reward and runs the callback, without waiting for the server.
 * The server's answer is handled by a free coroutine that touches no member of the popup.
 */
#include "AppFlow/AgePopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/IEconomyBar.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Server.h"
#include "Networking/RestAPI/User.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::Translate;

void AgePopup::Open(Handler<> whenConfirmed)
{
    // Without a popup, the callback is dropped and never runs. Setting it after opening is early
    // enough, since only a click on the confirm button calls it.
    if (auto* const popup = UIManager::Instance()->OpenPopup<AgePopup>())
        popup->m_OnConfirmed = whenConfirmed;
    Analytics::DesignEvent("Menu:UserInfo:Opened");
}

void AgePopup::OnCreated() { m_ConfirmButton->OnClick.Add({this, &AgePopup::Confirm}); }

void AgePopup::CloseButton_OnClick()
{
    Close();
    Analytics::DesignEvent("Menu:UserInfo:Closed");
}

void AgePopup::OnStarted()
{
    Popup::OnStarted();
    ShowRewards();
    m_State->SetPage(QStringLiteral("Info"), false);
    Analytics::DesignEvent("Menu:UserInfo:StartPopUp");
    // The popup doesn't wait for the list. Until a province is selected, `Confirm` refuses the
    // form.
    FireAndForget(LoadProvinces());
}

/// What the server pays for the answers.
static ResourceAmounts FormReward()
{
    ResourceAmounts gains;
    // Leaves out amounts of zero or less, so a resource is in the result only if there is
    // something to gain.
    for (const auto& [resource, amount] : UserProfile::Current()->Economy->Settings->AgeAndProvinceReward)
        if (amount > 0) gains[resource] = amount;
    return gains;
}

void AgePopup::ShowRewards()
{
    constexpr std::array order{EResourceType::Gold, EResourceType::TokenA, EResourceType::Gem};
    const ResourceAmounts gains = FormReward();
    for (std::size_t i = 0; i < order.size(); ++i) {
        // Null when the resource brings no gain, and the pointer then serves as the flag that
        // hides the view. With 100 gold and 5 gems, views 0 and 2 are shown and view 1 is hidden.
        // `m_Rewards` therefore needs at least three views in the order of this array.
        const int* const amount = gains.Find(order[i]);
        SetActive(m_Rewards[int(i)], amount);
        if (amount) m_Rewards[int(i)]->Init(order[i], *amount);
    }
}

Task<> AgePopup::LoadProvinces()
{
    try {
        const auto provinces = RestAPI::Present(co_await RestAPI::Server::Provinces());
        m_StateComboBox->AddOptions(provinces->Items);
    } catch (const Exception& failure) {
        Log::Exception(failure);
        // Without them the form can't be filled in.
        Close();
        // Only a failed HTTP request brings a message of its own; for other failures the general
        // text is shown.
        const auto* const answer = dynamic_cast<const HttpRequestException*>(&failure);
        DialogPopup::Error(answer ? answer->ErrorMessage : Translate(StringIds::Error::UnknownError));
    }
}

/// No member, for it continues after the popup has closed.
static Task<> ReportAnswer(Task<std::shared_ptr<RestAPI::User::BoolStatusResp>> request)
{
    // Stays false when the answer is null, when it reports no success and when the request throws.
    // All three are counted as "Error".
    bool isTaken = false;
    try {
        const auto answer = co_await std::move(request);
        isTaken = answer && answer->Success;
    } catch (const Exception& failure) {
        Log::Exception(failure);
        // The error also ends the login, and the next one loads the wallet: nothing must be compared before.
        if (IEconomyBar::Current) IEconomyBar::Current->SignalPendingOptimisticUpdate();
    }
    Analytics::DesignEvent(isTaken ? QStringLiteral("Menu:UserInfo:Confirm")
                                   : QStringLiteral("Menu:UserInfo:Error"));
}

void AgePopup::Confirm(BaseButton*)
{
    const std::optional<int> age = m_AgeNumeric->Number();
    if (!age || !m_StateComboBox->HasSelection()) {
        DialogPopup::Error(Translate(QStringLiteral("err_form_incomplete")));
        return;
    }
    // Age and province are read here, before the popup closes. Everything below runs whether or
    // not the request succeeds later.
    FireAndForget(ReportAnswer(RestAPI::User::UpdateAP(*age, m_StateComboBox->Selected())));
    UserProfile::Current()->UserInfo.HasAgeProvince = true;
    if (IEconomyBar::Current) {
        // Taken before `Close`, while the button is still in place.
        const QVector3D place(TransformHelper::WorldPosition(m_ConfirmButton));
        IEconomyBar::Current->UpdateForOptimisticReward(FormReward(), place, false);
    }
    m_OnConfirmed();
    Close();
}

}
