#pragma once

#include "Cards/Card.h"
#include "Cards/ECardVariation.h"
#include "RestAPI/CardsRecords.h"
#include "UTuple.h"

#include <QStringList>

#include <vector>

namespace OlvexApp {

/// Chooses the animation for a redeemed card or pack. The rules come with the bundle "redeems".
struct RedeemAssetBundle
{
    enum class ECardType
    {
        None = 0,
        Coach = 1,
        Player = 2,
        RoleCard = Coach | Player,
        Journal = 4,
        Staff = 8,
        Stadium = 16,
        Referee = 32,
        Booster = 64
    };

    /// All animations. The rules and the bundles use these names.
    enum class RedeemAnimationType
    {
        Club,
        League,
        MagicTwin,
        VanillaBasic,
        VanillaAdvanced,
        VanillaPremium,
        BestMoment,
        Signature,
        TransferMarket,
        Prime,
        Coach,
        Captain,
        Comic,
        Royal,
        Master,
        MostWanted,
        OlvexShow,
        RockStar,
        DigiKala,
        WorldCup,
        SummerFestival
    };
    BOOST_DESCRIBE_NESTED_ENUM(RedeemAnimationType, Club, League, MagicTwin, VanillaBasic, VanillaAdvanced,
                               VanillaPremium, BestMoment, Signature, TransferMarket, Prime, Coach, Captain,
                               Comic, Royal, Master, MostWanted, OlvexShow, RockStar, DigiKala, WorldCup,
                               SummerFestival)

    /// A rule holds for cards that meet all of its conditions.
    struct CardToRedeemAnimationRelation
    {
        /// Any of these kinds, or all kinds for `None`.
        ECardType CardType{};
        /// `None` fits all cards.
        ECardVariation Variation{};
        bool MatchRarity = false;
        ECardRarity Rarity{};
        QString RedeemAnimationName;
    };

    static ECardType GetCardType(const Card& card);

    QString GetSingleCardAnimationName(const Card& card) const;
    QString GetMultiCardAnimationName(EMultiRedeemSubType subType) const;
    /// All names that the two functions above can return, without repetitions.
    QStringList GetAllRedeemAnimationNames() const;

    /// The first rule that holds decides.
    std::vector<CardToRedeemAnimationRelation> SingleCardToRedeemAnimationRelations{};
    QString SingleFallbackRedeemAnimationName = QStringLiteral("VanillaBasic");
    std::vector<UTuple<EMultiRedeemSubType, QString>> MultiRedeemAnimationRelations{};
    QString MultiFallbackRedeemAnimationName = QStringLiteral("Club");
};
BOOST_DESCRIBE_STRUCT(RedeemAssetBundle::CardToRedeemAnimationRelation, (),
                      (CardType, Variation, MatchRarity, Rarity, RedeemAnimationName))
BOOST_DESCRIBE_STRUCT(RedeemAssetBundle, (),
                      (SingleCardToRedeemAnimationRelations, SingleFallbackRedeemAnimationName,
                       MultiRedeemAnimationRelations, MultiFallbackRedeemAnimationName))

}
