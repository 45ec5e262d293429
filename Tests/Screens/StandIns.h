#pragma once

#include "Manager/Menu.h"
#include "Matchmaking/IBattleMenu.h"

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
