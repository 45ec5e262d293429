#pragma once

#include "Manager/Menu.h"
#include "Task.h"

#include <QPointer>

namespace OlvexApp {

/// Whatever opens by itself waits here for its turn: until `screen` is the current menu, no match may begin
/// or is shown, no input is blocked, and no popup is open. Of the popups, what is urgent waits only for those
/// that must be read. Ends with false when `screen` is hidden or gone, or while a lesson runs: then the next
/// landing is the time for it. Don't hold an `InteractionBlock` while you wait here: your turn would never
/// come.
///
/// Then open it at once, before the next `co_await`, or hold an `InteractionBlock` until then: so everything
/// else goes on waiting. After any other wait, such as one for the server, wait for another turn.
Task<bool> WaitForTurn(QPointer<Menu> screen, bool isUrgent = false);

}
