/*
 * Derives a day's cup from a time: its number, its phases, its pools of cards, its prizes and its
 * table of rivals. NumberAt turns the time into a number, from which At takes the start and
 * RivalsOf the seed, so repeated calls for one cup agree without anything being stored. RandomDeck
 * lets DraftPicking make offers from the same pools and answers them at random.
 */
#include "Draft/DraftCup.h"

#include "Catalogue/Catalogue.h"
#include "Catalogue/Squads.h"
#include "Economy/Numbers.h"
#include "Events/DraftPicking.h"
#include "Random.h"

#include <QRandomGenerator>

using namespace OlvexApp;
using namespace std::chrono_literals;

namespace LocalServer::DraftCup {

using Days = std::chrono::duration<int, std::chrono::days::period>;

/// 04:00 in Tehran is 00:30 UTC.
static constexpr TimeSpan Beginning = 30min;

// Taking off the offset before rounding makes the number change at 00:30 UTC. At 00:29 on day 10
// the result is 9, and one minute later it is 10. The floor also rounds down before the epoch,
// where a plain cast would round towards zero.
int NumberAt(DateTime time) { return std::chrono::floor<Days>(time.time_since_epoch() - Beginning).count(); }

// The cards

template <class Filter>
static std::vector<int> CardsThat(Filter filter)
{
    // std::invoke takes a lambda as well as a member function such as &DigitalCard::IsGoalKeeper.
    // The ids keep the order of the catalogue.
    std::vector<int> ids;
    for (const DigitalCard& card : Catalogue::Cards())
        if (std::invoke(filter, card)) ids.push_back(card.Id);
    return ids;
}

// The five attribute buckets get the ids 1 to 5, and the squads follow from 6. A Basic card can be
// in a bucket of both kinds. Goalkeepers and Premium cards are in neither, because At puts them
// into pools of their own.
static std::vector<std::shared_ptr<DraftBucket>> Buckets()
{
    static const std::pair<EPersonalAttrib, QString> attributes[] = {
        {EPersonalAttrib::Control, "توپ‌دارها"},
        {EPersonalAttrib::Speed, "تیزپاها"},
        {EPersonalAttrib::Accuracy, "نشونه‌زن‌ها"},
        {EPersonalAttrib::Power, "پرزورها"},
        {EPersonalAttrib::Leadership, "رهبرها"}};
    std::vector<std::shared_ptr<DraftBucket>> buckets;
    const auto add = [&](const QString& name, std::vector<int> cards) {
        // This copies the shared pointer. A reference into the vector would dangle as soon as the
        // next bucket made the vector grow.
        const auto bucket = buckets.emplace_back(std::make_shared<DraftBucket>());
        bucket->Id = int(buckets.size());
        bucket->Name = name;
        bucket->Cards = std::move(cards);
        bucket->Chance = 1;
        return bucket;
    };
    for (const auto& [attribute, name] : attributes) {
        const auto bucket = add(name, CardsThat([attribute = attribute](const DigitalCard& card) {
                                    return card.PersonalAttribute == attribute && !card.IsGoalKeeper() &&
                                           card.Rarity() == EDigitalCardRarity::Basic;
                                }));
        bucket->IsPersonalAttribute = true;
        bucket->AvailablePersonalAttributes = {attribute};
    }
    for (const Squad& squad : Squads())
        add(squad.Nickname, CardsThat([&](const DigitalCard& card) {
                return card.Club == squad.Club && !card.IsGoalKeeper() &&
                       card.Rarity() != EDigitalCardRarity::Premium;
            }));
    return buckets;
}

// The cup

DraftEvent At(DateTime time)
{
    // Days are counted from a Monday.
    static const QString weekdays[] = {"دوشنبه", "سه‌شنبه", "چهارشنبه", "پنج‌شنبه", "جمعه",
                                       "شنبه",   "یک‌شنبه"};
    const int number = NumberAt(time);
    // Reverses the shift in NumberAt, so that NumberAt(start) gives the same number again.
    const DateTime start = DateTime(Days(number) + Beginning);
    const auto isStar = [](const DigitalCard& card) { return card.Rarity() == EDigitalCardRarity::Premium; };

    DraftEvent cup;
    cup.Id = number;
    cup.Name = "جام " + weekdays[number % 7];
    cup.StartTime = start;
    // In Tehran the cup starts at 04:00, the lock-downs are at 03:00 and 03:15, and the summary
    // lasts from 03:40 until the next cup at 04:00. The number of the cup doesn't change during
    // the summary.
    cup.DraftLockDownTime = start + 23h;
    cup.BattleLockDownTime = start + 23h + 15min;
    cup.SummaryStartTime = start + 23h + 40min;
    cup.Status = time < cup.SummaryStartTime ? EDraftEventStatus::Running : EDraftEventStatus::Summary;
    cup.DraftCost = Numbers().Cup.Price;
    cup.DraftCostType = EResourceType::Gold;
    cup.RarityCardChances = {{1, 2}, {2, 1}};
    // Both pools hold the same Premium cards, so a card could be named for both. IsAllowed rules
    // that out by asking for 20 different cards.
    cup.OlvexShowCards = cup.PremiumCards = CardsThat(isStar);
    cup.GoalkeeperCards = CardsThat(&DigitalCard::IsGoalKeeper);
    cup.Buckets = Buckets();
    // The event gets copies of the prizes, so changing them leaves Numbers() as it is.
    for (const DraftRewardGroup& prize : Numbers().Cup.Prizes)
        cup.RewardGroups.push_back(std::make_shared<DraftRewardGroup>(prize));
    // CountDraftMatch closes an entry when either limit is reached. Seven wins of 3 points make
    // 21, which is more than the 19 of the best rival.
    cup.PlayCountLimit = 7;
    cup.LossCountLimit = 3;
    return cup;
}

// The rivals

std::vector<Rival> RivalsOf(int cup)
{
    // With their avatars
    static const std::pair<QString, int> people[] = {{"آقای پنالتی", 1},
                                                     {"سلطان دریبل", 5},
                                                     {"ننه‌گلی", 9},
                                                     {"کاپیتان نادر", 10},
                                                     {"گل‌کوچیک", 3},
                                                     {"مربی حسن", 7},
                                                     {"تک‌به‌تک", 11},
                                                     {"دقیقه نود", 4},
                                                     {"شوت سرکش", 8},
                                                     {"دریا ۱۰", 6},
                                                     {"خط حمله", 1},
                                                     {"پاس طلایی", 5},
                                                     {"رضا تیری", 10},
                                                     {"مهتاب", 12},
                                                     {"تیم محله", 3},
                                                     {"سارا گلر", 2},
                                                     {"بازی‌خوان", 7},
                                                     {"عقاب شمال", 11},
                                                     {"لیلا هافبک", 9},
                                                     {"کرنر باز", 4},
                                                     {"استاد فرهاد", 8},
                                                     {"توپ‌جمع‌کن", 1},
                                                     {"نیلوفر ۷", 6},
                                                     {"سوت پایان", 5},
                                                     {"یاشار", 10},
                                                     {"دروازه خالی", 3},
                                                     {"پدر آرش", 7},
                                                     {"زهرا چپ‌پا", 12},
                                                     {"نیمکت‌نشین", 11},
                                                     {"بچه زمین‌خاکی", 4}};
    constexpr int highest = 19;

    // The cup number as seed gives the same table on every call. RankOf, DraftTableFor and
    // DraftRivalOf each build the table anew and would contradict one another otherwise. An
    // additional draw, or another order of draws, changes the tables of cups that are under way.
    QRandomGenerator random{quint32(cup)};
    std::vector<Rival> rivals;
    for (const auto& [name, avatar] : people) {
        // The first 20 of the 30 people get 0 to 19 points, one number each, and the other ten get
        // random numbers from the same range. So the best rival has 19 points in each cup, and
        // somebody has 0.
        const int place = int(rivals.size());
        // Every number of points up to `highest` occurs, so that each win passes a rival.
        rivals.push_back({.Name = name,
                          .Avatar = avatar,
                          .Points = place <= highest ? place : int(random.bounded(highest + 1))});
    }
    // Shuffles the points alone, while names and avatars stay together. Without this step the
    // first person in the list would have 0 points in each cup. The bound i + 1 lets an entry keep
    // its own points.
    for (size_t i = rivals.size() - 1; i > 0; --i)
        std::swap(rivals[i].Points, rivals[random.bounded(int(i) + 1)].Points);
    // Callers use the index as the place in the table, so the highest points must come first.
    // Rivals with equal points keep the order of the list.
    std::ranges::stable_sort(rivals, std::greater(), &Rival::Points);
    return rivals;
}

std::vector<int> RandomDeck()
{
    // Built on the first call and then kept: a shared copy of each card under its id, as
    // DraftPicking takes them.
    static const DigitalCard::Catalogue catalogue = [] {
        DigitalCard::Catalogue cards;
        for (const DigitalCard& card : Catalogue::Cards())
            cards[card.Id] = std::make_shared<DigitalCard>(card);
        return cards;
    }();
    // Later calls reuse the cup of the first one. That works for picking cards because the pools
    // and buckets from At don't depend on the time.
    static const DraftEvent cup = At(UtcClock::now());
    // The upper bound is excluded, so the size of a list can be passed as it is and gives a valid
    // index, provided the list isn't empty.
    const auto random = [](int from, int to) { return SharedRandom().bounded(from, to); };

    DraftingDeck deck;
    // Each round makes a new offer, then takes one of its groups at random. A group with a bucket
    // is taken whole, by the bucket's id. From any other group one option is picked.
    while (deck.Cards.Count() < DraftPicking::DeckSize) {
        DraftPicking(cup, catalogue, {}, deck, random).Offer();
        const auto& choice = deck.OptionGroups[random(0, int(deck.OptionGroups.size()))];
        if (choice.Bucket)
            DraftPicking::TakeBucket(deck, choice.Bucket->Id);
        else
            DraftPicking::TakeCard(deck, choice.Options[random(0, int(choice.Options.size()))]);
    }
    return deck.Cards.Collection();
}

}
