/*
 * Declares the answers about printed cards, redeemed codes, the album and digital cards. The
 * catalogue keeps one typed list for each kind of card, and `GetAllCards` joins them into a list
 * of the base type. Printed and digital cards have separate namespaces, since both have an
 * `InfoResp`.
 */
#pragma once

#include "Cards/DigitalCard.h"
#include "Cards/OtherCards.h"
#include "Cards/RoleCards.h"
#include "DateTime.h"
#include "OrderedMap.h"
#include "RawJson.h"

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

enum class ERedeemType
{
    Single = 0,
    Multi = 1
};
BOOST_DESCRIBE_ENUM(ERedeemType, Single, Multi)

BOOST_DEFINE_ENUM_CLASS(EMultiRedeemSubType, Club, Variation, League, MagicTwin)

namespace RestAPI::Cards {

/// All printed cards.
struct InfoResp
{
    // Optional, so that a missing list differs from an empty one: `GetAllCards` throws for the
    // first and adds nothing for the second. The plain vectors below can't show that difference.
    std::optional<std::vector<std::shared_ptr<PlayerCard>>> Players;
    std::optional<std::vector<std::shared_ptr<CoachCard>>> Coaches;
    std::vector<std::shared_ptr<JournalCard>> Journals;
    std::vector<std::shared_ptr<StaffCard>> Staffs;
    std::vector<std::shared_ptr<StadiumCard>> Stadiums;
    std::vector<std::shared_ptr<RefereeCard>> Referees;
    std::vector<std::shared_ptr<BoosterCard>> Boosters;

    /// In the order of the members. Throws without players or coaches.
    std::vector<std::shared_ptr<Card>> GetAllCards() const;
};
BOOST_DESCRIBE_STRUCT(InfoResp, (), (Players, Coaches, Journals, Staffs, Stadiums, Referees, Boosters))

struct RedeemResp
{
    enum class EStatus
    {
        Success = 0,
        NotExists = 1,
        AlreadyUsedByUser = 2,
        AlreadyUsedByAnotherUser = 3
    };

    // Until they are filled, the three enums are zero, which reads as `Success`, `Single` and
    // `Club`.
    EStatus Status{};
    ERedeemType Type{};
    EMultiRedeemSubType SubType{};
    /// The code of the card, or of the pack.
    QString CardId{};
    RawJson Payload{};
    /// The cards of a pack.
    std::vector<QString> More{};
};
BOOST_DESCRIBE_STRUCT(RedeemResp, (), (Status, Type, SubType, CardId, Payload, More))

struct AlbumResp
{
    /// How many the player has of each card, by its code.
    OrderedMap<QString, int> Items;
};
BOOST_DESCRIBE_STRUCT(AlbumResp, (), (Items))

}

namespace RestAPI::DigitalCards {

struct InfoResp
{
    std::vector<std::shared_ptr<DigitalCard>> Cards;
};
BOOST_DESCRIBE_STRUCT(InfoResp, (), (Cards))

struct LibraryResp
{
    struct Item
    {
        int Id = 0;
        DateTime ObtainedDate;
    };

    std::vector<Item> Items;

    // In JSON the list is called "ids", though each entry holds a date as well as an id.
    static constexpr JsonName JsonNames[] = {{"Items", "ids"}};
};
// The nested struct needs a describe line of its own; the one for `LibraryResp` covers only
// `Items` itself.
BOOST_DESCRIBE_STRUCT(LibraryResp::Item, (), (Id, ObtainedDate))
BOOST_DESCRIBE_STRUCT(LibraryResp, (), (Items))

}

}
