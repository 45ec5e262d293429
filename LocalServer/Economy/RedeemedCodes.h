#pragma once

#include "Database.h"
#include "Economy/PlayerEconomy.h"
#include "RestAPI/CardsRecords.h"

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

private:
    const Database& m_Database;
};

/// Puts a printed card into the album.
void AddPrintedCard(PlayerEconomy& economy, const QString& code);

}
