#pragma once

#include "Handler.h"

#include <QObject>
#include <QUrl>

#include <ctime>

class QQmlEngine;
class QQuickWindow;

namespace OlvexApp {

/// What a frame has asked of the main thread.
struct FrameCost
{
    /// CPU time, with the synchronisation and without the renderer's.
    double Milliseconds = 0;
    /// From which objects were made, in that order.
    std::vector<QUrl> Templates;
    bool HasCollectedGarbage = false;
};

/// Tells what each frame costs, for as long as it lives. There is one at a time, or none: then nothing is
/// measured.
class FrameProfiler : public QObject
{
public:
    FrameProfiler(QQmlEngine& engine, Handler<const FrameCost&> listener);
    ~FrameProfiler() override;

    /// From one synchronisation to the next, from now on. The listener hears of it a moment later.
    void Follow(QQuickWindow& window);
    /// The window says so where it would have synchronised a frame.
    static void EndUndrawnFrame();

    /// Whoever steps frames without a window says what belongs to them: all that happens while one of these
    /// lives,
    class Work
    {
    public:
        Work();
        ~Work();
        Work(const Work&) = delete;
        Work& operator=(const Work&) = delete;
    };
    /// and when a frame is over.
    void EndFrame() { Report(Take()); }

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
    /// By the clock of the thread that synchronises.
    double m_SynchronisationSince = 0;
    bool m_IsRenderedHere = false;
};

}
