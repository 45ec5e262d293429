#pragma once

#include "Collection/Album/AlbumPages.h"
#include "Collection/Album/Book/AlbumBook.h"
#include "Collection/Album/GalleryBookmark.h"
#include "Collection/Album/GalleryCardSlot.h"
#include "Economy/EconomyEvents.h"
#include "Economy/ScoreElement.h"
#include "EventHub.h"
#include "Manager/MenuAccess.h"
#include "Notifications/NotificationCenter.h"
#include "Resources/ResourceRegion.h"

namespace OlvexApp {

/// The album: a book in which each printed card of the game has its place. Its first pages show all cards of
/// the player, the newest first.
class GalleryMenu : public Menu, public MenuAccess<GalleryMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::AlbumBook* book MEMBER m_Book)
    Q_PROPERTY(QQuickItem* cardSlotsRoot MEMBER m_CardSlotsRoot)
    Q_PROPERTY(OlvexApp::BaseButton* navPageRight MEMBER m_NavPageRight)
    Q_PROPERTY(OlvexApp::BaseButton* navPageLeft MEMBER m_NavPageLeft)
    Q_PROPERTY(OlvexApp::GalleryBookmark* allCardsButton MEMBER m_AllCardsButton)
    /// For the newest years.
    Q_PROPERTY(QQmlListProperty<OlvexApp::GalleryBookmark> yearButtons READ YearButtons CONSTANT)
    /// In the order of the rarities.
    Q_PROPERTY(QQmlListProperty<OlvexApp::GalleryBookmark> rarityButtons READ RarityButtons CONSTANT)
    /// Contains the `rarityButtons`.
    Q_PROPERTY(QQuickItem* bookmarksubGroup MEMBER m_BookmarksubGroup)
    Q_PROPERTY(OlvexApp::ScoreElement* vipProgressGroup MEMBER m_VipProgressGroup)
    /// Is shown while a reward of the VIP road waits.
    Q_PROPERTY(QQuickItem* redeemButtonState MEMBER m_RedeemButtonState)

    // Of the shown page
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY pageChanged)
    /// The number of the page among those with all cards, from 1. 0 for any other page.
    Q_PROPERTY(int allPageNumber READ AllPageNumber NOTIFY pageChanged)
    Q_PROPERTY(int year READ ShownYear NOTIFY pageChanged)

public:
    Q_INVOKABLE void OpenAR();
    Q_INVOKABLE void OpenRedeemPage();

    /// 0 is the first page of the catalogue. The pages with all cards come before it, from -n to -1.
    int PageIndex() const { return m_PageIndex; }

signals:
    void pageChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    using SharedCard = AlbumPages::SharedCard;
    using VipRoad = std::shared_ptr<RoadDTO<VipLevelDTO>>;
    static constexpr int PAGE_SIZE = AlbumPages::PAGE_SIZE;

    QQmlListProperty<GalleryBookmark> YearButtons() { return {this, &m_YearButtons}; }
    QQmlListProperty<GalleryBookmark> RarityButtons() { return {this, &m_RarityButtons}; }

    void Draw();

    // The cards
    static bool IsOwned(const SharedCard& card);
    void FindNewCards();
    bool UpdateAllPageCards();
    std::span<const SharedCard> CardsOf(int page) const;

    // The pages
    int AllCardsPageCount() const { return (int(m_AllPageCards.size()) + PAGE_SIZE - 1) / PAGE_SIZE; }
    bool HasAllCardsPage() const { return !m_AllPageCards.empty(); }
    bool IsAllCardsPage() const { return m_PageIndex < 0; }
    bool HasNextPage() const { return m_PageIndex < m_Pages.PageCount() - 1; }
    bool HasPreviousPage() const { return m_PageIndex > -AllCardsPageCount(); }
    int AllPageNumber() const { return m_FirstCard ? 0 : AllCardsPageCount() + m_PageIndex + 1; }
    int ShownYear() const { return m_FirstCard ? m_FirstCard->Year() : -1; }
    void SetPageIndex(int page);
    void ChangePage(bool forward);

    void UpdatePage();
    void ShowContent();
    GalleryCardSlot::State StateOf(const SharedCard& card) const;
    void UpdateSlots(std::span<const SharedCard> cards);
    void LoadPictures();
    void UpdateBookmarksState();
    void UpdateNavigation();

    // Bookmarks
    void InitBookmarks();
    bool SetBookmark(int year, ECardRarity rarity);
    void OnMajorBookmarkClicked(GalleryBookmark* bookmark);
    void OnRarityBookmarkClicked(GalleryBookmark* bookmark);

    // A card that the player takes out
    bool IsCardOut() const;
    bool CanHandleClickRequest() { return !std::exchange(m_HandlingSlotClick, true); }
    Task<> OnCardSlotClicked(GalleryCardSlot* cardSlot);

    // News
    void UpdateVipProgress();
    void UpdateRedeemButtonState();
    void OnRedeemSucceed(const RedeemSucceedEvent& message);
    void OnRewardClaimed(const RewardClaimedEvent& message);
    void OnVipRoadStateChanged(const DataUpdatedEvent<VipRoad>&);

    void OnBackPressedCustomCode() override;

    AlbumBook* m_Book = nullptr;
    QQuickItem* m_CardSlotsRoot = nullptr;
    BaseButton* m_NavPageRight = nullptr;
    BaseButton* m_NavPageLeft = nullptr;
    GalleryBookmark* m_AllCardsButton = nullptr;
    QList<GalleryBookmark*> m_YearButtons;
    QList<GalleryBookmark*> m_RarityButtons;
    QQuickItem* m_BookmarksubGroup = nullptr;
    ScoreElement* m_VipProgressGroup = nullptr;
    QQuickItem* m_RedeemButtonState = nullptr;
    QString m_Title;

    AlbumPages m_Pages;
    std::vector<SharedCard> m_LatestNewCardsSorted;
    std::vector<SharedCard> m_AllPageCards;
    std::vector<GalleryCardSlot*> m_CardSlots;
    /// Thumbnails of the shown page and of those beside it.
    std::unique_ptr<ResourceRegion> m_Pictures;

    int m_PrevPageIndex = 0;
    int m_PageIndex = 0;
    /// The first card of the shown page. None on the pages with all cards.
    SharedCard m_FirstCard;
    /// A page is being turned, and what belongs on it isn't shown yet.
    bool m_IsContentDue = false;
    bool m_HandlingSlotClick = false;
};

}
