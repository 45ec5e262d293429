#pragma once

#include "Log.h"

namespace LocalServer {

/// Runs work whose result no client waits for, such as a timer's. If it throws, logs the exception and
/// returns false, and the server goes on.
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
