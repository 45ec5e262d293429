#pragma once

#include "Collection/Album/Viewer/CardTurnArea.h"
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
    /// If true, only `ApplyPointerDragDelta` turns the card. Otherwise it follows the `Pointer`, and slows
    /// down gradually when the finger is lifted.
    bool UseEmbeddedPointerInput = false;
    QPointer<CardTurnArea> Pointer;

    void ApplyPointerDragDelta(QVector2D screenDelta);
    void EndPointerDrag();
    void ResetUserRotation();

    /// In degrees. x turns the card about its vertical axis, y tilts its upper edge away from the viewer.
    QVector2D Orientation() const { return m_Orientation; }
    void SetOrientation(QVector2D orientation);

    Place* CardPlace() { return static_cast<PhysicalCardView*>(Host())->GetPlace(); }

private:
    void OnUpdate() override;
    void TryBeginDrag();
    void TryEndDrag(bool force);
    void ApplyRotation();

    QVector2D m_Orientation;
    /// The movement of the current frame.
    QVector2D m_Delta;
    bool m_DragSessionActive = false;
};

}
