/*
 * Reads the message box with two GET requests, one for the overview and one for a range of
 * messages.
 */
#include "Networking/RestAPI/Messenger.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Messenger {

Task<std::vector<OverviewItem>> Overview(std::stop_token ct)
{
    return Get<std::vector<OverviewItem>>("/api/v1/messenger/message/overview", std::move(ct));
}

// Range(1, 50, 20, type) asks for minId=1&maxId=50&count=20, followed by the type as its enum
// number.
Task<std::shared_ptr<CategorizedMessage>> Range(int minId, int maxId, int count, EMessageContentType type,
                                                std::stop_token ct)
{
    return Get<std::shared_ptr<CategorizedMessage>>(
        QStringLiteral("/api/v1/messenger/message/get-range?minId=%1&maxId=%2&count=%3&ContentType=%4")
            .arg(minId)
            .arg(maxId)
            .arg(count)
            .arg(int(type)),
        std::move(ct));
}

}
