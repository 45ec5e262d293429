#pragma once

#include "Component.h"
#include "Economy/RoadDTO.h"

namespace OlvexApp {

/// Fills the trophy road among its children with made-up arenas and rewards in every state.
class TrophyRoadTest : public Component
{
    Q_OBJECT
    Q_PROPERTY(int userCurrentScore MEMBER UserCurrentScore)
    Q_PROPERTY(int userMaximumScore MEMBER UserMaximumScore)

public:
    static std::shared_ptr<RoadDTO<TrophyLevelDTO>> MakeRoad(int score, int best);

    int UserCurrentScore = 200;
    int UserMaximumScore = 400;

protected:
    void OnStarted() override;
};

/// Shows an arena with little data, far ahead of the player.
class TrophyRoadArenaTest : public Component
{
    Q_OBJECT

protected:
    void OnStarted() override;
};

class LevelRoadTest : public Component
{
    Q_OBJECT
    Q_PROPERTY(int userLevel MEMBER UserLevel)

public:
    int UserLevel = 2;

protected:
    void OnStarted() override;
};

/// A road without rewards.
class VipRoadTest : public Component
{
    Q_OBJECT
    Q_PROPERTY(int userCurrentScore MEMBER UserCurrentScore)
    Q_PROPERTY(int userMaximumScore MEMBER UserMaximumScore)

public:
    int UserCurrentScore = 200;
    int UserMaximumScore = 400;

protected:
    void OnStarted() override;
};

}
