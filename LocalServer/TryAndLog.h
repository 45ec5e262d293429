#pragma once

#include "Log.h"

namespace LocalServer {

/// Does what nobody waits for, such as the work of a timer. When it fails, the log tells why, and the server
/// goes on. Returns whether it is done.
template <class Action>
bool TryAndLog(Action action)
{
    try {
        action();
        return true;
    } catch (...) {
        OlvexApp::Log::CurrentException();
        return false;
    }
}

}
