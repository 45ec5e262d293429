/*
 * Counts the living blocks and shows the `UIManager`'s blocker while there are any.
 */
#include "Manager/InteractionBlock.h"

#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

InteractionBlock::InteractionBlock() : m_Generation(s_Generation)
{
    ++s_Count;
    Apply();
}

InteractionBlock::~InteractionBlock()
{
    // `EndAll` has already taken this block out of the count, which would otherwise fall below
    // zero.
    if (m_Generation != s_Generation) return;
    --s_Count;
    Apply();
}

void InteractionBlock::EndAll()
{
    ++s_Generation;
    s_Count = 0;
    Apply();
}

void InteractionBlock::Apply()
{
    if (UIManager* const manager = UIManager::Instance()) SetActive(manager->InteractionBlocker, s_Count > 0);
}

}
