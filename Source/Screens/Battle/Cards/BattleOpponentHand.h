#pragma once

#include "Battle/Cards/BattleHand.h"

#include <QUrl>

namespace OlvexApp {

/// The opponent's hand: of its cards only the number is known.
class BattleOpponentHand : public BattleHand
{
    Q_OBJECT
    QML_ELEMENT
    /// Has a `Place` as its property "spot".
    Q_PROPERTY(QUrl cardBackTemplate MEMBER m_CardBackTemplate)

public:
    int GetCardCount() const override { return int(m_Cards.size()); }
    Place* GetCardTransform(int index) const override;

    void SyncHand(int count, bool animate, Handler<> animCallback);
    void AddCard(int count, bool animate) { SyncHand(std::max(GetCardCount() + count, 0), animate, {}); }

private:
    QUrl m_CardBackTemplate;
    std::vector<QQuickItem*> m_Cards;
};

}
