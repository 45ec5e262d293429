/*
 * Opens the popup and hands it the arguments through the inherited Setup, or returns null if none
 * opens.
 */
#include "Collection/Draft/DraftingCardInspectPopup.h"

#include "Manager/UIManager.h"

namespace OlvexApp {

DraftingCardInspectPopup* DraftingCardInspectPopup::Open(const OpenArgs& args)
{
    auto* const popup = UIManager::Instance()->OpenPopup<DraftingCardInspectPopup>();
    if (popup) popup->Setup(args);
    return popup;
}

}
