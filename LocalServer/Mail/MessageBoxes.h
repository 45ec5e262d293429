#pragma once

#include "Database.h"
#include "JsonHelper.h"
#include "Messages/MessageBox.h"

namespace LocalServer {

using OlvexApp::Database;

/// The messages of each player. Their ids count up for all players together.
class MessageBoxes
{
public:
    using EMessageContentType = OlvexApp::EMessageContentType;

    explicit MessageBoxes(const Database& database);

    /// The new message's id.
    template <class T>
    int Add(int accountId, EMessageContentType type, const T& content) const
    {
        return AddText(accountId, type, OlvexApp::JsonHelper::Serialize(content));
    }

    /// The newest message of each type.
    std::vector<OlvexApp::OverviewItem> Overview(int accountId) const;

    struct Range
    {
        // Both are exclusive.
        int MinId;
        int MaxId;
        int Count;
        EMessageContentType Type;
    };
    OlvexApp::CategorizedMessage GetRange(int accountId, const Range& range) const;

private:
    int AddText(int accountId, EMessageContentType type, const QString& content) const;
    template <class T>
    std::vector<OlvexApp::ExposedMessage<T>> Find(int accountId, const Range& range) const;

    const Database& m_Database;
};

struct TestMessage
{
    int UserId = 0;
    OlvexApp::EMessageContentType Type{};
    OlvexApp::RawJson Content;
};
BOOST_DESCRIBE_STRUCT(TestMessage, (), (UserId, Type, Content))

}
