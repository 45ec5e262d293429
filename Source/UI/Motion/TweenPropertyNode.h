/*
 * Moves a property over time. The base class keeps the clock and the curve, and the template reads
 * and writes the value through the functions it is given. Begin reads the start, each Execute
 * writes one value on the way, and the call that finds the duration used up writes the end.
 */
#pragma once

#include "Mortal.h"
#include "Motion/ITweenNode.h"
#include "Motion/TweenLerp.h"
#include "Motion/TweenTiming.h"

#include <functional>

namespace OlvexApp {

/// Carries a property of an object from one value to another.
class TweenPropertyNode : public ITweenNode
{
public:
    void Begin() override;
    ETweenStatus Execute() override;
    void Complete() override { Show(1); }

protected:
    TweenPropertyNode(LifeGuard object, TweenTiming timing) : m_Object(std::move(object)), m_Timing(timing) {}

private:
    virtual void ReadStart() = 0;
    /// At a progress of 1, the property gets exactly its end value.
    virtual void Write(float progress) = 0;

    void Show(float progress);

    LifeGuard m_Object;
    // Execute reads all three fields without a check, so they must be filled in before it runs.
    TweenTiming m_Timing;
    double m_Passed = 0;
};

template <class T>
class TweenValueNode final : public TweenPropertyNode
{
public:
    using Getter = std::function<T()>;
    using Setter = std::function<void(const T&)>;
    using LerpFunc = std::function<T(const T& start, const T& end, float t)>;

    static T Lerp(const T& start, const T& end, float t) { return TweenLerp(start, end, t); }

    TweenValueNode(LifeGuard object, Setter setter, Getter getter, TweenRange<T> values, TweenTiming timing,
                   LerpFunc lerp)
        : TweenPropertyNode(std::move(object), timing),
          m_SetProperty(std::move(setter)),
          m_GetProperty(std::move(getter)),
          m_Lerp(std::move(lerp)),
          m_IsStartFixed(values.Start),
          m_Start(values.Start.value_or(values.End)),
          m_End(std::move(values.End))
    {}

private:
    void ReadStart() override
    {
        if (!m_IsStartFixed) m_Start = m_GetProperty();
    }

    void Write(float progress) override
    {
        // Takes the end value itself, since interpolating could miss it by a rounding error.
        m_SetProperty(progress == 1 ? m_End : m_Lerp(m_Start, m_End, progress));
    }

    Setter m_SetProperty;
    Getter m_GetProperty;
    LerpFunc m_Lerp;
    bool m_IsStartFixed;
    // Must stay declared before m_End: without a fixed start it copies values.End, which m_End
    // then moves away.
    T m_Start;
    T m_End;
};

}
