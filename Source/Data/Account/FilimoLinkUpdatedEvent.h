#pragma once

namespace OlvexApp {

/// The player has linked their Filimo account, and has closed the message that confirms it.
struct FilimoLinkUpdatedEvent
{};

}
