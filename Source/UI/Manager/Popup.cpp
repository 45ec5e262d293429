#include "Manager/Popup.h"

#include "Manager/UIManager.h"

namespace OlvexApp {

void Popup::Close() { UIManager::Instance()->ClosePopup(this); }

}
