#include "Layout/MiscHelper.h"

#include "Layout/ScrollRectHelper.h"
#include "TaskHelper.h"

#include <private/qquickflickable_p.h>
#include <private/qquicktext_p.h>

namespace OlvexApp::MiscHelper {

void SetTextForChildren(QQuickItem* object, const QString& text)
{
    ForeachComponent<QQuickText>(object, [&text](QQuickText* label) { label->setText(text); });
}

static Task<> CallLater(int frames, QPointer<QQuickFlickable> view, Handler<> setPosition,
                        Handler<> continueWith)
{
    co_await TaskHelper::Yield(frames);
    if (!view) co_return;
    setPosition();
    continueWith();
}

void SetNormalizedHorizontalPosWithDelay(QQuickFlickable* view, double position, int frames,
                                         Handler<> continueWith)
{
    const auto set = [=] { ScrollRectHelper::SetHorizontalPosition(view, position); };
    FireAndForget(CallLater(frames, view, set, std::move(continueWith)));
}

void SetNormalizedVerticalPosWithDelay(QQuickFlickable* view, double position, int frames,
                                       Handler<> continueWith)
{
    const auto set = [=] { ScrollRectHelper::SetVerticalPosition(view, position); };
    FireAndForget(CallLater(frames, view, set, std::move(continueWith)));
}

}
