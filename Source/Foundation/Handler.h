#pragma once

#include "Mortal.h"

#include <QExplicitlySharedDataPointer>

#include <array>
#include <cstddef>
#include <cstring>
#include <type_traits>
#include <utility>

namespace OlvexApp {

template <class F, class... Args>
concept CallableWith = requires(F& function, Args... args)
{
    function(static_cast<Args>(args)...);
};

/// What a handler holds, whatever its arguments are. Code that needn't know them is compiled only once.
class AnyHandler
{
public:
    AnyHandler() = default;
    AnyHandler(const AnyHandler& other);
    AnyHandler(AnyHandler&& other) noexcept;
    AnyHandler& operator=(const AnyHandler& other);
    AnyHandler& operator=(AnyHandler&& other) noexcept;
    ~AnyHandler();

    explicit operator bool() const { return m_Call; }
    bool IsGone() const { return m_Guard.IsGone(); }

    friend bool operator==(const AnyHandler& a, const AnyHandler& b);

private:
    template <class...>
    friend class Handler;

    struct Functor : QSharedData
    {
        virtual ~Functor() = default;
    };

    template <class F>
    struct FunctorOf : Functor
    {
        explicit FunctorOf(F&& function) : Function(std::move(function)) {}
        F Function;
    };

    // Large enough for a pointer to a member function.
    using Code = std::array<std::byte, 2 * sizeof(void*)>;

    template <class P>
    void Store(P pointer)
    {
        static_assert(sizeof(P) <= sizeof(Code));
        std::memcpy(&m_Code, &pointer, sizeof(P));
    }

    template <class P>
    P Load() const
    {
        P pointer;
        std::memcpy(&pointer, &m_Code, sizeof(P));
        return pointer;
    }

    /// Takes the handler's arguments, too: `Handler` knows them.
    void (*m_Call)() = nullptr;
    void* m_Object = nullptr;
    Code m_Code{};
    QExplicitlySharedDataPointer<Functor> m_Functor;
    LifeGuard m_Guard;
};

/// A callback that can be compared: two handlers are equal when they call the same member of the same object,
/// or the same function. A handler made of a lambda equals only its own copies. Calling one whose object is
/// gone does nothing.
template <class... Args>
class Handler : public AnyHandler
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
    requires CallableWith<R (*)(Params...), Args...> Handler(R (*function)(Params...))
    {
        Store(function);
        CallWith([](const AnyHandler& self, Args... args) {
            self.Load<R (*)(Params...)>()(static_cast<Args>(args)...);
        });
    }

    template <class F>
    requires std::is_class_v<F> && CallableWith<F, Args...> &&(!std::is_same_v<F, Handler>)Handler(F functor)
    {
        m_Functor.reset(new FunctorOf<F>(std::move(functor)));
        CallWith([](const AnyHandler& self, Args... args) {
            static_cast<FunctorOf<F>*>(self.m_Functor.get())->Function(static_cast<Args>(args)...);
        });
    }

    /// A lambda that belongs to an object, and does nothing once that is gone.
    template <class T, class F>
    requires std::is_class_v<F> && CallableWith<F, Args...> Handler(T* owner, F functor)
        : Handler(std::move(functor))
    {
        m_Guard = LifeGuard::Of(owner);
    }

    void operator()(Args... args) const { Call(*this, static_cast<Args>(args)...); }

    /// `handler` was made as a handler with these arguments.
    static void Call(const AnyHandler& handler, Args... args)
    {
        if (handler.m_Call && !handler.IsGone())
            reinterpret_cast<Function>(handler.m_Call)(handler, static_cast<Args>(args)...);
    }

private:
    using Function = void (*)(const AnyHandler&, Args...);

    struct MemberTag
    {};

    template <class C, class T, class Method>
    Handler(MemberTag, C* self, T* object, Method method)
    {
        m_Object = const_cast<std::remove_const_t<C>*>(self);
        m_Guard = LifeGuard::Of(object);
        Store(method);
        CallWith([](const AnyHandler& handler, Args... args) {
            (static_cast<C*>(handler.m_Object)->*handler.Load<Method>())(static_cast<Args>(args)...);
        });
    }

    void CallWith(Function function) { m_Call = reinterpret_cast<void (*)()>(function); }
};

}
