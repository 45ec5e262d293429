#include "Manager/AwaitedPopup.h"

namespace OlvexApp {

void AwaitedPopup::Close()
{
    // Taken out first, or `OnDestroyed` would report that the popup was cleared away.
    const auto end = std::exchange(m_End, {});
    Popup::Close();
    end.SetResult(true);
}

void AwaitedPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    m_End.SetResult(false);
}

}
