/*
 * Adds to the contest hub what depends on the player's account: the golden button, the
 * subscription's remaining days, and the news of a prize. UpdateUserState runs at the start, then
 * each second, and after the link popup, so a change in the session shows up without an event of
 * its own. TryOpenEventWinner is static and takes the screen to wait on, so it needs no open hub.
 */
#include "Events/Hubs/OlvexShowHubMenu.h"

#include "App.h"
#include "Events/OutsideLinks.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "Events/Partners/PartnerSites.h"
#include "Home/HomeMenu.h"
#include "Home/Landing/WaitForTurn.h"
#include "Progression/Claims/WonPrizePopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::Translate;

static const QString PREF_SHOWN_WINNER_KEY = QStringLiteral("oshow.shown-winner");

Task<bool> OlvexShowHubMenu::TryOpenEventWinner(QPointer<Menu> screen)
{
    if (!co_await WaitForTurn(screen)) co_return false;
    // Fetched after the wait, during which the player may have logged out.
    const auto player = UserProfile::Current();
    const auto model = player ? player->Economy->OlvexShowEventViewModel : nullptr;
    if (!model) co_return false;
    for (const auto& [eventId, result] : model->Winners) {
        const auto own = std::ranges::find(result->Winners, player->Id(),
                                           [](const auto& winner) { return winner->UserId; });
        // One flag for each player and event, such as "oshow.shown-winner.12" for event 12.
        const QString key = QStringLiteral("%1.%2").arg(PREF_SHOWN_WINNER_KEY).arg(eventId);
        if (own == result->Winners.end() || Storage::UserPref::GetInt(player->PrefsId(), key, -1) == 1)
            continue;
        // Stored before the popup opens, so the same prize isn't announced twice. One call
        // announces one prize at most; another unseen one is left for the next call.
        Storage::UserPref::SetInt(player->PrefsId(), key, 1);
        WonPrizePopup::Open(**own, Translate(StringIds::OlvexShow::WonPopupDesc));
        co_return true;
    }
    co_return false;
}

void OlvexShowHubMenu::OnCreated() { App::OnEachSecond.Add({this, &OlvexShowHubMenu::LiveUpdate}); }

void OlvexShowHubMenu::OnStarted()
{
    ContestHub::OnStarted();
    // Comes before Reveal, which gathers the items visible at that moment: the shop's tile must
    // already be hidden if the account isn't linked.
    UpdateUserState();
    Reveal(m_ItemsRoot);
}

/// The draft and the lottery lead back here: with one of them below, the player would go in circles.
void OlvexShowHubMenu::OnBackPressedCustomCode() { HomeMenu::Open(true); }

// The poll's screen isn't counted as a popup here, so it is checked separately. The animation
// after registering waits until it is gone.
bool OlvexShowHubMenu::IsCovered() const { return ContestHub::IsCovered() || m_FanSideScreen->IsActive(); }

// The player's next step

void OlvexShowHubMenu::UpdateUserState()
{
    // m_Player outlives a logout, so the current profile is what tells whether anybody is still
    // logged in.
    if (!UserProfile::Current()) return;
    const bool isLinked = UserSession::IsFilimoLinked();
    m_UserState->SetPage(!IsRegistered() ? QStringLiteral("Register")
                         : isLinked      ? QStringLiteral("Linked")
                                         : QStringLiteral("Link"),
                         false);
    // This runs each second: the poll opens again until the player has chosen.
    if (!m_FanSideScreen->IsClosable()) OpenFanSideScreen();
    SetActive(m_DigiKalaItemView, isLinked);

    namespace Id = StringIds::OlvexShow;
    const std::chrono::duration<float, std::chrono::days::period> left =
        m_Player->FilimoLinkExpiry() - m_Player->ServerTime();
    // Rounds up, so a started day counts in full: 6 hours left are 0.25 days and show as 1. At 0
    // or below, the subscription shows as expired.
    const int days = int(std::ceil(left.count()));
    m_Caption = days > 0 ? StringHelper::TranslateTemplate(Id::ActiveSub, {{"{NUM}", QString::number(days)}})
                         : Translate(Id::SubscriptionExpired);
    emit changed();
}

void OlvexShowHubMenu::OpenFanSideScreen() { SetActive(m_FanSideScreen, true); }

void OlvexShowHubMenu::OpenWatchUrl() { OutsideLinks::Open(OutsideLinks::WatchVideo()); }
bool OlvexShowHubMenu::HasVideo() { return !OutsideLinks::WatchVideo().isEmpty(); }

void OlvexShowHubMenu::OpenFilimoLinkPopup() { FireAndForget(LinkFilimo()); }

Task<> OlvexShowHubMenu::LinkFilimo()
{
    co_await LinkFilimoPopup::Open();
    // Shows the result at once instead of at the next second's update.
    UpdateUserState();
}

void OlvexShowHubMenu::OpenRedeemPage()
{
    if (auto* const menu = VipRoadMenu::Open(true)) menu->OpenRedeemPage();
}

void OlvexShowHubMenu::OpenDigiKalaURL() { PartnerSites::OpenDigiKala(); }

}
