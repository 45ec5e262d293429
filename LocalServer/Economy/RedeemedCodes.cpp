/*
 * Redeems printed codes and lists those that are still free. `Redeem` looks a code up in the
 * catalogue and then in the database table, and records its owner before it hands out the cards
 * that `CardsOf` reads from it. Each card goes through `AddPrintedCard` into the album and onto
 * the VIP road. `FreeCodes` and `FreeSamples` both choose from `Free`, which compares the
 * catalogue with the table.
 */
#include "Economy/RedeemedCodes.h"

#include "Catalogue/Printed/PrintedCards.h"
#include "Economy/Numbers.h"
#include "Http/HttpAnswer.h"
#include "Show/Contests.h"

#include <ranges>
#include <set>

using namespace OlvexApp;
using OlvexApp::RestAPI::Cards::RedeemResp;

namespace LocalServer {

RedeemedCodes::RedeemedCodes(const Database& database) : m_Database(database)
{
    m_Database.Run(
        "CREATE TABLE IF NOT EXISTS RedeemedCodes (Code TEXT PRIMARY KEY, Account INTEGER NOT NULL)");
}

RedeemResp RedeemedCodes::Redeem(PlayerEconomy& economy, const QString& code) const
{
    using enum RedeemResp::EStatus;
    const Catalogue::PrintedCode* found = Catalogue::FindPrintedCode(code);
    if (!found) return {.Status = NotExists};
    const int player = economy.Wallet.UserId;
    QSqlQuery redeemed = m_Database.Run("SELECT Account FROM RedeemedCodes WHERE Code = ?", code);
    // The stored account tells a player's own repeated try from a code that someone else has used.
    // Neither changes the economy.
    if (redeemed.next())
        return {.Status = redeemed.value(0).toInt() == player ? AlreadyUsedByUser : AlreadyUsedByAnotherUser};

    m_Database.Run("INSERT INTO RedeemedCodes VALUES (?, ?)", code, player);
    const RedeemResp& worth = found->Worth;
    for (const QString& card : CardsOf(worth)) {
        AddPrintedCard(economy, card);
        AddPoints(economy, EOlvexShowEventActions::CardRedeemed);
    }
    return worth;
}

// The pointers lead into the catalogue's own list, so they hold only as long as that list stays in
// place.
std::vector<const Catalogue::PrintedCode*> RedeemedCodes::Free() const
{
    std::set<QString> redeemed;
    for (QSqlQuery codes = m_Database.Run("SELECT Code FROM RedeemedCodes"); codes.next();)
        redeemed.insert(codes.value(0).toString());
    std::vector<const Catalogue::PrintedCode*> free;
    for (const Catalogue::PrintedCode& code : Catalogue::PrintedCodes())
        if (!redeemed.contains(code.Code)) free.push_back(&code);
    return free;
}

QStringList RedeemedCodes::FreeCodes(int count) const
{
    QStringList codes;
    for (const auto* const code : Free() | std::views::take(count)) codes += code->Code;
    return codes;
}

QStringList RedeemedCodes::FreeSamples() const
{
    // The type is tested first, so the card is looked up only for a code that stands for a single
    // card.
    const auto isCard = [](const RedeemResp& worth, ECardRarity rarity) {
        return worth.Type == ERedeemType::Single &&
               Catalogue::FindPrintedCard(worth.CardId)->Rarity() == rarity;
    };
    const std::array<std::function<bool(const RedeemResp&)>, 3> wishes{
        [&](const RedeemResp& worth) { return isCard(worth, ECardRarity::Basic); },
        [&](const RedeemResp& worth) { return isCard(worth, ECardRarity::Premium); },
        [](const RedeemResp& worth) {
            return worth.Type == ERedeemType::Multi && worth.SubType == EMultiRedeemSubType::Club;
        }};
    const auto free = Free();
    QStringList codes;
    for (const auto& isWanted : wishes) {
        const auto code = std::ranges::find_if(free, isWanted, &Catalogue::PrintedCode::Worth);
        // A wish that no free code fulfils is left out, so the list can be shorter than the
        // wishes.
        if (code != free.end()) codes += (*code)->Code;
    }
    return codes;
}

std::vector<QString> CardsOf(const RedeemResp& worth)
{
    if (worth.Status != RedeemResp::EStatus::Success) return {};
    return worth.Type == ERedeemType::Single ? std::vector{worth.CardId} : worth.More;
}

void AddPrintedCard(PlayerEconomy& economy, const QString& code)
{
    const Card* card = Catalogue::FindPrintedCard(code);
    if (!card) throw HttpRefusal(400, QStringLiteral("No card has the code %1.").arg(code));
    // A new key starts at 0, so the first copy counts 1. Further copies raise the count and bring
    // VIP points again.
    ++economy.Album[code];
    economy.Advance(ERoadType::Vip, Numbers().RedeemScores[int(card->Rarity())]);
}

}
