/*
 * Decides from the number of played matches when to ask for a rating, and leads the answer through
 * up to three pages. Full stars are sent at once and open the store page; fewer stars lead to a
 * comment first, and both are sent together. A successful request marks the player as rated, which
 * ends the asking, while "later" stores the match count for the next time.
 */
#include "Home/Rating/RateUsPopup.h"

#include "Account/UserProfile.h"
#include "App.h"
#include "Device.h"
#include "Manager/UIManager.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/Server.h"
#include "Settings/GlobalData.h"

#include <QDesktopServices>

namespace OlvexApp {

/// The number of played matches from which on the question may come again.
static const QString NextShowGameCountKey = QStringLiteral("rate-us.next-game-count");
// Putting it off after 12 matches stores 17, and from the 17th on the question may come again,
// even after a defeat.
static constexpr int GamesUntilLater = 5;
// The comparison is strict, so the first question comes after the third match at the earliest.
static constexpr int GamesBeforeTheFirst = 2;

// Passed to `m_States` as page numbers, so the order must be that of its pages.
enum EPage
{
    Stars,
    Comment,
    Thanks
};

// Needs a logged-in player; `ShouldShow` checks that before it calls this.
static int CurrentGamesCount() { return UserProfile::Current()->Economy->ProfileStats->GamesPlayed; }

bool RateUsPopup::ShouldShow(bool justWonBattle)
{
    const auto player = UserProfile::Current();
    if (GlobalData::Get().FeatureFlags.DisableRateUs || !player || player->UserInfo.IsRated) return false;
    // -1 stands for a player who has never put the question off.
    const int next = Storage::UserPref::GetInt(player->PrefsId(), NextShowGameCountKey, -1);
    return next == -1 ? justWonBattle && CurrentGamesCount() > GamesBeforeTheFirst
                      : CurrentGamesCount() >= next;
}

Task<bool> RateUsPopup::Open() { return UIManager::Instance()->OpenPopup<RateUsPopup>()->End(); }

void RateUsPopup::OnStarted()
{
    Popup::OnStarted();
    // Replaces the initial 0, so submitting without a choice counts as one star.
    OnStarSelected(1);
    m_States->SetPage(Stars, false);
    m_SubmitButton->OnClickThrottle.Add(this, &RateUsPopup::Submit);
    m_CommentButton->OnClickThrottle.Add(this, &RateUsPopup::SubmitWithComment);
}

void RateUsPopup::OnStarSelected(int rate)
{
    m_SelectedRate = rate;
    emit rateSelected();
}

/// False when the request has failed.
static Task<bool> Send(int stars, QString comment)
{
    // Held across the request, so that the mark goes to the player who rated, even if the login
    // changes meanwhile.
    const auto player = UserProfile::Current();
    try {
        co_await RestAPI::Server::SendRating(stars, comment);
    } catch (const Exception& failure) {
        Log::Exception(failure);
        co_return false;
    }
    player->UserInfo.IsRated = true;
    co_return true;
}

Task<> RateUsPopup::Submit(BaseButton*)
{
    // With 5 stars on offer, a 4 goes to the comment page and nothing is sent yet.
    if (m_SelectedRate < m_Stars) {
        m_States->SetPage(Comment, true);
        co_return;
    }
    // The store opens only if the rating has arrived, but the popup closes either way.
    if (co_await Send(m_SelectedRate, {})) OpenAppReviewPage();
    Close();
}

Task<> RateUsPopup::SubmitWithComment(BaseButton*)
{
    if (co_await Send(m_SelectedRate, m_Comment)) {
        m_States->SetPage(Thanks, true);
    } else {
        // No thanks after a failure: `IsRated` stays false, so the question can return.
        Close();
    }
}

void RateUsPopup::OnLaterButtonClicked()
{
    Storage::UserPref::SetInt(UserProfile::Current()->PrefsId(), NextShowGameCountKey,
                              CurrentGamesCount() + GamesUntilLater);
    Close();
    // Nobody waits for this request, as the stored count already decides when to ask again.
    FireAndForget(RestAPI::Server::SkipRating());
}

void RateUsPopup::OpenAppReviewPage()
{
    const QString page =
        RemoteConfig::GetLink(QStringLiteral("link-comment-android-myket")) + Device::PackageName();
    App::SignalStartingBackgroundActivity();
    if (QDesktopServices::openUrl(QUrl(page))) {
        Log::Trace("[RateUs] myket rating page opened.");
    } else {
        Log::Error("[RateUs] Error opening myket rating page: " + page);
    }
}

}
