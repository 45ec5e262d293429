#pragma once

#include "Task.h"

namespace OlvexApp {

class GameWindow;

/// The whole client in a window, from its services to its first screen.
class Game
{
public:
    /// Before the application object: what the libraries read at their start.
    static void Configure();
    static void Start(GameWindow& window);

private:
    static Task<> OpenFirstScene(GameWindow& window);
};

}
