#pragma once

#include "Badges/BadgeManager.h"
#include "Cards/Card.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// What a grid of printed cards can be narrowed to.
enum class ECardFilter
{
    All,
    Defense,
    Forward,
    MidFielder,
    GoalKeeper,
    Coach,
    Journal
};

/// A printed card of the player in a grid. Nothing uses it yet.
class UICardThumbnail : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString thumbnail READ Thumbnail NOTIFY changed)
    Q_PROPERTY(int count MEMBER m_Count NOTIFY changed)
    Q_PROPERTY(bool selected MEMBER m_IsSelected NOTIFY changed)
    /// The player hasn't looked at it yet.
    Q_PROPERTY(bool isNew MEMBER m_IsNew NOTIFY changed)

public:
    static constexpr char BADGE_SCOPE[] = "album";

    void Init(std::shared_ptr<const OlvexApp::Card> card, int count);
    void ShowBorder(bool isShown);

    static ECardFilter CardToFilter(const OlvexApp::Card* card);

    std::shared_ptr<const OlvexApp::Card> Card;
    /// The card's kind. `All` if no other filter shows the card.
    ECardFilter Filter = ECardFilter::All;

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    QString Thumbnail() const { return Card ? Card->ThumbnailAddr() : QString(); }
    void OnBadgeChanged(const BadgeChangedEvent& event);
    void LookAt(BaseButton*);

    int m_Count = 0;
    bool m_IsSelected = false;
    bool m_IsNew = false;
};

}
