#include "Collection/Packs/CardSetInspectPopup.h"

#include "Collection/Packs/CardSets.h"
#include "DeferredCall.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"
#include "Widgets/ScrollView.h"

#include <cmath>

namespace OlvexApp {

// One rarity

void CardSetRarityView::OnCreated() { m_Collection->OnItemClicked.Add(&CardSets::Inspect); }

static int AmountOf(const OrderedMap<EDigitalCardRarity, int>& amounts, EDigitalCardRarity rarity)
{
    const int* const amount = amounts.Find(rarity);
    return amount ? *amount : 0;
}

int CardSetRarityView::GetChance(const CardSetDTO& pack, EDigitalCardRarity rarity)
{
    float sum = 0;
    for (const auto& [each, weight] : pack.SelectionRates) sum += float(weight);
    return sum > 0 ? int(std::nearbyint(float(AmountOf(pack.SelectionRates, rarity)) / sum * 100)) : 0;
}

static int RankOf(EPersonalAttrib attribute)
{
    switch (attribute) {
    case EPersonalAttrib::Accuracy: return 0;
    case EPersonalAttrib::Leadership: return 1;
    case EPersonalAttrib::Speed: return 2;
    case EPersonalAttrib::Control: return 3;
    case EPersonalAttrib::Power: return 4;
    default: return 10;
    }
}

static QString LineOf(const char* textId, int value)
{
    return StringHelper::TranslateTemplate(QString::fromLatin1(textId),
                                           {{StringIds::Params::Value, QString::number(value)}});
}

void CardSetRarityView::UpdateView(const CardSetDTO& pack)
{
    const auto rarity = EDigitalCardRarity(m_Rarity);
    m_Chance = LineOf("lbl_cardset_inspect_chance_rate", GetChance(pack, rarity));
    m_Experience = LineOf("lbl_cardset_inspect_experience_rate", AmountOf(pack.ExperienceRates, rarity));

    std::vector<std::shared_ptr<const DigitalCard>> cards;
    for (const auto& [id, isOwned] : pack.CardsOwnershipStatus) {
        const auto card = DigitalCard::Get(id);
        if (card && card->Rarity() == rarity) cards.push_back(card);
    }
    std::ranges::sort(cards, {}, [](const auto& card) {
        return std::tuple(RankOf(card->PersonalAttribute), !card->IsGoalKeeper(), card->Id);
    });
    m_Collection->Clear();
    for (const auto& card : cards)
        m_Collection->Add(card->Id)->SetObtained(*pack.CardsOwnershipStatus.Find(card->Id));
    SetActive(m_TitleObject, !cards.empty());
    emit filled();
}

// The popup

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
    for (CardSetRarityView* const rarity : m_Rarities) rarity->UpdateView(pack);
    emit filled();
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);
    if (auto* const view = FindComponent<ScrollView>(this)) view->SetVerticalPosition(1);
}

}
