#pragma once

#include "Animator.h"
#include "Cards/Card.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// One of the twelve places on a page of the album.
class GalleryCardSlot : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    /// Its pages are named after the states.
    Q_PROPERTY(OlvexApp::PageSelector* stateGroup MEMBER m_StateGroup)
    Q_PROPERTY(QString thumbnail MEMBER m_Thumbnail NOTIFY changed)
    Q_PROPERTY(QUrl fallbackThumbnail READ FallbackThumbnail CONSTANT)
    /// In the album, from 1. 0 for an empty place.
    Q_PROPERTY(int number MEMBER m_Number NOTIFY changed)
    Q_PROPERTY(bool isNew MEMBER m_IsNew NOTIFY changed)
    /// Has the triggers "Out", when the player takes the card out, and "In", when it comes back. Both lead to
    /// states of the same names.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)

public:
    static constexpr char BADGE_SCOPE[] = "album";

    enum class State
    {
        None,
        /// For a card that the player may get one day.
        EmptySlot,
        CardUnknown,
        CardOwned
    };

    /// Of an empty place, `newCardSlot` says that it waits for a card.
    void Init(std::shared_ptr<const OlvexApp::Card> card, int num, bool owned, bool newCardSlot,
              std::function<bool()> canHandleClickRequest, Handler<GalleryCardSlot*> clickHandler);
    /// Where the card lies.
    const QQuickItem* CardPlace() const { return m_StateGroup; }
    void OnDetailsUIClosed() { m_Animator->SetTrigger(QStringLiteral("In")); }
    /// The card is back at once.
    void PutBack() { m_Animator->Reset(); }
    /// The card is before the player's eyes, or on its way back.
    bool IsCardOut() const;

    std::shared_ptr<const OlvexApp::Card> Card;

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    static QUrl FallbackThumbnail();
    void Take(BaseButton*);

    PageSelector* m_StateGroup = nullptr;
    QString m_Thumbnail;
    int m_Number = 0;
    bool m_IsNew = false;
    Animator* m_Animator = nullptr;
    std::function<bool()> m_CanHandleClickRequest;
    Handler<GalleryCardSlot*> m_ClickHandler;
};

}
