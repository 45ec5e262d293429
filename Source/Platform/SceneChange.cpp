/*
 * Collects components during changes to the item tree and runs their hooks when the collecting
 * change ends, while a depth counter sees that nested changes are timed just once.
 */
#include "SceneChange.h"

#include "Component.h"

#include <QElapsedTimer>

namespace OlvexApp {

static SceneChange* s_Current = nullptr;

// Hooks begin further changes, whose time is part of this one's.
static int s_Depth = 0;
static QElapsedTimer s_Timer;
static double s_TimeSpent = 0;

SceneChange::SceneChange()
{
    if (!s_Current) s_Current = this;
    if (s_Depth++ == 0) s_Timer.start();
}

SceneChange::~SceneChange()
{
    if (s_Current == this) CallHooks();
    if (--s_Depth == 0) s_TimeSpent += double(s_Timer.nsecsElapsed()) * 1e-9;
}

double SceneChange::TimeSpent() { return s_TimeSpent; }

void SceneChange::CallHooks()
{
    // Cleared first, so that a change begun by a hook collects for itself instead of growing the
    // list walked here.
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
