#pragma once

#include "Events/DraftEvent.h"

namespace LocalServer {

/// What a player has done in a day's cup.
struct DraftEntry
{
    int Cup = 0;
    OlvexApp::EDraftDeckStatus Status = OlvexApp::EDraftDeckStatus::Idle;
    std::vector<int> Deck{};
    int Points = 0;
    int Played = 0;
    int Lost = 0;
    /// The player's present match belongs to a cup, which may have ended meanwhile.
    bool IsPlaying = false;
};
BOOST_DESCRIBE_STRUCT(DraftEntry, (), (Cup, Status, Deck, Points, Played, Lost, IsPlaying))

}
