/*
 * Fills a button with a card's name, energy and attribute, and hands on the card's id when tapped.
 */
#include "Collection/Draft/DraftBucketInspectCardButton.h"

#include "Cards/DigitalCard.h"
#include "Helpers/NumHelper.h"

namespace OlvexApp {

void DraftBucketInspectCardButton::Init(int cardId, Handler<int> onSelect)
{
    m_CardId = cardId;
    const auto card = DigitalCard::Get(cardId);
    m_Name = card ? card->Name : QString();
    m_Energy = card ? card->Energy : 0;
    m_Attribute = card ? NumHelper::BitScanForward(std::uint32_t(card->PersonalAttribute)) : 0;
    // Init runs again when another bucket is shown; without this, a tap would also call the
    // earlier handlers.
    RemoveAllOnClickHandlers();
    OnClick.Add({this, [this, onSelect](BaseButton*) { onSelect(m_CardId); }});
    emit changed();
}

void DraftBucketInspectCardButton::SetChosen(bool isChosen)
{
    m_IsChosen = isChosen;
    emit changed();
}

}
