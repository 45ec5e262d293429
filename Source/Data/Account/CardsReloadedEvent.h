#pragma once

namespace OlvexApp {

/// The player's battle cards or decks have changed elsewhere.
struct CardsReloadedEvent
{};

}
