#pragma once

namespace OlvexApp {

struct MatchStartEvent;

/// What the matchmaking needs of the battle's screen, `BattleMenu`, so that it doesn't depend on that class.
class IBattleMenu
{
public:
    virtual ~IBattleMenu() = default;
    virtual void Init(const MatchStartEvent& battle) = 0;
};

}
