#pragma once

#include "Account/UserSession.h"

namespace OlvexApp {

/// The player's message box on the server. The client fetches from it the finished lotteries, the link to the
/// partner, and the resets of the season.
class Messenger
{
public:
    /// Asks for new messages, and saves the finished lotteries. The returned function changes what the
    /// screens show. `player` may still be in the middle of the login. Throws what the server's calls throw.
    static Task<std::function<void()>> Fetch(std::shared_ptr<UserSession> player, std::stop_token ct = {});
    static Task<> Reload(std::shared_ptr<UserSession> player, std::stop_token ct = {});
    /// Waits until the screen is free for a message, and returns true. Returns false when the message can't
    /// be shown now: the next call of `HandleInformativeMessages` tries again.
    using Turn = std::function<Task<bool>()>;
    /// Shows a message about the latest reset of the season, once, if the reset concerns players with this
    /// number of trophies.
    static Task<> HandleInformativeMessages(int trophies, Turn waitForTurn = {});
};

}
