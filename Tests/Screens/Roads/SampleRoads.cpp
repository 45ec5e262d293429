/*
 * Builds made-up roads and hands them to the road views among the components' children once these
 * components start, without a server or a player. Levels are made from a list of start scores, and
 * rewards are added afterwards where a road has them. The player's scores come from QML properties
 * or are worked out from them.
 */
#include "Roads/SampleRoads.h"

#include "Economy/EconomyExtensions.h"
#include "Progression/Profile/LevelRoadView.h"
#include "Progression/Roads/TrophyRoadArenaView.h"
#include "Progression/Roads/TrophyRoadView.h"
#include "Progression/Vip/VipRoadView.h"
#include "SceneSearch.h"

#include <QRandomGenerator>

#include <limits>

namespace OlvexApp {

// The starts must ascend: a level ends where the next one starts, and the last is open-ended.
// Starts of 0, 100 and 300 give the ends 100, 300 and the largest int. Ids count from 0, numbers
// from 1.
template <class TLevelDTO>
static std::shared_ptr<RoadDTO<TLevelDTO>> MakeLevels(const std::vector<int>& starts, int score, int best)
{
    const auto road = std::make_shared<RoadDTO<TLevelDTO>>();
    for (const int start : starts) {
        const auto level = road->Levels.emplace_back(std::make_shared<TLevelDTO>());
        level->Id = int(road->Levels.size()) - 1;
        level->No = level->Id + 1;
        level->StartScore = start;
        level->EndScore = std::numeric_limits<int>::max();
        if (level->Id > 0) road->Levels[std::size_t(level->Id) - 1]->EndScore = start;
    }
    road->UserCurrentScore = score;
    road->UserMaximumScore = best;
    // Worked out from the levels, so their starts and ends have to be complete by now.
    road->UserLevel = EconomyExtensions::GetRoadScoreLevel(*road, score);
    return road;
}

static void AddReward(IRoadDTO& road, int id, int score, ERewardType type, ERewardStatus status)
{
    road.Rewards.push_back(std::make_shared<RewardDTO>(RewardDTO{
        .Id = id, .Type = type, .Status = status, .Score = score, .Amount = id + 7, .UnlockLevel = id}));
}

std::shared_ptr<RoadDTO<TrophyLevelDTO>> TrophyRoadTest::MakeRoad(int score, int best)
{
    const auto road =
        MakeLevels<TrophyLevelDTO>({0, 100, 300, 600, 1000, 1400, 1750, 2200, 2600, 3000}, score, best);
    int id = 0;
    for (const int place : {1, 2, 3, 4, 1000, 1100, 1600, 2000, 2500, 3800}) {
        ++id;
        // Types run through 1 to 5 and states through 1 to 4, so no pair comes twice in ten
        // rewards: id 1 gives type 2 and state 2, id 5 gives type 1 and state 2.
        AddReward(*road, id, place, ERewardType(1 + id % 5), ERewardStatus(1 + id % 4));
    }
    return road;
}

void TrophyRoadTest::OnStarted()
{
    FindComponent<TrophyRoadView>(this)->UpdateView(MakeRoad(UserCurrentScore, UserMaximumScore));
}

void TrophyRoadArenaTest::OnStarted()
{
    const auto level = std::make_shared<TrophyLevelDTO>();
    level->StartScore = 120;
    level->EndScore = 125;
    FindComponent<TrophyRoadArenaView>(this)->UpdateView(10, level, 1);
}

void LevelRoadTest::OnStarted()
{
    // The fixed seed gives the same numbers in each run.
    QRandomGenerator random(1);
    // The score lies in the middle of the level and the best score at its end: level 2 gives 75
    // and 100.
    const auto road =
        MakeLevels<UserLevelDTO>({0, 50, 100, 150, 200, 250}, 50 * UserLevel - 25, 50 * UserLevel);
    // A reward lies at most 8 past its id, so steps of 10 keep the scores ascending.
    for (int id = 0; id <= 300; id += 10)
        AddReward(*road, id, id + random.bounded(9), ERewardType::Gold, ERewardStatus(random.bounded(1, 5)));
    FindComponent<LevelRoadView>(this)->UpdateView(road);
}

void VipRoadTest::OnStarted()
{
    FindComponent<VipRoadView>(this)->UpdateView(
        MakeLevels<VipLevelDTO>({50, 100, 150, 200, 250, 300}, UserCurrentScore, UserMaximumScore));
}

}
