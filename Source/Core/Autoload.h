#pragma once

#include <memory>
#include <vector>

namespace OlvexApp {

class IAutoload
{
public:
    virtual ~IAutoload() = default;
    /// The second step of the start: every other service exists by now.
    virtual void Init() = 0;
};

/// Base of the services that live as long as the program: `class SoundManager : public
/// Autoload<SoundManager>`.
template <class T>
class Autoload : public IAutoload
{
public:
    /// Null before the start, and if the service's constructor failed.
    static T* Instance() { return static_cast<T*>(s_Instance); }

    void Init() override {}

protected:
    Autoload() { s_Instance = this; }
    ~Autoload() override { s_Instance = nullptr; }

private:
    static inline Autoload* s_Instance = nullptr;
};

/// The services of a program, in the order of their start.
class AutoloadList
{
public:
    template <class... Services>
    static AutoloadList Of()
    {
        return AutoloadList({&Make<Services>...});
    }

    /// Makes all services, then calls `Init` on each. If one fails, this is logged, and the others still
    /// start.
    std::vector<std::unique_ptr<IAutoload>> Start() const;

private:
    using Factory = std::unique_ptr<IAutoload> (*)();

    template <class Service>
    static std::unique_ptr<IAutoload> Make()
    {
        return std::make_unique<Service>();
    }

    explicit AutoloadList(std::vector<Factory> factories) : m_Factories(std::move(factories)) {}

    std::vector<Factory> m_Factories;
};

}
