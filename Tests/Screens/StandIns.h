#pragma once

#include "Home/Matchmaking/IBattleMenu.h"
#include "Manager/Menu.h"

namespace OlvexApp {

/// A battle screen without a battle.
class StandInBattleMenu : public Menu, public IBattleMenu
{
    Q_OBJECT

public:
    void Init(const MatchStartEvent&) override { IsReady = true; }

    bool IsReady = false;
};

}
