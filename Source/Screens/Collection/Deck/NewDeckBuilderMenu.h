#pragma once

#include "Account/UserProfile.h"
#include "Badges/BadgeManager.h"
#include "Collection/Deck/CardFlight.h"
#include "Collection/Deck/DeckInfoPanel.h"
#include "Collection/Deck/DeckPage.h"
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Lists/RecyclingDigitalCardCollectionView.h"
#include "Economy/CardPacksClaimDTO.h"
#include "Economy/EconomyEvents.h"
#include "Manager/MenuAccess.h"
#include "Widgets/OptionGroup.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Here players fill their five decks with the cards that they own, and choose the one to play with. A change
/// is saved at once.
class NewDeckBuilderMenu : public Menu, public MenuAccess<NewDeckBuilderMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::RecyclingDigitalCardCollectionView* libraryGridView MEMBER m_LibraryGridView)
    /// An option for each deck.
    Q_PROPERTY(OlvexApp::OptionGroup* deckOptionGroup MEMBER m_DeckOptionGroup)
    /// The player's cards among all there are: "20/96".
    Q_PROPERTY(QString libraryStat MEMBER m_LibraryStat NOTIFY changed)
    /// Its pages are "Library" and "Deck".
    Q_PROPERTY(OlvexApp::PageSelector* mainSelector MEMBER m_MainSelector)
    Q_PROPERTY(OlvexApp::DeckInfoPanel* deckInfo MEMBER m_DeckInfo)
    Q_PROPERTY(OlvexApp::DeckPage* deckView MEMBER m_DeckView)
    /// The decks and the panel, which can be hidden.
    Q_PROPERTY(QQuickItem* sideBar MEMBER m_SideBar)
    /// Whether the player has the side bar open. Doesn't change when the menu itself is hidden.
    Q_PROPERTY(bool hasSideBar MEMBER m_HasSideBar NOTIFY sideBarChanged)
    Q_PROPERTY(OlvexApp::BaseButton* sideBarMinimizeButton MEMBER m_SideBarMinimizeButton)
    Q_PROPERTY(OlvexApp::BaseButton* sideBarReopenButton MEMBER m_SideBarReopenButton)
    /// A `CardFlight` for each card on its way into the deck.
    Q_PROPERTY(QQmlComponent* cardFlight MEMBER m_CardFlight)
    /// Played when a new card completes the deck.
    Q_PROPERTY(OlvexApp::Sound* completeSound MEMBER m_CompleteSound)

public:
    /// For the badges on cards that the player hasn't looked at yet.
    static inline const QString BADGE_SCOPE = QStringLiteral("deck-builder");

    void UpdateView();
    void OnActiveDeckChanged();
    Task<> SelectDeck(int index);

    /// What the deck rules allow with a card of the library, and the message for the player. The card counts
    /// as seen from then on, and loses its badge.
    std::pair<DigitalCardInspectPopup::ActionType, QString> GetModeAndDescForLibraryList(int id)
    {
        return GetModeAndDescForLibraryList(m_SelectedDeck, id);
    }

    // For the list that `DigitalCardInspectPopup` browses. Empty places are left out.
    DigitalCardInspectInfo ItemToInspectInfo(int id) const;
    std::vector<DigitalCardInspectInfo> ItemToInspectInfo(const std::vector<DigitalCardItem*>& cells) const;
    std::vector<DigitalCardInspectInfo> ItemToInspectInfo(const std::vector<int>& ids) const;

    /// Marks a card that came into the deck during this visit. There are five such marks at the most.
    void AddCardToRecent(int id);
    /// The card flies into the deck while the server is asked.
    Task<> AddCard(int id) { return AddCard(m_SelectedDeck, id); }

    // For the tutorial
    RecyclingDigitalCardCollectionView* LibraryGridView() const { return m_LibraryGridView; }
    OptionGroup* DeckOptionGroup() const { return m_DeckOptionGroup; }
    DeckInfoPanel* DeckInfo() const { return m_DeckInfo; }
    BaseButton* SideBarMinimizeButton() const { return m_SideBarMinimizeButton; }

signals:
    void changed();
    void sideBarChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    using ActionType = DigitalCardInspectPopup::ActionType;
    using Deck = std::shared_ptr<DeckPreset>;

    std::pair<ActionType, QString> GetModeAndDescForLibraryList(const Deck& deck, int id);
    void Draw();
    bool HasOtherCards() const;
    bool IsCardFlying() const;
    void OnBackPressedCustomCode() override;
    void ShowPage(const char* page);
    void SetSidebarVisibility(bool isVisible);

    void ShowActiveDeck();
    void PrewarmParts() const;

    // The library
    void ShowLibrary();
    void FillLibrary();
    void UpdateLibraryDarkOverlay(const DeckPreset& deck);
    void MarkNotSeen(const QString& id, bool isNotSeen);
    void LibraryItem_Clicked(DigitalCardItemViewModel& item);
    void OnRewardClaimed(const RewardClaimedEvent& event);
    void OnCardSetPurchased(const CardPacksClaimDTO& data);
    void OnBadgeChanged(const BadgeChangedEvent& event);

    // The deck
    void Show(const Deck& deck);
    void UpdateDeckInfo(const DeckPreset& deck) { m_DeckInfo->Show(deck, m_RecentCards); }
    void UpdateDeckView(const DeckPreset& deck) { m_DeckView->Show(deck, m_RecentCards); }
    void OnDeckChosen(BaseButton* sender, int index);
    void OnDeckCardClicked(const DigitalCardCollectionView* list, const DigitalCardItem* cell);

    // Its changes. They get the deck as an argument: another one may be selected before the server answers.
    void AcceptLibraryCard(const Deck& deck, int id, ActionType mode);
    Task<> AddCard(Deck deck, int id);
    Task<bool> FlyToDeck(int id, Task<bool> change);
    Task<> ReplaceGoalKeeper(Deck deck, int id);
    Task<> RemoveCard(Deck deck, int id);
    Task<> Clear(BaseButton*);
    static void Report(const DeckPreset& deck, const char* event);

    RecyclingDigitalCardCollectionView* m_LibraryGridView = nullptr;
    OlvexApp::OptionGroup* m_DeckOptionGroup = nullptr;
    QString m_LibraryStat;
    PageSelector* m_MainSelector = nullptr;
    DeckInfoPanel* m_DeckInfo = nullptr;
    DeckPage* m_DeckView = nullptr;
    QQuickItem* m_SideBar = nullptr;
    bool m_HasSideBar = true;
    BaseButton* m_SideBarMinimizeButton = nullptr;
    BaseButton* m_SideBarReopenButton = nullptr;
    QQmlComponent* m_CardFlight = nullptr;
    Sound* m_CompleteSound = nullptr;

    std::shared_ptr<UserProfile> m_Player;
    /// None before the first visit.
    Deck m_SelectedDeck;
    /// The cards of that deck which the menu shows now.
    std::vector<int> m_DrawnCards;
    /// Choices of a deck that the server hasn't answered yet.
    int m_UnansweredDeckChoices = 0;
    /// The oldest first.
    std::vector<int> m_RecentCards;
    /// There are new cards.
    bool m_ForceUpdate = false;
};

}
