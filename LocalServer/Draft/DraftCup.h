#pragma once

#include "DateTime.h"
#include "Events/DraftEvent.h"

/// Each day has its cup, from four in the morning in Tehran to the next. Everything about it follows from the
/// time.
namespace LocalServer::DraftCup {

/// The number of the cup that began last.
int NumberAt(OlvexApp::DateTime time);
OlvexApp::DraftEvent At(OlvexApp::DateTime time);

/// What the players from one rank to another win.
std::vector<std::shared_ptr<OlvexApp::DraftRewardGroup>> Prizes();

/// Invented players, who fill the table of each cup. They are sorted by their points.
struct Rival
{
    QString Name;
    /// Of the avatars that players choose from.
    int Avatar = 0;
    int Points = 0;
};
std::vector<Rival> RivalsOf(int cup);

/// Picked as a player would, but by chance.
std::vector<int> RandomDeck();

}
