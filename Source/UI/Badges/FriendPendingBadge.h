#pragma once

#include "Component.h"

namespace OlvexApp {

/// Marks the way to the friends while somebody wants to become one.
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
