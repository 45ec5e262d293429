/*
 * Changes decks through DeckPreset and compares its local card list with the one a test server
 * returns afterwards. The fixture first publishes a card catalogue, which the tests need to tell
 * goalkeepers from other players. A typical test loads deck 0, changes it and loads it again into
 * a second object, so that a change made only in memory would show. Refusals and delays are
 * planned before the call they are meant for.
 */
#include "Decks/DeckPreset.h"

#include "../Realtime/ConnectedTest.h"
#include "LogLines.h"
#include "Networking/RemoteConfig.h"

using namespace testing;

namespace OlvexApp {

namespace {

class DeckPresetTest : public ConnectedTest
{
protected:
    // Runs after the constructor of ConnectedTest and before the test body, so the catalogue is
    // there when a test first looks up a card.
    DeckPresetTest() { ResultOf(LoadCatalogue()); }
    // The pointer is static and would otherwise carry this test's catalogue into the next test.
    ~DeckPresetTest() override { DigitalCard::CurrentCatalogue = nullptr; }

    // Fills the map completely before publishing it, so nobody finds a catalogue with only some of
    // the cards.
    static Task<> LoadCatalogue()
    {
        const auto all = co_await RestAPI::DigitalCards::Info();
        const auto catalogue = std::make_shared<DigitalCard::Catalogue>();
        for (const auto& card : all->Cards) (*catalogue)[card->Id] = card;
        DigitalCard::CurrentCatalogue = catalogue;
    }

    // Each call asks the server and builds a separate preset. This is how the tests see what was
    // really saved, whatever an older preset holds in memory.
    DeckPreset Load(int deck) { return DeckPreset(deck, ResultOf(Hub().Deck_GetCards(deck))); }

    /// Gives the player cards that the deck lacks.
    std::vector<int> NewCards(const DeckPreset& deck, bool areGoalKeepers, std::size_t count)
    {
        // The result is shorter than `count` if the catalogue runs out of matching cards. Callers
        // index it without asking, so the catalogue must hold enough of them.
        std::vector<int> cards;
        for (const auto& [id, card] : *DigitalCard::CurrentCatalogue) {
            const bool isRight = card->IsGoalKeeper() == areGoalKeepers && !deck.Contains(id);
            if (isRight && cards.size() < count) cards.push_back(id);
        }
        Server.Give({.UserId = UserSession::Current()->Id(), .Cards = cards});
        return cards;
    }
};

}

TEST_F(DeckPresetTest, HasItsUsualSizeUnlessTheServerNamesAnother)
{
    // A number of zero or less, or a text that is no number, falls back to 20. "12" shows that a
    // usable value does get through.
    for (const auto& [given, size] : {std::pair("-1", 20), {"0", 20}, {"many", 20}, {"12", 12}, {"20", 20}}) {
        Server.Plan({.Path = "/api/v1/server/config",
                     .Body = QStringLiteral(R"({"items": {"battle.deck-size": "%1"}})").arg(given)});
        ResultOf(RemoteConfig::Load());
        EXPECT_EQ(DeckPreset::GetDeckSize(), size) << given;
    }
}

TEST_F(DeckPresetTest, KeepsTheOrderOfItsCards)
{
    DeckPreset deck = Load(0);
    EXPECT_TRUE(deck.IsFull());
    EXPECT_EQ(deck.PlayerCount() +
                  int(std::ranges::count_if(deck.Cards,
                                            [](int id) { return DigitalCard::Get(id)->IsGoalKeeper(); })),
              20);
    EXPECT_TRUE(deck.GoalKeeper()->IsGoalKeeper());

    // Removing a card closes its gap and leaves the empty slot at the end, where the next added
    // card goes. So A B C becomes B C and a gap, then B C A: a rotation by one.
    std::vector<int> turned = deck.Cards;
    std::ranges::rotate(turned, turned.begin() + 1);
    const int first = deck.Cards.front();
    EXPECT_TRUE(ResultOf(deck.RemoveCard(first)));
    EXPECT_EQ(deck.Cards.back(), DeckPreset::EmptySlot);
    EXPECT_TRUE(ResultOf(deck.AddCard(first)));
    EXPECT_EQ(deck.Cards, turned);
    EXPECT_FALSE(ResultOf(deck.AddCard(first)));

    // After a restart, the order can only come from what the server has kept. The client has to
    // connect again before it can ask.
    Server.Stop();
    Server.Start();
    ResultOf(Connect());
    EXPECT_EQ(Load(0).Cards, turned);
    EXPECT_TRUE(ResultOf(deck.Clear()));
    EXPECT_EQ(Load(0).Cards, DeckPreset::CreateEmptyDeck());
}

TEST_F(DeckPresetTest, TakesBackWhatTheServerRefuses)
{
    DeckPreset deck = Load(0);
    // A full deck takes no further card, so a slot has to be free before the server gets to judge
    // the next one.
    ResultOf(deck.RemoveCard(deck.Cards[4]));
    const std::vector<int> before = deck.Cards;
    constexpr int NotOwned = 96;
    {
        // Lives only in this block, so it collects the lines of this one failure. The logged list
        // already ends with 96: it is the attempted deck, not the restored one.
        const LogLines lines;
        EXPECT_FALSE(ResultOf(deck.AddCard(NotOwned)));
        ASSERT_EQ(lines.Get().size(), 1);
        EXPECT_THAT(lines.Get()[0].toStdString(),
                    AllOf(StartsWith("Failed to add card to deck -> 96\n["), HasSubstr(", 96]\n")));
    }
    EXPECT_EQ(deck.Cards, before);

    // Without a count, a refusal covers a single call, so it is planned anew for each change.
    Refuse("Deck_SetCards");
    EXPECT_FALSE(ResultOf(deck.RemoveCard(before[3])));
    EXPECT_EQ(deck.Cards, before);
    Refuse("Deck_SetCards");
    EXPECT_FALSE(ResultOf(deck.Clear()));
    EXPECT_EQ(deck.Cards, before);
}

TEST_F(DeckPresetTest, ExchangesItsGoalkeeperInOneSave)
{
    DeckPreset deck = Load(0);
    const int newcomer = NewCards(deck, true, 1)[0];
    // The deck already has a goalkeeper, so adding the newcomer is no option and only an exchange
    // can bring it in.
    EXPECT_EQ(deck.Fit(newcomer), DeckPreset::EFit::IsSecondGoalKeeper);
    const std::vector<int> before = deck.Cards;
    Refuse("Deck_SetCards");
    EXPECT_FALSE(ResultOf(deck.ReplaceGoalKeeper(newcomer)));
    EXPECT_EQ(deck.Cards, before);

    // The old goalkeeper's gap closes and the newcomer goes to the end, not into the old place: G
    // A B becomes A B N.
    std::vector<int> after = before;
    std::erase(after, deck.GoalKeeper()->Id);
    after.push_back(newcomer);
    EXPECT_TRUE(ResultOf(deck.ReplaceGoalKeeper(newcomer)));
    EXPECT_EQ(deck.Cards, after);
    EXPECT_EQ(Load(0).Cards, after);
    // The first card is no goalkeeper, and the second one is in the deck already.
    for (const int card : {NewCards(deck, false, 1)[0], newcomer})
        EXPECT_FALSE(ResultOf(deck.ReplaceGoalKeeper(card)));
    EXPECT_EQ(deck.Cards, after);
}

TEST_F(DeckPresetTest, LetsChangesWaitForOneAnother)
{
    DeckPreset deck = Load(0);
    std::vector<int> left = deck.Cards;
    // The delay keeps the first save open while the second removal is requested.
    Server.PlanCall({.Hub = AppHub, .Method = "Deck_SetCards", .DelayMilliseconds = 100, .Error = "refused"});
    const Task<bool> refused = deck.RemoveCard(left[3]);
    const Task<bool> accepted = deck.RemoveCard(left[5]);
    EXPECT_FALSE(ResultOf(refused));
    EXPECT_TRUE(ResultOf(accepted));
    // Index 5 still counts from the original list, because the refused removal of card 3 must be
    // undone before the second one is worked out.
    left.erase(left.begin() + 5);
    left.push_back(DeckPreset::EmptySlot);
    EXPECT_EQ(deck.Cards, left);
    EXPECT_EQ(Load(0).Cards, left);

    Server.PlanCall({.Hub = AppHub, .Method = "Deck_SetCards", .DelayMilliseconds = 100});
    // Still being saved when the deck is cleared. Both succeed, and the later change decides what
    // is left.
    const Task<bool> removal = deck.RemoveCard(left[1]);
    EXPECT_TRUE(ResultOf(deck.Clear()));
    EXPECT_TRUE(ResultOf(removal));
    EXPECT_EQ(deck.Cards, DeckPreset::CreateEmptyDeck());
    EXPECT_EQ(Load(0).Cards, DeckPreset::CreateEmptyDeck());
}

TEST_F(DeckPresetTest, ChecksTheRulesWhenAChangesTurnComes)
{
    using enum DeckPreset::EFit;
    DeckPreset deck = Load(0);
    const int goalKeeper = deck.GoalKeeper()->Id;
    const std::vector<int> players = NewCards(deck, false, 2);
    const int rival = NewCards(deck, true, 1)[0];
    // A full deck isn't the first thing that `Fit` checks: a card that is already in the deck gets
    // `IsInDeck`, although there is no free slot either.
    EXPECT_EQ(deck.Fit(players[0]), DeckIsFull);
    EXPECT_EQ(deck.Fit(goalKeeper), IsInDeck);

    ResultOf(deck.RemoveCard(goalKeeper));
    // One slot is free, but it is kept for a goalkeeper.
    EXPECT_EQ(deck.Fit(players[0]), PlayersAreFull);
    // With the goalkeeper gone, this must be another player. Now there is one place for a player
    // and one for a goalkeeper.
    ResultOf(deck.RemoveCard(deck.Cards[7]));
    EXPECT_EQ(deck.Fit(players[0]), Fits);
    EXPECT_EQ(deck.Fit(players[1]), Fits);
    EXPECT_EQ(deck.Fit(rival), Fits);

    // Each card fits alone, but not all of them together.
    const Task<bool> first = deck.AddCard(players[0]);
    // When its turn comes, the first card has taken the only player's place. The same happens to
    // the fourth card after the rival.
    const Task<bool> second = deck.AddCard(players[1]);
    const Task<bool> third = deck.AddCard(rival);
    const Task<bool> fourth = deck.AddCard(goalKeeper);
    EXPECT_TRUE(ResultOf(first));
    EXPECT_FALSE(ResultOf(second));
    EXPECT_TRUE(ResultOf(third));
    EXPECT_FALSE(ResultOf(fourth));
    EXPECT_TRUE(deck.IsFull());
    EXPECT_EQ(deck.GoalKeeper()->Id, rival);
    EXPECT_EQ(Load(0).Cards, deck.Cards);
}

TEST_F(DeckPresetTest, FetchesWhatItMissesBeforeItTakesACard)
{
    DeckPreset known = Load(0);
    const int card = known.Cards[0];
    ResultOf(known.RemoveCard(card));

    // One refusal is for `Load`, the other for the fetch that `AddCard` makes itself because the
    // cards are missing.
    Refuse("Deck_GetCards", 2);
    DeckPreset deck = Load(0);
    EXPECT_EQ(deck.Cards, DeckPreset::CreateEmptyDeck());
    // Saving now would replace the server's deck by a single card, so the change has to fail
    // before it saves anything.
    EXPECT_FALSE(ResultOf(deck.AddCard(card)));
    EXPECT_EQ(Load(0).Cards, known.Cards);

    // This time the fetch succeeds and only the save fails, so the deck keeps the fetched cards
    // without the new one.
    Refuse("Deck_SetCards");
    EXPECT_FALSE(ResultOf(deck.AddCard(card)));
    EXPECT_EQ(deck.Cards, known.Cards);
    EXPECT_TRUE(ResultOf(deck.AddCard(card)));
    EXPECT_EQ(deck.Cards.back(), card);
    EXPECT_EQ(Load(0).Cards, deck.Cards);
}

TEST_F(DeckPresetTest, NeedsAWholeDeck)
{
    // A list that is present but empty is an error, while a missing list gives an empty deck.
    EXPECT_THROW(DeckPreset(1, AppChannel::SavedDeck(std::vector<int>())), InvalidOperationException);
    EXPECT_EQ(DeckPreset(1, AppChannel::SavedDeck()).Cards, DeckPreset::CreateEmptyDeck());
    EXPECT_TRUE(ResultOf(Hub().Deck_Activate(3)));
    EXPECT_FALSE(ResultOf(Hub().Deck_Activate(5)));
    EXPECT_EQ(ResultOf(Hub().Deck_GetActive()), 3);
}

}
