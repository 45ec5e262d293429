#pragma once

#include "SceneSearch.h"

#include <QPointer>

#include <map>
#include <typeindex>

namespace OlvexApp {

/// A component that looks up its parts by name and remembers them. Nothing uses it yet.
class OlvexBehaviour : public Component
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    using Component::Component;

    /// Returns the `T` of the object at this path of names, such as "Panel/Title", or null. An object whose
    /// own name begins with '$' is found by that name at any depth. Without a name, returns the first `T` at
    /// any depth. Inactive objects are found too.
    template <class T>
    T* Q(const QString& name = {});

private:
    struct Part
    {
        bool Exists;
        QPointer<QQuickItem> Object;
    };

    QQuickItem* FindObject(const QString& name);
    /// False once the part was destroyed.
    bool IsStillTrue(const Part& part);

    std::map<std::pair<QString, std::type_index>, Part> m_QCache;
};

template <class T>
T* OlvexBehaviour::Q(const QString& name)
{
    const std::pair key(name, std::type_index(typeid(T)));
    const auto known = m_QCache.find(key);
    if (known != m_QCache.end() && IsStillTrue(known->second)) {
        return dynamic_cast<T*>(known->second.Object.data());
    }

    T* found = nullptr;
    if (name.isNull()) {
        found = FindComponent<T>(Host());
        if (!found) return nullptr;
    } else {
        QQuickItem* const object = FindObject(name);
        if (!object) return nullptr;
        found = ComponentOf<T>(object);
    }
    m_QCache.insert_or_assign(key, Part{found != nullptr, dynamic_cast<QQuickItem*>(found)});
    return found;
}

}
