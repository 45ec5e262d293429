#pragma once

#include "Component.h"

namespace OlvexApp {

/// Marks the button that opens the friends while a friend request is waiting.
class FriendPendingBadge : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* visual MEMBER m_Visual)

protected:
    void OnCreated() override;

private:
    void UpdateView();

    QQuickItem* m_Visual = nullptr;
};

}
