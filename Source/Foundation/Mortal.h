#pragma once

#include <QObject>
#include <QPointer>

#include <memory>

namespace OlvexApp {

/// An object whose end can be checked from outside, by a `LifeGuard`. `EndLife` makes it read as gone at
/// once, even while its memory lives on for a moment. Its coroutines, handlers and queued calls end with it.
class Mortal
{
public:
    Mortal();
    Mortal(const Mortal&) : Mortal() {}
    Mortal& operator=(const Mortal&) { return *this; }

    bool IsGone() const { return !m_Life; }

protected:
    ~Mortal() = default;
    void EndLife() { m_Life.reset(); }

private:
    friend class LifeGuard;
    std::shared_ptr<const void> m_Life;
};

/// Tells whether an object is gone, without keeping it alive.
class LifeGuard
{
public:
    LifeGuard() = default;

    template <class T>
    static LifeGuard Of(const T* object)
    {
        LifeGuard guard;
        if (!object) return guard;
        if constexpr (std::is_base_of_v<Mortal, T>) {
            guard.m_Kind = Kind::Mortal;
            guard.m_Life = static_cast<const Mortal*>(object)->m_Life;
        } else if constexpr (std::is_base_of_v<QObject, T>) {
            guard.m_Kind = Kind::Object;
            guard.m_Object = const_cast<T*>(object);
        }
        return guard;
    }

    /// True once the guarded object has ended. False for a guard without an object.
    bool IsGone() const
    {
        switch (m_Kind) {
        case Kind::Mortal: return m_Life.expired();
        case Kind::Object: return m_Object.isNull();
        case Kind::None: break;
        }
        return false;
    }

private:
    enum class Kind : char
    {
        None,
        Mortal,
        Object
    };
    Kind m_Kind = Kind::None;
    std::weak_ptr<const void> m_Life;
    QPointer<QObject> m_Object;
};

}
