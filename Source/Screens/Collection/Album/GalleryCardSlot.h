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
    /// The card's number in the album, from 1. 0 for an empty place.
    Q_PROPERTY(int number MEMBER m_Number NOTIFY changed)
    Q_PROPERTY(bool isNew MEMBER m_IsNew NOTIFY changed)
    /// Has the triggers "Out", when the player takes the card out, and "In", when it comes back. Both lead to
    /// states of the same names.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)

public:
    static constexpr char BADGE_SCOPE[] = "album";

    enum class State
    {
        /// Invisible
        None,
        /// A free place after the player's cards, on the pages that show only those.
        EmptySlot,
        /// A card that the player doesn't own. Only its number is shown.
        CardUnknown,
        CardOwned
    };

    /// A new card has a badge until the player has looked at it.
    void Init(std::shared_ptr<const OlvexApp::Card> card, int num, State state, bool isNewCard,
              std::function<bool()> canHandleClickRequest, Handler<GalleryCardSlot*> clickHandler);
    const QQuickItem* CardPlace() const { return m_StateGroup; }
    void OnDetailsUIClosed() { m_Animator->SetTrigger(QStringLiteral("In")); }
    /// Shows the card in its place at once, without the animation.
    void PutBack() { m_Animator->Reset(); }
    /// True until the card has flown back to its place.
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
