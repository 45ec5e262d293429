#include "Manager/InnerWindow.h"

#include "GameWindow.h"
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
    GameWindow::AwaitPictures(this);
}

/// Otherwise the window would come back together with its menu.
void InnerWindow::OnDisabled() { SetActive(this, false); }

}
