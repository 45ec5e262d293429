#include "Collection/Packs/CardSetInspectPopup.h"

#include "Collection/Packs/CardSets.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

void CardSetInspectPopup::Open(int id)
{
    if (const auto pack = CardSets::Find(id)) Open(*pack);
}

void CardSetInspectPopup::Open(const CardSetDtoExtended& pack)
{
    if (auto* const popup = UIManager::Instance()->OpenPopup<CardSetInspectPopup>()) popup->UpdateView(pack);
}

void CardSetInspectPopup::UpdateView(const CardSetDtoExtended& pack)
{
    m_Pack = PackFace::Of(pack);
    emit filled();
    m_Contents->UpdateView(pack);
}

}
