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

    /// The first player gets the cards and what they count on the VIP road and in the contests.
    OlvexApp::RestAPI::Cards::RedeemResp Redeem(PlayerEconomy& economy, const QString& code) const;

    /// Some that are still good.
    QStringList FreeCodes(int count) const;
    /// One for a basic card, one for a premium card, and one for a club's pack.
    QStringList FreeSamples() const;

private:
    std::vector<const Catalogue::PrintedCode*> Free() const;

    const Database& m_Database;
};

/// All that a code has brought.
std::vector<QString> CardsOf(const OlvexApp::RestAPI::Cards::RedeemResp& worth);

/// Puts a printed card into the album.
void AddPrintedCard(PlayerEconomy& economy, const QString& code);

}
