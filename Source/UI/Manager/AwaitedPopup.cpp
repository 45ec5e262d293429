#include "Manager/AwaitedPopup.h"

namespace OlvexApp {

void AwaitedPopup::Close()
{
    // Otherwise its end means that it was cleared away.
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
