#include "Battle/Cards/BattleOpponentHand.h"

#include "Scene.h"

namespace OlvexApp {

static Place* SpotOf(const QQuickItem* cardBack) { return cardBack->property("spot").value<Place*>(); }

Place* BattleOpponentHand::GetCardTransform(int index) const
{
    return SpotOf(m_Cards.at(std::size_t(index)));
}

void BattleOpponentHand::SyncHand(int count, bool animate, Handler<> animCallback)
{
    if (count == GetCardCount()) return animCallback();
    CancelFanTween();
    while (GetCardCount() > count) {
        Destroy(m_Cards.front());
        m_Cards.erase(m_Cards.begin());
        DestroyCardHolder(0);
    }
    while (GetCardCount() < count) {
        QQuickItem* const card = Instantiate(m_CardBackTemplate, this);
        SpotOf(card)->SetWithin(GetCardHolder(GetCardCount()));
        m_Cards.push_back(card);
    }
    FanLayout(animate, std::move(animCallback));
}

}
