#pragma once

#include <QString>

/// Ways out of the game, into the browser. Players take their time there.
namespace OlvexApp::OutsideLinks {

void Open(const QString& address);

/// Where the show is to be seen. Empty when it isn't.
QString WatchVideo();

}
