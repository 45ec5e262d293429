/*
 * Plays the sounds at a popup's start and destruction, and leaves closing to the `UIManager`.
 */
#include "Manager/Popup.h"

#include "Manager/UIManager.h"

namespace OlvexApp {

void Popup::OnStarted()
{
    if (OpenSound) OpenSound->Play();
}

void Popup::OnDestroyed()
{
    if (CloseSound) CloseSound->Play();
}

void Popup::Close() { UIManager::Instance()->ClosePopup(this); }

}
