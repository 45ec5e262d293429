#pragma once

#include "Component.h"

namespace OlvexApp {

/// Marks the way home while a friend waits there for an answer to a challenge.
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
