#pragma once

#include "Task.h"

#include <QString>

namespace OlvexApp {

class GameWindow;
class UIManager;

/// The start of the whole client, in the order of these steps.
class Game
{
public:
    /// Called before the application object is created.
    static void Configure();
    static void StartServices(GameWindow& window);
    static UIManager* OpenScene(GameWindow& window);
    /// For developers: `menuToTest` opens this menu first, with a loaded player.
    static Task<> OpenFirstScene(GameWindow& window, QString menuToTest = {});
};

}
