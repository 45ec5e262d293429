#pragma once

#include "Component.h"

#include <QUrl>

class QQmlComponent;
class QQmlEngine;

/// Functions that create, show, move and destroy objects. An object is any `QQuickItem`, a component or not.
namespace OlvexApp {

/// Shows or hides an object. All hooks below it have run when this returns. If a template binds `visible`
/// instead, the hooks run in the next frame.
void SetActive(QQuickItem* object, bool active);

/// The object's own flag. `isVisible()` also asks the parents.
bool IsActiveSelf(const QQuickItem* object);

/// True for a prewarmed object that `Instantiate` hasn't taken yet (PrewarmedObjects.h).
bool IsPrewarmed(const QQuickItem* object);

/// Gives an object another parent, whose last child it becomes.
void SetParent(QQuickItem* object, QQuickItem* parent);

/// Ends an object and everything below it. When this returns, the hooks have run, the object is no longer
/// drawn, and for guards, handlers and tasks its components are gone. Its memory is freed when the event loop
/// runs again.
void Destroy(QQuickItem* object);

namespace Detail {
QQuickItem* Instantiate(QQmlComponent* objectTemplate, QQuickItem* parent);
QQuickItem* Instantiate(const QUrl& file, QQuickItem* parent);
QQmlComponent* FindTemplate(const QUrl& file, QQmlEngine* engine);
[[noreturn]] void RefuseObject(QQuickItem* object);
void Join(QQuickItem* object);

template <class T>
T* Expect(QQuickItem* object)
{
    if (T* const expected = dynamic_cast<T*>(object)) return expected;
    RefuseObject(object);
}
}

/// Makes an object from a template as the last child of `parent`. Throws when the template has errors or
/// makes something other than a `T`.
template <class T = QQuickItem>
T* Instantiate(QQmlComponent* objectTemplate, QQuickItem* parent)
{
    return Detail::Expect<T>(Detail::Instantiate(objectTemplate, parent));
}

/// The same with the template's file.
template <class T = QQuickItem>
T* Instantiate(const QUrl& file, QQuickItem* parent)
{
    return Detail::Expect<T>(Detail::Instantiate(file, parent));
}

/// Gives an object one more component, made in code.
template <class T, class... Args>
T* AddComponent(QQuickItem* host, Args&&... args)
{
    T* const component = new T(std::forward<Args>(args)..., host);
    Detail::Join(component);
    return component;
}

}
