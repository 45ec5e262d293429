#pragma once

namespace OlvexApp {

/// The player has linked an account at the partner, and has read that it worked.
struct FilimoLinkUpdatedEvent
{};

}
