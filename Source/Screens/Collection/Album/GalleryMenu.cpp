/*
 * Runs the album screen: it picks the cards of the current page, hands them to the slots and keeps
 * tabs, title and arrows in step. Indices from 0 are the pages of m_Pages, negative ones show the
 * player's own cards, new ones first. A change of page goes through SetPageIndex and then
 * UpdatePage, which either turns the book first or calls ShowContent at once. Draw handles changed
 * data but does nothing while a card is out of its slot, so OnCardSlotClicked calls it again
 * afterwards.
 */
#include "Collection/Album/GalleryMenu.h"

#include "Analytics/Analytics.h"
#include "Badges/BadgeManager.h"
#include "Collection/Album/GalleryCardDetailsPopup.h"
#include "DeferredCall.h"
#include "Economy/EconomyExtensions.h"
#include "FrameWait.h"
#include "Manager/RedrawOnSync.h"
#include "PhysicalCards/AR/ARRoot.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Scene.h"
#include "Sprite.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

void GalleryMenu::OnCreated()
{
    m_NavPageLeft->OnClick.Add({this, [this](BaseButton*) { ChangePage(false); }});
    m_NavPageRight->OnClick.Add({this, [this](BaseButton*) { ChangePage(true); }});
    // The order of the children matters: the first slot gets the first card of a page, and so on.
    for (QQuickItem* const object : m_CardSlotsRoot->childItems())
        if (auto* const slot = qobject_cast<GalleryCardSlot*>(object)) m_CardSlots.push_back(slot);
    EventHub<RedeemSucceedEvent>::Subscribe({this, &GalleryMenu::OnRedeemSucceed});
    EventHub<RewardClaimedEvent>::Subscribe({this, &GalleryMenu::OnRewardClaimed});
    EventHub<DataUpdatedEvent<VipRoad>>::Subscribe({this, &GalleryMenu::OnVipRoadStateChanged});
    RedrawOnSync(this, &GalleryMenu::Draw);
}

void GalleryMenu::OnEnabled()
{
    Analytics::DesignEvent("Menu:Album:Opened");
    // Before the start, m_Pages isn't filled yet. OnStarted then shows the first page itself.
    if (!Started()) return;
    // The player left while a page was being turned.
    if (m_IsContentDue) ShowContent();
    Draw();
}

void GalleryMenu::OnStarted()
{
    m_Book->Open();
    UpdateVipProgress();
    UpdateRedeemButtonState();
    // The steps build on each other: FindNewCards sorts with m_Pages, UpdateAllPageCards puts the
    // new cards first, and the page count follows from its list.
    m_Pages = AlbumPages(UserProfile::Current()->Cards());
    FindNewCards();
    UpdateAllPageCards();
    // Starts on the first page of own cards, or on page 0 if there are none. Both indices are
    // equal, so UpdatePage shows the content without turning a page.
    m_PrevPageIndex = m_PageIndex = -AllCardsPageCount();
    InitBookmarks();
    UpdatePage();
}

void GalleryMenu::Draw()
{
    UpdateVipProgress();
    UpdateRedeemButtonState();
    // The order matters: while a card is out, the list isn't updated either, so the later Draw
    // still finds the change and shows it.
    if (IsCardOut() || !UpdateAllPageCards()) return;
    // While a page is being turned, the new content is shown later anyway.
    if (!m_IsContentDue) ShowContent();
}

void GalleryMenu::OpenAR() { ARRoot::TryOpenWithPermission(); }

void GalleryMenu::OpenRedeemPage()
{
    if (auto* const menu = VipRoadMenu::Open(false)) menu->OpenRedeemPage();
}

// While this flag is set, IsCardOut is true and Draw skips the cards, so it must not outlast the
// visit.
void GalleryMenu::OnDisabled() { m_HandlingSlotClick = false; }

/// The album stays as it is until the next visit.
void GalleryMenu::OnBackPressedCustomCode()
{
    UIManager::Instance()->SetMenu(QStringLiteral("HomeMenu"), true);
}

// The cards

bool GalleryMenu::IsOwned(const SharedCard& card)
{
    // Without a profile, no card counts as owned.
    const auto player = UserProfile::Current();
    return player && player->Album().Find(card);
}

void GalleryMenu::FindNewCards()
{
    const UserProfile::CardCatalogue& catalogue = UserProfile::Current()->Cards();
    std::vector<SharedCard> cards;
    for (const QString& code : BadgeManager::GetAllInScope(GalleryCardSlot::BADGE_SCOPE)) {
        if (const SharedCard* const card = catalogue.Find(code))
            cards.push_back(*card);
        else
            // It needs a newer version of the game. Until then, the mark would lead to nothing new.
            BadgeManager::Remove(GalleryCardSlot::BADGE_SCOPE, code);
    }
    m_LatestNewCardsSorted = m_Pages.Sorted(cards);
}

/// Returns whether the cards have changed. The pages with all cards have the indices from -n to -1. When a
/// page is added, the current index is shifted, so that the album stays on the same page.
bool GalleryMenu::UpdateAllPageCards()
{
    // New cards lead the list, and the other owned ones follow in album order. The count keeps a
    // new card from appearing twice.
    std::vector<SharedCard> cards = m_LatestNewCardsSorted;
    for (const SharedCard& card : m_Pages.Cards())
        if (IsOwned(card) && !std::ranges::count(m_LatestNewCardsSorted, card)) cards.push_back(card);
    if (cards == m_AllPageCards) return false;
    const int pagesBefore = AllCardsPageCount();
    m_AllPageCards = std::move(cards);
    // If 2 pages become 3, index -1 turns into -2. CardsOf then starts at (3 - 2) * PAGE_SIZE, the
    // same place as (2 - 1) * PAGE_SIZE before.
    const int newPages = AllCardsPageCount() - pagesBefore;
    for (int* const page : {&m_PrevPageIndex, &m_PageIndex})
        if (*page < 0) *page -= newPages;
    return true;
}

std::span<const GalleryMenu::SharedCard> GalleryMenu::CardsOf(int page) const
{
    if (page >= 0) return m_Pages.CardsOf(page);
    const int first = (AllCardsPageCount() + page) * PAGE_SIZE;
    // LoadPictures also asks for the page before the first one: with 3 pages, index -4 gives a
    // negative start, which must not reach subspan as a huge unsigned number.
    if (first < 0) return {};
    const std::span cards = std::span(m_AllPageCards).subspan(std::size_t(first));
    return cards.first(std::min(cards.size(), std::size_t(PAGE_SIZE)));
}

// The pages

void GalleryMenu::SetPageIndex(int page) { m_PrevPageIndex = std::exchange(m_PageIndex, page); }

void GalleryMenu::ChangePage(bool forward)
{
    if (!(forward ? HasNextPage() : HasPreviousPage())) return;
    SetPageIndex(m_PageIndex + (forward ? 1 : -1));
    UpdatePage();
    Analytics::DesignEvent("Menu:Album:ChangePage");
}

void GalleryMenu::UpdatePage()
{
    // Equal indices mean that there is nothing to turn, for instance after a tap on the tab of the
    // page already shown. An inactive menu skips the animation too.
    if (!IsActive() || m_PageIndex == m_PrevPageIndex) return ShowContent();
    // Stays set until ShowContent runs. Meanwhile Draw leaves the old page alone, and OnEnabled
    // can catch up if the menu was left during the turn.
    m_IsContentDue = true;
    LoadPictures();
    // The difference gives the direction as well: from page 3 to page -2 it is -5, so the book
    // turns backwards.
    m_Book->TurnPages(m_PageIndex - m_PrevPageIndex, {this, &GalleryMenu::ShowContent});
}

void GalleryMenu::ShowContent()
{
    m_IsContentDue = false;
    const std::span cards = CardsOf(m_PageIndex);
    // Set before the bookmarks are updated, as they take year and rarity from it. Null stands for
    // the pages of own cards there.
    m_FirstCard = IsAllCardsPage() || cards.empty() ? nullptr : cards.front();
    UpdateSlots(cards);
    LoadPictures();
    UpdateBookmarksState();
    UpdateNavigation();
}

GalleryCardSlot::State GalleryMenu::StateOf(const SharedCard& card) const
{
    using enum GalleryCardSlot::State;
    // Only the pages of own cards mark their free places. On the others, a place without a card is
    // invisible.
    if (!card) return IsAllCardsPage() ? EmptySlot : None;
    return IsOwned(card) ? CardOwned : CardUnknown;
}

void GalleryMenu::UpdateSlots(std::span<const SharedCard> cards)
{
    for (std::size_t i = 0; i < m_CardSlots.size(); ++i) {
        const SharedCard card = i < cards.size() ? cards[i] : nullptr;
        const bool isNew = std::ranges::count(m_LatestNewCardsSorted, card) > 0;
        // The number comes from the album's order, not from the place on the page, so a card has
        // the same number on the pages of own cards.
        m_CardSlots[i]->Init(
            card, m_Pages.IndexOf(card) + 1, StateOf(card), isNew, [this] { return CanHandleClickRequest(); },
            {this, [this](GalleryCardSlot* slot) { FireAndForget(OnCardSlotClicked(slot)); }});
    }
}

/// Loads the cards of the current page and its neighbours.
void GalleryMenu::LoadPictures()
{
    auto pictures = std::make_unique<ResourceRegion>();
    for (const int page : {m_PageIndex, m_PageIndex + 1, m_PageIndex - 1})
        for (const SharedCard& card : CardsOf(page))
            if (IsOwned(card)) pictures->Load<Sprite>(card->ThumbnailAddr());
    // Only now are the old pictures released, so that those in both regions stay loaded.
    m_Pictures = std::move(pictures);
}

void GalleryMenu::UpdateNavigation()
{
    SetActive(m_NavPageLeft, HasPreviousPage());
    SetActive(m_NavPageRight, HasNextPage());
}

// Bookmarks

void GalleryMenu::InitBookmarks()
{
    // The tab for all cards can share this handler, because its Year stays -1, which SetBookmark
    // understands.
    const Handler<GalleryBookmark*> goToYear(this, &GalleryMenu::OnMajorBookmarkClicked);
    m_AllCardsButton->Init(goToYear);
    const std::vector<int> years = m_Pages.Years();
    for (std::size_t i = 0; i < std::size_t(m_YearButtons.size()); ++i) {
        // Tabs beyond the number of years are hidden and never initialised.
        const bool isUsed = i < years.size();
        SetActive(m_YearButtons[qsizetype(i)], isUsed);
        if (isUsed) m_YearButtons[qsizetype(i)]->Init(years[i], goToYear);
    }
    // The position in the list decides the rarity, so the buttons must be in the order of the
    // enum.
    for (qsizetype i = 0; i < m_RarityButtons.size(); ++i)
        m_RarityButtons[i]->Init(ECardRarity(i), {this, &GalleryMenu::OnRarityBookmarkClicked});
}

static QString RarityTextId(ECardRarity rarity)
{
    switch (rarity) {
    case ECardRarity::Advanced: return QStringLiteral("gallery_bookmark_advanced");
    case ECardRarity::Premium: return QStringLiteral("gallery_bookmark_premium");
    case ECardRarity::WorldCup: return QStringLiteral("gallery_bookmark_wordlcup");
    case ECardRarity::Basic:
    case ECardRarity::COUNT: break;
    }
    return QStringLiteral("gallery_bookmark_basic");
}

void GalleryMenu::UpdateBookmarksState()
{
    SetActive(m_AllCardsButton, HasAllCardsPage());
    SetActive(m_BookmarksubGroup, m_FirstCard != nullptr);
    const auto isShown = [this](const GalleryBookmark* bookmark) { return bookmark->Year == ShownYear(); };
    // A year without a tab leaves the tabs as they are.
    if (!m_FirstCard || std::ranges::any_of(m_YearButtons, isShown)) {
        m_AllCardsButton->SetState(!m_FirstCard);
        for (GalleryBookmark* const bookmark : m_YearButtons)
            bookmark->SetState(m_FirstCard && isShown(bookmark));
    }

    if (!m_FirstCard) {
        m_Title = StringHelper::Translate(QStringLiteral("gallery_all_cards_title"));
        return emit pageChanged();
    }
    const int year = m_FirstCard->Year();
    const ECardRarity rarity = m_FirstCard->Rarity();
    for (GalleryBookmark* const bookmark : m_RarityButtons) {
        // Counts within the shown year only, so the same tab has other numbers when the year
        // changes.
        const std::span group = m_Pages.GroupOf(year, bookmark->Rarity);
        bookmark->UpdateStates(int(std::ranges::count_if(group, &GalleryMenu::IsOwned)), int(group.size()));
        bookmark->SetState(bookmark->Rarity == rarity);
        SetActive(bookmark, bookmark->Rarity != ECardRarity::WorldCup || year == 23);
    }
    m_Title = StringHelper::TranslateTemplate(QStringLiteral("gallery_bookmark_title"),
                                              {{"{YEAR}", QStringLiteral("20%1").arg(year)},
                                               {"{RARITY}", StringHelper::Translate(RarityTextId(rarity))}});
    emit pageChanged();
}

/// The year -1 stands for all cards. Returns false if there are no such cards.
bool GalleryMenu::SetBookmark(int year, ECardRarity rarity)
{
    if (year < 0) {
        if (!HasAllCardsPage()) return false;
        SetPageIndex(-AllCardsPageCount());
    } else {
        const std::span group = m_Pages.GroupOf(year, rarity);
        if (group.empty()) return false;
        SetPageIndex(m_Pages.PageOf(m_Pages.IndexOf(group.front())));
    }
    UpdatePage();
    return true;
}

void GalleryMenu::OnMajorBookmarkClicked(GalleryBookmark* bookmark)
{
    const int year = bookmark->Year;
    // Keeps the rarity when the year changes. Coming from the pages of own cards, there is none to
    // keep, so it starts with Premium.
    ECardRarity rarity = m_FirstCard ? m_FirstCard->Rarity() : ECardRarity::Premium;
    // The tab for WorldCup is shown only for year 23, so another year falls back to Premium.
    if (rarity == ECardRarity::WorldCup && year != 23) rarity = ECardRarity::Premium;
    if (!SetBookmark(year, rarity) && year >= 0) {
        const auto isOfYear = [year](const SharedCard& card) { return card->Year() == year; };
        // The year has no card of the wanted rarity, so its first card in the album decides. The
        // year comes from m_Pages.Years(), and the dereference relies on finding a card of it.
        SetBookmark(year, (*std::ranges::find_if(m_Pages.Cards(), isOfYear))->Rarity());
    }
    Analytics::DesignEvent(QStringLiteral("Menu:Album:%1:Tap").arg(year));
}

void GalleryMenu::OnRarityBookmarkClicked(GalleryBookmark* bookmark)
{
    SetBookmark(ShownYear(), bookmark->Rarity);
    Analytics::DesignEvent(
        QStringLiteral("Menu:Album:%1:%2").arg(ShownYear()).arg(EnumName(bookmark->Rarity)));
}

// A card that the player takes out

Task<> GalleryMenu::OnCardSlotClicked(GalleryCardSlot* cardSlot)
{
    auto* const popup = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
    // Holds its own reference, since the slot may have been given another card by the time the
    // popup closes.
    const SharedCard card = cardSlot->Card;
    const auto closed = popup->Init(card, IsOwned(card), IsAllCardsPage(), cardSlot->CardPlace());
    if (co_await closed == GalleryCardDetailsPopup::ECloseResult::ShowInAlbum) {
        // No flight back: the card's place is on the page that is turned now.
        cardSlot->PutBack();
        SetPageIndex(m_Pages.PageOf(m_Pages.IndexOf(card)));
        co_await NextFrame();
        UpdatePage();
    } else {
        cardSlot->OnDetailsUIClosed();
    }
    m_HandlingSlotClick = false;
    const auto isBack = [this] { return !IsCardOut(); };
    // Draw ignored the cards while this one was out. It runs once the card has landed, to show
    // what changed meanwhile.
    DeferredCall::WaitUntil(this, isBack, {this, &GalleryMenu::Draw});
}

/// Until the card is back, the slots aren't redrawn: another card could get its place.
bool GalleryMenu::IsCardOut() const
{
    return m_HandlingSlotClick || std::ranges::any_of(m_CardSlots, &GalleryCardSlot::IsCardOut);
}

// News

void GalleryMenu::UpdateVipProgress()
{
    const auto player = UserProfile::Current();
    if (!player) return;
    const VipRoad& road = player->Economy->VipRoad;
    m_VipProgressGroup->ShowRoad(*road);
    // The level counts from 1 and the shown value from 0: level 3 is passed as 2.
    m_VipProgressGroup->ShowValue(road->UserLevel - 1);
}

void GalleryMenu::UpdateRedeemButtonState()
{
    const auto player = UserProfile::Current();
    if (!player) return;
    SetActive(m_RedeemButtonState, EconomyExtensions::HasClaimableReward(*player->Economy->VipRoad));
}

void GalleryMenu::OnRewardClaimed(const RewardClaimedEvent& message)
{
    // Claims on other roads don't affect this button.
    if (message.Road == ERoadType::Vip) UpdateRedeemButtonState();
}

void GalleryMenu::OnVipRoadStateChanged(const DataUpdatedEvent<VipRoad>&)
{
    UpdateRedeemButtonState();
    UpdateVipProgress();
}

void GalleryMenu::OnRedeemSucceed(const RedeemSucceedEvent& message)
{
    // Before the start there is no album to sort into. OnStarted collects the new cards by itself.
    if (message.Cards.empty() || !Started()) return;
    std::vector<SharedCard> cards;
    const auto add = [&](const SharedCard& card) {
        // Drops cards that the album doesn't have, and repeated ones. With A, A, B redeemed and B,
        // C known as new, the list becomes A, B, C.
        if (m_Pages.IndexOf(card) >= 0 && !std::ranges::count(cards, card)) cards.push_back(card);
    };
    std::ranges::for_each(message.Cards, add);
    std::ranges::for_each(m_LatestNewCardsSorted, add);
    m_LatestNewCardsSorted = std::move(cards);
    // Has to come before the jump: it sets the page count that the first page's index is made
    // from, and shifts the current index, so that the book turns the right number of pages.
    UpdateAllPageCards();
    SetPageIndex(-AllCardsPageCount());
    UpdatePage();
}

}
