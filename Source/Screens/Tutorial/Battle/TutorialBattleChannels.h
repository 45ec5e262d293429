#pragma once

#include "Battle/BattleRunnerChannel.h"
#include "Realtime/BattleMakerChannel.h"

namespace OlvexApp {

/// A channel without a hub. It has no address and never connects, but counts as connected, so that no screen
/// reports a lost connection.
template <class Channel>
class TutorialChannel : public Channel
{
public:
    using Args = RealtimeChannel::Args;
    using Answer = std::optional<RawJson>;

    /// Answers the calls. Without an answer, the caller continues as after a failed call.
    std::function<Answer(const QString& method, const Args& args)> OnInvokeAsync;

    RealtimeChannel::EState State() const override { return RealtimeChannel::EState::Connected; }
    Task<Answer> TryInvokeAsync(QString method, Args args, RawJson fallback) override;
    void SendAsync(QString method, Args args) override;

protected:
    explicit TutorialChannel(QString name) : Channel(QString(), std::move(name)) {}
};

/// Brings the player's moves to the steps that wait for them.
class TutorialBattleRunnerChannel : public TutorialChannel<BattleRunnerChannel>
{
public:
    explicit TutorialBattleRunnerChannel(std::shared_ptr<BattleEngine::IBattleEngineInteractor> interactor);

    using BattleRunnerChannel::SetMatchStart;

    // A move is accepted if a handler sets the `bool` to true.
    Event<int, EMatchSlot, bool&> OnDeployCard;
    Event<EMatchSlot, EMatchSlot, bool&> OnSwapSlots;
    Event<EMatchSlot, bool&> OnPassBall;

    Task<bool> DeployCard(int cardId, EMatchSlot slot) override { return Ask(OnDeployCard, cardId, slot); }
    Task<bool> SwapSlots(EMatchSlot from, EMatchSlot to) override { return Ask(OnSwapSlots, from, to); }
    Task<bool> PassBall(EMatchSlot slot) override { return Ask(OnPassBall, slot); }

protected:
    std::shared_ptr<BattleEngine::IBattleEngineInteractor> CreateBattleEngineInteractor(QUuid, int) override
    {
        return BattleInteractor();
    }

private:
    template <class... Move>
    static Task<bool> Ask(const Event<Move..., bool&>& steps, Move... move)
    {
        bool isAccepted = false;
        steps.RaiseEach(move..., isAccepted);
        co_return isAccepted;
    }
};

/// Never looks for an opponent.
class TutorialBattleMakerChannel : public TutorialChannel<BattleMakerChannel>
{
public:
    TutorialBattleMakerChannel() : TutorialChannel(QStringLiteral("TutorialBattleMaker")) {}

    BattleStreamState::EStateType StateType{};

    Task<std::optional<BattleStreamState>> GetCurrentState() override
    {
        BattleStreamState state;
        state.Type = StateType;
        co_return state;
    }
};

}
