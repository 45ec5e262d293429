#include "FrameProfiler.h"

#include <QQmlEngine>
#include <QQuickWindow>
#include <QThread>

// Qt has no public API that reports garbage collections.
#include <private/qv4engine_p.h>
#include <private/qv4object_p.h>
#include <private/qv4persistent_p.h>

#include <ctime>
#include <pthread.h>

namespace OlvexApp {

/// Holds an unused JavaScript object by a weak reference: once the object is gone, garbage was collected.
class FrameProfiler::Garbage
{
public:
    explicit Garbage(QQmlEngine& engine) : m_Engine(engine.handle()) { Drop(); }

    bool IsGone() const { return m_Dropped.isNullOrUndefined(); }
    void Drop() { m_Dropped.set(m_Engine, m_Engine->newObject()->asReturnedValue()); }

private:
    QV4::ExecutionEngine* m_Engine;
    QV4::WeakValue m_Dropped;
};

static double Milliseconds(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}

static clockid_t ClockOfThisThread()
{
    clockid_t clock{};
    pthread_getcpuclockid(pthread_self(), &clock);
    return clock;
}

FrameProfiler::FrameProfiler(QQmlEngine& engine, Handler<const FrameCost&> listener)
    : m_Listener(std::move(listener)),
      m_Garbage(new Garbage(engine)),
      m_MainThread(ClockOfThisThread())
{
    s_Current = this;
}

FrameProfiler::~FrameProfiler() { s_Current = nullptr; }

double FrameProfiler::MainThreadTime() const { return Milliseconds(m_MainThread); }

FrameProfiler::Work::Work()
{
    if (s_Current) s_Current->Begin();
}

FrameProfiler::Work::~Work()
{
    if (s_Current) s_Current->Pause();
}

void FrameProfiler::Follow(QQuickWindow& window)
{
    // These signals come on the render thread, if there is one. The main thread is blocked meanwhile.
    connect(&window, &QQuickWindow::beforeSynchronizing, this, &FrameProfiler::BeginSynchronisation,
            Qt::DirectConnection);
    connect(&window, &QQuickWindow::afterSynchronizing, this, &FrameProfiler::EndSynchronisation,
            Qt::DirectConnection);
    const auto leaveOutRendering = [this] {
        if (m_IsMainThreadRendering) Begin();
    };
    connect(&window, &QQuickWindow::frameSwapped, this, leaveOutRendering);
    Begin();
}

void FrameProfiler::EndUndrawnFrame()
{
    if (!s_Current) return;
    s_Current->Pause();
    s_Current->EndFrame();
    s_Current->Begin();
}

void FrameProfiler::BeginSynchronisation()
{
    Pause();
    m_SynchronisationSince = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}

void FrameProfiler::EndSynchronisation()
{
    m_Cost.Milliseconds += Milliseconds(CLOCK_THREAD_CPUTIME_ID) - m_SynchronisationSince;
    m_IsMainThreadRendering = QThread::currentThread() == thread();
    Begin();
    QMetaObject::invokeMethod(
        this, [this, cost = Take()] { Report(cost); }, Qt::QueuedConnection);
}

FrameCost FrameProfiler::Take()
{
    m_Cost.HasCollectedGarbage = m_Garbage->IsGone();
    return std::exchange(m_Cost, {});
}

void FrameProfiler::Report(const FrameCost& cost)
{
    if (cost.HasCollectedGarbage) m_Garbage->Drop();
    m_Listener(cost);
}

}
