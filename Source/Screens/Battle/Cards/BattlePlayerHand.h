#pragma once

#include "Battle/Cards/BattleCard.h"
#include "Battle/Cards/BattleHand.h"
#include "Contracts/CardDto.h"

namespace OlvexApp {

/// The player's own hand. Drawn cards fly in from the deck; those that can be played now are bright.
class BattlePlayerHand : public BattleHand
{
    Q_OBJECT
    QML_ELEMENT

public:
    int GetCardCount() const override { return int(m_Cards.size()); }
    Place* GetCardTransform(int index) const override { return m_Cards.at(std::size_t(index))->Spot(); }
    const std::vector<BattleCard*>& Cards() const { return m_Cards; }
    bool Contains(const BattleCard* card) const { return std::ranges::count(m_Cards, card); }

    /// Adds and removes cards until the hand has exactly these.
    void SyncHand(const std::vector<BattleEngine::CardDto>& handCards, bool animate, Handler<> animCallback);
    /// Cards that are drawn together leave the deck one after the other, in the order of `batchIndex`.
    void AddCard(const BattleEngine::CardDto& card, bool animate, int batchIndex);
    void AddCards(const std::vector<BattleEngine::CardDto>& handCards, bool animate, Handler<> animCallback);
    void RemoveCard(BattleCard* card, bool animate, Handler<> animCallback);
    void RemoveCard(int instanceId, bool animate, Handler<> animCallback);

    void UpdateCardStates();

private:
    BattleCard* Find(int instanceId) const;
    void AnimateDrawCard(BattleCard* card, Place* cardHolder, int batchIndex);

    std::vector<BattleCard*> m_Cards;
};

}
