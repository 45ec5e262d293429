/*
 * Passes a finger's drag on to a `Card3DPopup`, first its movements and then its end.
 * `CardTurnArea::MovementOver` converts each movement, so y points upwards as the popup expects.
 */
#pragma once

#include "Collection/Album/Viewer/Card3DPopup.h"

namespace OlvexApp {

/// Covers a card that a page shows, and lets fingers turn it there:
///
///     Card3DEmbeddedDragInput { anchors.fill: view; card3DPopup: view }
class Card3DEmbeddedDragInput : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Card3DPopup* card3DPopup MEMBER m_Card3DPopup)

public:
    explicit Card3DEmbeddedDragInput(QQuickItem* parent = nullptr) : PointerItem(parent)
    {
        m_CanBeDropped = false;
    }

    void Initialize(Card3DPopup* card3DPopup) { m_Card3DPopup = card3DPopup; }

protected:
    bool OnDragBegan(const Finger&) override { return m_Card3DPopup; }
    void OnDragged(const Finger& finger) override
    {
        if (m_Card3DPopup) m_Card3DPopup->ForwardEmbeddedDrag(CardTurnArea::MovementOver(this, finger));
    }
    void OnDragEnded(const Finger&) override
    {
        if (m_Card3DPopup) m_Card3DPopup->ForwardEmbeddedDragEnd();
    }

private:
    // Becomes null when the popup is destroyed, which is why each handler tests it before use.
    QPointer<Card3DPopup> m_Card3DPopup;
};

}
