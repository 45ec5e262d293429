#pragma once

#include <QRect>

class QWindow;

namespace OlvexApp::ScreenHelper {

/// The part of the game's window that no camera or clock covers at the top. What covers its other sides
/// doesn't count.
QRect GetScreenSafeArea(const QWindow* window);

}
