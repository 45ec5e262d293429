/*
 * Stores each player's economy as one JSON record in an SQLite table. `Change` loads the record
 * with `Of`, which creates it for a new player, lets an operation alter it in memory and writes it
 * back whole with `Save`.
 */
#include "Economy/Economies.h"

#include "Catalogue/Catalogue.h"
#include "Economy/Numbers.h"
#include "Economy/RewardPages.h"
#include "JsonHelper.h"

using namespace OlvexApp;

namespace LocalServer {

static PlayerEconomy Newcomer(int accountId, DateTime now)
{
    PlayerEconomy economy;
    economy.Now = now;
    // `Save` uses `UserId` as the key of the record.
    economy.Wallet.Id = economy.Wallet.UserId = accountId;
    economy.Advance(ERoadType::Level, 0);
    for (const EResourceType resource : AllResources)
        economy.Gain(resource, Numbers().NewcomersWallet.Of(resource));
    for (const int card : Catalogue::NewcomersDeck()) economy.Library[card] = now;
    BeginIdleCycle(economy, now - Numbers().NewcomersIdleTime);
    Grant(economy, WelcomePage());
    return economy;
}

Economies::Economies(const Database& database, const ServerClock& clock)
    : m_Database(database),
      m_Clock(clock)
{
    m_Database.Run(
        "CREATE TABLE IF NOT EXISTS Economies (Account INTEGER PRIMARY KEY, Record TEXT NOT NULL)");
}

PlayerEconomy Economies::Of(int accountId) const
{
    QSqlQuery found = m_Database.Run("SELECT Record FROM Economies WHERE Account = ?", accountId);
    PlayerEconomy economy;
    if (found.next()) {
        economy = JsonHelper::Deserialize<PlayerEconomy>(found.value(0).toString());
        // Must be current before `UpdateIdleRates`, which measures by it the minute at which new
        // rates begin.
        economy.Now = m_Clock.Now();
        // The server may have been updated, with other rates.
        if (UpdateIdleRates(economy)) Save(economy);
    } else {
        economy = Newcomer(accountId, m_Clock.Now());
        Save(economy);
    }
    return economy;
}

int Economies::TrophiesOf(int accountId) const
{
    QSqlQuery found = m_Database.Run(
        "SELECT json_extract(Record, '$.trophies.score') FROM Economies WHERE Account = ?", accountId);
    // A player without a record has 0 trophies here, and no record is created.
    return found.next() ? found.value(0).toInt() : 0;
}

void Economies::Save(PlayerEconomy& economy) const
{
    // The operation may have raised a level, so the new rates are recorded from this minute on.
    UpdateIdleRates(economy);
    m_Database.Run("INSERT OR REPLACE INTO Economies VALUES (?, ?)", economy.Wallet.UserId,
                   JsonHelper::Serialize(economy));
}

}
