#pragma once

namespace OlvexApp {

/// Keeps a phone from going to sleep while the client is in the foreground. Does nothing on a desktop.
void KeepScreenOn();

}
