/*
 * Plays through the deck builder as a player would, with taps on library, deck page and card
 * popup, and checks the screen, the client's decks and what the server kept. A change shows at
 * once and is then confirmed or taken back by the server's answer, so many tests plan a refusal or
 * a delay first, act, and wait for the answers. The fixture counts these from the traces of calls.
 * Most tests give the player cards before they open the menu, and some restart the server to see
 * what was really saved.
 */
#include "Collection/Deck/NewDeckBuilderMenu.h"

#include "APITrace.h"
#include "Battle/BattleRunnerChannel.h"
#include "EventHub.h"
#include "Layout/TransformHelper.h"
#include "LoadingPictures.h"
#include "LoudnessMeter.h"
#include "PlayerTest.h"
#include "Texts/Localization.h"
#include "Touches.h"
#include "Widgets/RemotePicture.h"

using namespace testing;

namespace OlvexApp {

using Action = DigitalCardInspectPopup::ActionType;

/// A player in the deck builder, who has more cards than the deck takes.
class DeckBuilderTest : public PlayerTest
{
protected:
    DeckBuilderTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
        // The handler is this object with one of its methods. The destructor must name the same
        // pair, or the hub would go on calling an object that is gone.
        EventHub<APITrace>::Subscribe({this, &DeckBuilderTest::OnStreamMessage});
    }
    ~DeckBuilderTest() override
    {
        EventHub<APITrace>::Unsubscribe({this, &DeckBuilderTest::OnStreamMessage});
    }

    /// Gives the player the first cards of this kind that they lack.
    std::vector<int> GiveCards(bool areGoalKeepers, std::size_t count)
    {
        // The cards come in the order of the catalogue, and there are fewer than count if the
        // player lacks fewer. A caller that reads [0] relies on at least one. The server gets them
        // first; the client only learns of them through UpdateLibrary.
        std::vector<int> cards;
        for (const auto& [id, card] : m_Player->DigitalCards()) {
            const bool isRight = card->IsGoalKeeper() == areGoalKeepers;
            if (isRight && std::ranges::count(m_Player->Library(), card) == 0 && cards.size() < count)
                cards.push_back(id);
        }
        Server.Give({.UserId = m_Player->Id(), .Cards = cards});
        ResultOf(m_Player->UpdateLibrary());
        return cards;
    }

    /// Restarts the server, and logs the player in again.
    void Restart()
    {
        Server.Stop();
        Server.Start();
        LogIn();
        GameTest::Open("HomeMenu");
    }

    // The second and the rebuilt layout bring the items to their final places, which Tap needs
    // because it aims at coordinates.
    void OpenDecks()
    {
        m_Menu = NewDeckBuilderMenu::Open(false);
        StepFor(1);
        TransformHelper::ForceRebuildAllLayoutsImmediate(m_Menu);
    }
    std::shared_ptr<DeckPreset> Deck(int index) const { return m_Player->DeckPresets()[std::size_t(index)]; }

    // Aims at the middle of the item in the scene, so whatever lies above it there gets the touch,
    // as with a real finger. A failed assertion leaves only this method, and the test goes on. The
    // 0.6 seconds let the reaction play out.
    void Tap(const QQuickItem* item)
    {
        ASSERT_TRUE(item && item->isVisible());
        m_Fingers.Tap(0, item->mapToScene(item->boundingRect().center()));
        StepFor(0.6);
    }
    /// Brings the card into sight and looks at it.
    void TapInLibrary(int id)
    {
        auto* const library = m_Menu->LibraryGridView();
        const auto& cards = library->Items();
        const auto card = library->GetItem(id);
        // The list scrolls to an index and not to an id: the card at the fourth place gives 3. The
        // cell is asked for after the scroll, when the card is in sight.
        library->SmoothScrollTo(int(std::ranges::find(cards, card) - cards.begin()), 0.1, 0.4);
        StepFor(0.5);
        Tap(library->CellOf(*card));
    }
    // Leaves the deck's page open. A test that goes on in the library has to tap the page's
    // BackButton first, and the MaximizeButton must be visible when this is called.
    void TapInDeck(int id)
    {
        Tap(m_Menu->DeckInfo()->MaximizeButton());
        Tap(FindComponent<DeckPage>(m_Menu)->CollectionView()->GetItem(id));
    }
    /// The golden button below the card.
    void Accept()
    {
        // The popup has several such buttons and shows the one that fits the card, so the first
        // visible one is taken.
        for (BaseButton* const button : Popup<DigitalCardInspectPopup>()->AcceptButtons())
            if (button->isVisible()) return Tap(button);
        FAIL() << "there is nothing to do";
    }
    /// The same, but no time passes.
    static void PressAccept()
    {
        // Tap would let 0.6 seconds go by, too long for tests that look at the card's flight from
        // its first moment.
        for (BaseButton* const button : Popup<DigitalCardInspectPopup>()->AcceptButtons())
            if (button->isVisible()) button->Press();
    }
    // The count is the total since the test began, not since the last call: after WaitForSaves(3),
    // two more answers make WaitForSaves(5). It must be met exactly, so a test has to count each
    // call it causes, refused ones and changes of the active deck included.
    void WaitForSaves(std::size_t count)
    {
        WaitUntil([&] { return m_Answers == count; });
        StepFor(1);
    }

    std::string ShownDeck() const
    {
        return m_Menu->DeckInfo()->property("deckName").toString().toStdString();
    }
    // Decks are counted from 0 but named from 1, so deck 2 has the number 3 in its name.
    static std::string NameOf(int deck) { return ("ترکیب " + QString::number(deck + 1)).toStdString(); }

    NewDeckBuilderMenu* m_Menu = nullptr;
    std::size_t m_Answers = 0;

private:
    void OnStreamMessage(const APITrace& trace)
    {
        // A trace without a result is no answer yet. A refusal does count, which is why tests can
        // wait for it in the same way.
        const bool isAnswer = !trace.Result.isEmpty();
        if (isAnswer && trace.Method.startsWith(QLatin1String("Deck_"))) ++m_Answers;
    }

    Touches m_Fingers{StartedGame::Window()};
};

TEST_F(DeckBuilderTest, LeavesTheLibraryAsItIsWhileNobodySeesIt)
{
    OpenDecks();
    // Noted while the library is in sight. Once the deck's page covers it, neither the number of
    // cells nor the height may change, so nothing is built or laid out for a list that is hidden.
    const QQuickItem* const cells = m_Menu->LibraryGridView()->Content();
    const qsizetype count = cells->childItems().size();
    const double height = cells->height();
    Tap(m_Menu->DeckInfo()->MaximizeButton());
    EXPECT_FALSE(cells->isVisible());
    EXPECT_EQ(cells->childItems().size(), count);
    EXPECT_EQ(cells->height(), height);
}

TEST_F(DeckBuilderTest, FillsTheDecksPageBeforeItOpens)
{
    OpenDecks();
    // Taken from the menu's property, as the page is filled here without ever being opened.
    const DeckPage* const page = m_Menu->property("deckView").value<DeckPage*>();
    const auto shown = [=] {
        std::vector<int> cards;
        for (const DigitalCardItem* const cell : page->CollectionView()->Items())
            cards.push_back(cell->CardID());
        return cards;
    };
    StepFor(2);
    // Only the set of cards counts here, not their order on the page.
    EXPECT_THAT(shown(), UnorderedElementsAreArray(Deck(0)->Cards));
    // Deck 2 is empty.
    FireAndForget(m_Menu->SelectDeck(1));
    StepFor(2);
    EXPECT_THAT(shown(), UnorderedElementsAreArray(Deck(1)->Cards));
    EXPECT_FALSE(page->isVisible());
}

TEST_F(DeckBuilderTest, BuildsDecksWithAThumb)
{
    const int goalKeeper = GiveCards(true, 1)[0];
    const int star = GiveCards(false, 1)[0];
    OpenDecks();
    std::vector<int> cards = Deck(0)->Cards;
    // Both ids are read before the first change, since the deck's list is different afterwards.
    const int rival = Deck(0)->GoalKeeper()->Id;
    const int leaves = cards[5];

    TapInLibrary(goalKeeper);
    Accept();
    WaitForSaves(1);
    TapInDeck(leaves);
    Accept();
    WaitForSaves(2);
    Tap(FindComponent<DeckPage>(m_Menu)->BackButton());
    TapInLibrary(star);
    Accept();
    WaitForSaves(3);
    // The same changes by hand: what leaves is erased, what comes goes to the end in the order of
    // the taps. The comparison below includes that order.
    std::erase(cards, rival);
    std::erase(cards, leaves);
    cards.insert(cards.end(), {goalKeeper, star});
    EXPECT_EQ(Deck(0)->Cards, cards);

    // Deck 2 is empty.
    Tap(m_Menu->DeckOptionGroup()->childItems()[0]->childItems()[1]);
    TapInLibrary(star);
    Accept();
    // Two answers more than before: one for the choice of deck 2 and one for its new card.
    WaitForSaves(5);

    // The client's own copy would match even if nothing had been saved. After a restart the decks
    // can only come from what the server kept.
    Restart();
    EXPECT_EQ(Deck(0)->Cards, cards);
    EXPECT_EQ(m_Player->ActiveDeckPreset(), Deck(1));
    EXPECT_EQ(Deck(1)->Cards[0], star);
}

TEST_F(DeckBuilderTest, ClicksWhenThePlayerChoosesATab)
{
    using enum BattleEngine::TraitType;
    // Without the sounds, the check for silence below would prove nothing.
    ResultOf(DownloadSounds());
    auto* const info = FindComponent<DigitalCardInfoUI>(DigitalCardInspectPopup::Open({.Info = {1}}));
    // The two cards differ only in the trait, so the change of tab comes from the card alone.
    const DigitalCard plain{.PersonalAttribute = EPersonalAttrib::Speed};
    const DigitalCard fast{.PersonalAttribute = EPersonalAttrib::Speed, .Trait = Fast};
    info->Init(plain);
    StepFor(1);
    SoundProbe probe;
    // Another tab, but the player hasn't chosen it.
    info->Init(fast);
    probe.Watch(0.3);
    EXPECT_LT(probe.Loudness(0.3), -60);
    // The same 0.3 seconds and the same limit as above, so only the player's choice makes the
    // difference.
    FindComponent<BooleanObjectGroup>(info)->SetActiveObject(DigitalCardInfoUI::TabIndex_Pa);
    probe.Watch(0.3);
    EXPECT_GT(probe.Loudness(0.3), -60);
}

TEST_F(DeckBuilderTest, IsHeardWhenACardLandsInTheDeck)
{
    const int goalKeeper = GiveCards(true, 1)[0];
    OpenDecks();
    TapInLibrary(goalKeeper);
    // The probe is there before the button is pressed, so that it hears the flight from its start.
    SoundProbe probe;
    PressAccept();
    const auto isFlying = [] { return FindComponent<CardFlight>(UIManager::Instance()) != nullptr; };
    // The card must still be on its way after 0.4 seconds. Otherwise the landing would already be
    // over and there would be no rise left to measure.
    probe.Watch(0.4);
    ASSERT_TRUE(isFlying());
    // The end of the flight is told by the object's disappearance, and the loudness has to rise at
    // that moment.
    EXPECT_GE(probe.RiseWhen([=] { return !isFlying(); }), 6);
    // It begins with the thud.
    EXPECT_LT(probe.Loudness(0.05), probe.Loudness(0.1));
}

TEST_F(DeckBuilderTest, ACardFliesInFullLight)
{
    // The picture is grabbed from the window, so the window itself needs the size, not just its
    // content as in the fixture.
    StartedGame::Window().resize(1080, 1920);
    const int goalKeeper = GiveCards(true, 1)[0];
    OpenDecks();
    TapInLibrary(goalKeeper);
    // A picture that arrives during the flight would change the brightness and be mistaken for a
    // change of light.
    WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
    PressAccept();
    const auto brightness = [] {
        const QObject* const flight = FindComponent<CardFlight>(UIManager::Instance());
        const auto* const card = flight->property("card").value<QQuickItem*>();
        const QRect place = card->mapRectToScene(card->boundingRect()).toRect();
        const QImage picture = StartedGame::Window().grabWindow().copy(place);
        // Scaling the card down to a single pixel gives its average colour, and qGray makes one
        // number of it. This way the card can move and turn without upsetting the comparison.
        return qGray(picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
    };
    // One frame after the press is the earliest picture of the flight. The later one may differ by
    // a tenth: if the first is 120, anything from 108 to 132 will do.
    Frames::Step(1 / 60.);
    const int first = brightness();
    Frames::Step(0.2);
    EXPECT_NEAR(first, brightness(), 0.1 * first);
}

TEST_F(DeckBuilderTest, TheFlyingCardIsSeenOnlyAboveItsMenu)
{
    const int goalKeeper = GiveCards(true, 1)[0];
    OpenDecks();
    // The answer comes a second late, so it can't disturb the checks on the flight.
    Server.PlanCall({.Hub = "/ws", .Method = "Deck_SetCards", .DelayMilliseconds = 1000});
    TapInLibrary(goalKeeper);
    PressAccept();
    // Looked up anew each time, since the object is destroyed within the test and a kept pointer
    // would dangle.
    const auto flight = [] { return FindComponent<CardFlight>(UIManager::Instance()); };
    ASSERT_TRUE(flight());
    EXPECT_TRUE(flight()->isVisible());
    // A popup above the menu hides the card by its opacity alone, and it is back when the popup
    // goes. Another menu makes it invisible, and it goes for good along with its own menu.
    DialogPopup::Info({}, {});
    EXPECT_EQ(flight()->opacity(), 0);
    UIManager::Instance()->ClearPopupStack();
    EXPECT_EQ(flight()->opacity(), 1);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    EXPECT_FALSE(flight()->isVisible());
    UIManager::Instance()->DestroyMenusExceptCurrent();
    WaitUntil([=] { return !flight(); });
}

TEST_F(DeckBuilderTest, PlaysTheNextMatchWithTheSavedDeck)
{
    const std::vector<int> goalKeepers = GiveCards(true, 2);
    // Two goalkeepers tell the decks apart: the first is saved before the restart, the second only
    // after the cancelled request. A match that still used the deck from that request would show
    // the first one.
    EXPECT_TRUE(ResultOf(Deck(0)->ReplaceGoalKeeper(goalKeepers[0])));
    Restart();
    StepFor(1);
    EXPECT_EQ(Deck(0)->GoalKeeper()->Id, goalKeepers[0]);
    // The player looks for a match, and thinks better of it.
    ResultOf(m_Player->BattleMakerChannel->Request());
    ResultOf(m_Player->BattleMakerChannel->CancelRequest());
    EXPECT_TRUE(ResultOf(Deck(0)->ReplaceGoalKeeper(goalKeepers[1])));
    Server.PlayWithoutWaits({.AreOpponentsIdle = true});
    std::vector<int> played;
    const EventHub<MatchStartEvent>::Handler note([&played](const MatchStartEvent& match) {
        // Either side can be the player's, so IsMine decides which card sets are read.
        const auto& [a, b] =
            std::tie(match.InitData->PlayerReconnectDtoA, match.InitData->PlayerReconnectDtoB);
        const auto& sets = (a.IsMine ? a : b).PlayerCardSetsReconnectDto;
        // At the start of a match the deck is spread over pile, hand and field. Only the three
        // together hold all its cards.
        for (const auto& card : sets.DeckCards.Cards) played.push_back(card.CardInfoDto->DigitalCardId);
        for (const auto& card : sets.HandCards.Cards) played.push_back(card.CardInfoDto->DigitalCardId);
        for (const auto& card : sets.FieldCards.Cards) played.push_back(card.CardInfoDto->DigitalCardId);
    });
    EventHub<MatchStartEvent>::Subscribe(note);
    GameTest::Press("battleButton");
    WaitUntil([&] { return !played.empty(); });
    // The handler writes into a local of this test, so it must be gone before the test ends.
    EventHub<MatchStartEvent>::Unsubscribe(note);
    Server.PlayAsUsual();
    EXPECT_THAT(played, UnorderedElementsAreArray(Deck(0)->Cards));
    EXPECT_EQ(Deck(0)->GoalKeeper()->Id, goalKeepers[1]);
}

TEST_F(DeckBuilderTest, OffersWhatTheDeckRulesAllow)
{
    const int rival = GiveCards(true, 1)[0];
    const int star = GiveCards(false, 1)[0];
    OpenDecks();
    // Asks the menu for the popup's button and text without opening it, which lets one test go
    // through many states of the deck.
    const auto offer = [this](int card) {
        const auto [mode, message] = m_Menu->GetModeAndDescForLibraryList(card);
        return std::pair(mode, message);
    };
    const auto only = [](const char* message) { return std::pair(Action::Desc, Translate(message)); };
    const auto exchange = std::pair(Action::ReplaceGK, Translate("msg_deck_replace_goalkeeper"));
    const auto add = std::pair(Action::Add, QString());
    const int own = Deck(0)->GoalKeeper()->Id;

    // The deck is full here. A card already in it is named as such first, another player finds no
    // place, and a goalkeeper can still come in by exchange.
    EXPECT_EQ(offer(own), only("msg_deck_already_exist"));
    EXPECT_EQ(offer(star), only("msg_deck_is_full"));
    EXPECT_EQ(offer(rival), exchange);
    // With the goalkeeper gone only that place is free: any goalkeeper can be added, but a player
    // still can't.
    ResultOf(Deck(0)->RemoveCard(own));
    EXPECT_EQ(offer(star), only("msg_deck_player_is_full"));
    EXPECT_EQ(offer(rival), add);
    EXPECT_EQ(offer(own), add);
    // No goalkeeper is left in the deck, so whichever card is at index 3, its removal frees a
    // place for a player.
    ResultOf(Deck(0)->RemoveCard(Deck(0)->Cards[3]));
    EXPECT_EQ(offer(star), add);
}

TEST_F(DeckBuilderTest, ShowsTheDeckThatTheServerPlaysWith)
{
    OpenDecks();
    const auto refuse = [this](unsigned times) {
        Server.PlanCall({.Hub = "/ws", .Method = "Deck_Activate", .Times = times, .Error = "refused"});
    };
    // The name must change before the server has answered, so it is checked without letting time
    // pass.
    const auto choose = [this](int deck) {
        FireAndForget(m_Menu->SelectDeck(deck));
        EXPECT_EQ(ShownDeck(), NameOf(deck)) << "at once";
    };
    // The refusal meets the first call, for deck 1. It arrives when deck 2 is already chosen and
    // must not undo that choice.
    refuse(1);
    choose(1);
    choose(2);
    WaitForSaves(2);
    EXPECT_EQ(ShownDeck(), NameOf(2));
    EXPECT_EQ(m_Menu->DeckOptionGroup()->Selected(), 2);
    EXPECT_EQ(m_Player->ActiveDeckPreset(), Deck(2));

    refuse(2);
    choose(3);
    choose(4);
    WaitForSaves(4);
    // Both choices were refused. The menu goes back to deck 2, the last one the server accepted,
    // and not to deck 3, which was merely shown before deck 4.
    EXPECT_EQ(ShownDeck(), NameOf(2));
    EXPECT_EQ(m_Menu->DeckOptionGroup()->Selected(), 2);
}

TEST_F(DeckBuilderTest, TakesBackWhatTheServerRefuses)
{
    const int rival = GiveCards(true, 1)[0];
    OpenDecks();
    const std::vector<int> cards = Deck(0)->Cards;
    const auto refuse = [this] {
        Server.PlanCall(
            {.Hub = "/ws", .Method = "Deck_SetCards", .DelayMilliseconds = 100, .Error = "refused"});
    };
    refuse();
    TapInLibrary(rival);
    Accept();
    WaitForSaves(1);
    // The whole list is compared, so the goalkeeper has to return to the old place too, which is
    // the first.
    EXPECT_EQ(Deck(0)->Cards, cards);
    EXPECT_EQ(m_Menu->DeckInfo()->GoalKeeperStack()->Items()[0]->CardID(), cards[0]);
    EXPECT_TRUE(IsReported("Menu:Deck:N1:ErrorRemovingCard"));

    // What the server says of one deck changes nothing on another.
    refuse();
    TapInDeck(cards[4]);
    Accept();
    FireAndForget(m_Menu->SelectDeck(1));
    // The three answers are the refusal from above, the refused removal from deck 0 and the choice
    // of deck 1. The removal fails while deck 1 is on show, which has to stay empty.
    WaitForSaves(3);
    EXPECT_EQ(ShownDeck(), NameOf(1));
    EXPECT_TRUE(m_Menu->DeckInfo()->property("isEmpty").toBool());
    EXPECT_EQ(Deck(0)->Cards, cards);
}

TEST_F(DeckBuilderTest, ACardLeavesTheDeckInWhichItWasTapped)
{
    OpenDecks();
    const std::vector<int> cards = Deck(0)->Cards;
    // With the same card in both decks, only the deck in which it was tapped can tell which one
    // loses it.
    EXPECT_TRUE(ResultOf(Deck(1)->AddCard(cards[5])));
    Server.PlanCall({.Hub = "/ws", .Method = "Deck_Activate", .DelayMilliseconds = 300, .Error = "refused"});
    FireAndForget(m_Menu->SelectDeck(1));
    TapInDeck(cards[5]);
    // Behind the popup, the server refuses deck 2.
    WaitForSaves(2);
    EXPECT_EQ(ShownDeck(), NameOf(0));
    Accept();
    WaitForSaves(3);
    EXPECT_EQ(Deck(0)->Cards, cards);
    EXPECT_FALSE(Deck(1)->Contains(cards[5]));
}

TEST_F(DeckBuilderTest, ShowsWhatTheServerHasKeptWhileTheLineWasAway)
{
    OpenDecks();
    const int card = Deck(0)->Cards[5];
    Server.SilenceHub("/ws");
    // The task is kept without waiting, since its result only comes when the connection is given
    // up.
    const Task<bool> removal = Deck(0)->RemoveCard(card);
    // The hub is silent for so long that the client closes the connection.
    EXPECT_FALSE(ResultOf(removal));
    EXPECT_TRUE(Deck(0)->Contains(card)) << "until the server is heard again";
    WaitUntil([&] { return !Deck(0)->Contains(card); });
    StepFor(0.1);
    EXPECT_EQ(m_Menu->DeckInfo()->property("playerCount").toInt(), 18);
}

TEST_F(DeckBuilderTest, CountsWhatThePlayerHasNotLookedAt)
{
    const std::vector<int> cards = GiveCards(false, 3);
    std::vector<QString> ids;
    for (const int card : cards) ids.push_back(QString::number(card));
    // Badges are kept by scope and by the id as text, so the numbers are turned into strings
    // first.
    IBadges::Current->Add(NewDeckBuilderMenu::BADGE_SCOPE, ids);
    OpenDecks();
    const auto isNew = [this](int card) {
        return m_Menu->LibraryGridView()->GetItem(card)->Is(DigitalCardItemViewModel::NotSeen);
    };
    // The latest come first.
    const auto& items = m_Menu->LibraryGridView()->Items();
    // The ids are copied out, as the menu is opened a second time further down and its items may
    // be others by then.
    const int first = items[0]->CardID, second = items[1]->CardID, third = items[2]->CardID;
    EXPECT_THAT(cards, UnorderedElementsAre(first, second, third));
    EXPECT_TRUE(isNew(first) && isNew(second) && isNew(third));
    TapInLibrary(first);
    // This leads on to the next card inside the popup, so the second one counts as seen without a
    // tap in the library.
    Tap(Popup<DigitalCardInspectPopup>()->NavButtons()[1]);
    // What was seen has to outlast a new login, not just the open menu.
    Restart();
    OpenDecks();
    EXPECT_FALSE(isNew(first) || isNew(second));
    EXPECT_TRUE(isNew(third));
    EXPECT_EQ(BadgeManager::Count(NewDeckBuilderMenu::BADGE_SCOPE), 1);

    UserSession::SetAuthorization("");
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    // One card was still new to the first player. That count must not pass on.
    EXPECT_EQ(BadgeManager::Count(NewDeckBuilderMenu::BADGE_SCOPE), 0) << "another player";
}

TEST_F(DeckBuilderTest, SearchesAndSortsTheLibrary)
{
    OpenDecks();
    auto* const library = m_Menu->LibraryGridView();
    const auto order = [library] {
        std::vector<int> ids;
        for (const auto& card : library->Items()) ids.push_back(card->CardID);
        return ids;
    };
    const std::vector<int> before = order();
    // Sorted by another value first, so that the default order has something to undo.
    library->SetSort({ESortOrder::Ascending, EDigitalCardSortBy::Attack});
    std::vector<int> attacks;
    for (const int id : order()) attacks.push_back(DigitalCard::Get(id)->Attack);
    EXPECT_TRUE(std::ranges::is_sorted(attacks));
    library->SetSort(DigitalCardSort::Default);
    EXPECT_EQ(order(), before);

    DigitalCardFilter filter = DigitalCardFilter::Default;
    filter.RarityMask = 0;
    library->SetFilter(filter);
    // ItemCount tells how many cards the filter lets through, Count how many the list holds in
    // all.
    EXPECT_EQ(library->ItemCount(), 0);
    EXPECT_EQ(library->Count(), int(before.size()));
    const QQuickItem* const apology = Part(m_Menu, "NothingFound");
    EXPECT_TRUE(apology->isVisible());
    library->SetFilter(DigitalCardFilter::Default);
    EXPECT_FALSE(apology->isVisible());
    // Left in place on purpose: the menu is closed with nothing to see in it, and the next visit
    // must not inherit that. The pointer to the list is used again afterwards, so the test relies
    // on the menu being kept meanwhile.
    library->SetFilter(filter);
    // The next visit begins with all cards.
    m_Menu->BackPressed();
    StepFor(1);
    EXPECT_EQ(Menu(), "HomeMenu");
    OpenDecks();
    EXPECT_EQ(library->ItemCount(), int(before.size()));
}

TEST_F(DeckBuilderTest, ShowsANewChoiceOrOrderFromTheTop)
{
    OpenDecks();
    auto* const library = m_Menu->LibraryGridView();
    // The player's own cards might fit on the screen. With the whole catalogue added, the list can
    // scroll.
    std::vector<int> cards;
    for (const auto& [id, card] : m_Player->DigitalCards()) cards.push_back(id);
    library->Add(cards);
    library->SetVerticalPosition(0);
    // An empty filter lets nothing through, so the step back to the default one is a real change.
    library->SetFilter({});
    DigitalCardFilter filter = DigitalCardFilter::Default;
    library->SetFilter(filter);
    EXPECT_EQ(library->VerticalPosition(), 1);
    library->SetVerticalPosition(0);
    library->SetSort({ESortOrder::Ascending, EDigitalCardSortBy::Attack});
    EXPECT_EQ(library->VerticalPosition(), 1);

    library->SetVerticalPosition(0.5);
    // The position is relative to the length of the list, which grows with a new card. What the
    // player sees stays still only if the content keeps its y.
    const double place = library->Content()->y();
    library->Add(cards.front());
    EXPECT_EQ(library->Content()->y(), place) << "a new card doesn't lead there";
}

TEST_F(DeckBuilderTest, KeepsWhatIsSetWhenACardComesFromElsewhere)
{
    // A list this long can still scroll after the filter has thinned it out.
    GiveCards(false, 50);
    OpenDecks();
    auto* const library = m_Menu->LibraryGridView();
    DigitalCardFilter filter = DigitalCardFilter::Default;
    filter.RarityMask = 1;
    library->SetFilter(filter);
    library->SetSort({ESortOrder::Ascending, EDigitalCardSortBy::Attack});
    library->SetVerticalPosition(0.5);
    const double place = library->Content()->y();
    const int count = library->Count();

    std::vector<int> missing;
    for (const auto& [id, card] : m_Player->DigitalCards())
        if (!std::ranges::count(m_Player->Library(), card)) missing.push_back(id);
    // Only the server knows of the new card at first. The event makes the client fetch its data
    // again, as it would when a card is won elsewhere.
    Server.Give({.UserId = m_Player->Id(), .Cards = {missing.front()}});
    EventHub<DataStaleEvent>::Publish({});
    WaitUntil([this] { return m_Player->IsQuiet(); });
    EXPECT_EQ(library->Count(), count + 1);
    std::vector<int> attacks;
    int admitted = 0;
    for (const auto& item : library->Items()) {
        const auto card = DigitalCard::Get(item->CardID);
        attacks.push_back(card->Attack);
        // Counts by hand what the filter should let through, adding 1 for each card that isn't
        // filtered out.
        admitted += !filter.ShouldBeFiltered(*card);
    }
    EXPECT_TRUE(std::ranges::is_sorted(attacks));
    EXPECT_EQ(library->ItemCount(), admitted);
    // Shows that the filter does hold something back; otherwise the line above would pass without
    // any filter.
    EXPECT_LT(admitted, library->Count());
    EXPECT_EQ(library->Content()->y(), place);
}

TEST_F(DeckBuilderTest, KeepsEqualCardsOfAShortListAsTheyWereAdded)
{
    OpenDecks();
    Tap(m_Menu->DeckInfo()->MaximizeButton());
    auto* const list = FindComponent<DeckPage>(m_Menu)->CollectionView();
    std::vector<int> expected;
    for (const DigitalCardItem* const cell : list->Items()) expected.push_back(cell->CardID());
    // The order in which the cards were added decides between equals. If the cards at places 2 and
    // 5 have the same energy, 2 stays ahead of 5.
    std::ranges::stable_sort(expected, std::greater(), [](int id) { return DigitalCard::Get(id)->Energy; });

    // This sort shuffles the cards first. If the next one started from the order on screen, cards
    // of equal energy would be left ordered by attack.
    list->SetSort({ESortOrder::Ascending, EDigitalCardSortBy::Attack});
    list->SetSort({ESortOrder::Descending, EDigitalCardSortBy::Energy});
    TransformHelper::ForceRebuildAllLayoutsImmediate(m_Menu);
    std::vector<int> shown;
    std::vector<std::pair<double, double>> places;
    for (const DigitalCardItem* const cell : list->Items()) {
        shown.push_back(cell->CardID());
        // Pairs are compared by y first and then by -x, so they rise from row to row and, within a
        // row, from right to left: cells at x 300, 200 and 100 give -300, -200 and -100.
        places.emplace_back(cell->y(), -cell->x());
    }
    EXPECT_EQ(shown, expected);
    EXPECT_TRUE(std::ranges::is_sorted(places)) << "as one reads";

    list->SetFilter({});
    EXPECT_THAT(list->Items(), Each(Property(&QQuickItem::isVisible, false)));
    list->SetFilter(DigitalCardFilter::Default);
    EXPECT_THAT(list->Items(), Each(Property(&QQuickItem::isVisible, true)));
}

TEST_F(DeckBuilderTest, LeavesAStrangeCardInItsPlace)
{
    constexpr int Unknown = 5000;
    // Written straight into the client's deck before the menu opens, with an id that the catalogue
    // doesn't know. The card still has to have a cell that can be tapped and removed.
    Deck(0)->Cards[3] = Unknown;
    OpenDecks();
    Tap(m_Menu->DeckInfo()->MaximizeButton());
    EXPECT_EQ(m_Menu->DeckInfo()->property("playerCount").toInt(), 18);
    Tap(FindComponent<DeckPage>(m_Menu)->CollectionView()->GetItem(Unknown));
    Accept();
    WaitForSaves(1);
    EXPECT_FALSE(Deck(0)->Contains(Unknown));

    // An empty place leads to the cards that could fill it.
    Tap(FindComponent<DeckPage>(m_Menu)->CollectionView()->GetItem(DigitalCardItem::NoCard));
    EXPECT_TRUE(m_Menu->LibraryGridView()->isVisible());
    Tap(m_Menu->DeckInfo()->MaximizeButton());
    // From the deck's page, back leads to the library and not out of the menu.
    m_Menu->BackPressed();
    EXPECT_TRUE(m_Menu->LibraryGridView()->isVisible());
}

TEST_F(DeckBuilderTest, HasRoomForAttributesThatItDoesNotKnow)
{
    const std::shared_ptr<const DigitalCard::Catalogue> known = DigitalCard::CurrentCatalogue;
    const int id = Deck(0)->Cards[5];
    for (const int attribute : {0, 32}) {
        // The catalogue is shared and constant, so the card and the map are copied, and the copy
        // is put in its place as a whole.
        const auto card = std::make_shared<DigitalCard>(*DigitalCard::Get(id));
        card->PersonalAttribute = EPersonalAttrib(attribute);
        const auto catalogue = std::make_shared<DigitalCard::Catalogue>(*known);
        (*catalogue)[id] = card;
        DigitalCard::CurrentCatalogue = catalogue;

        OpenDecks();
        DeckInfoPanel* const panel = m_Menu->DeckInfo();
        panel->ScrollToNewCard(id);
        StepFor(0.5);
        // Which stack takes such a card is left open. It is enough that one of them has a strip
        // for it that can be tapped, and the popup proves that.
        for (const auto* const stack : panel->AttributeStacks())
            if (const auto* const strip = stack->Find([id](auto* cell) { return cell->CardID() == id; }))
                Tap(strip);
        ASSERT_TRUE(Popup<DigitalCardInspectPopup>()) << attribute;
        UIManager::Instance()->ClearPopupStack();
        GameTest::Open("HomeMenu");
    }
    // The catalogue belongs to the whole program, so the tests after this one would see the
    // altered card.
    DigitalCard::CurrentCatalogue = known;
}

TEST_F(DeckBuilderTest, ShowsEachCellsOwnCardHoweverFastItScrolls)
{
    for (const auto& [id, card] : m_Player->DigitalCards())
        Server.Plan(
            {.Path = "/media/" + card->FigureMiniImageAddr(), .DelayMilliseconds = unsigned(id) % 7 * 40});
    OpenDecks();
    auto* const library = m_Menu->LibraryGridView();
    std::vector<int> cards;
    // Whole catalogues are added until there are at least 1000 entries; with 300 cards that makes
    // 1200.
    while (cards.size() < 1000) {
        for (const auto& [id, card] : m_Player->DigitalCards()) cards.push_back(id);
    }
    library->Clear();
    library->Add(cards);
    // Besides collecting the pictures, this checks that each visible cell asks for the picture of
    // its own card. The loop below calls it for that check alone.
    const auto pictures = [library] {
        std::vector<const RemotePicture*> all;
        for (const auto& [index, cell] : library->VisibleItems()) {
            const QString own =
                DigitalCard::Get(library->Items()[std::size_t(index)]->CardID)->FigureMiniImageAddr();
            const auto* const picture = FindComponent<RemotePicture>(cell);
            EXPECT_EQ(picture->Address(), own);
            all.push_back(picture);
        }
        return all;
    };
    const auto areLoaded = [&] { return std::ranges::none_of(pictures(), &RemotePicture::IsLoading); };
    for (int i = 0; i < 100; ++i) {
        // Jumps about instead of gliding: 0, 0.37, 0.74, 0.11 and so on. As 37 and 100 have no
        // common factor, the 100 turns reach 100 different places.
        library->SetVerticalPosition(double(i * 37 % 100) / 100);
        Frames::Step(0.016);
        // Gives the answers from the server a chance to arrive between two jumps.
        QCoreApplication::processEvents();
        pictures();
    }

    // Pictures that were visible a moment ago are still loaded.
    library->SetVerticalPosition(1);
    WaitUntil(areLoaded);
    // The position covers the content's height less the part in view, so this is one screen in its
    // terms. With a view of 1000 and a content of 11000 it is 0.1.
    const double screen = library->height() / (library->Content()->height() - library->height());
    library->SetVerticalPosition(1 - screen);
    WaitUntil(areLoaded);
    // Goes back to the top in steps of a twentieth of a screen. Nothing waits here, so a picture
    // that had to be fetched again would be caught loading.
    for (int i = 20; i >= 0; --i) {
        library->SetVerticalPosition(1 - screen * i / 20);
        Frames::Step(0.016);
        EXPECT_TRUE(areLoaded()) << i;
    }
}

}
