#pragma once

#include "Collection/Album/Details/UICardDetailView.h"
#include "Collection/Album/Details/UIJournalCardDetailView.h"
#include "Collection/Album/Viewer/Card3DPopup.h"
#include "Themes/ThemeAsset.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Shows a card that the player has tapped in the album, and hardly anything about one that the player lacks.
class GalleryCardDetailsPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// Has "Bronze", "Silver" and "Gold".
    Q_PROPERTY(OlvexApp::ThemeAsset* theme MEMBER m_Theme)
    /// Page 0 is for cards that the player lacks, page 1 for all others.
    Q_PROPERTY(OlvexApp::PageSelector* stateHandler MEMBER m_StateHandler)
    Q_PROPERTY(OlvexApp::BaseButton* closeButton MEMBER m_CloseButton)
    Q_PROPERTY(OlvexApp::BaseButton* showInAlbumButton MEMBER m_ShowInAlbumButton)
    /// Where the card was in the album.
    Q_PROPERTY(QRectF origin MEMBER m_Origin NOTIFY cardChanged)

    // Of an unknown card
    /// A dash for each letter.
    Q_PROPERTY(QString nameUnknown MEMBER m_NameUnknown NOTIFY cardChanged)
    Q_PROPERTY(QString kind MEMBER m_Kind NOTIFY cardChanged)

    // Of an owned one
    Q_PROPERTY(OlvexApp::Card3DPopup* card3DView MEMBER m_Card3DView)
    Q_PROPERTY(QQuickItem* infoContent MEMBER m_InfoContent)
    Q_PROPERTY(OlvexApp::UICardDetailView* roleInfo MEMBER m_RoleInfo)
    Q_PROPERTY(OlvexApp::UIJournalCardDetailView* storyInfo MEMBER m_StoryInfo)
    Q_PROPERTY(QQuickItem* descriptionPanel MEMBER m_DescriptionPanel)
    Q_PROPERTY(OlvexApp::BaseButton* descriptionOpenButton MEMBER m_DescriptionOpenButton)
    Q_PROPERTY(OlvexApp::BaseButton* view3DButton MEMBER m_View3DButton)
    Q_PROPERTY(OlvexApp::BaseButton* videoButton MEMBER m_VideoButton)
    Q_PROPERTY(OlvexApp::BaseButton* arButton MEMBER m_ARButton)

public:
    enum class ECloseResult
    {
        Normal,
        ShowInAlbum
    };

    /// Ends when the popup has closed. `newPage` adds a button that leads to the card's page in the album.
    Task<ECloseResult> Init(std::shared_ptr<const Card> card, bool owned, bool newPage,
                            const QQuickItem* tappedPlace = nullptr);

    void Close() override;
    void BackPressed() override { Close(); }
    void OnShowInAlbum();
    Q_INVOKABLE void ShowDescription(bool isShown);

    Card3DPopup* Card3DView() const { return m_Card3DView; }

signals:
    void cardChanged();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void ShowOwned();
    void PlayVideo(BaseButton*);
    void TryOpenAR(BaseButton*);
    void OnPopupChanged(Popup* topPopup);

    ThemeAsset* m_Theme = nullptr;
    PageSelector* m_StateHandler = nullptr;
    BaseButton* m_CloseButton = nullptr;
    BaseButton* m_ShowInAlbumButton = nullptr;
    QRectF m_Origin;
    QString m_NameUnknown;
    QString m_Kind;
    Card3DPopup* m_Card3DView = nullptr;
    QQuickItem* m_InfoContent = nullptr;
    UICardDetailView* m_RoleInfo = nullptr;
    UIJournalCardDetailView* m_StoryInfo = nullptr;
    QQuickItem* m_DescriptionPanel = nullptr;
    BaseButton* m_DescriptionOpenButton = nullptr;
    BaseButton* m_View3DButton = nullptr;
    BaseButton* m_VideoButton = nullptr;
    BaseButton* m_ARButton = nullptr;

    std::shared_ptr<const Card> m_Card;
    ECloseResult m_CloseResult = ECloseResult::Normal;
    TaskSource<ECloseResult> m_CloseTask;
};

}
