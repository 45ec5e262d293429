/*
 * Fills the popup for one tapped card and reports through a task how it was closed. Init sets what
 * both kinds of card need and switches off the controls that an unknown card must not offer;
 * ShowOwned then adds the details of an owned one. The buttons wired in OnCreated act on the card
 * that Init has stored. The task gets its result in Close, or in OnDestroyed if the popup goes
 * away without it.
 */
#include "Collection/Album/GalleryCardDetailsPopup.h"

#include "Analytics/Analytics.h"
#include "Cards/AlbumCardType.h"
#include "Dialogs/CameraPermissionHandler.h"
#include "Manager/UIManager.h"
#include "PhysicalCards/AR/ARRoot.h"
#include "PhysicalCards/AR/ARSupportChecker.h"
#include "PhysicalCards/Film/VideoPlayerPopup.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Themes/Themable.h"

namespace OlvexApp {

void GalleryCardDetailsPopup::OnCreated()
{
    m_CloseButton->OnClick.Add({this, [this](BaseButton*) { Close(); }});
    m_ShowInAlbumButton->OnClick.Add({this, [this](BaseButton*) { OnShowInAlbum(); }});
    const auto openDescription = [this](BaseButton*) {
        Analytics::DesignEvent("Menu:Album:ThumbnailClicked:Description");
        ShowDescription(true);
    };
    m_DescriptionOpenButton->OnClick.Add({this, openDescription});
    const auto openViewer = [this](BaseButton*) {
        Analytics::DesignEvent("Menu:Album:ThumbnailClicked:3DViewer");
        Card3DPopup::Open(m_Card);
    };
    m_View3DButton->OnClick.Add({this, openViewer});
    m_VideoButton->OnClick.Add({this, &GalleryCardDetailsPopup::PlayVideo});
    m_ARButton->OnClick.Add({this, &GalleryCardDetailsPopup::TryOpenAR});
}

// Themes exist for three looks only, so the other rarities share "Bronze". Without a default
// label, the compiler can warn when a new rarity isn't handled here.
static QString ThemeOf(ECardRarity rarity)
{
    switch (rarity) {
    case ECardRarity::Advanced: return QStringLiteral("Silver");
    case ECardRarity::Premium: return QStringLiteral("Gold");
    case ECardRarity::Basic:
    case ECardRarity::WorldCup:
    case ECardRarity::COUNT: break;
    }
    return QStringLiteral("Bronze");
}

Task<GalleryCardDetailsPopup::ECloseResult> GalleryCardDetailsPopup::Init(std::shared_ptr<const Card> card,
                                                                          bool owned, bool newPage,
                                                                          const QQuickItem* tappedPlace)
{
    // The card must not be null, since its name and rarity are read below without a check.
    m_Card = std::move(card);
    // Converts the place into the popup's own coordinates. Without a tapped place, the origin
    // stays an empty rectangle.
    if (tappedPlace) m_Origin = mapRectFromItem(tappedPlace, tappedPlace->boundingRect());
    // Spaces count too: a name like "Red Star" becomes eight dashes.
    m_NameUnknown = QString(m_Card->Name.size(), '-');
    m_Kind = StringHelper::Translate(StringIds::Gallery::GetAlbumCardTypeId(m_Card.get()));
    emit cardChanged();

    SetActive(m_ShowInAlbumButton, newPage);
    m_StateHandler->SetPage(owned ? 1 : 0, false);
    ThemableExt::SetThemeInChildren(this, *m_Theme, ThemeOf(m_Card->Rarity()));
    SetActive(m_Card3DView, owned);
    SetActive(m_View3DButton, owned);
    SetActive(m_VideoButton, owned && !m_Card->VideoLink.trimmed().isEmpty());
    SetActive(m_ARButton, owned);
    // Provisional for an owned card: ShowOwned decides again, once it knows whether there are
    // scores and a description.
    SetActive(m_DescriptionOpenButton, owned);
    if (owned) ShowOwned();
    return m_CloseTask.GetTask();
}

void GalleryCardDetailsPopup::ShowOwned()
{
    // Null for a card that isn't a RoleCard. Such a card goes to the story view, which needs just
    // its name and description.
    const auto role = std::dynamic_pointer_cast<const RoleCard>(m_Card);
    SetActive(m_RoleInfo, role != nullptr);
    SetActive(m_StoryInfo, !role);
    if (role)
        m_RoleInfo->InspectCard(role);
    else
        m_StoryInfo->InspectCard(*m_Card);
    // A card without scores shows its description in their place anyway.
    const bool hasDescription = !m_Card->Description.trimmed().isEmpty();
    // The button is needed only where scores take the place of the description, and where there is
    // a text to open. The role view must have inspected the card before it is asked for scores.
    SetActive(m_DescriptionOpenButton, m_RoleInfo->HasScores() && hasDescription);
    ShowDescription(false);

    m_Card3DView->Play(m_Card);
    UIManager::Instance()->OnPopupChanged.Add({this, &GalleryCardDetailsPopup::OnPopupChanged});
    Analytics::DesignEvent("Menu:Album:ThumbnailClicked:Opened");
}

void GalleryCardDetailsPopup::ShowDescription(bool isShown)
{
    SetActive(m_InfoContent, !isShown);
    SetActive(m_DescriptionPanel, isShown);
}

void GalleryCardDetailsPopup::PlayVideo(BaseButton*)
{
    if (!m_Card) return Log::Warning(QStringLiteral("Something went wrong, m_Card is null"));
    VideoPlayerPopup::Open(m_Card->VideoLink);
}

void GalleryCardDetailsPopup::TryOpenAR(BaseButton*)
{
    const Handler<> open(this, [this] {
        Analytics::DesignEvent("Menu:Album:ThumbnailClicked:AR Button");
        Close();
        ARRoot::Open();
    });
    // Device support is checked first, then the camera permission. Only when both are given does
    // `open` run, so a refusal leaves this popup open.
    ARSupportChecker::CallIfSupported(
        {this, [open] { CameraPermissionHandler::CallIfHasCameraPermission(open); }});
}

/// Hides the 3D card while another popup covers this one.
void GalleryCardDetailsPopup::OnPopupChanged(Popup* topPopup) { SetActive(m_Card3DView, topPopup == this); }

void GalleryCardDetailsPopup::OnShowInAlbum()
{
    // Has to be set before Close, which hands this value to whoever awaits the task.
    m_CloseResult = ECloseResult::ShowInAlbum;
    Close();
}

void GalleryCardDetailsPopup::Close()
{
    m_CloseButton->SetInteractable(false);
    m_CloseTask.SetResult(m_CloseResult);
    Popup::Close();
}

/// `ClearPopupStack` destroys the popup without calling `Close`.
void GalleryCardDetailsPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    m_CloseTask.SetResult(ECloseResult::Normal);
}

}
