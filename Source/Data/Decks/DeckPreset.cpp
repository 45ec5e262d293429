#include "Decks/DeckPreset.h"

#include "Account/UserSession.h"
#include "Networking/RemoteConfig.h"
#include "ToText.h"

namespace OlvexApp {

int DeckPreset::GetDeckSize()
{
    constexpr int usual = 20;
    const int size = RemoteConfig::GetInt("battle.deck-size", usual);
    return size < 1 ? usual : size;
}

DeckPreset::DeckPreset(int presetId, const std::optional<AppChannel::SavedDeck>& answer, bool isCopy)
    : DeckId(presetId),
      m_IsCopy(isCopy),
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

void DeckPreset::Take(const AppChannel::SavedDeck& cards)
{
    UpdateSlots(cards);
    m_IsKnown = true;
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

DeckPreset::EFit DeckPreset::Fit(int cardId) const
{
    if (Contains(cardId)) return EFit::IsInDeck;
    const auto card = DigitalCard::Get(cardId);
    const bool isGoalKeeper = card && card->IsGoalKeeper();
    if (isGoalKeeper && GoalKeeper()) return EFit::IsSecondGoalKeeper;
    if (IsFull()) return EFit::DeckIsFull;
    const bool isPlaceLeft = isGoalKeeper || PlayerCount() != GetDeckSize() - 1;
    return isPlaceLeft ? EFit::Fits : EFit::PlayersAreFull;
}

// Changes

static QString ListOf(const std::vector<int>& cards)
{
    QStringList ids;
    for (const int card : cards) ids += QString::number(card);
    return '[' + ids.join(", ") + ']';
}

Task<bool> DeckPreset::AddCard(int cardId)
{
    return InTurn([this, cardId]() -> QString {
        if (Fit(cardId) != EFit::Fits) return {};
        Put(cardId);
        return QStringLiteral("add card to deck -> %1\n%2").arg(QString::number(cardId), ListOf(Cards));
    });
}

Task<bool> DeckPreset::RemoveCard(int cardId)
{
    return InTurn([this, cardId]() -> QString {
        if (!Contains(cardId)) return {};
        Take(cardId);
        return QStringLiteral("remove card from deck");
    });
}

Task<bool> DeckPreset::ReplaceGoalKeeper(int cardId)
{
    return InTurn([this, cardId]() -> QString {
        if (Fit(cardId) != EFit::IsSecondGoalKeeper) return {};
        Take(GoalKeeper()->Id);
        Put(cardId);
        return QStringLiteral("replace the goalkeeper of the deck");
    });
}

Task<bool> DeckPreset::Clear()
{
    m_LastChange = ClearAfter(m_LastChange);
    return *m_LastChange;
}

void DeckPreset::Take(int cardId)
{
    Cards.erase(std::ranges::find(Cards, cardId));
    Cards.push_back(EmptySlot);
}

// The server

static std::shared_ptr<AppChannel> Server()
{
    const auto channel = UserSession::Current() ? UserSession::Current()->AppChannel : nullptr;
    if (!channel) throw InvalidOperationException(QStringLiteral("Nobody is connected to the server."));
    return channel;
}

/// Never fails: the next change may start in any case.
static Task<> EndOf(std::optional<Task<bool>> change)
{
    try {
        if (change) co_await *change;
    } catch (const Exception&) {
        // The caller of that change gets the error.
    }
}

Task<bool> DeckPreset::InTurn(Edit edit)
{
    m_LastChange = Change(m_LastChange, std::move(edit));
    return *m_LastChange;
}

Task<bool> DeckPreset::Change(std::optional<Task<bool>> previous, Edit edit)
{
    co_await EndOf(std::move(previous));
    std::vector<int> before = Cards;
    QString attempt = QStringLiteral("fetch the deck");
    try {
        if (!co_await Fetch()) co_return false;
        before = Cards;
        attempt = edit();
        if (attempt.isEmpty()) co_return false;
        if (!co_await Save(Cards))
            throw InvalidOperationException(QStringLiteral("The server has refused the deck."));
        co_return true;
    } catch (const Exception& exception) {
        Log::Error("Failed to " + attempt + '\n' + exception.Message());
    }
    Cards = before;
    co_return false;
}

Task<bool> DeckPreset::ClearAfter(std::optional<Task<bool>> previous)
{
    co_await EndOf(std::move(previous));
    const std::vector<int> empty = CreateEmptyDeck();
    const bool isSaved = co_await Save(empty);
    if (isSaved) {
        Cards = empty;
        m_IsKnown = true;
    }
    co_return isSaved;
}

Task<bool> DeckPreset::Save(std::vector<int> cards)
{
    if (m_IsCopy) co_return true;
    co_return co_await Server()->Deck_SetCards(DeckId, cards);
}

Task<bool> DeckPreset::Activate()
{
    if (m_IsCopy) co_return true;
    co_return co_await Server()->Deck_Activate(DeckId);
}

/// Loads the deck if the login couldn't.
Task<bool> DeckPreset::Fetch()
{
    if (m_IsKnown) co_return true;
    const auto answer = co_await Server()->Deck_GetCards(DeckId);
    if (!answer) co_return false;
    Take(*answer);
    co_return true;
}

}
