#pragma once

#include "Autoload.h"
#include "Resources/IResourceFactory.h"
#include "Resources/Resource.h"
#include "Resources/ResourceCache.h"

#include <deque>
#include <typeindex>
#include <unordered_map>

namespace OlvexApp {

/// The pictures, voices and texts of the media server. Each is held once, however many screens use it:
///
///     m_AvatarRS = ResourceManager::Instance()->Load<Sprite>(addr, {this, &Menu::ShowAvatar});
///
/// and is given back with `m_AvatarRS->Unload()`.
class ResourceManager : public Autoload<ResourceManager>, public Mortal
{
public:
    static constexpr int SimultaneousDownloads = 5;
    /// Tries for each download.
    static constexpr int RetryMax = 3;

    ResourceManager();
    ~ResourceManager() override;

    /// The factory must outlive the manager.
    template <class T>
    void Register(const IResourceFactory& factory)
    {
        m_Factories.insert_or_assign(typeid(T), &factory);
    }

    /// Loads from the cache while the file there is current, otherwise from the server. `onComplete` is
    /// called when loading ends. If the resource is ready already, it is called at once.
    template <class T>
    std::shared_ptr<Resource<T>> Load(const QString& addr, typename Resource<T>::Handler onComplete = {});

    void Unload(const QString& addr);
    void Unload(const std::shared_ptr<IResource>& resource);

    /// The resource of an address, if anybody uses it. Letter case makes no difference.
    std::shared_ptr<IResource> TryGetResource(const QString& addr) const;

    /// Those that are in use, by address in lower case.
    const QHash<QString, std::shared_ptr<IResource>>& AllResources() const { return m_Resources; }

    /// Call it before the first `Load`.
    Task<> PrepareChecksums() { return m_Cache.PrepareChecksums(); }
    /// True when loading it needs no download.
    bool IsAssetInCache(const QString& addr) const { return m_Cache.IsAssetInCache(addr); }
    const QHash<QString, ChecksumItem>& ServerChecksums() const { return m_Cache.ServerChecksums(); }
    /// The checksums of the files in the cache.
    const QHash<QString, LocalChecksum>& LocalChecksums() const { return m_Cache.LocalChecksums(); }

private:
    using Object = std::shared_ptr<const void>;

    struct DownloadRequest
    {
        std::shared_ptr<IResource> Resource;
        const IResourceFactory* Factory;
        int TryCount = 1;
    };

    const IResourceFactory* FactoryOf(const std::type_info& type) const;
    void Start(const std::shared_ptr<IResource>& resource, const IResourceFactory* factory);
    void ProcessQueue();
    Task<> Process(DownloadRequest request);
    Task<Object> Fetch(std::shared_ptr<IResource> resource, const IResourceFactory* factory);
    void LoadMissed();
    void Complete(IResource& resource, Object object);
    void Remove(IResource& resource);

    QString m_RemoteRootAddr;
    ResourceCache m_Cache;
    std::unordered_map<std::type_index, const IResourceFactory*> m_Factories;
    QHash<QString, std::shared_ptr<IResource>> m_Resources;
    std::deque<DownloadRequest> m_DownloadQueue;
    int m_Downloading = 0;
    /// These have failed because of the connection, and are loaded again when it may be back.
    std::vector<DownloadRequest> m_Missed;
};

template <class T>
std::shared_ptr<Resource<T>> ResourceManager::Load(const QString& addr,
                                                   typename Resource<T>::Handler onComplete)
{
    const IResourceFactory* const factory = FactoryOf(typeid(T));
    auto resource = std::dynamic_pointer_cast<Resource<T>>(TryGetResource(addr));
    if (!resource) resource = std::make_shared<Resource<T>>(addr);
    ++resource->m_RefCount;
    if (resource->State() == EResourceState::Ready) {
        onComplete(*resource);
        return resource;
    }
    if (onComplete) resource->OnComplete.Add(std::move(onComplete));
    if (resource->State() != EResourceState::Loading) Start(resource, factory);
    return resource;
}

}
