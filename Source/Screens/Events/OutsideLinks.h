#pragma once

#include <QString>

/// Opens pages in the browser. Players may stay there longer than usual before they are logged out.
namespace OlvexApp::OutsideLinks {

void Open(const QString& address);

/// The address at which the show can be watched. Empty when there is none.
QString WatchVideo();

}
