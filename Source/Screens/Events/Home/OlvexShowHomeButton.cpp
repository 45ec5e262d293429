/*
 * Turns the show's data into one line of news on the button. FindNews lists at most one item for
 * each kind of news, the most important kind first. UpdateNotif drops those whose id is already
 * stored for the player, keeps the rest in m_Unseen and shows the text of the first. MarkAsSeen
 * stores the ids found in m_Unseen, so it depends on the UpdateNotif before it. Updates come some
 * seconds after the start, when the button is enabled, and when the player enters or leaves the
 * hub.
 */
#include "Events/Home/OlvexShowHomeButton.h"

#include "Account/UserProfile.h"
#include "DeferredCall.h"
#include "Events/DraftEventViewModel.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Lottery/LotteryManager.h"
#include "Manager/UIManager.h"
#include "Storage/UserPref.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

static constexpr char SeenOlvexShowResultKey[] = "osbutton.oshow-result";
static constexpr char SeenLotteryResultKey[] = "osbutton.lottery-result";
// The draft has two keys, so the same event id can be news twice: once while the draft is on, and
// again as a result after its summary has started.
static constexpr char SeenDraftResultKey[] = "osbutton.draft-result";
static constexpr char SeenDraftEventKey[] = "osbutton.draft-event";
static constexpr char SeenLotteryEventKey[] = "osbutton.lottery-event";

// Serves both as the name of the menu to open and as the objectName that OnMenuChanged looks for.
static const QString Hub = QStringLiteral("OlvexShowHubMenu");

void OlvexShowHomeButton::OnStarted()
{
    const auto player = UserProfile::Current();
    if (!player || !player->Economy->OlvexShowEventViewModel) return;
    m_HasModel = true;
    static_cast<BaseButton*>(Host())->OnClick.Add({this, [this](BaseButton*) {
                                                       UIManager::Instance()->SetMenu(Hub, true);
                                                       MarkAsSeen();
                                                   }});
    UIManager::Instance()->OnMenuChanged.Add({this, &OlvexShowHomeButton::OnMenuChanged});
    DeferredCall::Delayed(this, m_StartAppearanceDelay, {this, &OlvexShowHomeButton::UpdateNotif});
}

void OlvexShowHomeButton::OnEnabled()
{
    if (m_HasModel) UpdateNotif();
}

// The kinds of news, the most important first.

static int NewestResult(const OlvexShowEventViewModel& model)
{
    // 0 stands for no result, and FindNews then adds no entry. With winners for events 3 and 7 and
    // an empty list for event 9, this returns 7.
    int newest = 0;
    for (const auto& [eventId, result] : model.Winners)
        if (!result->Winners.empty()) newest = std::max(newest, eventId);
    return newest;
}

static const LotteryHistoryItem* NewestDraw(const LotteryManager& lotteries)
{
    const LotteryHistoryItem* newest = nullptr;
    for (const auto& item : lotteries.ArchiveItems) {
        if (item->Content.IsSeen || !LotteryManager::CanShowLotteryWinners(item.get())) continue;
        // With >=, the later item in the list wins when two have the same ArchiveTime.
        if (!newest || item->Content.ArchiveTime >= newest->ArchiveTime) newest = &item->Content;
    }
    return newest;
}

static int NewestLottery(const LotteryManager& lotteries)
{
    int newest = 0;
    for (const auto& lottery : lotteries.LotteryItems)
        if (lottery->Status == LotteryModel::EStatus::Active && lottery->Info)
            newest = std::max(newest, lottery->Info->Id);
    return newest;
}

std::vector<OlvexShowHomeButton::News> OlvexShowHomeButton::FindNews()
{
    namespace Text = StringIds::OlvexShow;
    // Needs a current player with the show's model. UpdateNotif checks both before it calls this.
    const UserProfile& player = *UserProfile::Current();
    const LotteryManager& lotteries = *LotteryManager::Instance();
    std::vector<News> news;
    if (const int result = NewestResult(*player.Economy->OlvexShowEventViewModel))
        news.push_back({SeenOlvexShowResultKey, result, Text::ButtonNotifOShowResult});
    if (const auto* const draw = NewestDraw(lotteries))
        news.push_back({SeenLotteryResultKey, draw->Id, Text::ButtonNotifLotteryResult});
    const auto draft = player.Economy->DraftEventViewModel;
    if (draft && draft->EventData) {
        const DraftEvent& event = *draft->EventData;
        if (player.ServerTime() > event.SummaryStartTime)
            news.push_back({SeenDraftResultKey, event.Id, Text::ButtonNotifDraftResult});
        else
            news.push_back({SeenDraftEventKey, event.Id, Text::ButtonNotifDraftNew});
    }
    if (const int lottery = NewestLottery(lotteries))
        news.push_back({SeenLotteryEventKey, lottery, Text::ButtonNotifLotteryNew});
    return news;
}

// What was seen

void OlvexShowHomeButton::UpdateNotif()
{
    const auto player = UserProfile::Current();
    if (!player || !player->Economy->OlvexShowEventViewModel) return;
    m_Unseen = FindNews();
    // Erasing keeps the order of the others, so the front is still the most important. The ids are
    // compared for equality: with 5 stored, 6 is news, and 5 is not.
    std::erase_if(m_Unseen, [&](const News& news) {
        return Storage::UserPref::GetInt(player->PrefsId(), news.Key, -1) == news.Id;
    });
    m_Notification = m_Unseen.empty() ? QString() : StringHelper::Translate(m_Unseen.front().TextId);
    emit changed();
}

void OlvexShowHomeButton::MarkAsSeen()
{
    const auto player = UserProfile::Current();
    if (!player) return;
    for (const News& news : m_Unseen) Storage::UserPref::SetInt(player->PrefsId(), news.Key, news.Id);
    // Finds the news again, now against the stored ids, so the notification goes away.
    UpdateNotif();
}

void OlvexShowHomeButton::OnMenuChanged(Menu* previous, Menu* next)
{
    const auto isHub = [](const Menu* menu) { return menu && menu->objectName() == Hub; };
    if (!isHub(previous) && !isHub(next)) return;
    // Must come before MarkAsSeen, which stores what m_Unseen holds. This way, news that came up
    // while the hub was open also counts as seen on leaving.
    UpdateNotif();
    MarkAsSeen();
}

}
