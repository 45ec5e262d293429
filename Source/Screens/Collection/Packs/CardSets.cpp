/*
 * Finds packs in the current player's economy, names analytics events after them and opens cards
 * enlarged, keeping no state of its own.
 */
#include "Collection/Packs/CardSets.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Collection/Inspect/DigitalCardInspectPopup.h"

namespace OlvexApp::CardSets {

std::shared_ptr<CardSetDtoExtended> Find(int id)
{
    // Needs a logged in player.
    const auto& packs = UserProfile::Current()->Economy->CardSets;
    const auto pack = std::ranges::find(packs, id, &CardSetDtoExtended::Id);
    // The caller shares ownership, so the pack outlives a later change of the list.
    return pack == packs.end() ? nullptr : *pack;
}

void Report(const CardSetDtoExtended& pack, bool byGem, const char* event)
{
    Analytics::DesignEvent(QStringLiteral("Menu:%1:Packs:%2:%3")
                               .arg(byGem ? QStringLiteral("Shop") : QStringLiteral("Home"))
                               .arg(pack.Id)
                               .arg(QLatin1String(event)));
}

void Inspect(const DigitalCardItem* card)
{
    if (DigitalCard::Get(card->CardID())) DigitalCardInspectPopup::OpenSimple(card->CardID(), 0, card);
}

}
