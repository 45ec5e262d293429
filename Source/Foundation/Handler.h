#pragma once

#include "Mortal.h"

#include <array>
#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>

namespace OlvexApp {

/// A callback that can be compared: two handlers are equal when they call the same member of the same object,
/// or the same function. A handler made of a lambda equals only its own copies. Calling one whose object is
/// gone does nothing.
template <class... Args>
class Handler
{
public:
    Handler() = default;

    template <class T, class C, class R, class... Params>
    requires std::is_base_of_v<C, T> Handler(T* object, R (C::*method)(Params...))
        : Handler(MemberTag(), static_cast<C*>(object), object, method)
    {}

    template <class T, class C, class R, class... Params>
    requires std::is_base_of_v<C, T> Handler(T* object, R (C::*method)(Params...) const)
        : Handler(MemberTag(), static_cast<const C*>(object), object, method)
    {}

    template <class R, class... Params>
    requires std::is_invocable_v<R (*)(Params...), Args...> Handler(R (*function)(Params...))
    {
        Store(function);
        m_Call = [](const Handler& self, Args... args) {
            self.template Load<R (*)(Params...)>()(static_cast<Args>(args)...);
        };
    }

    template <class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> &&
        (!std::is_same_v<F, Handler>)Handler(F functor)
        : m_Functor(std::make_shared<F>(std::move(functor)))
    {
        m_Call = [](const Handler& self, Args... args) {
            (*static_cast<F*>(self.m_Functor.get()))(static_cast<Args>(args)...);
        };
    }

    /// A lambda that belongs to an object, and does nothing once that is gone.
    template <class T, class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> Handler(T* owner, F functor)
        : Handler(std::move(functor))
    {
        m_Guard = LifeGuard::Of(owner);
    }

    explicit operator bool() const { return m_Call; }
    bool IsGone() const { return m_Guard.IsGone(); }

    void operator()(Args... args) const
    {
        if (m_Call && !IsGone()) m_Call(*this, static_cast<Args>(args)...);
    }

    friend bool operator==(const Handler& a, const Handler& b)
    {
        return a.m_Call == b.m_Call && a.m_Object == b.m_Object && a.m_Functor == b.m_Functor &&
               a.m_Code == b.m_Code;
    }

private:
    struct MemberTag
    {};

    template <class C, class T, class Method>
    Handler(MemberTag, C* self, T* object, Method method)
        : m_Object(const_cast<std::remove_const_t<C>*>(self)),
          m_Guard(LifeGuard::Of(object))
    {
        Store(method);
        m_Call = [](const Handler& handler, Args... args) {
            std::invoke(handler.template Load<Method>(), static_cast<C*>(handler.m_Object),
                        static_cast<Args>(args)...);
        };
    }

    // Large enough for a pointer to a member function.
    using Code = std::array<std::byte, 2 * sizeof(void*)>;

    template <class P>
    void Store(P pointer)
    {
        static_assert(sizeof(P) <= sizeof(Code));
        std::memcpy(m_Code.data(), &pointer, sizeof(P));
    }

    template <class P>
    P Load() const
    {
        P pointer;
        std::memcpy(&pointer, m_Code.data(), sizeof(P));
        return pointer;
    }

    void (*m_Call)(const Handler&, Args...) = nullptr;
    void* m_Object = nullptr;
    Code m_Code{};
    std::shared_ptr<void> m_Functor;
    LifeGuard m_Guard;
};

}
