#pragma once

#include <QPointer>

#include <vector>

namespace OlvexApp {

class Component;

/// Delays hooks: while it exists, components only note that their visibility has changed, and their hooks run
/// at its end. Qt reports these changes while it still walks the tree of items, and a hook must not hide or
/// move items then. A change inside another one is part of it.
class SceneChange
{
public:
    SceneChange();
    ~SceneChange();
    SceneChange(const SceneChange&) = delete;
    SceneChange& operator=(const SceneChange&) = delete;

    /// Runs the component's hooks at the end of the current change. False if there is none: then the
    /// component has to run them itself.
    static bool Note(Component* component);

    /// How many seconds all changes have taken since the start, their hooks included.
    static double TimeSpent();

private:
    void CallHooks();

    std::vector<QPointer<Component>> m_Components;
};

}
