/*
 * Plays a battle through the same channels as a client with a board, but driven only by events and
 * frames. `JoinMatch` logs in, waits until the overview event completes `m_Match`, starts the
 * match and calls `Play`, which creates `m_Sync`. Until then, frames and battle events are
 * ignored. From then on, each start of a turn leads to `TakeTurn`, which compares the states and,
 * if the turn is the player's own, acts until nothing is left to do and ends it.
 */
#include "HeadlessClient.h"

#include "App.h"
#include "Battle/BattleEngineHelper.h"
#include "EventHub.h"
#include "FrameWait.h"

using namespace BattleEngine;

namespace OlvexApp {

HeadlessClient::HeadlessClient()
{
    App::OnUpdate.Add({this, &HeadlessClient::OnFrame});
    EventHub<MatchOverviewEvent>::Subscribe({this, &HeadlessClient::OnMatchPrepared});
    EventHub<BattleEvent>::Subscribe({this, &HeadlessClient::OnBattleEvent});
    EventHub<BattleFinishedEventData>::Subscribe({this, &HeadlessClient::OnBattleFinished});
}

HeadlessClient::~HeadlessClient()
{
    // `m_Login` is set only by `JoinMatch`. If only `Play` was called, the login belongs to
    // someone else and stays.
    if (m_Login) m_Login->Logout(ELogoutFlags::DeleteToken);
}

Task<> HeadlessClient::JoinMatch()
{
    const auto player = co_await UserProfile::LoginAndLoadUser();
    m_Login = player;
    co_await player->BattleMakerChannel->Request();
    const MatchOverviewEvent match = co_await m_Match.GetTask();

    const auto runner = co_await player->GetOrCreateRunner(match.DestAddr + "battle");
    if (co_await runner->StartMatch(match.MatchId) == EStartMatchResult::Failed)
        throw Exception("The match doesn't start.");
    Play();
}

void HeadlessClient::Play()
{
    const auto& runner = UserProfile::Current()->BattleRunnerChannel();
    m_Sync.emplace(runner, runner->BattleInteractor(), *this);
    // A turn may already be running, and `OnBattleEvent` has dropped its start while `m_Sync` was
    // empty. So that turn is taken up here.
    const auto turn = runner->BattleInteractor()->GetLocalBattleState()->CurrentFlowDto.TurnInfo;
    if (turn) FireAndForget(TakeTurn(turn->CurrentTurnNumber));
}

/// Completes all events at once, since there is no board that shows them.
void HeadlessClient::OnFrame(double)
{
    if (!m_Sync) return;
    for (int i = 0; i < 100; ++i) Runner().EventQueue()->SetCurrentEventPerformed();
}

void HeadlessClient::OnBattleEvent(const BattleEvent& event)
{
    if (!m_Sync) return;
    if (const auto* turn = As<TurnStartedEventData>(*event.EventData))
        FireAndForget(TakeTurn(turn->TurnNumber));
}

Task<> HeadlessClient::TakeTurn(int number)
{
    // The engine is still handling the event that has started the turn.
    co_await NextFrame();
    ++ComparedTurns;
    if (!co_await Runner().ValidateLocalState()) TurnsThatDiffered.push_back(number);

    const auto turn = Runner().BattleInteractor()->GetLocalBattleState()->CurrentFlowDto.TurnInfo;
    // The number is compared again because the battle may have moved on during the waits above. If
    // turn 5 has begun meanwhile, the call for turn 4 stops here and leaves the acting to the call
    // for turn 5.
    const bool isMine =
        turn && turn->CurrentTurnNumber == number && Runner().Player()->HasEndTurnPermission();
    if (!isMine) co_return;
    // Each action changes the battle, so the next one is chosen from the new state. A failed
    // action ends the loop, since the same choice could come up again without end; the turn is
    // still ended below.
    while (const auto action = ChooseAction()) {
        if (!co_await Perform(*action)) break;
    }
    co_await Runner().EndTurn();
}

std::optional<LocalServer::PlayerAction> HeadlessClient::ChooseAction() const
{
    if (!Acts || (Runner().Player()->IsAttacker() && !Attacks)) return {};
    return LocalServer::NextAction(*Runner().Player(), *Runner().Opponent());
}

static EMatchSlot ToMatchSlot(SlotId slot) { return EMatchSlot(BattleEngineHelper::ToSlotIndex(slot)); }

EMatchSlot HeadlessClient::SlotOf(int cardId) const
{
    // The card must be on the field, since the result is used without a check.
    return ToMatchSlot(Runner().Player()->GetDeployedCardDto(cardId)->SlotId);
}

Task<bool> HeadlessClient::Perform(LocalServer::PlayerAction action)
{
    if (const auto* deploy = std::get_if<DeployCardRequestDto>(&action))
        return Runner().DeployCard(deploy->CardId, ToMatchSlot(deploy->SlotId));
    if (const auto* pass = std::get_if<PassTheBallRequestDto>(&action))
        return Runner().PassBall(SlotOf(pass->BallReceiverCardId));
    if (const auto* move = std::get_if<MoveCardRequestDto>(&action))
        return Runner().SwapSlots(SlotOf(move->MoveOriginCardId), ToMatchSlot(move->MoveDestinationSlotId));
    // The last kind of action: `std::get` throws if the variant holds anything else.
    return Runner().UseAbility(SlotOf(std::get<UseCardRequestDto>(action).CardId));
}

}
