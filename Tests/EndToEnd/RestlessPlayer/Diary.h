#pragma once

#include <QString>

namespace OlvexApp {

/// What has happened to a player, a line for each step.
class Diary
{
public:
    /// How long the player had played before the program was started.
    static inline double TimeBefore = 0;

    /// In seconds of game time, over all starts of the program.
    static double Time();
    static void Note(const QString& line);
    /// Writes the time into the last line. The next start of the program continues from it.
    static void Close();
};

}
