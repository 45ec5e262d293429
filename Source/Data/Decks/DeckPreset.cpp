#include "Decks/DeckPreset.h"

#include "Account/UserSession.h"
#include "Networking/RemoteConfig.h"
#include "ToText.h"

#include <algorithm>

namespace OlvexApp {

int DeckPreset::GetDeckSize() { return RemoteConfig::GetInt("battle.deck-size", 20); }

DeckPreset::DeckPreset(int presetId, const std::optional<AppChannel::SavedDeck>& answer)
    : DeckId(presetId),
      m_IsKnown(answer)
{
    UpdateSlots(answer.value_or(std::nullopt));
}

void DeckPreset::UpdateSlots(const AppChannel::SavedDeck& cards)
{
    const int size = GetDeckSize();
    if (cards && int(cards->size()) < size)
        throw InvalidOperationException(
            QStringLiteral("Deck %1 has %2 slots instead of %3.").arg(DeckId).arg(cards->size()).arg(size));
    Cards = cards.value_or(CreateEmptyDeck());
    Cards.resize(std::size_t(size));
}

bool DeckPreset::Contains(int cardId) const { return std::ranges::count(Cards, cardId) > 0; }

int DeckPreset::PlayerCount() const
{
    return int(std::ranges::count_if(Cards, [](int id) {
        const auto card = DigitalCard::Get(id);
        return card && !card->IsGoalKeeper();
    }));
}

std::shared_ptr<const DigitalCard> DeckPreset::GoalKeeper() const
{
    for (const int id : Cards) {
        const auto card = DigitalCard::Get(id);
        if (card && card->IsGoalKeeper()) return card;
    }
    return nullptr;
}

static std::shared_ptr<AppChannel> Server()
{
    const auto channel = UserSession::Current() ? UserSession::Current()->AppChannel : nullptr;
    if (!channel) throw InvalidOperationException(QStringLiteral("Nobody is connected to the server."));
    return channel;
}

Task<bool> DeckPreset::Fetch()
{
    if (m_IsKnown) co_return true;
    const auto answer = co_await Server()->Deck_GetCards(DeckId);
    if (!answer) co_return false;
    UpdateSlots(*answer);
    m_IsKnown = true;
    co_return true;
}

Task<> DeckPreset::Save()
{
    const bool isSaved = co_await Server()->Deck_SetCards(DeckId, Cards);
    if (!isSaved) throw InvalidOperationException(QStringLiteral("The server has refused the deck."));
}

static QString ListOf(const std::vector<int>& cards)
{
    QStringList ids;
    for (const int card : cards) ids += QString::number(card);
    return '[' + ids.join(", ") + ']';
}

Task<bool> DeckPreset::AddCard(int cardId)
{
    std::vector<int> before = Cards;
    try {
        const bool isKnown = co_await Fetch();
        if (!isKnown) co_return false;
        before = Cards;
        const auto slot = std::ranges::find(Cards, EmptySlot);
        if (Contains(cardId) || slot == Cards.end()) co_return false;
        *slot = cardId;
        co_await Save();
        co_return true;
    } catch (const Exception& exception) {
        Log::Error(QStringLiteral("Failed to add card to deck -> %1\n%2\n%3")
                       .arg(QString::number(cardId), ListOf(Cards), exception.Message()));
    }
    Cards = before;
    co_return false;
}

Task<bool> DeckPreset::RemoveCard(int cardId)
{
    const std::vector<int> before = Cards;
    const auto slot = std::ranges::find(Cards, cardId);
    if (slot == Cards.end()) co_return false;
    Cards.erase(slot);
    Cards.push_back(EmptySlot);
    try {
        co_await Save();
        co_return true;
    } catch (const Exception& exception) {
        Log::Error("Failed to remove card from deck\n" + exception.Message());
    }
    Cards = before;
    co_return false;
}

Task<bool> DeckPreset::Clear()
{
    const std::vector<int> empty = CreateEmptyDeck();
    const bool isSaved = co_await Server()->Deck_SetCards(DeckId, empty);
    if (isSaved) {
        Cards = empty;
        m_IsKnown = true;
    }
    co_return isSaved;
}

}
