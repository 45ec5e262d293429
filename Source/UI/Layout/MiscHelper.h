#pragma once

#include "Handler.h"
#include "Helpers/ColorHelper.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Widgets/ScrollView.h"

/// Helpers for components, scroll views and colours.
namespace OlvexApp::MiscHelper {

/// Calls the action for each `T` on an object and below it, depth first. `T` may be an interface. Hidden
/// objects and what is in them are left out unless asked for.
template <class T, class Action>
void ForeachComponent(QQuickItem* object, bool includeInactive, Action&& action)
{
    if (!includeInactive && !object->isVisible()) return;
    if (T* const component = dynamic_cast<T*>(object)) action(component);
    for (QQuickItem* const child : object->childItems()) ForeachComponent<T>(child, includeInactive, action);
}

template <class T, class Action>
void ForeachComponent(QQuickItem* object, Action&& action)
{
    ForeachComponent<T>(object, false, action);
}

// The same for the object of a behaviour.

template <class T, class Action>
void ForeachComponent(Behaviour* component, bool includeInactive, Action&& action)
{
    ForeachComponent<T>(component->Host(), includeInactive, action);
}

template <class T, class Action>
void ForeachComponent(Behaviour* component, Action&& action)
{
    ForeachComponent<T>(component->Host(), false, action);
}

/// The object's `T`, which is added if it has none. Null without an object.
template <class T>
T* GetOrAddComponent(QQuickItem* object)
{
    if (!object) return nullptr;
    T* const component = ComponentOf<T>(object);
    return component ? component : AddComponent<T>(object);
}

template <class T>
T* GetOrAddComponent(Behaviour* component)
{
    return component ? GetOrAddComponent<T>(component->Host()) : nullptr;
}

/// Writes the same into every visible text on an object and below it.
void SetTextForChildren(QQuickItem* object, const QString& text);

// Scroll after some frames, since a view that has just been filled doesn't know its length yet. Positions go
// from 0, left or bottom, to 1, right or top. `continueWith` is called when the view has scrolled. If the
// view is gone by then, nothing happens.
void SetNormalizedPosWithDelay(ScrollView* view, QPointF position, int frames, Handler<> continueWith = {});
void SetNormalizedHorizontalPosWithDelay(ScrollView* view, double position, int frames,
                                         Handler<> continueWith = {});
void SetNormalizedVerticalPosWithDelay(ScrollView* view, double position, int frames,
                                       Handler<> continueWith = {});

inline QColor CloneAndSetAlpha(const QColor& color, float alpha)
{
    return ColorHelper::ChangeAlpha(color, alpha);
}

}
