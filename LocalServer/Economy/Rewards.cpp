#include "Economy/Rewards.h"

#include "Catalogue/Catalogue.h"
#include "Economy/CardPacks.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/IdleIncome.h"
#include "Http/HttpAnswer.h"
#include "JsonHelper.h"

using namespace OlvexApp;

namespace LocalServer {

static const QString CardId = "cardId";
static const QString CardSetId = "cardSetId";

using Payload = OrderedMap<QString, QString>;

RawJson PayloadOf(ERewardType type, int item)
{
    Payload payload;
    if (type == ERewardType::SingleCard) payload[CardId] = QString::number(item);
    if (type == ERewardType::CardPack) payload[CardSetId] = QString::number(item);
    return RawJson(JsonHelper::SerializeUTF8(payload));
}

static int ItemIn(const RawJson& payload, const QString& name)
{
    const auto items = JsonHelper::Deserialize<Payload>(payload);
    const QString* item = items.Find(name);
    return item ? item->toInt() : 0;
}

std::optional<int> AddCard(PlayerEconomy& economy, int id)
{
    const DigitalCard* card = Catalogue::FindCard(id);
    if (!card) throw HttpRefusal(400, QStringLiteral("There is no card %1.").arg(id));
    if (economy.Library.contains(id)) return std::nullopt;
    economy.Library[id] = economy.Now;
    return Numbers().NewCardExperience[int(card->Rarity())];
}

void GainCard(PlayerEconomy& economy, int card)
{
    economy.Advance(ERoadType::Level, AddCard(economy, card).value_or(0));
}

std::optional<CardPacksClaimDTO> Pay(PlayerEconomy& economy, ERewardType type, int amount,
                                     const RawJson& payload)
{
    switch (type) {
    case ERewardType::Instant: GainIncomeOf(economy, amount); return std::nullopt;
    case ERewardType::SingleCard: GainCard(economy, ItemIn(payload, CardId)); return std::nullopt;
    case ERewardType::CardPack: return Open(economy, PackOf(ItemIn(payload, CardSetId)));
    default: economy.Gain(EconomyExtensions::ToResourceType(type), amount); return std::nullopt;
    }
}

}
