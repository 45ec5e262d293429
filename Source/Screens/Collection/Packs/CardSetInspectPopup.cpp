/*
 * Shows what a pack may hold, and after a sync looks the pack up again by its id, but rebuilds the
 * rows only if the ownership of its cards has changed since they were last shown.
 */
#include "Collection/Packs/CardSetInspectPopup.h"

#include "Collection/Packs/CardSets.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

void CardSetInspectPopup::Open(int id)
{
    if (const auto pack = CardSets::Find(id)) Open(*pack);
}

void CardSetInspectPopup::Open(const CardSetDtoExtended& pack)
{
    auto* const popup = UIManager::Instance()->OpenPopup<CardSetInspectPopup>();
    if (!popup) return;
    popup->UpdateView(pack);
    // Set here and not in UpdateView, so that a redraw after a sync doesn't ask for this position
    // again.
    popup->m_Contents->SetVerticalPosition(1);
}

void CardSetInspectPopup::OnCreated() { RedrawOnSync(this, &CardSetInspectPopup::Draw); }

void CardSetInspectPopup::Draw()
{
    const auto pack = CardSets::Find(m_PackId);
    if (pack && pack->CardsOwnershipStatus != m_Ownership) UpdateView(*pack);
}

void CardSetInspectPopup::UpdateView(const CardSetDtoExtended& pack)
{
    m_PackId = pack.Id;
    m_Ownership = pack.CardsOwnershipStatus;
    m_Pack = PackFace::Of(pack);
    emit filled();
    m_Contents->UpdateView(pack);
}

}
