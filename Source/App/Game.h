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
    /// Before the application object.
    static void Configure();
    static void StartServices(GameWindow& window);
    static UIManager* OpenScene(GameWindow& window);
    /// Whoever works on a menu begins with it, and with a loaded player.
    static Task<> OpenFirstScene(GameWindow& window, QString menuToTest = {});
};

}
