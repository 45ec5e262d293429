/*
 * Stores one choice for each account and counts the choices for both sides. `Choose` replaces the
 * account's row, so a second choice moves the vote instead of adding one. `StateFor` adds the
 * stored choices to fixed starting numbers, then looks up the player's own.
 */
#include "Show/FanPoll.h"

#include "Http/HttpAnswer.h"

using namespace OlvexApp;

namespace LocalServer {

FanPoll::FanPoll(const Database& database, const ServerClock& clock) : m_Database(database), m_Clock(clock)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS FanSides"
                   " (Account INTEGER PRIMARY KEY, Side INTEGER NOT NULL, Chosen INTEGER NOT NULL)");
}

FanSideState FanPoll::StateFor(int accountId) const
{
    // The invented players have chosen, too.
    FanSideStats fans{.HallenqFanCount = 16, .ZorvikFanCount = 14};
    // Two stored choices for the first side and one for the second turn 16 and 14 into 18 and 15.
    for (QSqlQuery sides = m_Database.Run("SELECT Side, count(*) FROM FanSides GROUP BY Side"); sides.next();)
        (EFanSide(sides.value(0).toInt()) == EFanSide::Hallenq ? fans.HallenqFanCount
                                                               : fans.ZorvikFanCount) +=
            sides.value(1).toInt();

    FanSideState state{.IsEventEnabled = true, .GlobalStats = std::make_shared<FanSideStats>(fans)};
    QSqlQuery own = m_Database.Run("SELECT Side, Chosen FROM FanSides WHERE Account = ?", accountId);
    // Without a row, the side and the date keep their defaults.
    if (own.next()) {
        state.SelectedSide = EFanSide(own.value(0).toInt());
        state.SelectionDate = DateTimeFromTicks(own.value(1).toLongLong());
    }
    return state;
}

void FanPoll::Choose(int accountId, EFanSide side) const
{
    // An enum can hold numbers that have no name, and `StateFor` would count such a side for the
    // second footballer.
    if (side != EFanSide::Hallenq && side != EFanSide::Zorvik)
        throw HttpRefusal(400, QStringLiteral("There is no side %1.").arg(int(side)));
    m_Database.Run("INSERT OR REPLACE INTO FanSides VALUES (?, ?, ?)", accountId, int(side),
                   qint64(TicksOf(m_Clock.Now())));
}

}
