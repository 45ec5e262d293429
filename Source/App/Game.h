#pragma once

#include "Task.h"

namespace OlvexApp {

class GameWindow;

/// The start of the whole client, in the order of these steps.
class Game
{
public:
    /// Before the application object.
    static void Configure();
    static void StartServices(GameWindow& window);
    static Task<> OpenFirstScene(GameWindow& window);
};

}
