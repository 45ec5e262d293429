#include "Widgets/BooleanObject.h"

#include "Scene.h"

namespace OlvexApp {

void BooleanObject::SetState(bool state)
{
    m_State = state;
    if (m_TrueState) SetActive(m_TrueState, state);
    if (m_FalseState) SetActive(m_FalseState, !state);
}

}
