/*
 * Builds the list of lotteries from the manager's data, in three sections. Events only mark the
 * list as stale, and OnUpdate then rebuilds it; opening the popup and a sync call UpdateView
 * directly. UpdateView sorts the ids, drops tiles that are over, and collects headers and tiles in
 * m_Rows, which Arrange puts below each other. Tiles live on between updates in m_Tiles, while
 * LotteryLooks decides which template a new one gets.
 */
#include "Events/Lottery/LotteryListPopup.h"

#include "EventHub.h"
#include "Events/Lottery/LotteryLooks.h"
#include "Events/Lottery/LotteryMenu.h"
#include "JsonHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Scene.h"
#include "Storage/UserPref.h"

namespace OlvexApp {

LotteryListPopup* LotteryListPopup::Open()
{
    auto* const popup = UIManager::Instance()->OpenPopup<LotteryListPopup>();
    popup->UpdateView();
    return popup;
}

void LotteryListPopup::OnStarted()
{
    Popup::OnStarted();
    const auto update = [this](const auto&) { m_IsStale = true; };
    EventHub<LotteryStateUpdatedEventManaged>::Subscribe({this, update});
    EventHub<LotteryArchivedEventManaged>::Subscribe({this, update});
    RedrawOnSync(this, &LotteryListPopup::UpdateView);
}

/// Updates at most once in a frame: after a reconnection, all lotteries are reported at once.
void LotteryListPopup::OnUpdate()
{
    if (m_IsStale) UpdateView();
}

void LotteryListPopup::OnItemClicked(int lotteryId)
{
    Close();
    LotteryMenu::Open(lotteryId, true);
}

void LotteryListPopup::OpenHistory()
{
    Close();
    LotteryMenu::Open(LotteryMenu::OnlyHistory, false);
}

// The list

/// Partners' lotteries come first, then those whose draw has no time yet, then the others by the time of
/// their draw. Without `isByTime`, the newest comes first after the partners'.
static std::vector<int> LotteriesWith(LotteryModel::EStatus status, bool isByTime)
{
    using Key = std::tuple<bool, std::int64_t, int>;
    // Tuples sort by their parts in turn, and false comes before true. A partner's lottery 9
    // without a time gives {false, -1, -9} and stands before {true, 300, -12}. The id is negated
    // so that the higher one wins a tie, and is turned back below.
    std::vector<Key> found;
    for (const auto& lottery : LotteryManager::Instance()->LotteryItems) {
        const LotteryModel::InfoModel& info = *lottery->Info;
        if (lottery->Status == status)
            found.emplace_back(info.Type != LotteryType::CrossPromotionFilimo,
                               isByTime ? info.Next.value_or(-1) : 0, -info.Id);
    }
    std::ranges::sort(found);
    std::vector<int> ids;
    for (const Key& key : found) ids.push_back(-std::get<2>(key));
    return ids;
}

static std::vector<int> LotteriesWithWinners()
{
    std::vector<int> ids;
    for (const auto& lottery : LotteryManager::Instance()->ArchiveItems)
        if (LotteryManager::CanShowLotteryWinners(lottery.get())) ids.push_back(lottery->Content.Id);
    return ids;
}

static LotteryLooks::Looks RememberedLooks()
{
    const QString text = Storage::UserPref::GetString(
        UserSession::Current()->PrefsId(), LotteryListPopup::TEMPLATE_ID_KEY, QStringLiteral("{}"));
    try {
        return JsonHelper::Deserialize<LotteryLooks::Looks>(text);
    } catch (const Exception& unreadable) {
        // An unreadable setting counts as empty: the tiles get new looks, which UpdateView then
        // saves over it.
        Log::Exception(unreadable);
        return {};
    }
}

void LotteryListPopup::UpdateView()
{
    using enum LotteryModel::EStatus;
    m_IsStale = false;
    const Ids active = LotteriesWith(Active, true);
    Ids finished = LotteriesWith(Finished, false);
    const Ids upcoming = LotteriesWith(InTheQueue, true);
    const Ids archived = LotteriesWithWinners();
    // Lotteries whose winners are still being drawn stand before the archived ones, under the same
    // header.
    finished.insert(finished.end(), archived.begin(), archived.end());

    std::set<int> listed;
    for (const Ids& section : {active, finished, upcoming}) listed.insert(section.begin(), section.end());
    SetActive(m_ItemsRoot, !listed.empty());
    SetActive(m_NoContentGroup, listed.empty());
    if (listed.empty()) return;

    // Read before the rows are rebuilt and set again at the end, so that an update doesn't move
    // the list under the player's finger.
    const double position = m_Rows.empty() ? 1 : m_ItemsScroll->VerticalPosition();
    std::erase_if(m_Tiles, [&](const auto& tile) {
        // A tile can destroy itself in its own UpdateView. Such an entry is erased without a
        // second Destroy, and if its lottery is still listed, TileOf creates a new tile.
        const bool isGone = !tile.second || tile.second->IsGone();
        const bool isOver = isGone || !listed.contains(tile.first);
        if (isOver && !isGone) Destroy(tile.second);
        return isOver;
    });
    const LotteryLooks::Looks remembered = RememberedLooks();
    // Needs the complete set of listed ids, because it forgets the looks of all others, and the
    // result is what gets saved.
    LotteryLooks looks(remembered, listed, int(m_ItemTemplates.size()));
    m_Rows.clear();
    AddSection(m_ActiveItemsHeader, active, looks);
    AddSection(m_FinishedItemsHeader, finished, looks);
    AddSection(m_UpcomingItemsHeader, upcoming, looks);
    Arrange();
    if (looks.All() != remembered)
        Storage::UserPref::SetString(UserSession::Current()->PrefsId(), TEMPLATE_ID_KEY,
                                     JsonHelper::Serialize(looks.All()));
    m_ItemsScroll->SetVerticalPosition(position);
}

void LotteryListPopup::AddSection(QQuickItem* header, const Ids& lotteries, LotteryLooks& looks)
{
    SetActive(header, !lotteries.empty());
    if (lotteries.empty()) return;
    m_Rows.push_back(header);
    // A new tile's place is the number of rows before it, headers included: under the first header
    // the tiles get 1 and 2, and after a second header the next one gets 4.
    for (const int lottery : lotteries) m_Rows.push_back(TileOf(lottery, looks));
}

LotteryItemUI* LotteryListPopup::TileOf(int lotteryId, LotteryLooks& looks)
{
    const int look = looks.Of(lotteryId);
    // Creates an empty entry for a lottery without a tile, which is filled below. The look matters
    // only then; an existing tile keeps its template.
    QPointer<LotteryItemUI>& tile = m_Tiles[lotteryId];
    if (tile)
        tile->UpdateView();
    else
        tile = Instantiate<LotteryItemUI>(m_ItemTemplates[look], m_ItemsRoot)
                   ->Init(lotteryId, int(m_Rows.size()), {this, &LotteryListPopup::OnItemClicked});
    return tile;
}

void LotteryListPopup::Arrange()
{
    // With heights of 40, 100 and 100 and a spacing of 10, the rows stand at 0, 50 and 160, and
    // the root becomes 270 high.
    double y = 0;
    for (QQuickItem* const row : m_Rows) {
        row->setY(y);
        y += row->height() + m_Spacing;
    }
    m_ItemsRoot->setHeight(y);
}

}
