#pragma once

#include "Sound/SoundAssetBundle.h"

#include <QStringList>

namespace OlvexApp {

/// The look of the show in which a redeemed card appears. Colours are written like "#ffcf4a", pictures are
/// files among the assets.
struct RedeemLook
{
    Q_GADGET
    /// In seconds, until the player may go on.
    Q_PROPERTY(double length MEMBER Length)
    /// How often the light grows before the card turns over.
    Q_PROPERTY(int swells MEMBER Swells)
    /// How strong the effects are when the card appears, from 0 to 1.
    Q_PROPERTY(double force MEMBER Force)
    /// The id of the text that tells what the player has got.
    Q_PROPERTY(QString title MEMBER Title)
    Q_PROPERTY(QString sky MEMBER Sky)
    Q_PROPERTY(QString ground MEMBER Ground)
    Q_PROPERTY(QString light MEMBER Light)
    Q_PROPERTY(QStringList sparks MEMBER Sparks)
    /// A picture behind the card, and how many times a minute it turns.
    Q_PROPERTY(QString scenery MEMBER Scenery)
    Q_PROPERTY(double turns MEMBER Turns)
    /// How many cards fly up together. One alone is the redeemed card itself.
    Q_PROPERTY(int cards MEMBER Cards)

public:
    bool operator==(const RedeemLook&) const = default;

    double Length = 3;
    int Swells = 1;
    double Force = 0;
    QString Title;
    QString Sky = QStringLiteral("black");
    QString Ground = QStringLiteral("black");
    QString Light = QStringLiteral("white");
    QStringList Sparks;
    QString Scenery;
    double Turns = 0;
    int Cards = 1;
};
BOOST_DESCRIBE_STRUCT(RedeemLook, (),
                      (Length, Swells, Force, Title, Sky, Ground, Light, Sparks, Scenery, Turns, Cards))

/// How a redeemed card or pack is shown. Each such show is a bundle of its own.
struct RedeemFeedbackAssets
{
    /// Finds a show by its name in `RedeemAssetBundle`. Null if there is no such bundle.
    static std::shared_ptr<const RedeemFeedbackAssets> Load(const QString& animation);

    SharedSound Sound;
    RedeemLook Look;
};
BOOST_DESCRIBE_STRUCT(RedeemFeedbackAssets, (), (Sound, Look))

}
