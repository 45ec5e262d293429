#pragma once

namespace OlvexApp {

/// While it is on, the screen doesn't go dark although nobody touches it.
void KeepScreenOn(bool isOn);

}
