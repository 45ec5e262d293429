/*
 * Reads the current draft event and the player's part in it, pays its cost and hands in the
 * drafted cards. The leaderboard and DraftDeck go past the EconomyQueue, so their failures reach
 * only the caller. The other calls are queued, and a failure there logs the player out.
 */
#include "Networking/RestAPI/Draft.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Draft {

Task<std::shared_ptr<DraftEvent>> GetCurrentDraftEvent(std::stop_token ct)
{
    return Get<std::shared_ptr<DraftEvent>>("/api/v1/draft/event/current", std::move(ct), EconomyRelated);
}

Task<std::shared_ptr<DraftEventUserData>> GetUserStateInCurrentEvent(std::stop_token ct)
{
    return Get<std::shared_ptr<DraftEventUserData>>("/api/v1/draft/event/current/user-state", std::move(ct),
                                                    EconomyRelated);
}

// The type needs its full name, because the function DraftDeck of this namespace hides it.
Task<std::shared_ptr<OlvexApp::DraftDeck>> GetCurrentDraftEventUserDeckCards(std::stop_token ct)
{
    return Get<std::shared_ptr<OlvexApp::DraftDeck>>("/api/v1/draft/event/current/user-deck/cards",
                                                     std::move(ct), EconomyRelated);
}

Task<std::shared_ptr<DraftLeaderboard>> GetCurrentDraftEventLeaderboard(std::stop_token ct)
{
    return Get<std::shared_ptr<DraftLeaderboard>>("/api/v1/draft/event/current/leaderboard", std::move(ct));
}

Task<std::shared_ptr<DraftEventUserData>> PayDraftCost(std::stop_token ct)
{
    return Put<std::shared_ptr<DraftEventUserData>>("/api/v1/draft/event/current/user-deck/pay", JsonBody(),
                                                    std::move(ct), EconomyRelated);
}

// The queue doesn't keep this call behind PayDraftCost: a caller that needs both in order must
// await the payment first.
Task<std::shared_ptr<DraftEventUserData>> DraftDeck(DraftingDeckCards cards, std::stop_token ct)
{
    return Put<std::shared_ptr<DraftEventUserData>>("/api/v1/draft/event/current/user-deck/draft", cards,
                                                    std::move(ct));
}

}
