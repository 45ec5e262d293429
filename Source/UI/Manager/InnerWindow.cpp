#include "Manager/InnerWindow.h"

#include "Scene.h"

namespace OlvexApp {

void InnerWindow::Close()
{
    if (!IsActive()) return;
    SetActive(this, false);
    if (CloseSound) CloseSound->Play();
}

void InnerWindow::OnEnabled()
{
    if (OpenSound) OpenSound->Play();
}

/// The window would be back together with its menu.
void InnerWindow::OnDisabled() { SetActive(this, false); }

}
