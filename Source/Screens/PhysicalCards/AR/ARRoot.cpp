#include "PhysicalCards/AR/ARRoot.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/CameraPermissionHandler.h"
#include "Dialogs/Social.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "PhysicalCards/AR/ARSupportChecker.h"
#include "Scanning/QRCode.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Sound/SoundManager.h"

#include <QKeyEvent>
#include <QQuickWindow>

namespace OlvexApp {

static const QUrl Template(QStringLiteral("qrc:/qt/qml/Olvex/Screens/ARRootTemplate.qml"));
static const QUrl TransitionTemplate(QStringLiteral("qrc:/qt/qml/Olvex/Screens/ARTransitionTemplate.qml"));

ARRoot::ARRoot(QQuickItem* parent) : Component(parent) { s_Instance = this; }

// Opening and closing

void ARRoot::TryOpenWithPermission()
{
    const auto open = [menu = QPointer(UIManager::Instance()->CurrentMenu())] {
        // A match may have begun while the player was asked for the camera.
        if (menu != UIManager::Instance()->CurrentMenu()) return;
        Analytics::DesignEvent("Menu:Album:AR Button");
        Open();
    };
    ARSupportChecker::CallIfSupported([open] { CameraPermissionHandler::CallIfHasCameraPermission(open); });
}

/// Calls `end` when another menu replaces the one over which the viewer was opened, such as for a match or
/// after a logout. The viewer and its cover lie over all menus, so they wouldn't disappear by themselves.
void ARRoot::EndWithMenu(Component* part, Handler<> end)
{
    const auto compare = [end](Menu*, Menu*) {
        // This may still be the notification of the change that led to `s_Menu`.
        if (s_Menu != UIManager::Instance()->CurrentMenu()) end();
    };
    UIManager::Instance()->OnMenuChanged.Add({part, compare});
}

/// The cover hides what `work` changes behind it, and blocks all input.
TransitionScreen* ARRoot::Cover(TransitionScreen::LoadingFunc work, Handler<> onClose)
{
    TransitionScreen* const cover =
        TransitionScreen::Open(TransitionTemplate, std::move(work), std::move(onClose));
    const auto end = [cover] {
        Destroy(cover);
        ARSession::Current->Stop();
    };
    EndWithMenu(cover, end);
    s_Cover = cover;
    return cover;
}

void ARRoot::Open()
{
    if (s_Instance && s_Instance->IsActive()) return Log::Warning(QStringLiteral("ARRoot is already active"));
    // The player may have logged out while being asked for the camera.
    if (IsCovered() || !UserProfile::Current()) return;
    s_Menu = UIManager::Instance()->CurrentMenu();
    TransitionScreen* const cover = Cover([](TransitionScreen* screen) { return Enter(*screen); });
    cover->setProperty("isOpening", true);
}

Task<> ARRoot::Enter(TransitionScreen&)
{
    ARSession::Current->Run(ARSession::EFacing::World);
    if (!s_Instance) Instantiate<ARRoot>(Template, FindByName(UIManager::Instance(), u"Viewer"));
    s_Instance->window()->installEventFilter(s_Instance);
    co_await FrameSeconds(4);
    SetActive(s_Instance, true);
    SoundManager::Instance()->PlayMusicSolo(SoundManager::NoMusic, 0.5);
}

void ARRoot::CloseAR()
{
    if (IsCovered()) return;
    Cover([](TransitionScreen* screen) { return Leave(*screen); }, [] { OnClose.RaiseEach(); });
}

Task<> ARRoot::Leave(TransitionScreen&)
{
    co_await FrameSeconds(1);
    s_Instance->DoClose();
    SoundManager::Instance()->PlayMusicSolo(SoundManager::GeneralMusic, 0.5);
}

void ARRoot::DoClose() { SetActive(this, false); }

void ARRoot::OnCreated() { EndWithMenu(this, {this, &ARRoot::DoClose}); }

void ARRoot::OnEnabled()
{
    m_Mode = EMode::CardScan;
    m_Facing = ARSession::EFacing::World;
    SetActive(UI, true);
    SetActive(SelfieFigure, false);
    SetActive(m_Overlay, false);
    emit viewChanged();
}

void ARRoot::OnDisabled()
{
    ARSession::Current->Stop();
    m_CameraView->ShowPicture({});
    m_LastScannedCard.reset();
    for (ARCardOverlay* const overlay : ARCardOverlay::All()) overlay->SetCard(nullptr);
}

/// The back key closes the viewer, and not the menu behind it.
bool ARRoot::eventFilter(QObject*, QEvent* event)
{
    if (event->type() != QEvent::KeyPress || !IsActive()) return false;
    if (UIManager::Instance()->PopupCount() > 0) return false;
    const auto* const key = static_cast<QKeyEvent*>(event);
    if (key->key() != Qt::Key_Back && key->key() != Qt::Key_Escape) return false;
    CloseAR();
    return true;
}

// What the camera sees

void ARRoot::OnUpdate()
{
    ARSession& session = *ARSession::Current;
    if (const QImage picture = session.AcquireCameraImage(); !picture.isNull()) {
        const std::optional<QRCode> code = QRCode::Read(picture);
        session.Track(code && ProcessQRData(code->Text) ? code->Corners : QPolygonF());
    }
    ShowView();
}

void ARRoot::ShowView()
{
    const ARSession::View& view = ARSession::Current->Seen();
    // A camera needs a moment to start. Until then, the last picture stays.
    if (view.Picture.isNull()) return;
    m_CameraView->ShowPicture(view.Picture);
    const bool isMirror = m_Facing == ARSession::EFacing::User;
    if (std::exchange(m_IsMirror, isMirror) != isMirror) emit viewChanged();
    if (view.Card) m_Overlay->Stand(*view.Card);
    SetActive(m_Overlay, view.Card.has_value());
}

bool ARRoot::ProcessQRData(const QString& text)
{
    const qsizetype slash = text.lastIndexOf('/');
    const auto player = UserProfile::Current();
    if (slash < 0 || !player) return false;
    const auto* const found = player->Cards().Find(text.sliced(slash + 1).toUpper());
    const auto card = found ? std::dynamic_pointer_cast<const RoleCard>(*found) : nullptr;
    if (!card) return false;
    if (m_LastScannedCard && m_LastScannedCard->Id == card->Id) return true;
    m_LastScannedCard = card;
    ARSession::Current->Learn(card->PhysicalBackImageAddr());
    for (ARCardOverlay* const overlay : ARCardOverlay::All()) overlay->SetCard(card);
    return true;
}

// Selfies and pictures for friends

void ARRoot::SetSessionMode(EMode mode)
{
    if (!m_ModeSwitching.IsRunning()) m_ModeSwitching = StartRoutine(Switch(mode));
}

Routine ARRoot::Switch(EMode mode)
{
    SetActive(m_Overlay, false);
    SetActive(SelfieFigure, false);
    m_Facing = mode == EMode::Selfie ? ARSession::EFacing::User : ARSession::EFacing::World;
    ARSession::Current->Run(m_Facing);
    co_await FrameSeconds(0.5);
    SetActive(SelfieFigure, mode == EMode::Selfie);
    m_Mode = mode;
    emit viewChanged();
}

Routine ARRoot::Capture()
{
    SetActive(UI, false);
    co_await NextFrame();
    Social::ShareScreen();
    co_await NextFrame();
    SetActive(UI, true);
}

}
