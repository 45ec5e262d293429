#pragma once

#include "Account/UserProfile.h"
#include "Autoload.h"

namespace OlvexApp {

/// Makes server and screen agree on whether the player searches or plays: a lost connection loses messages,
/// and the answers to requests. It ends at the logout.
class MatchmakingSync : public Mortal
{
public:
    /// The one of the current login, or none.
    static const std::shared_ptr<MatchmakingSync>& Current() { return s_Current; }

    /// A match may begin at any moment: the player has asked for one, or the server has still to say whether
    /// there is one. What opens now may be cleared away before it is read.
    static bool MayMatchBegin();
    /// The player sees a search or a battle.
    static bool IsMatchShown();

    explicit MatchmakingSync(const UserProfile& player);

    /// Asks the server, and adapts the screen to the answer, until both agree. Without a connection, it waits
    /// for the next one.
    void Compare() { FireAndForget(CompareUntilAgreed()); }

private:
    friend class MatchmakingSyncService;

    void OnMatchPrepared(const MatchOverviewEvent& match);
    void OnStreamStateChanged(RealtimeChannel::EState previous, RealtimeChannel::EState current);
    Task<> CompareUntilAgreed();
    Task<bool> Follow(BattleStreamState state);
    /// While a tutorial scenario runs, `UserProfile::Current()` is a copy of the player with its own
    /// channels.
    bool IsInScenario() const;

    static inline std::shared_ptr<MatchmakingSync> s_Current;

    const std::shared_ptr<BattleMakerChannel> m_Channel;
    int m_LastComparison = 0;
    /// Each running comparison keeps a copy, so its `use_count` tells whether there is one.
    const std::shared_ptr<const char> m_Comparison = std::make_shared<char>();
};

/// Creates a `MatchmakingSync` for each login.
class MatchmakingSyncService : public Autoload<MatchmakingSyncService>, public Mortal
{
public:
    void Init() override;

private:
    void OnUserLogin(const UserLoginEvent& event)
    {
        MatchmakingSync::s_Current = std::make_shared<MatchmakingSync>(*event.User);
    }
    void OnUserLogout(const UserLogoutEvent&) { MatchmakingSync::s_Current.reset(); }
};

}
