#pragma once

namespace OlvexApp {

/// A menu or popup has come to the front. What couldn't be fetched so far is asked for again.
struct ScreenOpenedEvent
{};

}
