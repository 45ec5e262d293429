/*
 * Connects the card taps once, in `OnCreated`, so that a tap first lifts an option and a tap on a
 * lifted one opens its details, while `Init` can fill the same objects again for the next offer.
 */
#include "Events/Draft/DraftOption.h"

#include "Scene.h"

namespace OlvexApp {

void DraftDeckSingleCardOption::OnCreated()
{
    const auto tap = [this](BaseButton*) { IsLifted() ? OpenDetails() : Lift(); };
    m_CardView->Button()->OnClick.Add({this, tap});
}

void DraftDeckSingleCardOption::Init(int cardId, Handler<int> onSelect, Handler<int> onDetails)
{
    m_CardId = cardId;
    m_OnSelect = std::move(onSelect);
    m_OnDetails = std::move(onDetails);
    m_CardView->SetCard(cardId);
}

void DraftDeckBucketCardsOption::OnCreated()
{
    for (int i = 0; i < m_Cards.size(); ++i) {
        // `i` is captured by value, and `OpenDetails` reads the card's id only at the tap, so this
        // handler still fits after `Init` has put other cards in place.
        const auto tap = [this, i](BaseButton*) { IsLifted() ? OpenDetails(i) : Lift(); };
        m_Cards[i]->Button()->OnClick.Add({this, tap});
    }
}

void DraftDeckBucketCardsOption::Init(int bucketId, const std::vector<int>& cards, const QString& bucketName,
                                      Handler<int> onSelect, Handler<int, int> onDetails)
{
    m_BucketId = bucketId;
    m_BucketName = bucketName;
    m_OnSelect = std::move(onSelect);
    m_OnDetails = std::move(onDetails);
    for (int i = 0; i < m_Cards.size(); ++i) {
        SetActive(m_Cards[i], i < int(cards.size()));
        if (i < int(cards.size())) m_Cards[i]->SetCard(cards[std::size_t(i)]);
    }
    emit changed();
}

}
