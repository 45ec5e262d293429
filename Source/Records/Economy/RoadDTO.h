#pragma once

#include "Economy/LevelDTO.h"
#include "Economy/RewardDTO.h"

#include <QString>

#include <memory>
#include <vector>

namespace OlvexApp {

/// A road: levels and rewards that the player reaches one after the other, by collecting a score such as
/// trophies. This base class is for code that works with any kind of level.
struct IRoadDTO
{
    virtual ~IRoadDTO() = default;
    virtual std::vector<std::shared_ptr<LevelDTO>> GetLevels() const = 0;

    /// The score of the last level or reward; 0 on an empty road. Computed only once.
    int LastRoadScore() const;

    QString Name;
    QString Description;
    std::vector<std::shared_ptr<RewardDTO>> Rewards;
    /// The score that the road shows beyond its last level or reward.
    int UpperMargin = 400;
    int UserCurrentScore = 0;
    int UserMaximumScore = 0;
    /// Counts from 1.
    int UserLevel = 0;

private:
    mutable int m_LastRoadScore = -1;
};
BOOST_DESCRIBE_STRUCT(IRoadDTO, (),
                      (Name, Description, Rewards, UpperMargin, UserCurrentScore, UserMaximumScore,
                       UserLevel))

template <class T>
struct RoadDTO : IRoadDTO
{
    std::vector<std::shared_ptr<LevelDTO>> GetLevels() const override
    {
        return {Levels.begin(), Levels.end()};
    }

    /// In the order of their scores.
    std::vector<std::shared_ptr<T>> Levels;

    BOOST_DESCRIBE_CLASS(RoadDTO, (IRoadDTO), (Levels), (), ())
};

}
