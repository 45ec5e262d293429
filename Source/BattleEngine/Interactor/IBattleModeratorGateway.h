#pragma once

#include "Event.h"
#include "JsonOptions.h"
#include "RawJson.h"
#include "Task.h"

#include <functional>
#include <memory>
#include <vector>

namespace BattleEngine {

/// The form in which the moderator reads and writes records.
inline constexpr OlvexApp::JsonOptions HubJson{.Naming = OlvexApp::JsonNaming::FirstLetterLower,
                                               .Dates = OlvexApp::JsonDates::Iso8601};

/// What the engine needs of the connection to the battle moderator: named messages whose contents are JSON.
class IBattleModeratorGateway
{
public:
    /// A handler may end its own subscription while it runs.
    using MessageHandler = std::function<void(const OlvexApp::RawJson& payload)>;
    /// Messages are delivered until it is released.
    using Subscription = std::shared_ptr<void>;

    virtual ~IBattleModeratorGateway() = default;

    virtual OlvexApp::Event<>& ConnectionInterrupted() = 0;
    virtual Subscription On(const QString& method, MessageHandler handler) = 0;
    /// Ends with the moderator's answer, which may be null, or fails with the connection's error.
    virtual OlvexApp::Task<OlvexApp::RawJson> InvokeAsync(QString method,
                                                          std::vector<OlvexApp::RawJson> args) = 0;
};

}
