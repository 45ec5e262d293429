/*
 * Writes text into the labels of an item tree, and scrolls views after a wait. The three scroll
 * functions differ in the setter that they wrap in a lambda, and share one coroutine that does the
 * waiting, the scrolling and the final call.
 */
#include "Layout/MiscHelper.h"

#include "FrameWait.h"

#include <private/qquicktext_p.h>

namespace OlvexApp::MiscHelper {

void SetTextForChildren(QQuickItem* object, const QString& text)
{
    ForeachComponent<QQuickText>(object, [&text](QQuickText* label) { label->setProperty("text", text); });
}

// Takes its parameters by value, since the caller has returned by the time it resumes.
// `setPosition` holds a plain pointer to the view, so it may run only once the `QPointer` has
// shown that the view still exists.
static Task<> CallLater(int frames, QPointer<ScrollView> view, Handler<> setPosition, Handler<> continueWith)
{
    co_await NextFrame(frames);
    if (!view) co_return;
    setPosition();
    continueWith();
}

void SetNormalizedPosWithDelay(ScrollView* view, QPointF position, int frames, Handler<> continueWith)
{
    const auto set = [=] {
        view->SetHorizontalPosition(position.x());
        view->SetVerticalPosition(position.y());
    };
    FireAndForget(CallLater(frames, view, set, std::move(continueWith)));
}

void SetNormalizedHorizontalPosWithDelay(ScrollView* view, double position, int frames,
                                         Handler<> continueWith)
{
    const auto set = [=] { view->SetHorizontalPosition(position); };
    FireAndForget(CallLater(frames, view, set, std::move(continueWith)));
}

void SetNormalizedVerticalPosWithDelay(ScrollView* view, double position, int frames, Handler<> continueWith)
{
    const auto set = [=] { view->SetVerticalPosition(position); };
    FireAndForget(CallLater(frames, view, set, std::move(continueWith)));
}

}
