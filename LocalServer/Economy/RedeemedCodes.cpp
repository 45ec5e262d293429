#include "Economy/RedeemedCodes.h"

#include "Catalogue/Printed/PrintedCards.h"
#include "Catalogue/Printed/PrintedCodes.h"
#include "Economy/Numbers.h"
#include "Http/HttpAnswer.h"
#include "Show/Contests.h"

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
    if (redeemed.next())
        return {.Status = redeemed.value(0).toInt() == player ? AlreadyUsedByUser : AlreadyUsedByAnotherUser};

    m_Database.Run("INSERT INTO RedeemedCodes VALUES (?, ?)", code, player);
    const RedeemResp& worth = found->Worth;
    for (const QString& card : worth.Type == ERedeemType::Single ? std::vector{worth.CardId} : worth.More) {
        AddPrintedCard(economy, card);
        AddPoints(economy, EOlvexShowEventActions::CardRedeemed);
    }
    return worth;
}

QStringList RedeemedCodes::FreeCodes(int count) const
{
    std::set<QString> redeemed;
    for (QSqlQuery codes = m_Database.Run("SELECT Code FROM RedeemedCodes"); codes.next();)
        redeemed.insert(codes.value(0).toString());
    QStringList free;
    for (const Catalogue::PrintedCode& code : Catalogue::PrintedCodes()) {
        if (free.size() == count) break;
        if (!redeemed.contains(code.Code)) free += code.Code;
    }
    return free;
}

void AddPrintedCard(PlayerEconomy& economy, const QString& code)
{
    const Card* card = Catalogue::FindPrintedCard(code);
    if (!card) throw HttpRefusal(400, QStringLiteral("No card has the code %1.").arg(code));
    ++economy.Album[code];
    economy.Advance(ERoadType::Vip, Numbers().RedeemScores[int(card->Rarity())]);
}

}
