/*
 * Keeps a player's entry in the day's cup, from the payment to the prize. PayForDraft makes the
 * entry Payed, SubmitDraft stores a deck and makes it Active, and CountDraftMatch adds results
 * until a limit makes it Expired. The entry outlives its cup until PayForLastCup turns it into a
 * reward and clears it. Ranks aren't stored: they are computed from the entry's points and the
 * rivals that DraftCup derives from the cup number.
 */
#include "Draft/DraftEntries.h"

#include "Accounts/Avatars.h"
#include "Battle/SimpleOpponent.h"
#include "Draft/DraftCup.h"
#include "Economy/MatchRewards.h"
#include "Economy/Numbers.h"
#include "Economy/RewardPages.h"
#include "Http/HttpAnswer.h"

#include <set>
#include <span>

using namespace OlvexApp;

namespace LocalServer {

// An entry from an earlier cup counts as not entered, though it is still stored and may be owed a
// prize. Payed, Active and Expired entries of the present cup all count as entered.
static bool HasEntered(const PlayerEconomy& economy)
{
    return economy.Draft.Status != EDraftDeckStatus::Idle &&
           economy.Draft.Cup == DraftCup::NumberAt(economy.Now);
}

bool CanPlayDraft(const PlayerEconomy& economy)
{
    return HasEntered(economy) && economy.Draft.Status == EDraftDeckStatus::Active;
}

// The table

static int RankOf(const DraftEntry& entry)
{
    // Uses the cup of the entry, not the present one, so that PayForLastCup can rank a cup that is
    // over. Only rivals with more points count, which puts the player ahead of equals. With 19
    // points or more the rank is 1, and with 0 points it is at most 30, because at least one rival
    // has 0 too.
    const auto rivals = DraftCup::RivalsOf(entry.Cup);
    return 1 +
           int(std::ranges::count_if(rivals, [&](const auto& rival) { return rival.Points > entry.Points; }));
}

std::shared_ptr<DraftEventUserData> DraftStateOf(const PlayerEconomy& economy)
{
    if (!HasEntered(economy)) return nullptr;
    const DraftEntry& entry = economy.Draft;
    const DraftUserState state{entry.Status, entry.Played, entry.Lost};
    const DraftUserLeaderboard place{entry.Points, RankOf(entry)};
    return std::make_shared<DraftEventUserData>(DraftEventUserData{
        std::make_shared<DraftUserState>(state), std::make_shared<DraftUserLeaderboard>(place)});
}

// Rivals arrive sorted, and the player's row is put in afterwards. Someone who hasn't entered gets
// the table of rivals without a row of their own.
DraftLeaderboard DraftTableFor(const Account& player, const PlayerEconomy& economy)
{
    // Below -1, which marks an empty row.
    int rivalId = -2;
    std::vector<DraftLeaderboardItem> rows;
    const auto add = [&](int userId, const QString& name, int avatar, int points) {
        DraftLeaderboardItem& row = rows.emplace_back();
        row.UserId = userId;
        row.Username = name;
        row.AvatarId = avatar;
        row.Score = points;
    };
    for (const DraftCup::Rival& rival : DraftCup::RivalsOf(DraftCup::NumberAt(economy.Now)))
        add(rivalId--, rival.Name, rival.Avatar, rival.Points);

    DraftLeaderboard table;
    if (HasEntered(economy)) {
        add(player.Id, player.Username, player.Avatar, economy.Draft.Points);
        // Moves the player's row from the end to its rank and shifts the rows after it down by
        // one, keeping their order. With rank 3 it lands at index 2, and the former third row
        // becomes the fourth.
        std::rotate(rows.begin() + RankOf(economy.Draft) - 1, rows.end() - 1, rows.end());
    }
    for (DraftLeaderboardItem& row : rows) {
        // The rank is the position in the table, so rows with equal points still get different
        // ranks.
        row.Rank = int(table.TopPlayerScores.size()) + 1;
        table.TopPlayerScores.push_back(std::make_shared<DraftLeaderboardItem>(row));
        if (row.UserId == player.Id) table.UserScore = table.TopPlayerScores.back();
    }
    return table;
}

// The entry

std::shared_ptr<DraftEventUserData> PayForDraft(PlayerEconomy& economy)
{
    // Must come first: the new entry below overwrites the old one, and with it the points that a
    // prize depends on. For a player who is already in the present cup it does nothing, and the
    // check after it refuses the second payment.
    PayForLastCup(economy);
    if (HasEntered(economy))
        throw HttpRefusal(400, QStringLiteral("The player has entered this cup already."));
    const DraftEvent cup = DraftCup::At(economy.Now);
    // Charged before the entry is made, so that an exception here leaves the player without an
    // entry.
    economy.Charge(cup.DraftCostType, cup.DraftCost);
    economy.Draft = {.Cup = cup.Id, .Status = EDraftDeckStatus::Payed};
    return DraftStateOf(economy);
}

static bool IsPartOf(std::span<const int> cards, const std::vector<int>& pool)
{
    // True for an empty list, so IsAllowed has to check the sizes itself.
    return std::ranges::all_of(cards, [&](int card) { return std::ranges::count(pool, card) > 0; });
}

// A deck has 2 show cards, 2 premium cards, 15 bucket cards and 1 goalkeeper, 20 different cards
// in all. The bucket cards must be sent in the order of picking, for each run of three has to fit
// into a single bucket. Several runs may come from the same bucket.
static bool IsAllowed(const DraftingDeckCards& deck, const DraftEvent& cup)
{
    constexpr size_t bucketSize = 3, bucketCards = 15;
    const std::vector<int> all = deck.Collection();
    // The size check also protects the loop below, where subspan needs all 15 cards to be there.
    if (deck.OlvexShowCardIds.size() != 2 || deck.PremiumCardIds.size() != 2 ||
        deck.BucketCardIds.size() != bucketCards || std::set(all.begin(), all.end()).size() != 20)
        return false;
    for (size_t i = 0; i < bucketCards; i += bucketSize) {
        const std::span cards = std::span(deck.BucketCardIds).subspan(i, bucketSize);
        if (std::ranges::none_of(cup.Buckets,
                                 [&](const auto& bucket) { return IsPartOf(cards, bucket->Cards); }))
            return false;
    }
    return IsPartOf(deck.OlvexShowCardIds, cup.OlvexShowCards) &&
           IsPartOf(deck.PremiumCardIds, cup.PremiumCards) &&
           IsPartOf({&deck.GoalKeeperCardId, 1}, cup.GoalkeeperCards);
}

std::shared_ptr<DraftEventUserData> SubmitDraft(PlayerEconomy& economy, const DraftingDeckCards& cards)
{
    // Only a Payed entry can take a deck. Once it is Active, a second deck is refused, so nobody
    // can change cards between matches.
    if (!HasEntered(economy) || economy.Draft.Status != EDraftDeckStatus::Payed)
        throw HttpRefusal(400, QStringLiteral("The player has no deck to pick."));
    if (!IsAllowed(cards, DraftCup::At(economy.Now)))
        throw HttpRefusal(400, QStringLiteral("Nobody can pick such a deck."));
    economy.Draft.Status = EDraftDeckStatus::Active;
    economy.Draft.Deck = cards.Collection();
    return DraftStateOf(economy);
}

// Matches

Contestant DraftRivalOf(const PlayerEconomy& economy)
{
    const auto rivals = DraftCup::RivalsOf(economy.Draft.Cup);
    const int rank = RankOf(economy.Draft);
    // Ranks count from 1 and indexes from 0, so the rival just above rank 5 is at index 3. Rank 1
    // would give -1, which is raised to 0, the best rival. The opponent has at least 1 point in
    // both cases, which keeps Skill from going below 0. Seven wins in a row meet rivals with 1, 4,
    // 7, 10, 13, 16 and 19 points, 10 on average, which makes a skill of 1.
    const DraftCup::Rival& rival = rivals[std::max(0, rank - 2)];
    return {.PlayerId = SimpleOpponent::PlayerId,
            .Name = rival.Name,
            .Avatar = Avatars()[rival.Avatar - 1]->Name,
            .Trophy = rival.Points,
            .Deck = DraftCup::RandomDeck(),
            // From a beginner with 1 point to a master with 19. A player who wins all seven matches meets
            // experts on average.
            .Skill = (rival.Points - 1) / 9.};
}

MatchRewardPredictionDTO PredictDraftMatch(const PlayerEconomy& economy)
{
    // These points only feed the prediction. CountDraftMatch adds what its caller passes, so the
    // two have to agree. A defeat costs nothing, hence the losing value equals the current one.
    constexpr int forAWin = 3, forADraw = 1;
    MatchRewardPredictionDTO prediction = PredictMatch(economy);
    prediction.CurrentTrophy = prediction.LossingTrophy = economy.Draft.Points;
    prediction.WiningTrophy = economy.Draft.Points + forAWin;
    prediction.TiedTrophy = economy.Draft.Points + forADraw;
    return prediction;
}

void CountDraftMatch(PlayerEconomy& economy, int points, bool isLost)
{
    DraftEntry& entry = economy.Draft;
    // Cleared before the early return, or a match that outlasted its cup would leave the player
    // marked as playing.
    entry.IsPlaying = false;
    // The cup has ended during the match, and may have paid its prize.
    if (!HasEntered(economy)) return;
    entry.Points += points;
    entry.Played += 1;
    entry.Lost += isLost;
    const DraftEvent cup = DraftCup::At(economy.Now);
    // An Expired entry still counts as entered, so the player stays in the table and can't pay for
    // the same cup again, but CanPlayDraft turns false. Three defeats in the first three matches
    // end it as surely as a seventh match.
    if (entry.Played >= cup.PlayCountLimit || entry.Lost >= cup.LossCountLimit)
        entry.Status = EDraftDeckStatus::Expired;
}

// The prizes

void PayForLastCup(PlayerEconomy& economy)
{
    if (HasEntered(economy)) return;
    // Taking the entry out is what makes the prize a single one: the next call finds 0 matches
    // played and stops. IsPlaying is carried over because a match of the old cup may still be
    // running, and CountDraftMatch clears it later.
    const DraftEntry entry = std::exchange(economy.Draft, {.IsPlaying = economy.Draft.IsPlaying});
    // Covers players without an entry as well as those who paid but never finished a match in
    // time.
    if (entry.Played == 0) return;

    const int rank = RankOf(entry);
    // Both ends of a group's range belong to it. The prizes in Numbers() must cover the ranks 1 to
    // 30, because the result is used below for whatever rank comes out.
    const auto prize = std::ranges::find_if(Numbers().Cup.Prizes, [=](const DraftRewardGroup& group) {
        return group.FromRank <= rank && rank <= group.ToRank;
    });
    RewardsPageDTO page;
    page.Source = ERewardSource::DraftEvent;
    page.Title = QStringLiteral("رتبهٔ %1 جام!").arg(rank);
    page.Description =
        QStringLiteral(
            "جام قبلی رو با %1 امتیاز تموم کردی. این هم جایزه‌ت.")
            .arg(entry.Points);
    // A resource with an amount of 0 gets no line on the page.
    for (const auto& [resource, type] :
         {std::pair(EResourceType::Gold, ERewardType::Gold), std::pair(EResourceType::Gem, ERewardType::Gem)})
        if (const int amount = prize->GetResourceRewardAmount(resource))
            page.Items.push_back(PageReward(type, amount));
    Grant(economy, page);
}

}
