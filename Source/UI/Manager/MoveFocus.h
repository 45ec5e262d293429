#pragma once

class QQuickWindow;

namespace OlvexApp {

/// Gives the keyboard's focus to the next button or text field that a finger would reach, too. If there is
/// none, nothing changes.
void MoveFocus(const QQuickWindow& window, bool forward);

}
