/*
 * Gives two optional items opposite visibility, and passes an item that newly appears to the
 * window.
 */
#include "Widgets/BooleanObject.h"

#include "GameWindow.h"
#include "Scene.h"

namespace OlvexApp {

static void Show(QQuickItem* item, bool show)
{
    if (!item) return;
    // Must be read before SetActive(), which changes the visibility.
    const bool isNew = show && !item->isVisible();
    SetActive(item, show);
    if (isNew) GameWindow::AwaitPictures(item);
}

void BooleanObject::SetState(bool state)
{
    m_State = state;
    Show(m_TrueState, state);
    Show(m_FalseState, !state);
}

}
