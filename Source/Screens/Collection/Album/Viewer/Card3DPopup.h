#pragma once

#include "Animator.h"
#include "Collection/Album/Viewer/InteractableCard3D.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// Shows a printed card in 3D, which the player turns with one finger: in a popup of its own, or in a part of
/// another screen (see Card3DView.qml).
///
/// A page that keeps such a card calls `PlayEmbedded` and covers it with a `Card3DEmbeddedDragInput`. There
/// the card turns back by itself when the player has released it.
class Card3DPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::World* world MEMBER m_World)
    Q_PROPERTY(OlvexApp::Place* cardOriginTransform MEMBER CardOriginTransform)
    Q_PROPERTY(OlvexApp::CardTurnArea* pointer MEMBER m_Pointer)
    /// Has the states "Open", "Item_Idle_3dCard" and "Close". "Open" and "Close" call `OnBeginOpenAnimation`
    /// and the other functions for the clips.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    /// The rectangle out of which the card grows. It may be empty.
    Q_PROPERTY(QRectF origin MEMBER m_Origin NOTIFY originChanged)

public:
    static void Open(std::shared_ptr<const Card> card);

    void Play(std::shared_ptr<const Card> card, bool noAnimation = false);
    void PlayEmbedded(std::shared_ptr<const Card> card);

    /// The finger's movement in the coordinates of this item, but with y upwards.
    void ForwardEmbeddedDrag(QVector2D screenDelta);
    void ForwardEmbeddedDragEnd();

    Q_INVOKABLE void BackPressed() override;

    // For the clips
    Q_INVOKABLE void OnBeginOpenAnimation() { BeginAnimation(); }
    Q_INVOKABLE void OnEndOpenAnimation();
    Q_INVOKABLE void OnBeginCloseAnimation() { BeginAnimation(); }
    Q_INVOKABLE void OnEndCloseAnimation();

    Place* CardOriginTransform = nullptr;

    /// None before the first card.
    InteractableCard3D* Card3D() const { return m_Card3D; }

signals:
    void originChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnUpdate() override;

    void SpawnCard(std::shared_ptr<const Card> card);
    void PlayIntro();
    void BeginAnimation();

    void OnInteractionStarted();
    void OnInteractionEnded();
    /// The delay is in seconds. 0 waits for the next frame.
    Routine ResumeIdle(double delay);
    void PlayIdle();

    World* m_World = nullptr;
    QPointer<CardTurnArea> m_Pointer;
    Animator* m_Animator = nullptr;
    QRectF m_Origin;

    InteractableCard3D* m_Card3D = nullptr;
    /// It opens or closes.
    bool m_Animating = false;
    bool m_Embedded = false;
    bool m_IdlePausedForDrag = false;
    /// Where the idle animation goes on.
    double m_IdleResumeNormalizedTime = 0;
    RoutineHandle m_IdleRoutine;
};

}
