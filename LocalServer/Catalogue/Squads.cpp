/*
 * Holds the game's clubs and their footballers as one constant table, with small helpers that let
 * an ability be written on a single line. A row first says whom the ability is for, through Us,
 * Them, Own or Enemy. When or Use then completes a copy of that target with the trigger, the
 * function and the numbers. The table is built at the first call of Squads, and later calls return
 * the same memory. It copies the constants above it, so nothing may call Squads while the statics
 * of other files are still being initialised.
 */
#include "Catalogue/Squads.h"

using namespace BattleEngine;

namespace LocalServer {

using enum EDigitalCardPost;
using enum CardRarity;
using enum TriggerType;
using enum FunctionType;
using enum Positional;
using enum MyTeamRelative;
using EnemyTeamRelative::AcrossMe;
using PersonalAttribute::Accuracy, PersonalAttribute::Control, PersonalAttribute::Leadership,
    PersonalAttribute::Power, PersonalAttribute::Speed;
using TraitType::Fast, TraitType::FootballGrabber, TraitType::GoalKeeper, TraitType::LongBall,
    TraitType::LongMove, TraitType::Range, TraitType::Resilience;

// Every row must state a trait, as the field has no default. This name marks the footballers
// without a special one.
static constexpr TraitType Ordinary = TraitType::None;

// The league's name is also its key: the packs of printed codes group clubs by this very text.
// Rows therefore use these constants, since a league typed slightly differently in one row would
// count as another league and get packs of its own.
static const QString Alborz = "لیگ البرز";
static const QString Khazar = "لیگ خزر";

// Whom an ability is meant for: a whole side, or some of its slots.

static const Ability Us{.TargetSelf = true};
// Names no slots, like Us, so it suits functions that concern a side as a whole. In the table, it
// goes with RemoveEnergy, while StealEnergy is written with Us.
static const Ability Them{.TargetSelf = false};

// The type of the argument picks the overload, and with it the field that is filled: this one
// takes fixed places in a formation, the next one places as seen from the footballer who has the
// ability. A row just writes Own(...) for both. Each helper fills a single kind of target and
// leaves the others at their defaults.
static Ability Own(Positional formation) { return {.TargetSelf = true, .PositionalTarget = formation}; }
static Ability Own(MyTeamRelative formation) { return {.TargetSelf = true, .SelfRelativeTarget = formation}; }
// Sets only the slots and leaves TargetSelf at its default, unlike Them, which sets it to false. A
// change of that default would reach all abilities made with Enemy.
static Ability Enemy(Positional formation) { return {.PositionalTarget = formation}; }
// Of this enum, only AcrossMe can be written without its type. SameLane and SameRow also exist for
// the own side, where rows use the bare names, so the enemy's need EnemyTeamRelative:: in front.
// Without it, Enemy(SameLane) would mean another enum's constant.
static Ability Enemy(EnemyTeamRelative formation) { return {.OpponentRelativeTarget = formation}; }

/// Without a number of rounds, a boost stays.
static Ability When(TriggerType trigger, FunctionType function, Ability ability, int stat = 0, int rounds = 0)
{
    // The target came by value, so these lines fill a copy. Shared targets such as Us stay as they
    // are and can serve any number of rows.
    ability.Trigger = trigger;
    ability.Function = function;
    // Stays 0 for functions that need no number, such as Exhaust, Stun, Recall, Cleanse and
    // Revitalizer in the table. For the others, it is the first number after the target:
    // When(OnGoalScore, AddEnergy, Us, 3) stores 3.
    ability.Stat = stat;
    // A new function that boosts must be added here. Otherwise its abilities keep the default
    // duration, whatever number of rounds a row gives.
    const bool isBoost =
        function == BoostAttack || function == BoostDefense || function == BoostAttackDefense;
    // When(OnCounterAttack, BoostDefense, Own(SupportRow), 1, 3) becomes Temporary, with a stat of
    // 1 for 3 rounds. When(OnThirdPass, BoostDefense, Own(LeftBack), 4) gives no rounds and
    // becomes Permanent, with a stat of 4. AddEnergy and the like aren't boosts, so their Duration
    // isn't touched.
    if (isBoost) ability.Duration = rounds ? EffectExpiryType::Temporary : EffectExpiryType::Permanent;
    // Zero means that no rounds were given, so the field's default remains instead of a 0. This
    // isn't tied to boosts: rounds given for another function would be stored too, but without a
    // Duration to go with them. No row does so.
    if (rounds) ability.DurationValue = rounds;
    return ability;
}

/// An ability that its player uses at will, for some energy.
static Ability Use(int energy, FunctionType function, const Ability& target, int stat = 0, int rounds = 0)
{
    // The order of the numbers differs from When: the energy comes first, the stat and the rounds
    // still come last. Use(2, BoostAttack, Own(Self), 3, 1) costs 2 energy and gives a Temporary
    // boost of 3 for 1 round. Use(2, Exhaust, Enemy(AcrossMe)) has just the cost, with a stat of
    // 0.
    Ability ability = When(OnUse, function, target, stat, rounds);
    // This is the price of the ability and apart from the footballer's own Energy in the table.
    // The star of "tondar" has 3 there and 2 here. Abilities made by When alone keep the default.
    ability.Energy = energy;
    return ability;
}

// Every club has the same eight places: a Basic goalkeeper, a Basic and an Advance defender, a
// Basic and an Advance midfielder, then a Basic, an Advance and a Premium forward. Advance and
// Premium footballers all have an ability, Basic ones may go without. Energy is 1 or 2 for Basic,
// 2 or 3 for Advance and 3 for Premium. A new club needs a larger array size as well. If the size
// exceeds the number of rows, the compiler silently fills the end with clubs without names. The
// span stays valid until the program ends.
std::span<const Squad> Squads()
{
    // Name, post, rarity, energy, {attack, defence, assist}, attribute, trait, and below them the ability.
    // clang-format off
    static const std::array<Squad, 12> squads{{
        {"simorgh", "سیمرغ", Alborz, {{
         {"آرمان قاف‌نشین", Goalkeeper, Basic, 2, {0, 3, 1}, Control, GoalKeeper,
          When(OnCounterAttack, BoostDefense, Own(SupportRow), 1, 3)},
         {"کاوه آشیان‌بان", Defender, Basic, 1, {1, 5, 1}, Accuracy, Ordinary},
         {"سهند سنگین‌بال", Defender, Advance, 3, {1, 5, 2}, Leadership, Resilience,
          When(OnBackRowDeploy, BoostDefense, Own(ToTheLeft), 2, 2)},
         {"پویا پرافشان", Midfielder, Basic, 1, {3, 3, 1}, Speed, Fast},
         {"مانی بلندپر", Midfielder, Advance, 2, {4, 4, 2}, Power, LongBall,
          When(OnBallPass, BoostAttack, Own(RightLane), 1, 1)},
         {"نیما تیزبال", Forward, Basic, 1, {5, 1, 1}, Speed, Ordinary},
         {"رادین اوج‌گیر", Forward, Advance, 2, {6, 2, 2}, Power, Fast,
          When(OnDeploy, BoostAttack, Own(Self), 2, 1)},
         {"آرش سیمرغ‌زاد", Forward, Premium, 3, {7, 3, 3}, Control, LongMove,
          When(OnRoundStart, BoostAttack, Own(FrontRow), 1, 1)}}}},
        {"tondar", "تندر", Alborz, {{
         {"بردیا رعدبان", Goalkeeper, Basic, 2, {0, 3, 2}, Power, GoalKeeper,
          When(OnCounterAttack, AddEnergy, Us, 1)},
         {"سامان ابرشکن", Defender, Basic, 2, {1, 6, 1}, Control, Fast},
         {"هومن تندرآوا", Defender, Advance, 3, {2, 8, 2}, Accuracy, Ordinary,
          When(OnReplace, BoostDefense, Own(Self), 3, 2)},
         {"کیان جرقه‌زن", Midfielder, Basic, 2, {3, 4, 1}, Leadership, Ordinary},
         {"شایان برق‌گام", Midfielder, Advance, 3, {6, 5, 2}, Speed, Fast,
          When(OnBallReceive, AddEnergy, Us, 1)},
         {"بابک آذرخش‌پا", Forward, Basic, 2, {6, 1, 1}, Leadership, Fast},
         {"مازیار شراره‌ای", Forward, Advance, 3, {8, 2, 2}, Speed, FootballGrabber,
          When(OnBallReceive, BoostAttack, Own(Wingers), 1, 1)},
         {"سیاوش تندرزاد", Forward, Premium, 3, {8, 2, 3}, Power, Fast,
          Use(2, BoostAttack, Own(Self), 3, 1)}}}},
        {"damavand", "دماوند", Alborz, {{
         {"رامین قله‌بان", Goalkeeper, Basic, 2, {0, 4, 1}, Speed, GoalKeeper},
         {"فرهاد خاراشکن", Defender, Basic, 1, {2, 4, 1}, Power, Ordinary},
         {"ساسان کوه‌پشت", Defender, Advance, 2, {2, 7, 2}, Control, Ordinary,
          When(OnRoundStart, BoostDefense, Own(SupportRow), 1, 1)},
         {"امید برف‌نشان", Midfielder, Basic, 1, {3, 2, 2}, Accuracy, Ordinary,
          When(OnBackRowDeploy, BoostDefense, Own(LeftLane), 1, 2)},
         {"ماهان دره‌نورد", Midfielder, Advance, 2, {4, 3, 3}, Leadership, Range,
          When(OnThirdClub, BoostAttackDefense, Own(Self), 2)},
         {"پارسا سنگ‌گام", Forward, Basic, 1, {5, 2, 1}, Accuracy, Ordinary},
         {"شهاب یخ‌شکن", Forward, Advance, 2, {6, 1, 2}, Leadership, Range,
          When(OnDeploy, BoostAttackDefense, Own(Behind), 1, 2)},
         {"بهرنگ دماوندزاد", Forward, Premium, 3, {8, 2, 2}, Speed, Range,
          When(OnDeploy, BoostDefense, Own(All), 1, 2)}}}},
        {"aftab", "آفتاب", Alborz, {{
         {"سپهر سایه‌بان", Goalkeeper, Basic, 2, {0, 3, 1}, Leadership, GoalKeeper},
         {"آرتین روزبان", Defender, Basic, 1, {1, 5, 1}, Speed, Ordinary,
          When(OnDeploy, AddEnergy, Us, 1)},
         {"یاشار گرم‌تاب", Defender, Advance, 2, {1, 7, 2}, Power, Ordinary,
          When(OnReplaced, AddEnergy, Us, 2)},
         {"کامیار نورافشان", Midfielder, Basic, 1, {3, 3, 1}, Control, Ordinary},
         {"توماج سپیده‌گام", Midfielder, Advance, 2, {4, 4, 2}, Accuracy, Fast,
          When(OnSecondPass, AddEnergy, Us, 1)},
         {"اشکان پرتوزن", Forward, Basic, 1, {5, 1, 1}, Control, Fast},
         {"آرین زرین‌پا", Forward, Advance, 2, {6, 2, 2}, Accuracy, Ordinary,
          When(OnGoalScore, AddEnergy, Us, 3)},
         {"مهرداد آفتاب‌زاد", Forward, Premium, 3, {7, 3, 3}, Leadership, Ordinary,
          When(OnRoundStart, AddEnergy, Us, 1)}}}},
        {"kavir", "کویر", Alborz, {{
         {"داریوش بادگیربان", Goalkeeper, Basic, 2, {0, 3, 2}, Accuracy, GoalKeeper,
          When(OnCounterAttack, RemoveEnergy, Them, 2)},
         {"ایرج شن‌دیوار", Defender, Basic, 2, {1, 6, 1}, Leadership, Ordinary},
         {"کوروش تیغ‌سپر", Defender, Advance, 3, {2, 6, 2}, Speed, Fast,
          When(OnDeploy, RemoveEnergy, Them, 1)},
         {"نوید سراب‌ساز", Midfielder, Basic, 2, {3, 4, 1}, Power, Ordinary},
         {"پدرام شن‌گام", Midfielder, Advance, 3, {5, 3, 2}, Control, Ordinary,
          When(OnBackRowDeploy, Exhaust, Enemy(Fullbacks))},
         {"جاوید تشنه‌پا", Forward, Basic, 2, {6, 1, 1}, Power, Ordinary},
         {"روزبه ریگ‌روان", Forward, Advance, 3, {7, 2, 2}, Control, LongMove,
          When(OnMove, RemoveEnergy, Them, 1)},
         {"پیروز کویرزاد", Forward, Premium, 3, {8, 2, 3}, Accuracy, Fast,
          Use(2, Exhaust, Enemy(AcrossMe))}}}},
        {"sarv", "سرو", Alborz, {{
         {"سروش باغبان", Goalkeeper, Basic, 2, {0, 4, 1}, Control, GoalKeeper},
         {"کیوان ریشه‌دار", Defender, Basic, 2, {2, 3, 1}, Accuracy, Resilience},
         {"بهزاد تناور", Defender, Advance, 2, {2, 5, 2}, Leadership, Ordinary,
          When(OnDiscard, DrawCard, Us, 1)},
         {"آبتین سبزگام", Midfielder, Basic, 2, {3, 2, 2}, Speed, Resilience},
         {"فرزام جوانه‌زن", Midfielder, Advance, 2, {4, 2, 3}, Power, Ordinary,
          When(OnReplace, Revitalizer, Us)},
         {"پژمان شاخه‌پران", Forward, Basic, 1, {5, 2, 1}, Speed, Fast},
         {"مهیار بلندقامت", Forward, Advance, 2, {5, 1, 2}, Power, Resilience,
          When(OnReplaced, DrawCard, Us, 1)},
         {"سرافراز سروزاد", Forward, Premium, 3, {8, 2, 2}, Control, Ordinary,
          When(OnGoalReceive, Revitalizer, Us)}}}},
        {"mahtab", "مهتاب", Khazar, {{
         {"شهریار شب‌پا", Goalkeeper, Basic, 2, {0, 3, 1}, Power, GoalKeeper,
          When(OnCounterAttack, DrawCard, Us, 1)},
         {"کیارش هاله‌بان", Defender, Basic, 1, {1, 5, 1}, Control, Ordinary},
         {"رهام سایه‌روش", Defender, Advance, 2, {1, 5, 2}, Accuracy, Ordinary,
          When(OnDiscard, AddEnergy, Us, 1)},
         {"سینا نقره‌گام", Midfielder, Basic, 1, {3, 3, 1}, Leadership, Ordinary,
          When(OnDeploy, DrawCard, Us, 1)},
         {"ارشیا ستاره‌چین", Midfielder, Advance, 2, {4, 4, 2}, Speed, Fast,
          When(OnDeploy, Recall, Enemy(AcrossMe))},
         {"بهنام شب‌تاز", Forward, Basic, 1, {5, 1, 1}, Leadership, Fast},
         {"مهراد ماه‌نورد", Forward, Advance, 2, {6, 2, 2}, Speed, LongMove,
          When(OnMove, DrawCard, Us, 1)},
         {"تابان مهتاب‌زاد", Forward, Premium, 3, {7, 3, 3}, Power, Fast,
          Use(3, Recall, Enemy(EnemyTeamRelative::SameLane))}}}},
        {"palang", "پلنگ", Khazar, {{
         {"اردوان غاربان", Goalkeeper, Basic, 2, {0, 3, 2}, Speed, GoalKeeper},
         {"شاپور خال‌سنگ", Defender, Basic, 2, {1, 6, 1}, Power, Ordinary,
          When(OnReplace, Exhaust, Enemy(AcrossMe))},
         {"گودرز سخت‌پنجه", Defender, Advance, 3, {2, 7, 2}, Control, Ordinary,
          When(OnDeploy, StealEnergy, Us, 1)},
         {"بیژن کمین‌گر", Midfielder, Basic, 2, {3, 4, 1}, Accuracy, Fast},
         {"ایلیا نرم‌گام", Midfielder, Advance, 3, {5, 4, 2}, Leadership, Ordinary,
          When(OnDeploy, Exhaust, Enemy(CenterLane))},
         {"آریو پنجه‌زن", Forward, Basic, 2, {6, 1, 1}, Accuracy, Ordinary},
         {"هیراد تیزچنگ", Forward, Advance, 3, {7, 2, 2}, Leadership, FootballGrabber,
          When(OnGoalScore, StealEnergy, Us, 2)},
         {"بهرام پلنگ‌زاد", Forward, Premium, 3, {8, 2, 3}, Speed, Ordinary,
          Use(3, Stun, Enemy(AcrossMe))}}}},
        {"almas", "الماس", Khazar, {{
         {"فربد گوهربان", Goalkeeper, Basic, 2, {0, 4, 1}, Leadership, GoalKeeper},
         {"منوچهر سخت‌تراش", Defender, Basic, 1, {2, 5, 1}, Speed, LongBall},
         {"نادر بلورسنگ", Defender, Advance, 2, {2, 7, 2}, Power, Ordinary,
          When(OnThirdPass, BoostDefense, Own(LeftBack), 4)},
         {"هوتن نگین‌ساز", Midfielder, Basic, 1, {3, 2, 2}, Control, LongBall},
         {"آرمین ریزتراش", Midfielder, Advance, 2, {5, 4, 3}, Accuracy, LongBall,
          When(OnSecondPass, BoostAttack, Own(SameRow), 1, 2)},
         {"کسری درخش‌پا", Forward, Basic, 1, {5, 2, 1}, Control, Fast},
         {"پرهام تیزگوهر", Forward, Advance, 2, {7, 1, 2}, Accuracy, LongBall,
          When(OnSecondPass, BoostAttack, Own(CenterFront), 2, 1)},
         {"یزدان الماس‌زاد", Forward, Premium, 3, {8, 2, 2}, Leadership, LongBall,
          When(OnBallPass, BoostAttackDefense, Own(Adjacent), 1, 1)}}}},
        {"toofan", "توفان", Khazar, {{
         {"بامداد موج‌بان", Goalkeeper, Basic, 2, {0, 3, 1}, Accuracy, GoalKeeper},
         {"خسرو صخره‌ساحل", Defender, Basic, 1, {1, 6, 1}, Leadership, LongMove},
         {"تورج لنگرگیر", Defender, Advance, 2, {1, 7, 2}, Speed, Fast,
          When(OnMove, BoostDefense, Own(SameLane), 1, 1)},
         {"مهرزاد بادنورد", Midfielder, Basic, 1, {3, 3, 1}, Power, LongMove,
          When(OnMove, BoostAttackDefense, Own(Self), 1, 1)},
         {"رستاک چرخ‌باد", Midfielder, Advance, 2, {5, 5, 2}, Control, Ordinary,
          When(OnReplace, BoostAttack, Own(ToTheRight), 2, 1)},
         {"آراد گردبادی", Forward, Basic, 1, {5, 1, 1}, Power, Fast},
         {"سورنا موج‌سوار", Forward, Advance, 2, {7, 2, 2}, Control, LongMove,
          When(OnMove, BoostAttack, Own(LeftWing), 1, 2)},
         {"شروین توفان‌زاد", Forward, Premium, 3, {7, 3, 3}, Accuracy, Fast,
          When(OnDeploy, Stun, Enemy(AcrossMe))}}}},
        {"neyzar", "نیزار", Khazar, {{
         {"کیهان آب‌بان", Goalkeeper, Basic, 2, {0, 3, 2}, Control, GoalKeeper,
          When(OnGoalReceive, DrawCard, Us, 2)},
         {"ونداد گل‌دیوار", Defender, Basic, 2, {1, 6, 1}, Accuracy, Ordinary},
         {"هژیر نی‌پشته", Defender, Advance, 3, {2, 8, 2}, Leadership, Ordinary,
          When(OnCounterAttack, BoostAttack, Own(BothLanes), 1, 2)},
         {"آوات نی‌نواز", Midfielder, Basic, 2, {3, 4, 1}, Speed, Fast},
         {"زانیار آبگیرزن", Midfielder, Advance, 3, {6, 5, 2}, Power, Ordinary,
          When(OnCounterAttack, BoostDefense, Own(CenterSupport), 2)},
         {"هیوا مرداب‌گرد", Forward, Basic, 2, {6, 1, 1}, Speed, Range},
         {"کارن لک‌لک‌پا", Forward, Advance, 3, {8, 2, 2}, Power, Range,
          When(OnCounterAttack, BoostAttack, Own(Self), 2)},
         {"ماکان نیزارزاد", Forward, Premium, 3, {8, 2, 3}, Control, Range,
          When(OnBallReceive, Exhaust, Enemy(EnemyTeamRelative::SameRow))}}}},
        {"shabnam", "شبنم", Khazar, {{
         {"پیام سحربان", Goalkeeper, Basic, 2, {0, 4, 1}, Power, GoalKeeper},
         {"فرید برگ‌پوش", Defender, Basic, 1, {2, 4, 1}, Control, Ordinary,
          When(OnBackRowDeploy, Cleanse, Own(InFrontOf))},
         {"میعاد نم‌نشان", Defender, Advance, 2, {2, 6, 2}, Accuracy, Ordinary,
          When(OnSecondClub, BoostDefense, Own(RightBack), 2, 2)},
         {"آوش سحرخیز", Midfielder, Basic, 1, {3, 2, 2}, Leadership, Ordinary},
         {"دانا چکه‌چین", Midfielder, Advance, 2, {4, 3, 3}, Speed, Fast,
          Use(1, Cleanse, Own(Adjacent))},
         {"آژمان بلورگام", Forward, Basic, 1, {5, 2, 1}, Leadership, Fast},
         {"نیکان شبنم‌پا", Forward, Advance, 2, {6, 1, 2}, Speed, Ordinary,
          When(OnSecondClub, BoostAttack, Own(RightWing), 2, 2)},
         {"سپند شبنم‌زاد", Forward, Premium, 3, {8, 2, 2}, Power, FootballGrabber,
          When(OnSecondClub, BoostAttackDefense, Own(Self), 2)}}}},
    }};
    // clang-format on
    return squads;
}

}
