/*
 * Makes the services in one pass and initializes them in a second, so an `Init` can use services
 * from further down the list. A service whose constructor throws is left out, while one whose
 * `Init` throws stays in the result.
 */
#include "Autoload.h"

#include "Log.h"

namespace OlvexApp {

std::vector<std::unique_ptr<IAutoload>> AutoloadList::Start() const
{
    std::vector<std::unique_ptr<IAutoload>> services;
    for (const Factory make : m_Factories) {
        try {
            services.push_back(make());
        } catch (...) {
            Log::CurrentException();
        }
    }
    for (const auto& service : services) {
        try {
            service->Init();
        } catch (...) {
            Log::CurrentException();
        }
    }
    return services;
}

}
