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
    /// Ends with the time, which the next start of the program goes on from.
    static void Close();
};

}
