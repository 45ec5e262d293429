#pragma once

#include "Account/UserSession.h"

namespace OlvexApp {

/// The player's message box on the server. What concerns the client is fetched from it: lotteries that are
/// over, the link to the partner, and the resets of the season.
class Messenger
{
public:
    /// Of the player who is being loaded, or of the current one. Throws what the server's calls throw.
    static Task<> Reload(std::shared_ptr<UserSession> player, std::stop_token ct = {});
    /// Ends with true when the screen is free for a message, and with false when the next try has to show it.
    using Turn = std::function<Task<bool>()>;
    /// Tells the player once of the latest reset, if it concerns somebody with so many trophies.
    static Task<> HandleInformativeMessages(int trophies, Turn waitForTurn = {});
};

}
