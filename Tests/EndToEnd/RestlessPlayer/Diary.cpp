/*
 * Writes lines stamped with the total game time, and flushes each, since Mishaps::Kill() ends the
 * program without cleanup.
 */
#include "Diary.h"

#include "Frames.h"

#include <cstdio>

namespace OlvexApp {

double Diary::Time() { return TimeBefore + Frames::Time(); }

void Diary::Note(const QString& line)
{
    std::printf("%7.2f  %s\n", Time(), line.toUtf8().constData());
    std::fflush(stdout);
}

void Diary::Close()
{
    std::printf("%f\n", Time());
    std::fflush(stdout);
}

}
