#pragma once

#include "Log.h"
#include "Scene.h"
#include "TypeName.h"

#include <map>
#include <memory>
#include <typeindex>

namespace OlvexApp {

class IService
{
public:
    virtual ~IService() = default;
};

/// Makes each service on first request and keeps it for the rest of the process.
class ServiceManager
{
public:
    template <class Service>
    static IService* GetService()
    {
        if constexpr (std::is_base_of_v<Component, Service>) {
            static IService* const component = AddComponent<Service>(GetHolder());
            return component;
        } else {
            static const std::unique_ptr<IService> service = std::make_unique<Service>();
            return service.get();
        }
    }

    /// The object that carries the services which are components.
    static QQuickItem* GetHolder();
};

/// Says which type serves a requested type.
class ServiceScope
{
public:
    template <class Requested, class Serving = Requested>
    void Install()
    {
        m_MappedTypes.insert_or_assign(typeid(Requested), &ServiceManager::GetService<Serving>);
    }

    /// None for a type without a mapping, and when the serving object is of another type.
    template <class Requested>
    Requested* Resolve() const
    {
        const auto mapped = m_MappedTypes.find(typeid(Requested));
        return mapped == m_MappedTypes.end() ? nullptr : dynamic_cast<Requested*>(mapped->second());
    }

private:
    std::map<std::type_index, IService* (*)()> m_MappedTypes;
};

/// Asks its scopes in order. Nothing uses it yet.
class ServiceLocator
{
public:
    std::vector<const ServiceScope*> Scopes;

    template <class Requested>
    Requested* Resolve() const
    {
        for (const ServiceScope* const scope : Scopes) {
            if (Requested* const service = scope->Resolve<Requested>()) return service;
        }
        Log::Warning(QStringLiteral("Failed to resolve service dependency of type '%1'")
                         .arg(TypeName(typeid(Requested))));
        return nullptr;
    }
};

}
