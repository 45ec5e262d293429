/*
 * Flattens a pack's ownership table into list rows: for each rarity that has cards, a title row
 * and then rows of up to three cards. UpdateView builds the rows and passes their number to
 * ResetItems; the recycling list then asks for a row by its index through TemplateOf and
 * UpdateViewsHolder, and CardSetRow::Show fills the cell. A row without cards counts as a title.
 */
#include "Collection/Packs/CardSetContents.h"

#include "Collection/Packs/CardSets.h"
#include "SceneChange.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <cmath>

namespace OlvexApp {

static constexpr std::size_t CardsInRow = 3;

// A row

void CardSetRow::OnCreated()
{
    if (m_Collection) m_Collection->OnItemClicked.Add(&CardSets::Inspect);
}

void CardSetRow::Show(const Content& content)
{
    m_Rarity = int(content.Rarity);
    m_Chance = content.Chance;
    m_Experience = content.Experience;
    emit filled();
    // A row without a collection, such as a title, is done once its texts are set.
    if (!m_Collection) return;
    const SceneChange change;
    // Cells are reused, so the cards of the row shown before must go first.
    m_Collection->Clear();
    for (const auto& [card, isOwned] : content.Cards) m_Collection->Add(card)->SetObtained(isOwned);
}

// All of them

static int AmountOf(const OrderedMap<EDigitalCardRarity, int>& amounts, EDigitalCardRarity rarity)
{
    const int* const amount = amounts.Find(rarity);
    return amount ? *amount : 0;
}

int CardSetContentsView::GetChance(const CardSetDTO& pack, EDigitalCardRarity rarity)
{
    float sum = 0;
    for (const auto& [each, weight] : pack.SelectionRates) sum += float(weight);
    // The rates are weights and needn't add up to 100: with 6, 3 and 1, the 3 gives 3 / 10, so 30
    // percent. Each share is rounded by itself, so three equal weights show 33 each, 99 in all. A
    // sum of 0 gives 0 instead of a division by zero.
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

static std::vector<std::shared_ptr<const DigitalCard>> CardsOf(const CardSetDTO& pack,
                                                               EDigitalCardRarity rarity)
{
    std::vector<std::shared_ptr<const DigitalCard>> cards;
    for (const auto& [id, isOwned] : pack.CardsOwnershipStatus) {
        const auto card = DigitalCard::Get(id);
        if (card && card->Rarity() == rarity) cards.push_back(card);
    }
    // By attribute, then goalkeepers first, since false sorts before true, then by id, so that
    // equal cards keep a fixed order.
    std::ranges::sort(cards, {}, [](const auto& card) {
        return std::tuple(RankOf(card->PersonalAttribute), !card->IsGoalKeeper(), card->Id);
    });
    return cards;
}

static QString LineOf(const char* textId, int value)
{
    return StringHelper::TranslateTemplate(QString::fromLatin1(textId),
                                           {{StringIds::Params::Value, QString::number(value)}});
}

void CardSetContentsView::UpdateView(const CardSetDTO& pack)
{
    m_Contents.clear();
    for (const auto rarity :
         {EDigitalCardRarity::Premium, EDigitalCardRarity::Advance, EDigitalCardRarity::Basic}) {
        const auto cards = CardsOf(pack, rarity);
        if (cards.empty()) continue;
        const int experience = AmountOf(pack.ExperienceRates, rarity);
        m_Contents.push_back({.Rarity = rarity,
                              .Chance = LineOf("lbl_cardset_inspect_chance_rate", GetChance(pack, rarity)),
                              .Experience = LineOf("lbl_cardset_inspect_experience_rate", experience)});
        for (std::size_t i = 0; i < cards.size(); ++i) {
            // Seven cards start rows at i = 0, 3 and 6, which hold 3, 3 and 1 of them.
            if (i % CardsInRow == 0) m_Contents.push_back({.Rarity = rarity});
            m_Contents.back().Cards.emplace_back(cards[i]->Id, *pack.CardsOwnershipStatus.Find(cards[i]->Id));
        }
    }
    ResetItems(int(m_Contents.size()));
}

QQmlComponent* CardSetContentsView::TemplateOf(int row) const
{
    return IsTitle(row) ? m_TitleTemplate : RecyclingView::TemplateOf(row);
}

void CardSetContentsView::UpdateViewsHolder(const ViewHolder& holder)
{
    holder.View->Show(ContentOf(holder.ItemIndex));
}

}
