#pragma once

#include "DateTime.h"
#include "Events/OlvexShowEvent.h"

/// The show and the world cup have a contest for each week, and one for each season of four weeks. Weeks
/// begin at midnight between Friday and Saturday in Tehran.
namespace LocalServer {

struct Contest
{
    /// What ends later has the higher id.
    int Id;
    OlvexApp::EOlvexShowEventType Type;
    OlvexApp::DateTime End;

    bool IsWeekly() const;
    QString Title() const;
    /// A picture of the media server.
    QString Banner() const;
    OlvexApp::EOlvexShowEventStatus StatusAt(OlvexApp::DateTime time) const;
};

/// None when no contest has this id.
std::optional<Contest> FindContest(int id);
std::vector<Contest> ContestsRunningAt(OlvexApp::DateTime time);
/// The contests that are over, but whose winners aren't announced yet.
std::vector<Contest> ContestsCountedAt(OlvexApp::DateTime time);

}
