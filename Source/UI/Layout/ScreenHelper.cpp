#include "Layout/ScreenHelper.h"

#include <QWindow>

#include <qpa/qplatformwindow.h>

namespace OlvexApp::ScreenHelper {

QRect GetScreenSafeArea(const QWindow* window)
{
    const int top = window->handle() ? window->handle()->safeAreaMargins().top() : 0;
    return {0, top, window->width(), window->height() - top};
}

}
