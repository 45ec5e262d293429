#pragma once

#include "Catalogue/Printed/PrintedCodes.h"
#include "Database.h"
#include "Economy/PlayerEconomy.h"

namespace LocalServer {

using OlvexApp::Database;

/// The printed codes that are used up.
class RedeemedCodes
{
public:
    explicit RedeemedCodes(const Database& database);

    /// Gives the cards of the code, with their points on the VIP road and in the contests, to the first
    /// player who redeems it.
    OlvexApp::RestAPI::Cards::RedeemResp Redeem(PlayerEconomy& economy, const QString& code) const;

    /// Up to `count` codes that nobody has redeemed yet.
    QStringList FreeCodes(int count) const;
    /// Free codes for a basic card, for a premium card, and for a club's pack.
    QStringList FreeSamples() const;

private:
    std::vector<const Catalogue::PrintedCode*> Free() const;

    const Database& m_Database;
};

/// The printed cards in the answer to a code.
std::vector<QString> CardsOf(const OlvexApp::RestAPI::Cards::RedeemResp& worth);

/// Puts a printed card into the album, and adds its points on the VIP road.
void AddPrintedCard(PlayerEconomy& economy, const QString& code);

}
