#pragma once

#include "Component.h"

namespace OlvexApp {

/// Marks the home tab while a friend's challenge waits there for an answer.
class FriendlyMatchBadge : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* visual MEMBER m_Visual)

protected:
    void OnCreated() override;
    void OnEnabled() override { UpdateView(); }

private:
    void UpdateView();

    QQuickItem* m_Visual = nullptr;
};

}
