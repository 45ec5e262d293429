/*
 * Derives levels and unlocked resources from a player's road scores, and changes those scores and
 * the wallet. `Advance` finds its road through `Road`, then opens balances according to
 * `IsUnlocked`, which reads the experience that may just have changed.
 */
#include "Economy/PlayerEconomy.h"

#include "Economy/Roads.h"
#include "EnumNames.h"
#include "Http/HttpAnswer.h"

using namespace OlvexApp;

namespace LocalServer {

int PlayerEconomy::Level() const { return LevelAt(Numbers().LevelStarts, Experience.Score); }

bool PlayerEconomy::IsUnlocked(EResourceType resource) const
{
    return Level() >= Numbers().TokenLevels.Of(resource);
}

RoadProgress& PlayerEconomy::Road(ERoadType road)
{
    switch (road) {
    case ERoadType::Trophy: return Trophies;
    case ERoadType::Level: return Experience;
    case ERoadType::Vip: return Vip;
    default: throw HttpRefusal(400, QStringLiteral("There is no road %1.").arg(int(road)));
    }
}

void PlayerEconomy::Charge(EResourceType resource, int price)
{
    if (price == 0) return;
    if (price < 0) throw HttpRefusal(400, QStringLiteral("%1 is no price.").arg(price));
    const auto balance = Wallet.Balance(resource);
    // A resource without a balance can't pay even a price of 1. A price equal to the balance
    // passes and leaves 0.
    if (!balance || *balance < price)
        throw HttpRefusal(400,
                          QStringLiteral("The player lacks the %1 %2.").arg(price).arg(EnumName(resource)));
    Wallet.SetBalance(resource, *balance - price);
}

void PlayerEconomy::Advance(ERoadType road, int score)
{
    RoadProgress& progress = Road(road);
    // A score of 10 and a loss of 30 end at 0, not -20, while `BestScore` keeps its peak.
    progress.Score = std::max(0, progress.Score + score);
    progress.BestScore = std::max(progress.BestScore, progress.Score);
    for (const EResourceType resource : AllResources)
        if (IsUnlocked(resource) && !Wallet.Balance(resource)) Wallet.SetBalance(resource, 0);
}

}
