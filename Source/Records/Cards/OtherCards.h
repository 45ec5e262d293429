#pragma once

#include "Cards/Card.h"
#include "Cards/ECardVariation.h"
#include "Decimal.h"

namespace OlvexApp {

struct JournalCard : Card
{};
BOOST_DESCRIBE_STRUCT(JournalCard, (Card), ())

/// Stands for a pack of cards that were redeemed with one code. No catalogue has it.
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
