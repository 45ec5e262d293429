/*
 * Issues codes and ties them to accounts in the `PartnerCodes` table. `New` stores a code without
 * an account, `FaultOf` only reads and tells whether a player may use it, and `Link` writes the
 * account into the row and the link's end into the economy. `Link` checks nothing itself, so
 * `FaultOf` has to be asked first.
 */
#include "Partners/PartnerCodes.h"

#include <QRandomGenerator>

using namespace OlvexApp;

namespace LocalServer {

static constexpr std::chrono::days Lifetime{30};

PartnerCodes::PartnerCodes(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS PartnerCodes"
                   " (Code TEXT PRIMARY KEY, Expiry INTEGER NOT NULL, Account INTEGER)");
}

QString PartnerCodes::New(DateTime now) const
{
    // Without those that people mix up.
    static const QString signs = "ACEFGHJKLMNPRSTUWXYZ2346789";
    // Ten of 27 signs give about 2 × 10^14 codes. The primary key refuses a duplicate.
    QString code;
    while (code.size() < 10) code += signs[QRandomGenerator::system()->bounded(int(signs.size()))];
    m_Database.Run("INSERT INTO PartnerCodes VALUES (?, ?, NULL)", code, qlonglong(TicksOf(now + Lifetime)));
    return code;
}

std::optional<CrossLinkErrorReason> PartnerCodes::FaultOf(const PlayerEconomy& economy,
                                                          const QString& code) const
{
    QSqlQuery found = m_Database.Run("SELECT Account, Expiry FROM PartnerCodes WHERE Code = ?", code);
    if (!found.next()) return CrossLinkErrorReason::InvalidToken;
    const bool isUsed = !found.value(0).isNull();
    // A code that this same player has used passes here, and the checks below decide.
    if (isUsed && found.value(0).toInt() != economy.Wallet.UserId) return CrossLinkErrorReason::AlreadyInUse;
    if (found.value(1).toLongLong() <= TicksOf(economy.Now)) return CrossLinkErrorReason::AlreadyExpired;
    if (economy.IsLinked()) return CrossLinkErrorReason::AlreadyLinked;
    return std::nullopt;
}

void PartnerCodes::Link(PlayerEconomy& economy, const QString& code) const
{
    // The code's expiry becomes the link's end: a code made on day 0 and used on day 20 now runs
    // until day 50.
    economy.LinkExpiry = economy.Now + Lifetime;
    m_Database.Run("UPDATE PartnerCodes SET Account = ?, Expiry = ? WHERE Code = ?", economy.Wallet.UserId,
                   qlonglong(TicksOf(economy.LinkExpiry)), code);
}

}
