#pragma once

#include <QRect>

class QWindow;

namespace OlvexApp::ScreenHelper {

/// The part of the game's window that no camera or clock covers at the top. What covers its other sides
/// doesn't count. On a desktop the environment variable OLVEX_NOTCH stands for a camera of that height.
QRect GetScreenSafeArea(const QWindow* window);

}
