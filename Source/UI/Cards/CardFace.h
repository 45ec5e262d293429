#pragma once

#include "Cards/DigitalCard.h"

#include <QObject>
#include <QUrl>

namespace OlvexApp {

/// What is printed on a card, as templates draw it.
struct CardFace
{
    Q_GADGET
    Q_PROPERTY(QString name MEMBER Name)
    Q_PROPERTY(int energy MEMBER Energy)
    Q_PROPERTY(int rarity MEMBER Rarity)
    Q_PROPERTY(QUrl attributeIcon MEMBER AttributeIcon)
    Q_PROPERTY(QUrl functionIcon MEMBER FunctionIcon)
    Q_PROPERTY(QUrl triggerIcon MEMBER TriggerIcon)
    Q_PROPERTY(QUrl formationIcon MEMBER FormationIcon)
    Q_PROPERTY(bool beneficial MEMBER IsBeneficial)
    Q_PROPERTY(QUrl traitIcon MEMBER TraitIcon)
    Q_PROPERTY(bool hasAbilities READ HasAbilities)
    Q_PROPERTY(QString figure MEMBER Figure)
    Q_PROPERTY(QString smallFigure MEMBER SmallFigure)
    Q_PROPERTY(QUrl unknownFigure READ UnknownFigure)
    Q_PROPERTY(QString club MEMBER Club)
    Q_PROPERTY(QUrl unknownClub READ UnknownClub)

public:
    /// From the data of a battle. `card` is null if the catalogue lacks the card.
    static CardFace Of(const BattleEngine::CardInfoDto& info, const DigitalCard* card);
    /// A card of the catalogue as a battle would know it.
    static BattleEngine::CardInfoDto InfoOf(const DigitalCard& card);

    bool operator==(const CardFace&) const = default;

    bool HasAbilities() const { return !FunctionIcon.isEmpty() || !TraitIcon.isEmpty(); }
    // Shown until the pictures have loaded.
    QUrl UnknownFigure() const;
    QUrl UnknownClub() const;

    QString Name;
    int Energy = 0;
    /// An `EDigitalCardRarity`.
    int Rarity = 0;
    QUrl AttributeIcon;
    QUrl FunctionIcon;
    QUrl TriggerIcon;
    QUrl FormationIcon;
    /// The ability helps the card's own team or harms the other one.
    bool IsBeneficial = false;
    QUrl TraitIcon;
    // Addresses of the media server.
    QString Figure;
    QString SmallFigure;
    QString Club;
};

}
