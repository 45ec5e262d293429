#pragma once

#include "Economy/RoadDTO.h"
#include "Economy/WalletDTO.h"
#include "Event.h"

namespace OlvexApp {

/// The numbers that the player sees. Animations let them follow the player's economy with a delay, so they
/// have records of their own.
class EconomyBarState
{
public:
    template <class T>
    using Road = std::shared_ptr<RoadDTO<T>>;

    /// Copies the records. Any may be missing.
    EconomyBarState(const std::shared_ptr<WalletDTO>& wallet, const Road<UserLevelDTO>& levelRoad,
                    const Road<VipLevelDTO>& vipRoad, const Road<TrophyLevelDTO>& trophyRoad);

    std::shared_ptr<WalletDTO> Wallet;
    Road<UserLevelDTO> LevelRoad;
    Road<VipLevelDTO> VipRoad;
    Road<TrophyLevelDTO> TrophyRoad;

    Event<EScoreElement, int> ScoreChanged;
    /// Raised before the `ScoreChanged` that belongs to it.
    Event<EScoreElement, int> RoadLevelChanged;

    /// Takes over all numbers. What is missing stays as it is.
    void Update(const std::shared_ptr<WalletDTO>& wallet, const Road<UserLevelDTO>& levelRoad,
                const Road<VipLevelDTO>& vipRoad, const Road<TrophyLevelDTO>& trophyRoad);
    /// Shares the rewards of these roads, without copying them.
    void UpdateRoadRewards(const Road<UserLevelDTO>& levelRoad, const Road<VipLevelDTO>& vipRoad,
                           const Road<TrophyLevelDTO>& trophyRoad);

    /// -1 for a token that the player doesn't have yet.
    int GetScore(EScoreElement element) const;
    /// A road's score also sets its level.
    void SetScore(EScoreElement element, int score);

    /// Null if the element is no road.
    IRoadDTO* RoadOf(EScoreElement element) const;

private:
    void SetRoadScore(EScoreElement element, IRoadDTO& road, int score);
};

}
