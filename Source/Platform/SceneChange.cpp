#include "SceneChange.h"

#include "Component.h"

namespace OlvexApp {

static SceneChange* s_Current = nullptr;

SceneChange::SceneChange()
{
    if (!s_Current) s_Current = this;
}

SceneChange::~SceneChange()
{
    if (s_Current != this) return;
    s_Current = nullptr;
    for (const QPointer<Component>& component : m_Components) {
        if (component) component->Create();
    }
    for (const QPointer<Component>& component : m_Components) {
        if (component) component->FollowVisibility();
    }
}

bool SceneChange::Note(Component* component)
{
    if (!s_Current) return false;
    s_Current->m_Components.push_back(component);
    return true;
}

}
