#include "Mail/MessageBoxes.h"

using namespace OlvexApp;

namespace LocalServer {

MessageBoxes::MessageBoxes(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS Messages (Id INTEGER PRIMARY KEY AUTOINCREMENT,"
                   " Account INTEGER NOT NULL, Type INTEGER NOT NULL, Content TEXT NOT NULL)");
}

int MessageBoxes::AddText(int accountId, EMessageContentType type, const QString& content) const
{
    return m_Database
        .Run("INSERT INTO Messages (Account, Type, Content) VALUES (?, ?, ?)", accountId, int(type), content)
        .lastInsertId()
        .toInt();
}

std::vector<OverviewItem> MessageBoxes::Overview(int accountId) const
{
    QSqlQuery found =
        m_Database.Run("SELECT max(Id), Type FROM Messages WHERE Account = ? GROUP BY Type", accountId);
    std::vector<OverviewItem> newest;
    while (found.next())
        newest.push_back({found.value(0).toInt(), EMessageContentType(found.value(1).toInt())});
    return newest;
}

template <class T>
std::vector<ExposedMessage<T>> MessageBoxes::Find(int accountId, const Range& range) const
{
    QSqlQuery found = m_Database.Run("SELECT Id, Content FROM Messages WHERE Account = ? AND Type = ?"
                                     " AND Id > ? AND Id < ? ORDER BY Id LIMIT ?",
                                     accountId, int(range.Type), range.MinId, range.MaxId, range.Count);
    std::vector<ExposedMessage<T>> messages;
    while (found.next())
        messages.push_back({found.value(0).toInt(), JsonHelper::Deserialize<T>(found.value(1).toString())});
    return messages;
}

CategorizedMessage MessageBoxes::GetRange(int accountId, const Range& range) const
{
    switch (range.Type) {
    case EMessageContentType::LotteryArchive:
        return {.LotteryArchiveMessages = Find<LotteryHistoryItem>(accountId, range)};
    case EMessageContentType::SeasonReset:
        return {.SeasonResetMessages = Find<SeasonResetMessageData>(accountId, range)};
    case EMessageContentType::ExternalLinkUpdated:
        return {.FilimoLinkUpdatedMessages = Find<ExternalLinkItem>(accountId, range)};
    default: return {};
    }
}

}
