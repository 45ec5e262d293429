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

/// Otherwise the window would come back together with its menu.
void InnerWindow::OnDisabled() { SetActive(this, false); }

}
