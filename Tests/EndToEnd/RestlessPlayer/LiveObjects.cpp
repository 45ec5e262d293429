/*
 * Keeps track of living QObjects through the hooks that Qt calls in their constructors and
 * destructors. The hooks only store or erase pointers, under a lock because any thread may make
 * objects. Count() and IsAnswerAwaited() look at the classes later.
 */
#include "LiveObjects.h"

#include <QCoreApplication>
#include <QNetworkReply>
#include <QThread>

// Qt tells debuggers of every object.
#include <private/qhooks_p.h>

#include <mutex>
#include <unordered_set>
#include <vector>

namespace OlvexApp {

namespace {

struct Objects
{
    std::mutex Lock;
    std::unordered_set<QObject*> All;
    /// Made since the last question about answers. Their classes are known by then.
    std::unordered_set<QObject*> New;
    std::unordered_set<QObject*> Replies;
};

Objects& Known()
{
    // Never deleted, because objects may still be destroyed while the program's static data goes,
    // and Remove() needs the sets then.
    static Objects& objects = *new Objects;
    return objects;
}

void Add(QObject* object)
{
    const std::lock_guard lock(Known().Lock);
    Known().All.insert(object);
    Known().New.insert(object);
}

void Remove(QObject* object)
{
    const std::lock_guard lock(Known().Lock);
    Known().All.erase(object);
    Known().New.erase(object);
    Known().Replies.erase(object);
}

}

void LiveObjects::Watch()
{
    qtHookData[QHooks::AddQObject] = quintptr(&Add);
    qtHookData[QHooks::RemoveQObject] = quintptr(&Remove);
}

std::map<QByteArray, int> LiveObjects::Count()
{
    // This comes before the lock, because the deletions call Remove(), which takes the same mutex,
    // and a thread must not lock it twice.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    std::map<QByteArray, int> counts;
    const std::lock_guard lock(Known().Lock);
    for (const QObject* const object : Known().All)
        if (object->thread() == QThread::currentThread()) ++counts[object->metaObject()->className()];
    return counts;
}

bool LiveObjects::IsAnswerAwaited()
{
    const std::lock_guard lock(Known().Lock);
    for (QObject* const object : std::exchange(Known().New, {}))
        if (qobject_cast<QNetworkReply*>(object)) Known().Replies.insert(object);
    return std::ranges::any_of(Known().Replies, [](const QObject* object) {
        const auto* const reply = static_cast<const QNetworkReply*>(object);
        // A buffer size of 0 is Qt's default and means no limit. A reply with a limit isn't waited
        // for.
        return reply->isRunning() && reply->readBufferSize() == 0;
    });
}

}
