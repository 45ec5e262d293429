/*
 * Shows the card it is given and passes on the wish for another. A press on a button goes through
 * Browse to the OnBrowse handler, which answers with ShowCard, as the stage has no list of its
 * own.
 */
#include "Collection/Inspect/CardStage.h"

#include "Scene.h"
#include "Sprite.h"

namespace OlvexApp {

void CardStage::OnCreated()
{
    m_NextButton->OnClick.Add({this, [this](BaseButton*) { Browse(1); }});
    m_PrevButton->OnClick.Add({this, [this](BaseButton*) { Browse(-1); }});
}

void CardStage::GrowFrom(const QQuickItem* tappedCard)
{
    if (tappedCard) m_Origin = mapRectFromItem(tappedCard, tappedCard->boundingRect());
    emit originChanged();
}

void CardStage::ShowCard(int id, bool isRecent)
{
    SetActive(m_CardItem, id != DigitalCardItem::NoCard);
    m_CardItem->SetCard(id);
    m_CardItem->SetRecentBadge(isRecent);
    const auto card = DigitalCard::Get(id);
    SetActive(m_DigitalCardInfoUI, card != nullptr);
    if (card) m_DigitalCardInfoUI->Init(*card);
}

void CardStage::Browse(int step)
{
    // The leaving item has to take the old card before the event, because the handler replaces the
    // one in m_CardItem.
    m_LeavingCardItem->SetCard(m_CardItem->CardID());
    OnBrowse.Raise(step);
    emit browsed(step);
}

void CardStage::UpdateItemIndex(int index, int count)
{
    // Of 3 cards, index 0 hides only the previous button and index 2 only the next one. A single
    // card hides both.
    SetActive(m_PrevButton, index > 0);
    SetActive(m_NextButton, index < count - 1);
}

void CardStage::Prepare(const std::vector<int>& cards)
{
    auto prepared = std::make_unique<ResourceRegion>();
    for (const int id : cards) prepared->Load<Sprite>(DigitalCard{.Id = id}.FigureImageAddr());
    // Only now are the old pictures released, so that those in both regions stay loaded.
    m_Prepared = std::move(prepared);
}

}
