#pragma once

#include "Resources/ResourceManager.h"

#include <vector>

namespace OlvexApp {

/// Remembers what a screen loads, and unloads it all together, at the latest in the destructor.
class ResourceRegion
{
public:
    ResourceRegion() = default;
    ~ResourceRegion() { UnloadAll(); }
    ResourceRegion(const ResourceRegion&) = delete;
    ResourceRegion& operator=(const ResourceRegion&) = delete;

    template <class T>
    std::shared_ptr<Resource<T>> Load(const QString& addr, typename Resource<T>::Handler onComplete = {})
    {
        m_Loaded.push_back(addr);
        return ResourceManager::Instance()->Load<T>(addr, std::move(onComplete));
    }

    void UnloadAll()
    {
        for (const QString& addr : std::exchange(m_Loaded, {})) ResourceManager::Instance()->Unload(addr);
    }

private:
    std::vector<QString> m_Loaded;
};

}
