/*
 * Builds on first use the list of codes with what each is worth, then an index to look them up.
 * Packs picks the footballers of every pack, and PrintedCodes adds the single cards, shuffles them
 * all and draws letters for each copy. One seeded generator serves both steps, so their order
 * decides which codes come out.
 */
#include "Catalogue/Printed/PrintedCodes.h"

#include "Catalogue/Printed/PrintedCards.h"
#include "Catalogue/Squads.h"
#include "JsonHelper.h"

#include <QHash>

#include <random>
#include <set>

using namespace OlvexApp;
using OlvexApp::RestAPI::Cards::RedeemResp;

namespace LocalServer::Catalogue {

static constexpr int CopiesOfEachCard = 50;
static constexpr int LargestPack = 5;

/// The last `count` footballers that match. Better ones stand later in the catalogue.
template <class Match>
static std::vector<QString> BestFootballers(int count, Match match)
{
    std::vector<QString> codes;
    for (const std::shared_ptr<PlayerCard>& card : *PrintedCards().Players)
        if (match(*card)) codes.push_back(card->Id);
    // With a count of 5 and eight matches, the first three go. With fewer matches than the count,
    // all stay.
    if (int(codes.size()) > count) codes.erase(codes.begin(), codes.end() - count);
    return codes;
}

static std::vector<RedeemResp> Packs()
{
    using enum EMultiRedeemSubType;
    using Card = PlayerCard;
    const auto isOrdinary = [](const Card& card) { return card.Variation == ECardVariation::None; };

    std::vector<RedeemResp> packs;
    // The kind gives the group and the number the place in it, so packs of different kinds can
    // share a number.
    const auto add = [&](EMultiRedeemSubType kind, int number, const QString& payload, auto match) {
        packs.push_back(
            {.Type = ERedeemType::Multi,
             .SubType = kind,
             .CardId = PrintedCardCode(25, ECardRarity::Premium, 31 + int(kind), number),
             .Payload = payload.isEmpty() ? RawJson() : RawJson(JsonHelper::SerializeUTF8(payload)),
             .More = BestFootballers(kind == MagicTwin ? 2 : LargestPack, match)});
    };
    // Sorted, so a league's number follows from its name, not from the order of the clubs. Alborz
    // comes before Khazar and gets 1.
    std::set<QString> leagues;
    for (int number = 1; const Squad& squad : Squads()) {
        const auto isOfClub = [&](const Card& card) { return card.Club == squad.Club && isOrdinary(card); };
        add(Club, number, squad.Club, isOfClub);
        add(MagicTwin, number, {}, isOfClub);
        leagues.insert(squad.League);
        ++number;
    }
    for (int number = 1; const QString& league : leagues) {
        add(League, number, league, [&](const Card& card) {
            return card.League == league && isOrdinary(card) && card.Rarity() == ECardRarity::Premium;
        });
        add(Variation, number, EnumName(ECardVariation::WorldCup), [&](const Card& card) {
            return card.League == league && card.Variation == ECardVariation::WorldCup;
        });
        ++number;
    }
    return packs;
}

/// Ten letters without those that look like others.
static QString Letters(std::mt19937_64& random)
{
    // These are 22 letters, without I, J, O and Q. A draw of 45 gives 45 % 22 = 1, a B.
    static constexpr QLatin1String letters("ABCDEFGHKLMNPRSTUVWXYZ");
    QString code(10, Qt::Uninitialized);
    for (QChar& letter : code) letter = letters[random() % letters.size()];
    return code;
}

std::span<const PrintedCode> PrintedCodes()
{
    static const std::vector<PrintedCode> codes = [] {
        std::vector<RedeemResp> printed = Packs();
        for (const std::shared_ptr<Card>& card : PrintedCards().GetAllCards())
            printed.push_back({.Type = ERedeemType::Single, .CardId = card->Id});
        // Codes on printed cards must stay valid, so never change the seed. With this one, the first two
        // codes are for a star and a pack.
        std::mt19937_64 random(9057);
        // The letters come from the same generator afterwards, so a card or pack more or fewer
        // changes the codes too.
        std::ranges::shuffle(printed, random);
        // Each copy is a whole round through the shuffled cards, which keeps equal ones apart.
        // More copies only add codes at the end.
        std::vector<PrintedCode> all;
        for (int copy = 0; copy < CopiesOfEachCard; ++copy)
            for (const RedeemResp& worth : printed) all.push_back({Letters(random), worth});
        return all;
    }();
    return codes;
}

const PrintedCode* FindPrintedCode(const QString& code)
{
    // The pointers lead into the list of PrintedCodes, which stays unchanged once built. The
    // search is exact, and an unknown code gives null.
    static const QHash<QString, const PrintedCode*> found = [] {
        QHash<QString, const PrintedCode*> byCode;
        for (const PrintedCode& code : PrintedCodes()) byCode[code.Code] = &code;
        return byCode;
    }();
    return found.value(code);
}

}
