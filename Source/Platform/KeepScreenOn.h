#pragma once

namespace OlvexApp {

/// Keeps a phone from going to sleep while the client is in the foreground. On a desktop, `DesktopSession`
/// does it.
void KeepScreenOn();

}
