#include "Career.h"

#include "Catalogue/Catalogue.h"
#include "Economy/CardPacks.h"
#include "Economy/DailyCycle.h"
#include "Economy/MatchRewards.h"
#include "Economy/RewardPages.h"
#include "Economy/Roads.h"
#include "JsonHelper.h"
#include "Lottery/LotteryDraw.h"
#include "Matchmaking/OpponentChoice.h"
#include "PlayedMatch.h"
#include "Random.h"
#include "Show/Contests.h"

using namespace OlvexApp;

namespace LocalServer {

static constexpr int Days = 56;

std::vector<int> BestDeckOf(const std::vector<int>& cards)
{
    std::vector<const DigitalCard*> best;
    for (const int card : cards) best.push_back(Catalogue::FindCard(card));
    std::ranges::stable_sort(best, std::greater(), [](const DigitalCard* card) {
        return std::tuple(card->IsGoalKeeper(), card->Rarity(), card->Attack + card->Defense);
    });
    // Only one goalkeeper plays.
    best.erase(best.begin() + 1, std::ranges::find_if_not(best, &DigitalCard::IsGoalKeeper));
    std::vector<int> deck;
    for (const DigitalCard* const card : std::span(best).first<Catalogue::DeckSize>())
        deck.push_back(card->Id);
    return deck;
}

Career::Career(const Database& database, const Economies& economies, ServerClock& clock, int account)
    : m_Database(database),
      m_Economies(economies),
      m_Clock(clock),
      m_Account(account)
{
    for (int day = 0; day < Days; ++day) {
        const bool hasTime = day % 7 == 1 || day % 7 == 3 || day % 7 == 5;
        for (const int matches : {2, hasTime ? 3 : 2}) {
            Visit(matches);
            clock.Move(std::chrono::hours(12));
        }
        const PlayerEconomy economy = Economy();
        Evenings.push_back({int(economy.Library.size()), economy.Wallet.Gold});
    }
}

void Career::Visit(int matches)
{
    const auto lookAround = [this] {
        m_Economies.Change(m_Account, std::bind_front(&Career::TakeEverything, this));
    };
    // All these only grow.
    const auto progress = [this] {
        const PlayerEconomy economy = Economy();
        return economy.Library.size() + economy.Level() + ArenaAt(economy.Trophies.BestScore) +
               economy.Trophies.Claimed.size() + economy.Experience.Claimed.size();
    };
    lookAround();
    for (int match = 0; match < matches; ++match) {
        const auto before = progress();
        Play();
        lookAround();
        Matches.back().BringsNews = progress() > before;
    }
    DrawLottery();
}

void Career::Play()
{
    const PlayerEconomy economy = Economy();
    std::vector<int> cards;
    for (const auto& [card, time] : economy.Library) cards.push_back(card);
    const Contestant player{.PlayerId = m_Account,
                            .Trophy = economy.Trophies.Score,
                            .RewardPrediction = RawJson(JsonHelper::SerializeUTF8(PredictMatch(economy))),
                            .Deck = BestDeckOf(cards),
                            .Skill = OrdinarySkill};
    const int arena = ArenaOf(economy);
    Contestant opponent = SimpleOpponentFor(player, m_Clock.Now());
    AdaptToArena(opponent, arena);
    const MatchResult result =
        PlayMatch(player, opponent, [this](BattleEngine::BattleFinishRequestDto& finish) {
            SettleMatch(m_Database, m_Economies, finish,
                        [this](int) { m_LotteryScore += Numbers().Lottery.ForAMatch; });
        });
    Matches.push_back({.Arena = arena, .IsWon = result.Winner == m_Account, .BringsNews = false});
}

void Career::DrawLottery()
{
    std::vector<LotteryPlayer> players = InventedPlayersIn(0);
    players.push_back({m_Account, {}, std::exchange(m_LotteryScore, 0) / Numbers().Lottery.Chance});
    const std::vector<LotteryPlayer> winners = DrawWinners(players, SharedRandom());
    const auto place = std::ranges::find(winners, m_Account, &LotteryPlayer::Account) - winners.begin();
    if (place == std::ssize(winners)) return;
    m_Economies.Change(m_Account, [&](PlayerEconomy& economy) {
        economy.Gain(EResourceType::Gold, Numbers().Lottery.Prizes[std::size_t(place)]);
    });
}

// Between the matches

template <class Road>
static void ClaimAll(PlayerEconomy& economy, ERoadType type, const Road& road)
{
    for (const auto& reward : road.Rewards)
        if (reward->Status == ERewardStatus::Claimable) ClaimRoadReward(economy, {type, reward->Id});
}

static void ClaimDailyRewards(PlayerEconomy& economy, bool alsoForAPrice)
{
    for (const auto& offer : DailyRewardsFor(economy).Offers)
        if (offer->Status == ERewardStatus::Claimable && (offer->Price == 0 || alsoForAPrice) &&
            economy.Wallet.GetAmount(offer->PaymentType) >= offer->Price)
            ClaimDailyReward(economy, {offer->Id});
}

/// The pack with the largest share of new cards. None while the player can't pay one.
static std::optional<PackPurchase> FindPurchase(const PlayerEconomy& economy)
{
    std::optional<PackPurchase> best;
    double most = 0;
    for (const CardPack& pack : CardPacks()) {
        const auto isNew = [&](int card) { return !economy.Library.contains(card); };
        const double share = double(std::ranges::count_if(pack.Cards, isNew)) / double(pack.Cards.size());
        const bool paysTokens = economy.Wallet.Gold >= pack.Tier.GoldCost &&
                                economy.Wallet.GetAmount(pack.Tier.TokenType) >= pack.Tier.TokenCost;
        const bool canPay = paysTokens || economy.Wallet.Gem >= pack.Tier.GemCost;
        if (economy.Level() < pack.Tier.UnlockLevel || !canPay || share <= most) continue;
        most = share;
        best = {.CardSetId = pack.Id, .PayByGem = !paysTokens};
    }
    return best;
}

void Career::TakeEverything(PlayerEconomy& economy)
{
    const std::size_t oldPages = economy.Pages.size();
    PayForContests(economy);
    for (const auto& page : std::span(economy.Pages).subspan(oldPages)) Prizes += page->Items.front()->Amount;
    for (const auto& page : std::vector(economy.Pages))
        for (const auto& item : page->Items) ClaimPageReward(economy, {page->Id, item->Id});

    ClaimAll(economy, ERoadType::Trophy, TrophyRoadFor(economy));
    ClaimAll(economy, ERoadType::Level, LevelRoadFor(economy));
    ClaimAll(economy, ERoadType::Vip, VipRoadFor(economy));
    if (const TimeSpan elapsed = economy.Now - economy.Idle.Start; elapsed > std::chrono::hours(1))
        ClaimIdleReward(economy, {elapsed});
    ClaimDailyRewards(economy, false);
    while (const auto purchase = FindPurchase(economy)) Purchase(economy, *purchase);
    ClaimDailyRewards(economy, true);
}

}
