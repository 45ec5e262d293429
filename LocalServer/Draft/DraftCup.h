#pragma once

#include "DateTime.h"
#include "Events/DraftEvent.h"

/// There is a cup for each day, from 04:00 to 04:00 in Tehran. Everything about it depends on the time alone.
namespace LocalServer::DraftCup {

/// The number of the cup that began last.
int NumberAt(OlvexApp::DateTime time);
OlvexApp::DraftEvent At(OlvexApp::DateTime time);

/// Invented players, who fill the table of each cup. They are sorted by their points.
struct Rival
{
    QString Name;
    /// The id of one of `Avatars()`.
    int Avatar = 0;
    int Points = 0;
};
std::vector<Rival> RivalsOf(int cup);

/// A deck picked by the rules for players, but at random.
std::vector<int> RandomDeck();

}
