#pragma once

namespace OlvexApp {

/// A phone doesn't go to sleep while the client is in front. A desktop's own settings stand.
void KeepScreenOn();

}
