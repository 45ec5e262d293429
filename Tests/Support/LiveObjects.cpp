/*
 * Keeps a register of living `QObject`s, fed by Qt's hooks from whichever thread creates or
 * deletes one, and therefore guarded by a lock. `Count` groups the objects of the calling thread
 * by class. `IsAnswerAwaited` first sorts the new objects into replies and networks, then looks at
 * the replies it knows, and at last asks networks that live on other running threads.
 */
#include "LiveObjects.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QThread>

// Through these hooks, Qt reports every object to debuggers.
#include <private/qhooks_p.h>

#include <mutex>
#include <thread>
#include <unordered_set>
#include <vector>

namespace OlvexApp {

namespace {

struct Objects
{
    std::mutex Lock;
    std::unordered_set<QObject*> All;
    /// Created on the main thread since the last `IsAnswerAwaited`. Not sorted yet: in its constructor, an
    /// object doesn't know its final class.
    std::unordered_set<QObject*> New;
    std::unordered_set<QObject*> Replies;
    std::unordered_set<QObject*> Networks;
    const std::thread::id MainThread = std::this_thread::get_id();
};

Objects& Known()
{
    // Never deleted, because objects that are destroyed late, while the program exits, still call
    // `Remove`.
    static Objects& objects = *new Objects;
    return objects;
}

void Add(QObject* object)
{
    const std::lock_guard lock(Known().Lock);
    Known().All.insert(object);
    if (std::this_thread::get_id() == Known().MainThread) Known().New.insert(object);
}

void Remove(QObject* object)
{
    const std::lock_guard lock(Known().Lock);
    Known().All.erase(object);
    Known().New.erase(object);
    Known().Replies.erase(object);
    Known().Networks.erase(object);
}

}

void LiveObjects::Watch()
{
    qtHookData[QHooks::AddQObject] = quintptr(&Add);
    qtHookData[QHooks::RemoveQObject] = quintptr(&Remove);
}

std::map<QByteArray, int> LiveObjects::Count()
{
    // Comes before the lock: the deletions call `Remove`, which takes the same lock, and a
    // `std::mutex` can't be locked twice by one thread.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    std::map<QByteArray, int> counts;
    const std::lock_guard lock(Known().Lock);
    for (const QObject* const object : Known().All)
        if (object->thread() == QThread::currentThread()) ++counts[object->metaObject()->className()];
    return counts;
}

static bool IsRunning(const QObject* object)
{
    const auto* const reply = static_cast<const QNetworkReply*>(object);
    // A buffer size of 0 means unlimited. A reply with a limited buffer can stay running just
    // because nobody reads it, so it doesn't count.
    return reply->isRunning() && reply->readBufferSize() == 0;
}

/// Only its own thread may look at a network's replies.
static bool IsAnswerAwaitedBy(QObject* network)
{
    bool isAwaited = false;
    const auto look = [&] {
        isAwaited = std::ranges::any_of(network->findChildren<QNetworkReply*>(), &IsRunning);
    };
    // Blocks until the other thread has run `look`, so the references to local variables stay
    // valid. On the network's own thread, this would be a deadlock.
    QMetaObject::invokeMethod(network, look, Qt::BlockingQueuedConnection);
    return isAwaited;
}

bool LiveObjects::IsAnswerAwaited()
{
    // Filled under the lock but asked after its release: a thread that is just creating or
    // deleting an object needs the lock before it can answer.
    std::vector<QObject*> elsewhere;
    {
        const std::lock_guard lock(Known().Lock);
        // The exchange leaves `New` empty, so each object is sorted only once.
        for (QObject* const object : std::exchange(Known().New, {})) {
            if (qobject_cast<QNetworkReply*>(object)) Known().Replies.insert(object);
            if (qobject_cast<QNetworkAccessManager*>(object)) Known().Networks.insert(object);
        }
        if (std::ranges::any_of(Known().Replies, &IsRunning)) return true;
        const auto isElsewhere = [](const QObject* network) {
            // A thread that doesn't run would never answer the blocking call.
            return network->thread() != QThread::currentThread() && network->thread()->isRunning();
        };
        std::ranges::copy_if(Known().Networks, std::back_inserter(elsewhere), isElsewhere);
    }
    return std::ranges::any_of(elsewhere, &IsAnswerAwaitedBy);
}

}
