/*
 * Passes the release of a resource on to the `ResourceManager`, and logs an error when an invalid
 * resource is read.
 */
#include "Resources/Resource.h"

#include "Resources/ResourceManager.h"

namespace OlvexApp {

void IResource::Unload() { ResourceManager::Instance()->Unload(shared_from_this()); }

const std::shared_ptr<const void>& IResource::Object() const
{
    if (m_State == EResourceState::Invalid)
        Log::Error(QStringLiteral("You are accessing an invalid resource -> %1]").arg(m_Addr));
    return m_Object;
}

}
