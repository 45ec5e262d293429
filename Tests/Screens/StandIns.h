#pragma once

#include "Home/Matchmaking/IBattleMenu.h"
#include "Manager/Menu.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// A battle screen without a battle.
class StandInBattleMenu : public Menu, public IBattleMenu
{
    Q_OBJECT

public:
    using Menu::Menu;
    void Init(const MatchStartEvent&) override { IsReady = true; }

    bool IsReady = false;
};

/// Stands where a window will be.
class StandInPopup : public Popup
{
    Q_OBJECT

public:
    using Popup::Popup;
};

}
