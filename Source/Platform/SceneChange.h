#pragma once

#include <QPointer>

#include <vector>

namespace OlvexApp {

class Component;

/// While it lives, components only note that their visibility changed; their hooks run at its end. Qt tells
/// them while it still walks the tree, and a hook that hid or moved something there would leave it half
/// changed. A change inside another one is part of it.
class SceneChange
{
public:
    SceneChange();
    ~SceneChange();
    SceneChange(const SceneChange&) = delete;
    SceneChange& operator=(const SceneChange&) = delete;

    /// False when nothing of the kind is going on.
    static bool Note(Component* component);

    /// How many seconds all changes have taken since the start, their hooks included.
    static double TimeSpent();

private:
    void CallHooks();

    std::vector<QPointer<Component>> m_Components;
};

}
