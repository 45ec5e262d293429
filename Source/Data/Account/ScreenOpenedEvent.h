#pragma once

namespace OlvexApp {

/// A menu or popup has come to the front. Data that couldn't be fetched so far is fetched again.
struct ScreenOpenedEvent
{};

}
