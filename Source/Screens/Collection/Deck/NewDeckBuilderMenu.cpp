/*
 * Runs the menu in which a player fills decks from the library of owned cards. A click on a card
 * opens a popup, whose answer starts a task that changes the deck, waits for the result and
 * redraws through `OnActiveDeckChanged` if that deck is still selected. `m_SelectedDeck` is the
 * deck on screen and may differ from the profile's active one while a choice is unanswered.
 * `m_DrawnCards` holds the cards that were drawn last, so that `Draw` notices changes after a
 * sync. `ShowLibrary` has to run before `ShowActiveDeck`, because it sets `m_Player`.
 */
#include "Collection/Deck/NewDeckBuilderMenu.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "IdleDetector.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Networking/RemoteConfig.h"
#include "PrewarmedObjects.h"
#include "Scene.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/StringHelper.h"

#include <QScopeGuard>

namespace OlvexApp {

using StringHelper::Translate;

static constexpr std::size_t MostRecentCards = 5;

void NewDeckBuilderMenu::OnCreated()
{
    m_LibraryGridView->OnItemClicked.Add({this, &NewDeckBuilderMenu::LibraryItem_Clicked});
    m_DeckOptionGroup->OnSelectionChanged.Add({this, &NewDeckBuilderMenu::OnDeckChosen});
    EventHub<RewardClaimedEvent>::Subscribe({this, &NewDeckBuilderMenu::OnRewardClaimed});
    EventHub<CardPacksClaimDTO>::Subscribe({this, &NewDeckBuilderMenu::OnCardSetPurchased});
    EventHub<BadgeChangedEvent>::Subscribe({this, &NewDeckBuilderMenu::OnBadgeChanged});
    RedrawOnSync(this, &NewDeckBuilderMenu::Draw);

    // The action runs first and the report follows, so it names the deck that is selected after
    // the action. A null `event` means no report. Any other needs a selected deck, since the
    // handler dereferences it.
    const auto onClick = [this](BaseButton* button, const char* event, auto action) {
        const auto handle = [=, this](BaseButton*) {
            action();
            if (event) Report(*m_SelectedDeck, event);
        };
        button->OnClick.Add({this, handle});
    };
    onClick(m_SideBarMinimizeButton, "HideDrawer", [this] { SetSidebarVisibility(false); });
    onClick(m_SideBarReopenButton, "ShowDrawer", [this] { SetSidebarVisibility(true); });
    onClick(m_DeckInfo->MaximizeButton(), "Edit", [this] { ShowPage("Deck"); });
    onClick(m_DeckView->BackButton(), nullptr, [this] { ShowPage("Library"); });
    m_DeckView->ClearButton()->OnClickThrottle.Add(this, &NewDeckBuilderMenu::Clear);

    std::vector lists(m_DeckInfo->AttributeStacks().begin(), m_DeckInfo->AttributeStacks().end());
    lists.insert(lists.end(), {m_DeckInfo->GoalKeeperStack(), m_DeckView->CollectionView()});
    // All lists share one handler. It gets the list as well, because the popup differs between the
    // goalkeeper's stack, the attribute stacks and the deck's page.
    for (DigitalCardCollectionView* const list : lists)
        list->OnItemClicked.Add({this, [=, this](DigitalCardItem* cell) { OnDeckCardClicked(list, cell); }});
}

void NewDeckBuilderMenu::OnStarted()
{
    // Sets `m_Player`, without which `ShowActiveDeck` in the deferred part would do nothing.
    ShowLibrary();
    const auto finish = [this] {
        ShowActiveDeck();
        PrewarmParts();
    };
    UIManager* const manager = UIManager::Instance();
    // `PreloadMenu` starts the menu while another one moves, so the work is spread over two frames. In the
    // second one the menu is hidden already, so the manager has to make the call.
    DeferredCall::SkipFrames(manager, manager->CurrentMenu() == this ? 0 : 1, {this, finish});
}

/// The deck's page needs its cells before it opens, and the library new ones while it scrolls fast.
void NewDeckBuilderMenu::PrewarmParts() const
{
    PrewarmedObjects::Templates parts(std::size_t(DeckPreset::GetDeckSize()),
                                      m_DeckView->CollectionView()->ItemFile);
    // Asks for no more cells than there are cards: with 12 kept items and 8 cards, 8 are prepared.
    const int cards = std::min(m_LibraryGridView->KeptItems(), m_LibraryGridView->Count());
    parts.insert(parts.end(), std::size_t(cards), m_LibraryGridView->ItemFile());
    PrewarmedObjects::PrewarmParts(parts);
}

void NewDeckBuilderMenu::OnEnabled()
{
    // The first fill is left to `OnStarted`, which can spread it over frames. Each later opening
    // refreshes the library and the deck here.
    if (Started()) UpdateView();
}

/// Fills the deck's page before it opens, a card in each idle frame.
void NewDeckBuilderMenu::OnUpdate()
{
    // When all cells are in place, `PlaceNextCard` finds no difference and changes nothing, so the
    // call can be repeated in each idle frame.
    if (m_SelectedDeck && !m_DeckView->IsActive() && IdleDetector::IsIdle())
        m_DeckView->PlaceNextCard(*m_SelectedDeck);
}

void NewDeckBuilderMenu::UpdateView()
{
    ShowLibrary();
    ShowActiveDeck();
}

void NewDeckBuilderMenu::ShowActiveDeck()
{
    if (m_Player) Show(m_Player->ActiveDeckPreset());
}

void NewDeckBuilderMenu::ShowLibrary()
{
    const auto player = UserProfile::Current();
    // Without a profile all stays as it is, including an earlier `m_Player`.
    if (!player) return;
    m_Player = player;
    if (m_DeckOptionGroup->OptionsCount() == 0) {
        std::vector<OptionGroup::Option> decks;
        // The options follow the order of `DeckPresets`, because `OnDeckChosen` uses the index of
        // an option to find its deck.
        for (const Deck& deck : player->DeckPresets()) decks.push_back({DeckPage::NameOf(*deck), {}});
        m_DeckOptionGroup->SetOptions(std::move(decks));
    }
    // `std::exchange` stands first so that the flag is reset in each call. In the other order,
    // differing counts would skip it, and the next call would fill the library once more.
    const bool isOld = std::exchange(m_ForceUpdate, false) || HasOtherCards();
    // Clears the list first, so that the old cards aren't sorted once more.
    if (isOld) m_LibraryGridView->Clear();
    m_LibraryGridView->SetFilter(DigitalCardFilter::Default);
    m_LibraryGridView->SetSort(DigitalCardSort::Default);
    if (isOld) FillLibrary();
    m_LibraryGridView->ForceSetNormalizedPosition(1);
}

bool NewDeckBuilderMenu::HasOtherCards() const
{
    // Compares only the counts, not the ids. New cards from rewards and packs also set
    // `m_ForceUpdate`, which makes `ShowLibrary` fill the list whatever the counts are.
    return int(m_Player->Library().size()) != m_LibraryGridView->Count();
}

/// Keeps the filter, the order and the scroll position of the library.
void NewDeckBuilderMenu::Draw()
{
    const auto player = UserProfile::Current();
    if (!player || !m_SelectedDeck) return;
    m_Player = player;
    const bool isLibraryOld = HasOtherCards();
    if (isLibraryOld) FillLibrary();
    // While a choice is unanswered, the profile may still name the previous deck. Showing that one
    // would take the player back from the deck just chosen.
    if (m_UnansweredDeckChoices == 0 && m_SelectedDeck != player->ActiveDeckPreset()) {
        Show(player->ActiveDeckPreset());
    } else if (m_SelectedDeck->Cards != m_DrawnCards && !IsCardFlying()) {
        // If a card is flying, this is skipped, and `AddCard` or `ReplaceGoalKeeper` redraws the
        // deck after the landing.
        OnActiveDeckChanged();
    } else if (isLibraryOld) {
        // Items that were just filled in need their darkness again. The two branches above set it
        // through `OnActiveDeckChanged`.
        UpdateLibraryDarkOverlay(*m_SelectedDeck);
    }
}

/// The deck is redrawn only when the card has arrived.
bool NewDeckBuilderMenu::IsCardFlying() const
{
    // `FlyToDeck` creates the flight under this root and destroys it when it ends, so finding one
    // means that a change is still under way.
    return FindComponent<CardFlight>(UIManager::Instance()->OverlayRoot) != nullptr;
}

void NewDeckBuilderMenu::ShowPage(const char* page)
{
    // The page has to change first, because the next line asks whether the deck's page is now the
    // active one.
    m_MainSelector->SetPage(QString::fromLatin1(page), false);
    if (m_DeckView->IsActive()) UpdateDeckView(*m_SelectedDeck);
}

void NewDeckBuilderMenu::SetSidebarVisibility(bool isVisible)
{
    // Either the side bar or the button that reopens it is active, never both. `FlyToDeck` relies
    // on this when it chooses where a card flies to.
    SetActive(m_SideBar, isVisible);
    SetActive(m_SideBarReopenButton, !isVisible);
    m_HasSideBar = isVisible;
    emit sideBarChanged();
}

void NewDeckBuilderMenu::OnBackPressedCustomCode()
{
    if (m_DeckView->IsActive())
        ShowPage("Library");
    else
        UIManager::Instance()->SetMenu(QStringLiteral("HomeMenu"), true);
}

// The library

void NewDeckBuilderMenu::FillLibrary()
{
    std::vector<int> cards;
    for (const auto& card : m_Player->Library()) cards.push_back(card->Id);
    m_LibraryGridView->Fill(cards);
    // The marks of unseen cards come from the badges and are set again after each fill.
    for (const QString& id : BadgeManager::GetAllInScope(BADGE_SCOPE)) MarkNotSeen(id, true);

    const int all = RemoteConfig::GetInt("digital-card-count", int(m_Player->DigitalCards().size()));
    m_LibraryStat = QStringLiteral("%1/%2").arg(cards.size()).arg(all);
    emit changed();
}

void NewDeckBuilderMenu::MarkNotSeen(const QString& id, bool isNotSeen)
{
    // Badges carry their ids as text. `toInt` gives 0 for text that isn't a number, and an id that
    // the library doesn't have is ignored.
    const auto isIt = [card = id.toInt()](const auto& one) { return one.CardID == card; };
    if (const auto card = m_LibraryGridView->Find(isIt))
        card->Set(DigitalCardItemViewModel::NotSeen, isNotSeen);
}

/// Darkens only cards that are in the deck. Other goalkeepers stay bright: they can replace the current one.
void NewDeckBuilderMenu::UpdateLibraryDarkOverlay(const DeckPreset& deck)
{
    for (const auto& card : m_LibraryGridView->Items())
        card->Set(DigitalCardItemViewModel::DarkOverlay, deck.Contains(card->CardID));
}

std::pair<DigitalCardInspectPopup::ActionType, QString>
NewDeckBuilderMenu::GetModeAndDescForLibraryList(const Deck& deck, int id)
{
    // Asking for the mode has a side effect: the card counts as seen and loses its badge. The
    // popup gets this method as a callback, so this also holds for each further card it asks
    // about. The id must belong to an item of the library, because the result is dereferenced.
    if (m_LibraryGridView->GetItem(id)->Is(DigitalCardItemViewModel::NotSeen))
        BadgeManager::Remove(BADGE_SCOPE, QString::number(id));

    using enum ActionType;
    if (!deck) return {Desc, Translate(QStringLiteral("msg_deck_select"))};
    // The result decides what `AcceptLibraryCard` does later. A second goalkeeper gives
    // `ReplaceGK` and leads to `ReplaceGoalKeeper`, while `Desc` only shows the reason why the
    // card can't be added.
    switch (deck->Fit(id)) {
    case DeckPreset::EFit::IsInDeck: return {Desc, Translate(QStringLiteral("msg_deck_already_exist"))};
    case DeckPreset::EFit::IsSecondGoalKeeper:
        return {ReplaceGK, Translate(QStringLiteral("msg_deck_replace_goalkeeper"))};
    case DeckPreset::EFit::DeckIsFull: return {Desc, Translate(QStringLiteral("msg_deck_is_full"))};
    case DeckPreset::EFit::PlayersAreFull:
        return {Desc, Translate(QStringLiteral("msg_deck_player_is_full"))};
    case DeckPreset::EFit::Fits: break;
    }
    return {Add, {}};
}

void NewDeckBuilderMenu::LibraryItem_Clicked(DigitalCardItemViewModel& item)
{
    std::vector<int> cards;
    for (const auto& card : m_LibraryGridView->Items()) cards.push_back(card->CardID);
    // Another deck may be selected while the popup is open.
    const Deck deck = m_SelectedDeck;
    const auto [mode, message] = GetModeAndDescForLibraryList(deck, item.CardID);
    const auto getMode = [=, this](int id) { return GetModeAndDescForLibraryList(deck, id); };
    const auto accept = [=, this](int id, ActionType chosen) { AcceptLibraryCard(deck, id, chosen); };
    DigitalCardInspectPopup::Open({.Mode = mode,
                                   .Desc = message,
                                   .Info = ItemToInspectInfo(item.CardID),
                                   .List = ItemToInspectInfo(cards),
                                   .GetModeAndDescForCard = getMode,
                                   .OnAccept = {this, accept},
                                   .TappedCard = m_LibraryGridView->CellOf(item)});
}

// Only notes that the library is old; the next `ShowLibrary` fills it. With `|=`, an event without
// new cards doesn't cancel an earlier request.
void NewDeckBuilderMenu::OnRewardClaimed(const RewardClaimedEvent& event) { m_ForceUpdate |= event.NewCards; }

void NewDeckBuilderMenu::OnCardSetPurchased(const CardPacksClaimDTO& data)
{
    m_ForceUpdate |= !data.Cards.empty();
}

void NewDeckBuilderMenu::OnBadgeChanged(const BadgeChangedEvent& event)
{
    if (event.Scope != BADGE_SCOPE) return;
    // `Add` sets the mark, and any other type of change takes it away.
    for (const QString& id : event.Ids)
        MarkNotSeen(id, event.ChangeType == BadgeChangedEvent::EChangeType::Add);
}

// The deck

void NewDeckBuilderMenu::Show(const Deck& deck)
{
    // The recent cards belong to the deck that was shown before. They have to go before the
    // redraw, or their badges could appear in the new deck.
    m_RecentCards.clear();
    m_SelectedDeck = deck;
    m_DeckOptionGroup->SetSelected(deck->DeckId);
    OnActiveDeckChanged();
    m_DeckInfo->ScrollView()->SetVerticalPosition(1);
}

void NewDeckBuilderMenu::OnActiveDeckChanged()
{
    if (!m_SelectedDeck) return;
    // Keeps a copy, since the deck itself can change later. `Draw` compares the two to see whether
    // a redraw is due.
    m_DrawnCards = m_SelectedDeck->Cards;
    UpdateLibraryDarkOverlay(*m_SelectedDeck);
    UpdateDeckInfo(*m_SelectedDeck);
    // A hidden page is left alone here. `OnUpdate` prepares its cells in idle frames, and
    // `ShowPage` updates it when it opens.
    if (m_DeckView->IsActive()) UpdateDeckView(*m_SelectedDeck);
}

void NewDeckBuilderMenu::OnDeckChosen(BaseButton* sender, int index)
{
    // A selection without a button ends here, with neither a report nor a request.
    if (!sender) return;
    // Names the deck by its index, because `m_SelectedDeck` is still the previous one at this
    // point.
    Report(*m_Player->DeckPresets()[std::size_t(index)], "Selected");
    FireAndForget(SelectDeck(index));
}

Task<> NewDeckBuilderMenu::SelectDeck(int index)
{
    // `Draw` or `ShowLibrary` may replace `m_Player` during the wait. The local one keeps the
    // profile that was asked.
    const auto player = m_Player;
    // The deck appears at once, before the answer, and is taken back below if it didn't become the
    // active one.
    Show(player->DeckPresets()[std::size_t(index)]);
    // Counts requests, as several can overlap. If the player taps deck 2 and then deck 3, the
    // count is 2. The first answer lowers it to 1 and changes nothing on screen; the second lowers
    // it to 0, and only then is the active deck compared with the shown one.
    ++m_UnansweredDeckChoices;
    const bool isActive = co_await player->SetActiveDeckPreset(index);
    --m_UnansweredDeckChoices;
    if (!isActive) Log::Error("Failed to change active deck, reverting back to previous state!");
    // If the player has chosen again, wait for the answer to that.
    if (m_UnansweredDeckChoices == 0 && m_SelectedDeck != player->ActiveDeckPreset())
        Show(player->ActiveDeckPreset());
}

void NewDeckBuilderMenu::OnDeckCardClicked(const DigitalCardCollectionView* list, const DigitalCardItem* cell)
{
    // An empty place has no card to inspect, so it leads to the library, where one can be chosen.
    if (cell->CardID() == DigitalCardItem::NoCard) return ShowPage("Library");
    std::vector<DigitalCardInspectInfo> others;
    // For the goalkeeper's stack the list stays empty, so the popup gets no other cards.
    if (list != m_DeckInfo->GoalKeeperStack()) others = ItemToInspectInfo(list->Items());
    const auto card = DigitalCard::Get(cell->CardID());
    QUrl icon;
    // Only cards from the side panel get the icon of their attribute. For the deck's page the
    // address stays empty.
    if (card && list != m_DeckView->CollectionView()) {
        const auto attribute = std::uint32_t(card->PersonalAttribute);
        icon = Assets::Url(GlobalData::Get().Sprites.GetPersonalAttributesIcon(attribute));
    }
    // Captures the deck of the moment of the click, so the card is removed from that one even if
    // another is selected before the player confirms.
    const auto remove = [deck = m_SelectedDeck, this](int id, ActionType) {
        FireAndForget(RemoveCard(deck, id));
    };
    DigitalCardInspectPopup::Open({.Mode = ActionType::Remove,
                                   .Info = ItemToInspectInfo(cell->CardID()),
                                   .List = others,
                                   .Icon = icon,
                                   .OnAccept = {this, remove},
                                   .TappedCard = cell});
}

DigitalCardInspectInfo NewDeckBuilderMenu::ItemToInspectInfo(int id) const
{
    return {id, std::ranges::count(m_RecentCards, id) > 0};
}

std::vector<DigitalCardInspectInfo>
NewDeckBuilderMenu::ItemToInspectInfo(const std::vector<DigitalCardItem*>& cells) const
{
    std::vector<int> ids;
    for (const DigitalCardItem* const cell : cells) ids.push_back(cell->CardID());
    return ItemToInspectInfo(ids);
}

std::vector<DigitalCardInspectInfo> NewDeckBuilderMenu::ItemToInspectInfo(const std::vector<int>& ids) const
{
    std::vector<DigitalCardInspectInfo> list;
    for (const int id : ids) {
        // Empty places of the deck's page have no card to show and are left out.
        if (id != DigitalCardItem::NoCard) list.push_back(ItemToInspectInfo(id));
    }
    return list;
}

void NewDeckBuilderMenu::AddCardToRecent(int id)
{
    // The oldest id is at the front and makes room. When 1, 2, 3, 4, 5 are kept, adding 6 leaves
    // 2, 3, 4, 5, 6.
    if (m_RecentCards.size() == MostRecentCards) m_RecentCards.erase(m_RecentCards.begin());
    m_RecentCards.push_back(id);
}

// Its changes

void NewDeckBuilderMenu::Report(const DeckPreset& deck, const char* event)
{
    // Decks are numbered from 1 here, as in their names: clearing the deck with id 0 is reported
    // as Menu:Deck:N1:Clear.
    Analytics::DesignEvent(QStringLiteral("Menu:Deck:N%1:%2").arg(deck.DeckId + 1).arg(QLatin1String(event)));
}

void NewDeckBuilderMenu::AcceptLibraryCard(const Deck& deck, int id, ActionType mode)
{
    switch (mode) {
    case ActionType::Add: return FireAndForget(AddCard(deck, id));
    case ActionType::ReplaceGK: return FireAndForget(ReplaceGoalKeeper(deck, id));
    case ActionType::Remove:
        // `GetModeAndDescForLibraryList` never gives `Remove`, so this mode is logged as an error
        // and changes nothing.
        return Log::Error(
            QStringLiteral("[DeckBuilder] Cannot remove library card (%1) that is not in the deck.").arg(id));
    case ActionType::None:
    case ActionType::Desc: break;
    }
}

/// The card flies there while the server is asked, in front of the darkness that the closing popup leaves.
Task<bool> NewDeckBuilderMenu::FlyToDeck(int id, Task<bool> change)
{
    using TransformHelper::WorldPosition;
    const bool isPanelShown = IsActiveSelf(m_SideBar);
    // When the side bar is hidden, the card flies to the button that reopens it.
    const auto* const goal =
        isPanelShown ? static_cast<QQuickItem*>(m_DeckInfo->ScrollView()) : m_SideBarReopenButton;
    // `CardFlight::Begin` expects scene coordinates. In a menu of 1000 by 500 the card starts at
    // (500, 180), before the mapping.
    const QPointF start = mapToScene({width() / 2, 0.36 * height()});
    const QPointer flight = Instantiate<CardFlight>(m_CardFlight, UIManager::Instance()->OverlayRoot);
    // Destroys the flight on every way out, also when an exception ends the task. Otherwise
    // `IsCardFlying` would stay true and `Draw` would no longer redraw a changed deck.
    const auto end = qScopeGuard([flight] { Destroy(flight); });
    flight->Begin(id, start, WorldPosition(goal));
    const bool isAccepted = co_await std::move(change);
    // A quick answer doesn't cut the flight short, because `End` waits for the card to land. After
    // a refusal it waits until the card has flown back.
    co_await flight->End(isAccepted);
    co_return isAccepted;
}

Task<> NewDeckBuilderMenu::AddCard(Deck deck, int id)
{
    Task<bool> change = deck->AddCard(id);
    const bool isAdded = co_await FlyToDeck(id, std::move(change));
    Report(*deck, isAdded ? "AddedCard" : "ErrorAddingCard");
    // The player may have chosen another deck during the flight. The report still counts, but the
    // view now belongs to that other deck.
    if (deck != m_SelectedDeck) co_return;
    // Has to come before the redraw, which gives recent cards their badge.
    if (isAdded) AddCardToRecent(id);
    // Also needed after a failure, since `Draw` may have left out a redraw while the card was
    // flying.
    OnActiveDeckChanged();
    if (!isAdded) co_return;
    // Comes after the redraw, because it looks for the cell of the new card, which doesn't exist
    // before.
    m_DeckInfo->ScrollToNewCard(id);
    if (deck->IsFull()) m_CompleteSound->Play();
}

Task<> NewDeckBuilderMenu::ReplaceGoalKeeper(Deck deck, int id)
{
    // Checks again, because the mode was determined earlier and the deck may have changed since.
    // If its goalkeeper has been removed in the meantime, for example, there is nothing to
    // replace.
    if (deck->Fit(id) != DeckPreset::EFit::IsSecondGoalKeeper) {
        const auto card = DigitalCard::Get(id);
        Log::Error(
            QStringLiteral("[DeckBuilder] Cannot replace goalkeeper. deck has goalkeeper: %1, new card "
                           "post: %2.")
                .arg(deck->GoalKeeper() ? "True" : "False", card ? EnumName(card->Post) : QString()));
        co_return;
    }
    Task<bool> change = deck->ReplaceGoalKeeper(id);
    const bool isReplaced = co_await FlyToDeck(id, std::move(change));
    if (isReplaced) {
        // A replacement is reported as a removal and an addition too, so it counts among both.
        for (const char* const event : {"Removed", "AddedCard", "ReplacedGoalKeeper"}) Report(*deck, event);
    } else {
        Report(*deck, "ErrorRemovingCard");
    }
    if (deck != m_SelectedDeck) co_return;
    if (isReplaced) AddCardToRecent(id);
    OnActiveDeckChanged();
    if (isReplaced) m_DeckInfo->ScrollToNewCard(id);
}

Task<> NewDeckBuilderMenu::RemoveCard(Deck deck, int id)
{
    const bool isRemoved = co_await deck->RemoveCard(id);
    Report(*deck, isRemoved ? "Removed" : "ErrorRemovingCard");
    if (deck != m_SelectedDeck) co_return;
    // Erases every entry of the id, so the card isn't marked as recent through this removal's
    // leftovers if it is drawn again.
    if (isRemoved) std::erase(m_RecentCards, id);
    OnActiveDeckChanged();
}

Task<> NewDeckBuilderMenu::Clear(BaseButton*)
{
    // Keeps the deck that the button was pressed for, because `m_SelectedDeck` can change during
    // the wait.
    const Deck deck = m_SelectedDeck;
    if (!deck) co_return;
    // If the deck wasn't cleared, there is no report and no redraw.
    if (!co_await deck->Clear()) co_return;
    Report(*deck, "Clear");
    if (deck == m_SelectedDeck) OnActiveDeckChanged();
}

}
