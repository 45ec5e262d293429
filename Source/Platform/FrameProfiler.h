#pragma once

#include "Handler.h"

#include <QObject>
#include <QUrl>

#include <ctime>

class QQmlEngine;
class QQuickWindow;

namespace OlvexApp {

/// What one frame has cost the main thread.
struct FrameCost
{
    /// CPU time. Includes the scene graph's synchronisation, but not the rendering.
    double Milliseconds = 0;
    /// The QML files of all objects that were created in the frame, in order.
    std::vector<QUrl> Templates;
    bool HasCollectedGarbage = false;
};

/// Reports the cost of each frame for as long as it exists. There is at most one at a time.
class FrameProfiler : public QObject
{
public:
    FrameProfiler(QQmlEngine& engine, Handler<const FrameCost&> listener);
    ~FrameProfiler() override;

    /// Measures the window's frames from now on, each from one scene graph synchronisation to the next. The
    /// listener is called on the main thread, by the event loop, when the next frame has already begun.
    void Follow(QQuickWindow& window);
    /// Ends a frame in which nothing has changed, so that there is no synchronisation. Called by
    /// `GameWindow`.
    static void EndUndrawnFrame();

    /// For tests that run frames without a window: only the time in which a `Work` exists counts.
    class Work
    {
    public:
        Work();
        ~Work();
        Work(const Work&) = delete;
        Work& operator=(const Work&) = delete;
    };
    /// Ends a frame that was measured with `Work`.
    void EndFrame() { Report(Take()); }

    /// Must be called for each object that is created from a QML file.
    static void NoteObject(const QUrl& fromTemplate)
    {
        if (s_Current) s_Current->m_Cost.Templates.push_back(fromTemplate);
    }

private:
    class Garbage;

    double MainThreadTime() const;
    void Begin() { m_Since = MainThreadTime(); }
    void Pause() { m_Cost.Milliseconds += MainThreadTime() - m_Since; }
    void BeginSynchronisation();
    void EndSynchronisation();
    FrameCost Take();
    void Report(const FrameCost& cost);

    static inline FrameProfiler* s_Current = nullptr;

    const Handler<const FrameCost&> m_Listener;
    const std::unique_ptr<Garbage> m_Garbage;
    const clockid_t m_MainThread;
    FrameCost m_Cost;
    double m_Since = 0;
    /// In milliseconds of CPU time of the thread that synchronises.
    double m_SynchronisationSince = 0;
    /// True if the main thread also renders. Its rendering time is left out.
    bool m_IsMainThreadRendering = false;
};

}
