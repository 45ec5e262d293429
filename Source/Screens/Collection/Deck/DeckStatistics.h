#pragma once

#include "Cards/DigitalCard.h"

#include <QColor>
#include <QObject>
#include <QUrl>

#include <array>

namespace OlvexApp {

/// One of the three most frequent attributes of a deck.
struct DeckPaStatsItem
{
    Q_GADGET
    Q_PROPERTY(bool shown MEMBER IsShown)
    Q_PROPERTY(QUrl icon MEMBER Icon)
    Q_PROPERTY(QColor color MEMBER Color)
    Q_PROPERTY(QString count MEMBER CountText)
    Q_PROPERTY(QString ratio MEMBER RatioText)

public:
    bool IsShown = false;
    QUrl Icon;
    QColor Color;
    /// How many cards have the attribute.
    QString CountText;
    /// The average assist of these cards.
    QString RatioText;
};

/// What a deck is worth, in numbers that players compare.
struct DeckStatistics
{
    Q_GADGET
    Q_PROPERTY(QString energy MEMBER Energy)
    Q_PROPERTY(QString attack MEMBER Attack)
    Q_PROPERTY(QString defense MEMBER Defense)
    Q_PROPERTY(QString assist MEMBER Assist)
    Q_PROPERTY(OlvexApp::DeckPaStatsItem left READ Left)
    Q_PROPERTY(OlvexApp::DeckPaStatsItem middle READ Middle)
    Q_PROPERTY(OlvexApp::DeckPaStatsItem right READ Right)

public:
    using CardList = std::vector<std::shared_ptr<const DigitalCard>>;

    /// Computes averages. Attack counts only cards whose attack is at least as high as their defense, and the
    /// other way round. Assist adds up only the cards with the shown attributes, but divides by the number of
    /// all cards.
    static DeckStatistics Of(const CardList& cards);

    /// A color for each attribute, in the order of the `EPersonalAttrib` values.
    static QList<QColor> AttributeColors();

    const DeckPaStatsItem& Left() const { return PaStatsItems[0]; }
    const DeckPaStatsItem& Middle() const { return PaStatsItems[1]; }
    const DeckPaStatsItem& Right() const { return PaStatsItems[2]; }

    QString Energy = "0";
    QString Attack = "0";
    QString Defense = "0";
    QString Assist = "0";
    /// From left to right. If the deck has only one attribute, it is in the middle. Two are at the sides.
    std::array<DeckPaStatsItem, 3> PaStatsItems;
};

}
