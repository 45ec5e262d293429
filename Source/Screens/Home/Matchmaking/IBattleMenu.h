#pragma once

namespace OlvexApp {

struct MatchStartEvent;

/// The battle's own screen, "BattleMenu", as the way into a match knows it.
class IBattleMenu
{
public:
    virtual ~IBattleMenu() = default;
    virtual void Init(const MatchStartEvent& battle) = 0;
};

}
