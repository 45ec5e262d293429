#pragma once

#include "Collection/Album/Viewer/FreeFinger.h"
#include "Collection/Album/Viewer/PhysicalCardView.h"
#include "Event.h"

namespace OlvexApp {

/// Lets a finger turn a card: round and round, and a little up and down.
class InteractableCard3D : public Behaviour
{
    Q_OBJECT

public:
    using Behaviour::Behaviour;

    static InteractableCard3D* Spawn(std::shared_ptr<const Card> card, Place* parent, World* world);

    Event<> InteractionStarted;
    Event<> InteractionEnded;

    bool CanInteract = false;
    /// Somebody tells of every drag, and the card stands still without one. Otherwise it follows the free
    /// finger, and runs on for a moment when that is lifted.
    bool UseEmbeddedPointerInput = false;
    QPointer<FreeFinger> Pointer;

    void ApplyPointerDragDelta(QVector2D screenDelta);
    void EndPointerDrag();
    void ResetUserRotation();

    /// How far the card is turned, in degrees: round its height, and its upper edge away from the viewer.
    QVector2D Orientation() const { return m_Orientation; }
    void SetOrientation(QVector2D orientation);

    Place* CardPlace() { return static_cast<PhysicalCardView*>(Host())->GetPlace(); }

private:
    void OnUpdate() override;
    void TryBeginDrag();
    void TryEndDrag(bool force);
    void ApplyRotation();

    QVector2D m_Orientation;
    /// Of the current frame.
    QVector2D m_Delta;
    bool m_DragSessionActive = false;
};

}
