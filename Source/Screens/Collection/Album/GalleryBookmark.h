#pragma once

#include "Cards/Card.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// A tab at the album's edge, which leads to the cards of a year or of a rarity.
class GalleryBookmark : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY changed)
    Q_PROPERTY(QString cardCount MEMBER m_CardCount NOTIFY changed)
    /// The album shows these cards now.
    Q_PROPERTY(bool state READ State NOTIFY changed)

public:
    /// The tab for the player's own cards.
    void Init(Handler<GalleryBookmark*> clickHandler);
    void Init(int year, Handler<GalleryBookmark*> clickHandler);
    void Init(ECardRarity rarity, Handler<GalleryBookmark*> clickHandler);
    void UpdateStates(int userCards, int totalCards);

    bool State() const { return m_State; }
    void SetState(bool state);

    int Year = -1;
    ECardRarity Rarity{-1};

signals:
    void changed();

private:
    void Listen(Handler<GalleryBookmark*> clickHandler);

    QString m_Name;
    QString m_CardCount;
    bool m_State = false;
};

}
