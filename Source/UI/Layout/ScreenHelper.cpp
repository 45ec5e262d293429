/*
 * Finds out how much of the window's top is covered, from an environment variable or else from the
 * platform window, and returns the window's rectangle without that strip. The steps are written to
 * the trace log.
 */
#include "Layout/ScreenHelper.h"

#include "Log.h"

#include <QGuiApplication>
#include <QWindow>

#include <private/qhighdpiscaling_p.h>
#include <qpa/qplatformwindow.h>

namespace OlvexApp::ScreenHelper {

static QMargins CoveredMargins(const QWindow* window)
{
    // A variable that is unset, 0 or not a number leads on to the platform's answer.
    if (const int notch = qEnvironmentVariableIntValue("OLVEX_NOTCH")) return {0, notch, 0, 0};
    const QPlatformWindow* const screen = window->handle();
    if (!screen) return {};
    // The platform counts in native pixels, but the window's size doesn't: at a scale factor of 2,
    // a margin of 88 becomes 44.
    return QHighDpi::fromNativePixels(screen->safeAreaMargins(), window);
}

static QString Text(const QRect& area)
{
    return QStringLiteral("(%1, %2, %3, %4)")
        .arg(area.x())
        .arg(area.y())
        .arg(area.width())
        .arg(area.height());
}

QRect GetScreenSafeArea(const QWindow* window)
{
    const QRect screen({}, window->size());
    const QRect uncovered = screen.marginsRemoved(CoveredMargins(window));
    Log::Trace(QStringLiteral("[SafeArea] safe area before adjustment is %1, screen resolution is %2x%3")
                   .arg(Text(uncovered))
                   .arg(screen.width())
                   .arg(screen.height()));
    Log::Trace(QStringLiteral("[SafeArea] application platform is ") + QGuiApplication::platformName());

    // Takes over only the top edge. A window of 400 x 800 with margins of 40 above and 30 below
    // gives (0, 40, 400, 760).
    const QRect safe = screen.adjusted(0, uncovered.top(), 0, 0);
    Log::Trace(QStringLiteral("[SafeArea] safe area after adjustment is ") + Text(safe));
    return safe;
}

}
