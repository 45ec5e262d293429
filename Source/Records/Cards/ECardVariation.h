/*
 * Names the series of printed cards and gives cards that have one a common interface.
 * `BoosterCard` and `RefereeCard` derive from it beside `Card`, so code that holds a `Card` can
 * reach the series by a `dynamic_cast`. An unset series is `None`, the first entry.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace OlvexApp {

/// The series that a printed card belongs to.
BOOST_DEFINE_ENUM_CLASS(ECardVariation, None, Signature, Luxury, BallonDor, Bundesliga, Future, LaLiga,
                        PremierLeague, SerieA, UCL, Euro2024, Summer2024, Prime, Shield, GoldenLimited,
                        Royale, SilverLimited, TOTY, CopaAmerica, Euro, WorldCup, Nowruz1404, Comic, Masters,
                        MostWanted, Captain, BestMoment, TransferMarket, Rockstar, OlvexShow, FairPlay,
                        NewAge, Underrated, WallBreak, Digikala, HyperStar, SummerFestival, BackToSchool,
                        SummerFestivalVip, BackToSchoolVip, ExtraTime, Street, BrickLegends, Casting,
                        GameMode, TopFive, BadBoy, Glory, GoalCelebration, TopPlayer, Versus)

/// A card of a series.
struct IVariationCard
{
    // Lets a card be deleted through a pointer to this interface.
    virtual ~IVariationCard() = default;
    virtual ECardVariation GetVariation() const = 0;
    virtual void SetVariation(ECardVariation variation) = 0;
};

}
