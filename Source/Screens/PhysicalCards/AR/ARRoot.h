#pragma once

#include "Camera/CameraView.h"
#include "Cards/RoleCards.h"
#include "Manager/Menu.h"
#include "Manager/TransitionScreen.h"
#include "PhysicalCards/AR/ARCardOverlay.h"
#include "PhysicalCards/AR/ARSession.h"

namespace OlvexApp {

/// The AR viewer. It shows the camera's picture, in which figures rise from printed cards. In selfie mode, it
/// shows the player beside the footballer of the last card.
class ARRoot : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// The controls. They are hidden in pictures that the player shares.
    Q_PROPERTY(QQuickItem* ui MEMBER UI)
    Q_PROPERTY(QQuickItem* selfieFigure MEMBER SelfieFigure)
    Q_PROPERTY(OlvexApp::CameraView* cameraView MEMBER m_CameraView)
    Q_PROPERTY(OlvexApp::ARCardOverlay* overlay MEMBER m_Overlay)
    /// The picture comes from the front camera, and is shown like in a mirror.
    Q_PROPERTY(bool isMirror MEMBER m_IsMirror NOTIFY viewChanged)
    Q_PROPERTY(bool isSelfie READ IsSelfie NOTIFY viewChanged)

public:
    enum class EMode
    {
        CardScan,
        Selfie
    };

    explicit ARRoot(QQuickItem* parent = nullptr);

    /// The last one that was made, or none.
    static ARRoot* Instance() { return s_Instance; }
    /// The player has closed the viewer. Not raised when another menu ends it.
    static inline Event<> OnClose;

    /// Opens the viewer if the device supports AR and the player allows the camera.
    static void TryOpenWithPermission();
    static void Open();
    Q_INVOKABLE void CloseAR();
    Q_INVOKABLE void TakePicture() { StartRoutine(Capture()); }
    Q_INVOKABLE void TurnCamera() { SetSessionMode(IsSelfie() ? EMode::CardScan : EMode::Selfie); }

    /// Does nothing while the mode is already being switched.
    void SetSessionMode(EMode mode);
    EMode Mode() const { return m_Mode; }

    /// Shows the card whose QR code has this text. Returns false if there is none, or nothing rises from it.
    bool ProcessQRData(const QString& text);
    /// None until a card's code has been read since the viewer was opened.
    const std::shared_ptr<const RoleCard>& LastScannedCard() const { return m_LastScannedCard; }

signals:
    void viewChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    static bool IsCovered() { return s_Cover && !s_Cover->IsGone(); }
    static void EndWithMenu(Component* part, Handler<> end);
    static TransitionScreen* Cover(TransitionScreen::LoadingFunc work, Handler<> onClose = {});
    static Task<> Enter(TransitionScreen& cover);
    static Task<> Leave(TransitionScreen& cover);
    void DoClose();

    void OnUpdate() override;
    void ShowView();
    Routine Switch(EMode mode);
    Routine Capture();
    bool IsSelfie() const { return m_Mode == EMode::Selfie; }

    static inline QPointer<ARRoot> s_Instance;
    static inline QPointer<TransitionScreen> s_Cover;
    static inline QPointer<Menu> s_Menu;

    QQuickItem* UI = nullptr;
    QQuickItem* SelfieFigure = nullptr;
    CameraView* m_CameraView = nullptr;
    ARCardOverlay* m_Overlay = nullptr;

    std::shared_ptr<const RoleCard> m_LastScannedCard;
    EMode m_Mode = EMode::CardScan;
    ARSession::EFacing m_Facing{};
    bool m_IsMirror = false;
    RoutineHandle m_ModeSwitching;
};

}
