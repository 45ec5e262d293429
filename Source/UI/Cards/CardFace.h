#pragma once

#include <QObject>
#include <QUrl>

namespace BattleEngine {
struct CardInfoDto;
}

namespace OlvexApp {

struct DigitalCard;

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
    Q_PROPERTY(QString figure MEMBER Figure)
    Q_PROPERTY(QUrl unknownFigure READ UnknownFigure)
    Q_PROPERTY(QString club MEMBER Club)

public:
    /// As a battle knows it. The catalogue may lack the card.
    static CardFace Of(const BattleEngine::CardInfoDto& info, const DigitalCard* card);

    /// Until the footballer's picture has come.
    QUrl UnknownFigure() const;

    QString Name;
    int Energy = 0;
    /// An `EDigitalCardRarity`.
    int Rarity = 0;
    QUrl AttributeIcon;
    QUrl FunctionIcon;
    QUrl TriggerIcon;
    QUrl FormationIcon;
    /// The card's owner gains by its ability.
    bool IsBeneficial = false;
    QUrl TraitIcon;
    // Addresses of the media server.
    QString Figure;
    QString Club;
};

}
