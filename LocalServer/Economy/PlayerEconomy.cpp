#include "Economy/PlayerEconomy.h"

#include "Economy/Roads.h"
#include "EnumNames.h"
#include "Http/HttpAnswer.h"

using namespace OlvexApp;

namespace LocalServer {

static std::optional<int>& TokenIn(WalletDTO& wallet, EResourceType token)
{
    return token == EResourceType::TokenA   ? wallet.TokenA
           : token == EResourceType::TokenB ? wallet.TokenB
                                            : wallet.TokenC;
}

/// None for a locked token, and for what is no resource.
static int* BalanceIn(WalletDTO& wallet, EResourceType resource)
{
    switch (resource) {
    case EResourceType::Gem: return &wallet.Gem;
    case EResourceType::Gold: return &wallet.Gold;
    case EResourceType::TokenA:
    case EResourceType::TokenB:
    case EResourceType::TokenC: return TokenIn(wallet, resource) ? &*TokenIn(wallet, resource) : nullptr;
    default: return nullptr;
    }
}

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

void PlayerEconomy::Gain(EResourceType resource, int amount)
{
    if (int* balance = BalanceIn(Wallet, resource)) *balance += amount;
}

void PlayerEconomy::Charge(EResourceType resource, int price)
{
    if (price == 0) return;
    int* balance = BalanceIn(Wallet, resource);
    if (!balance || *balance < price)
        throw HttpRefusal(400,
                          QStringLiteral("The player lacks the %1 %2.").arg(price).arg(EnumName(resource)));
    *balance -= price;
}

void PlayerEconomy::Advance(ERoadType road, int score)
{
    RoadProgress& progress = Road(road);
    progress.Score = std::max(0, progress.Score + score);
    progress.BestScore = std::max(progress.BestScore, progress.Score);
    for (const EResourceType token : {EResourceType::TokenA, EResourceType::TokenB, EResourceType::TokenC})
        if (std::optional<int>& balance = TokenIn(Wallet, token); IsUnlocked(token) && !balance) balance = 0;
}

}
