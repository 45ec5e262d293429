/*
 * Holds cloned wallet and road records, so the displayed numbers can lag behind the ones passed
 * in. `Update` sends each incoming number through `SetScore`, which compares it with the held one
 * and writes and announces it only if they differ. `RoadOf` decides where a number lives: in a
 * road's record, or in the wallet if it returns null. Rewards take a separate path and are
 * replaced without an event.
 */
#include "Economy/EconomyBarState.h"

#include "Economy/EconomyExtensions.h"
#include "Exceptions.h"
#include "JsonHelper.h"

namespace OlvexApp {

EconomyBarState::EconomyBarState(const std::shared_ptr<WalletDTO>& wallet,
                                 const Road<UserLevelDTO>& levelRoad, const Road<VipLevelDTO>& vipRoad,
                                 const Road<TrophyLevelDTO>& trophyRoad)
    : Wallet(JsonHelper::Clone(wallet)),
      LevelRoad(JsonHelper::Clone(levelRoad)),
      VipRoad(JsonHelper::Clone(vipRoad)),
      TrophyRoad(JsonHelper::Clone(trophyRoad))
{
    UpdateRoadRewards(levelRoad, vipRoad, trophyRoad);
}

static EResourceType InWallet(EScoreElement element)
{
    // An element with neither a road record nor a resource ends in the exception below.
    if (const auto resource = EconomyExtensions::ResourceOf(element)) return *resource;
    throw ArgumentOutOfRangeException(
        QStringLiteral("resource: the bar has no number %1.").arg(int(element)));
}

void EconomyBarState::Update(const std::shared_ptr<WalletDTO>& wallet, const Road<UserLevelDTO>& levelRoad,
                             const Road<VipLevelDTO>& vipRoad, const Road<TrophyLevelDTO>& trophyRoad)
{
    if (wallet) {
        for (const EResourceType resource : AllResources)
            SetScore(EconomyExtensions::ToScoreElement(resource).value(), wallet->GetAmount(resource));
    }
    if (levelRoad) SetScore(EScoreElement::Level, levelRoad->UserCurrentScore);
    if (vipRoad) SetScore(EScoreElement::Vip, vipRoad->UserCurrentScore);
    if (trophyRoad) SetScore(EScoreElement::Trophy, trophyRoad->UserCurrentScore);
    // Comes last, so handlers that the scores above have raised run before the rewards are
    // replaced.
    UpdateRoadRewards(levelRoad, vipRoad, trophyRoad);
}

void EconomyBarState::UpdateRoadRewards(const Road<UserLevelDTO>& levelRoad, const Road<VipLevelDTO>& vipRoad,
                                        const Road<TrophyLevelDTO>& trophyRoad)
{
    // Both sides must exist: a road that was missing at construction isn't created here.
    if (levelRoad && LevelRoad) LevelRoad->Rewards = levelRoad->Rewards;
    if (vipRoad && VipRoad) VipRoad->Rewards = vipRoad->Rewards;
    if (trophyRoad && TrophyRoad) TrophyRoad->Rewards = trophyRoad->Rewards;
}

IRoadDTO* EconomyBarState::RoadOf(EScoreElement element) const
{
    switch (element) {
    case EScoreElement::Level: return LevelRoad.get();
    case EScoreElement::Vip: return VipRoad.get();
    case EScoreElement::Trophy: return TrophyRoad.get();
    default: return nullptr;
    }
}

int EconomyBarState::GetScore(EScoreElement element) const
{
    if (const IRoadDTO* const road = RoadOf(element)) return road->UserCurrentScore;
    // Since a missing balance reads as -1, setting it to 0 still counts as a change, and is stored
    // and announced.
    return Wallet->Balance(InWallet(element)).value_or(-1);
}

void EconomyBarState::SetScore(EScoreElement element, int score)
{
    // Repeated updates with equal numbers raise nothing, and don't work out the level again
    // either.
    if (GetScore(element) == score) return;
    if (IRoadDTO* const road = RoadOf(element)) return SetRoadScore(element, *road, score);
    Wallet->SetBalance(InWallet(element), score);
    ScoreChanged.RaiseEach(element, score);
}

void EconomyBarState::SetRoadScore(EScoreElement element, IRoadDTO& road, int score)
{
    const int level = EconomyExtensions::GetRoadScoreLevel(road, score);
    road.UserCurrentScore = score;
    // The maximum doesn't fall with the score: going from 120 to 90 leaves it at 120.
    road.UserMaximumScore = std::max(road.UserMaximumScore, score);
    // `std::exchange` stores the new level and returns the old one, so handlers of both events
    // already find the new score and level in the record.
    if (std::exchange(road.UserLevel, level) != level) RoadLevelChanged.RaiseEach(element, level);
    ScoreChanged.RaiseEach(element, score);
}

}
