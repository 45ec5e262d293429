#pragma once

#include "Cards/Card.h"
#include "Component.h"
#include "World/Place.h"
#include "World/World.h"

namespace OlvexApp {

/// A printed card as a thing in the `World`, with a front, a back and an edge.
class PhysicalCardView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* place MEMBER m_Place WRITE SetPlace)
    // Addresses of pictures, below the media root
    Q_PROPERTY(QString front READ Front NOTIFY cardChanged)
    Q_PROPERTY(QString back READ Back NOTIFY cardChanged)
    /// Is shown until the front is there.
    Q_PROPERTY(QString thumbnail READ Thumbnail NOTIFY cardChanged)
    /// The card and its pictures are wider than they are high.
    Q_PROPERTY(bool isWide READ IsWide NOTIFY cardChanged)
    /// Shows the common back of all cards, so that the player can't tell yet which card it is.
    Q_PROPERTY(bool isSecret MEMBER m_IsSecret NOTIFY cardChanged)
    /// The direction that the front faces. Towards the viewer it is (0, 0, -1).
    Q_PROPERTY(QVector3D facing READ Facing NOTIFY turned)

public:
    /// The card's year and rarity decide which template it gets.
    static PhysicalCardView* Spawn(std::shared_ptr<const OlvexApp::Card> card, Place* parent, World* world);
    virtual void SetCard(std::shared_ptr<const OlvexApp::Card> card);

    Place* GetPlace() const { return m_Place; }
    bool IsWide() const;
    void KeepSecret();
    std::shared_ptr<const OlvexApp::Card> Card;

signals:
    void cardChanged();
    void turned();

private:
    void SetPlace(Place* place);
    QString Front() const { return Card ? Card->PhysicalFrontImageAddr() : QString(); }
    QString Back() const { return Card ? Card->PhysicalBackImageAddr() : QString(); }
    QString Thumbnail() const { return Card ? Card->ThumbnailAddr() : QString(); }
    QVector3D Facing() const;

    Place* m_Place = nullptr;
    bool m_IsSecret = false;
};

}
