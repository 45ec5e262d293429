#include "AppHub/Decks.h"

#include "Catalogue/Catalogue.h"
#include "CollectionHelper.h"
#include "JsonHelper.h"

#include <set>

using namespace OlvexApp;

namespace LocalServer {

static constexpr int EmptySlot = -1;
static constexpr int DeckCount = 5;

static bool IsDeck(int deck) { return deck >= 0 && deck < DeckCount; }

Decks::Decks(const Database& database, const Economies& economies)
    : m_Database(database),
      m_Economies(economies)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS Decks (Account INTEGER NOT NULL, Deck INTEGER NOT NULL,"
                   " Cards TEXT NOT NULL, PRIMARY KEY (Account, Deck))");
    m_Database.Run(
        "CREATE TABLE IF NOT EXISTS ActiveDecks (Account INTEGER PRIMARY KEY, Deck INTEGER NOT NULL)");
}

std::vector<int> Decks::CardsOf(int accountId, int deck) const
{
    if (!IsDeck(deck)) throw ArgumentException(QStringLiteral("There is no deck %1.").arg(deck));
    QSqlQuery found =
        m_Database.Run("SELECT Cards FROM Decks WHERE Account = ? AND Deck = ?", accountId, deck);
    std::vector<int> cards;
    if (found.next())
        cards = JsonHelper::Deserialize<std::vector<int>>(found.value(0).toString());
    else if (deck == 0)
        cards = Catalogue::NewcomersDeck();
    cards.resize(Catalogue::DeckSize, EmptySlot);
    return cards;
}

bool Decks::SetCards(int accountId, int deck, const std::vector<int>& cards) const
{
    if (!IsDeck(deck) || cards.size() != Catalogue::DeckSize) return false;
    const auto library = m_Economies.Of(accountId).Library;
    std::set<int> known;
    for (const int card : cards)
        if (card != EmptySlot && (!library.contains(card) || !known.insert(card).second)) return false;
    m_Database.Run("INSERT OR REPLACE INTO Decks VALUES (?, ?, ?)", accountId, deck,
                   JsonHelper::Serialize(cards));
    return true;
}

bool Decks::Activate(int accountId, int deck) const
{
    if (!IsDeck(deck)) return false;
    m_Database.Run("INSERT OR REPLACE INTO ActiveDecks VALUES (?, ?)", accountId, deck);
    return true;
}

int Decks::ActiveOf(int accountId) const
{
    QSqlQuery found = m_Database.Run("SELECT Deck FROM ActiveDecks WHERE Account = ?", accountId);
    return found.next() ? found.value(0).toInt() : 0;
}

std::optional<std::vector<int>> Decks::ForMatch(int accountId) const
{
    std::vector<int> cards = CardsOf(accountId, ActiveOf(accountId));
    if (CollectionHelper::Contains(cards, EmptySlot)) return std::nullopt;
    return cards;
}

}
