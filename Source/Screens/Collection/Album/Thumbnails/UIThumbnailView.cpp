/*
 * Builds a grid of thumbnails from the current player's album and keeps one of them selected. Each
 * time the view is enabled, the grid is rebuilt if the album has changed, the first card is
 * selected and the filter is reset. Filtering hides thumbnails without destroying them, and a
 * click on one leads to `SelectThumbnail`.
 */
#include "Collection/Album/Thumbnails/UIThumbnailView.h"

#include "Account/UserProfile.h"
#include "Layout/MiscHelper.h"
#include "Texts/Localization.h"

namespace OlvexApp {

/// In the order of `ECardFilter`. Journals have none, and are seen among all cards.
static constexpr std::array FilterTexts{"lbl_all",        "lbl_defender",   "lbl_forward",
                                        "lbl_midfielder", "lbl_goalkeeper", "lbl_coach"};

void UIThumbnailView::OnCreated()
{
    OrderedMap<QString, QString> options;
    for (const char* const id : FilterTexts) options[id] = Localization::Instance()->GetText(id);
    m_FilterDropDown->AddOptions(options);
    const auto filter = [this](ComboBox* box) {
        // The position in `FilterTexts` doubles as the value of `ECardFilter`: "lbl_forward" is at
        // 2, which is `Forward`.
        const auto chosen = std::ranges::find(FilterTexts, box->Selected());
        if (chosen != FilterTexts.end()) OnFilterSelectionChanged(int(chosen - FilterTexts.begin()));
    };
    m_FilterDropDown->OnSelectionChanged.Add({this, filter});
}

void UIThumbnailView::OnEnabled()
{
    FillThumbnailGrid();
    SelectThumbnail(m_Thumbnails.empty() ? nullptr : m_Thumbnails.front());
    m_FilterDropDown->SetSelected(FilterTexts.front());
    // Called directly, so that the reset doesn't depend on the box reporting a change.
    OnFilterSelectionChanged(0);
    if (m_Resizer && m_Resizer->IsMaximized()) m_Resizer->ToggleResize(false);
    MiscHelper::SetNormalizedVerticalPosWithDelay(m_ScrollView, 1, 2);
}

void UIThumbnailView::FillThumbnailGrid()
{
    const auto player = UserProfile::Current();
    // An equal album keeps its thumbnails. Without a player, the old grid stays too.
    if (!player || player->Album() == m_Album) return;
    m_Album = player->Album();
    // Cleared before the thumbnails go, or it would point to a destroyed one.
    m_Selection = nullptr;
    for (UICardThumbnail* const thumbnail : std::exchange(m_Thumbnails, {})) Destroy(thumbnail);

    std::vector<std::pair<int, std::shared_ptr<const Card>>> cards;
    for (const auto& [card, count] : m_Album) {
        // A card whose sort value can't be found is logged and left out, and the others still
        // appear.
        try {
            cards.emplace_back(card->GetSortValue(), card);
        } catch (const Exception& exception) {
            Log::Exception(exception);
        }
    }
    // Cards of equal value keep the album's order: values 3, 5, 3 become 5, then both 3s as they
    // were.
    std::ranges::stable_sort(cards, std::greater(), &std::pair<int, std::shared_ptr<const Card>>::first);
    for (const auto& [value, card] : cards) {
        auto* const thumbnail = Instantiate<UICardThumbnail>(m_ThumbnailTemplate, m_Content);
        thumbnail->Init(card, *m_Album.Find(card));
        thumbnail->OnClick.Add({this, [this, thumbnail](BaseButton*) { SelectThumbnail(thumbnail); }});
        m_Thumbnails.push_back(thumbnail);
    }
}

void UIThumbnailView::OnFilterSelectionChanged(int index)
{
    // The selection isn't touched, so a selected card may be hidden by the filter.
    for (UICardThumbnail* const thumbnail : m_Thumbnails)
        SetActive(thumbnail, index == 0 || ECardFilter(index) == thumbnail->Filter);
}

void UIThumbnailView::SelectThumbnail(UICardThumbnail* thumbnail)
{
    if (thumbnail == m_Selection) return;
    if (m_Selection) m_Selection->ShowBorder(false);
    m_Selection = thumbnail;
    if (m_Selection) m_Selection->ShowBorder(true);
    if (m_Resizer && m_Resizer->IsMaximized()) m_Resizer->ToggleResize(true);
    OnSelectionChanged.Raise(m_Selection ? m_Selection->Card : nullptr);
}

}
