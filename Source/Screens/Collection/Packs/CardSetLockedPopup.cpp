/*
 * Presents a locked pack: its face, its unlock level in the description, and a few demo cards in
 * cells that the scene provides. A tap on such a cell inspects its card.
 */
#include "Collection/Packs/CardSetLockedPopup.h"

#include "Collection/Packs/CardSets.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

void CardSetLockedPopup::Open(int id, bool byGem)
{
    if (const auto pack = CardSets::Find(id)) Open(*pack, byGem);
}

void CardSetLockedPopup::Open(const CardSetDtoExtended& pack, bool byGem)
{
    if (auto* const popup = UIManager::Instance()->OpenPopup<CardSetLockedPopup>())
        popup->UpdateView(pack, byGem);
}

void CardSetLockedPopup::OnCreated()
{
    // The handler keeps the cell and not a card, so one registration serves whatever card
    // UpdateView puts there later.
    for (DigitalCardItem* const card : m_CardItems)
        card->Button()->OnClick.Add({this, [card](BaseButton*) { CardSets::Inspect(card); }});
}

void CardSetLockedPopup::UpdateView(const CardSetDtoExtended& pack, bool byGem)
{
    m_Pack = PackFace::Of(pack);
    m_Description =
        StringHelper::TranslateTemplate(QStringLiteral("lbl_cardset_locked_desc"),
                                        {{StringIds::Params::Value, QString::number(pack.UnlockLevel)}});
    // The number of cells is fixed: with three cells and two demo cards the third cell is hidden,
    // and with five demo cards the last two are left out.
    for (std::size_t i = 0; i < std::size_t(m_CardItems.size()); ++i) {
        const bool hasCard = i < pack.DemoCards.size();
        if (hasCard) m_CardItems[i]->SetCard(pack.DemoCards[i]);
        SetActive(m_CardItems[i], hasCard);
    }
    emit filled();
    CardSets::Report(pack, byGem, "Locked pop up");
}

}
