#pragma once

#include "Cards/Card.h"
#include "Cards/ECardVariation.h"
#include "Decimal.h"

namespace OlvexApp {

struct JournalCard : Card
{};
BOOST_DESCRIBE_STRUCT(JournalCard, (Card), ())

/// A card that isn't in the catalogue: a whole pack that was redeemed with one code, or a card that this
/// client doesn't know. It has only an id, which is enough to load its pictures.
struct MultiCard : Card
{
    explicit MultiCard(const QString& code) { Id = code; }
};

struct BoosterCardScores
{
    int UseCount = 0;
};
BOOST_DESCRIBE_STRUCT(BoosterCardScores, (), (UseCount))

struct BoosterCard : Card, IVariationCard
{
    ECardVariation Variation{};
    BoosterCardScores Scores;

    ECardVariation GetVariation() const override { return Variation; }
    void SetVariation(ECardVariation variation) override { Variation = variation; }
};
BOOST_DESCRIBE_STRUCT(BoosterCard, (Card), (Variation, Scores))

struct RefereeCardScores
{
    Decimal RedCardAverage;
    Decimal YellowCardAverage;
    Decimal PenaltyAverage;
    int Decisiveness = 0;
};
BOOST_DESCRIBE_STRUCT(RefereeCardScores, (),
                      (RedCardAverage, YellowCardAverage, PenaltyAverage, Decisiveness))

struct RefereeCard : Card, IVariationCard
{
    ECardVariation Variation{};
    QString Flag;
    RefereeCardScores Scores;

    ECardVariation GetVariation() const override { return Variation; }
    void SetVariation(ECardVariation variation) override { Variation = variation; }
};
BOOST_DESCRIBE_STRUCT(RefereeCard, (Card), (Variation, Flag, Scores))

}
