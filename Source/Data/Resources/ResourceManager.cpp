/*
 * Loads files of the media server through a cache and shares each one among its users, by address
 * and count. `Load` counts a user and hands a resource that isn't loading or ready to `Start`,
 * which queues it. `ProcessQueue` fills free download slots with `Process`, which gets the object
 * from `Fetch` and then either queues another try or ends in `Complete`. At its end `Process`
 * calls `ProcessQueue` again, which keeps the queue moving. `Unload` drops a user, and `Remove`
 * forgets a resource that nobody uses.
 */
#include "Resources/ResourceManager.h"

#include "Account/ScreenOpenedEvent.h"
#include "Account/UserSession.h"
#include "EventHub.h"
#include "InBackground.h"
#include "Networking/HttpRequest.h"
#include "Networking/RemoteAddress.h"
#include "Storage/WholeFile.h"
#include "TypeName.h"

#include <QThreadPool>

namespace OlvexApp {

ResourceManager::ResourceManager() : m_RemoteRootAddr(RemoteAddress::Media())
{
    // The parameter is generic, so that one lambda serves both event types.
    const auto loadMissed = [this](const auto&) { LoadMissed(); };
    EventHub<ResyncUserStateEvent>::Subscribe({this, loadMissed});
    EventHub<ScreenOpenedEvent>::Subscribe({this, loadMissed});
}

// The factories may still be decoding files on other threads.
ResourceManager::~ResourceManager() { QThreadPool::globalInstance()->waitForDone(); }

// Throws instead of returning null. `Load` calls it before it counts a user, so a type without a
// factory leaves nothing behind.
const IResourceFactory* ResourceManager::FactoryOf(const std::type_info& type) const
{
    const auto factory = m_Factories.find(type);
    if (factory == m_Factories.end())
        throw InvalidOperationException(
            QStringLiteral("There is no resource factory registered for object of type '%1'")
                .arg(TypeName(type)));
    return factory->second;
}

std::shared_ptr<IResource> ResourceManager::TryGetResource(const QString& addr) const
{
    return m_Resources.value(addr.toCaseFolded());
}

void ResourceManager::Start(const std::shared_ptr<IResource>& resource, const IResourceFactory* factory)
{
    m_Resources.insert(resource->Addr().toCaseFolded(), resource);
    // Set before `ProcessQueue`, which may already change the state again: to Invalid if nobody
    // uses the resource.
    resource->m_State = EResourceState::Loading;
    m_DownloadQueue.push_back({resource, factory});
    ProcessQueue();
}

void ResourceManager::ProcessQueue()
{
    while (m_Downloading < SimultaneousDownloads && !m_DownloadQueue.empty()) {
        DownloadRequest request = std::move(m_DownloadQueue.front());
        m_DownloadQueue.pop_front();
        // While the player scrolls through a long list, most of its pictures are unloaded before their
        // download begins.
        if (request.Resource->RefCount() == 0)
            Remove(*request.Resource);
        else
            FireAndForget(Process(std::move(request)));
    }
}

/// Checks the current exception, so call it inside `catch (...)`.
static bool IsTransportFailure()
{
    try {
        throw;
    } catch (const HttpRequestException& exception) {
        // Any other result, like an exception from a factory, gives false: `Process` then neither
        // tries again nor keeps the request in `m_Missed`.
        return exception.RequestResult() == EWebRequestResult::ConnectionError ||
               exception.RequestResult() == EWebRequestResult::DataProcessingError;
    } catch (...) {
        return false;
    }
}

Task<> ResourceManager::Process(DownloadRequest request)
{
    ++m_Downloading;
    Object object;
    bool isCutOff = false, mayTryAgain = false;
    try {
        object = co_await Fetch(request.Resource, request.Factory);
    } catch (const OwnerGone&) {
        // The owner is gone, so no member may be touched after this, not even the count of
        // downloads.
        throw;
    } catch (...) {
        isCutOff = IsTransportFailure();
        // Tries count from 1: when tries 1 and 2 fail, 2 and 3 are queued. A failed third try is
        // final, since 3 < 3 is false.
        mayTryAgain = isCutOff && request.TryCount < RetryMax;
        if (!mayTryAgain)
            Log::Error(QStringLiteral("[ResourceManager] <color=orange>Download Failed!!</color>: %1\n%2")
                           .arg(request.Resource->Addr(), Log::CurrentExceptionText()));
    }
    --m_Downloading;
    if (mayTryAgain) {
        // Goes behind the requests that already wait. Until the last try the state stays Loading
        // and no handler is called.
        m_DownloadQueue.push_back({request.Resource, request.Factory, request.TryCount + 1});
    } else {
        if (isCutOff) m_Missed.push_back({request.Resource, request.Factory});
        Complete(*request.Resource, std::move(object));
    }
    ProcessQueue();
}

void ResourceManager::LoadMissed()
{
    // The list is emptied first, because `Start` may lead to new entries while the loop runs.
    // Resources that were unloaded or loaded again meanwhile are no longer Failed and are skipped,
    // as is the second entry of a resource that is listed twice.
    for (const DownloadRequest& request : std::exchange(m_Missed, {}))
        if (request.Resource->State() == EResourceState::Failed) Start(request.Resource, request.Factory);
}

Task<ResourceManager::Object> ResourceManager::Fetch(std::shared_ptr<IResource> resource,
                                                     const IResourceFactory* factory)
{
    const QString addr = resource->Addr();
    resource->m_IsInCache = m_Cache.IsAssetInCache(addr);
    if (resource->m_IsInCache) {
        try {
            co_return co_await InBackground(
                [=, read = m_Cache.ReaderOf(addr)] { return factory->CreateObject(addr, read()); });
        } catch (const OwnerGone&) {
            throw;
        } catch (...) {
            Log::Warning(
                QStringLiteral("Failed to load resource from cache -> %1, trying to download again.\n %2")
                    .arg(addr, Log::CurrentExceptionText()));
            // Without this, the next load would meet the same unusable file. The code then goes on
            // to the download below.
            m_Cache.Remove(addr);
            resource->m_IsInCache = false;
        }
    }
    const QByteArray bytes = co_await HttpRequest::Download(m_RemoteRootAddr + addr);
    // Decoded before it is saved, so bytes on which the factory throws never reach the cache.
    Object object = co_await InBackground([=] { return factory->CreateObject(addr, bytes); });
    co_await m_Cache.Save(addr, bytes);
    co_return object;
}

void ResourceManager::Complete(IResource& resource, Object object)
{
    // The object is null when `Process` caught an exception. State and object are set before the
    // handlers run, so that these see the final result.
    resource.m_State = object ? EResourceState::Ready : EResourceState::Failed;
    resource.m_Object = std::move(object);
    resource.InvokeCompletion();
    if (resource.RefCount() == 0) Remove(resource);
}

void ResourceManager::Unload(const QString& addr)
{
    if (const auto resource = TryGetResource(addr)) return Unload(resource);
    Log::Warning(QStringLiteral("Unload called on a resource that ResourceManager is not aware of -> ") +
                 addr);
}

void ResourceManager::Unload(const std::shared_ptr<IResource>& resource)
{
    if (!resource) return Log::Warning(QStringLiteral("Calling unload on a null resource."));
    if (resource->RefCount() == 0)
        return Log::Warning(QStringLiteral("You are calling more unload than load on resource -> ") +
                            resource->Addr());
    --resource->m_RefCount;
    // A running download ends first: the resource may be needed again by then.
    if (resource->RefCount() == 0 && resource->State() != EResourceState::Loading) Remove(*resource);
}

// The caller must hold a `shared_ptr` of its own: the map's is dropped here, and the resource is
// still written to afterwards.
void ResourceManager::Remove(IResource& resource)
{
    // A handler that unloads the last use has already removed the resource when `Complete` checks
    // the count.
    if (resource.State() == EResourceState::Invalid) return;
    m_Resources.remove(resource.Addr().toCaseFolded());
    resource.m_State = EResourceState::Invalid;
    resource.m_Object = nullptr;
}

}
