#pragma once

#include "Account/UserProfile.h"
#include "Battle/BattleSync.h"
#include "Battle/Tactics.h"
#include "Contracts/FlowEvents.h"

namespace OlvexApp {

/// A player without a screen. It plays a match like the server's simple opponents, and asks the moderator at
/// the start of every turn whether both have the same state of the battle.
class HeadlessClient : public IBattleStage, public Mortal
{
public:
    HeadlessClient();
    ~HeadlessClient() override;

    /// Signs in, waits for an opponent and begins to play. The destructor logs the player out.
    Task<> JoinMatch();
    /// Plays the battle that the present player has joined.
    void Play();

    BattleRunnerChannel& Runner() const { return *UserProfile::Current()->BattleRunnerChannel(); }

    /// If false, the client ends each of its turns at once.
    bool Acts = true;
    /// If false, the client does nothing while it attacks, so a defender who does anything wins the ball.
    bool Attacks = true;

    int ComparedTurns = 0;
    /// The numbers of the turns at whose start the moderator had another state.
    std::vector<int> TurnsThatDiffered;
    int Resets = 0;
    bool IsOver = false;
    /// The result that the moderator has sent at the end.
    BattleEngine::BattleFinishedEventData Result;

private:
    void Setup(const MatchStartEvent&) override { ++Resets; }
    std::shared_ptr<const void> BlockInteraction() override { return {}; }
    void ShowDisconnection(bool) override {}

    void OnFrame(double);
    void OnBattleEvent(const BattleEvent& event);
    void OnMatchPrepared(const MatchOverviewEvent& match) { m_Match.SetResult(match); }
    void OnBattleFinished(const BattleEngine::BattleFinishedEventData& result)
    {
        Result = result;
        IsOver = true;
    }

    Task<> TakeTurn(int number);
    std::optional<LocalServer::PlayerAction> ChooseAction() const;
    Task<bool> Perform(LocalServer::PlayerAction action);
    EMatchSlot SlotOf(int cardId) const;

    std::shared_ptr<UserProfile> m_Login;
    std::optional<BattleSync> m_Sync;
    TaskSource<MatchOverviewEvent> m_Match;
};

}
