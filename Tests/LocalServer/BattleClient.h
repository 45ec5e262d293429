/*
 * Connects a battle engine directly to a moderator so that tests can compare both states after
 * each action. Act picks an action and runs it on the replica; the engine's calls arrive in
 * InvokeAsync, which turns them into calls of the moderator. What the moderator sends back goes
 * through Receive to the handler that the engine registered with On. Data crosses in both
 * directions as JSON, as it would over a network.
 */
#pragma once

#include "Battle/BattleModerator.h"
#include "Battle/Tactics.h"
#include "Interactor/BattleEngineInteractor.h"
#include "TestBattle.h"

namespace LocalServer {

/// The replica of one player, joined to the moderator without a network. It knows only what it is sent.
class BattleClient : public BattleEngine::IBattleModeratorGateway
{
public:
    // Drops the engine's events, as the tests judge by states, messages and reported failures.
    struct NoAudience : BattleEngine::IEventPublisher
    {
        void PublishEvent(std::shared_ptr<BattleEngine::IBattleEvent>) override {}
    };

    // The failure handler is added before the first update, so that an error while connecting also
    // fails the test. The engine and the moderator's callback both refer to this object and it
    // refers to the moderator: it must stay where it is while they use it, and the moderator must
    // outlive it.
    BattleClient(BattleModerator& moderator, int playerId) : m_Moderator(moderator), m_PlayerId(playerId)
    {
        Battle = std::make_shared<BattleEngine::BattleEngineInteractor>(moderator.BattleId(), playerId, *this,
                                                                        std::make_shared<NoAudience>());
        Battle->ActionSimulationFailed().Add(
            {[](const QString& failure) { ADD_FAILURE() << failure.toStdString(); }});
        FireAndForget(Battle->UpdateState(BattleEngine::ConnectReason::InitialConnect));
    }

    void ExpectTheModeratorsState() const
    {
        ExpectSameState(*Battle->GetLocalBattleState(), m_Moderator.StateFor(m_PlayerId));
    }

    /// Does one thing on the replica, or ends the turn.
    void Act()
    {
        // Needs one overload for each type of request that NextAction can return, or std::visit
        // does not compile. All of them must return the same type, which EndTurn has to match too.
        struct Do
        {
            BattleEngine::BattleEngineInteractor& On;
            auto operator()(const BattleEngine::DeployCardRequestDto& request)
            {
                return On.DeployCard(request.CardId, request.SlotId);
            }
            auto operator()(const BattleEngine::PassTheBallRequestDto& request)
            {
                return On.PassBall(request.BallReceiverCardId);
            }
            auto operator()(const BattleEngine::MoveCardRequestDto& request)
            {
                return On.MoveCard(request.MoveOriginCardId, request.MoveDestinationSlotId);
            }
            auto operator()(const BattleEngine::UseCardRequestDto& request)
            {
                return On.UseCard(request.CardId);
            }
        };
        // The choice is made from what the replica itself knows. No action means that the turn
        // ends, and an empty result string means success.
        const auto action = NextAction(*Battle->Player(), *Battle->Opponent());
        EXPECT_EQ((action ? std::visit(Do{*Battle}, *action) : Battle->EndTurn()).Result(), QString());
    }

    // The names in their order of arrival. Receive also uses the list to tell whether a message is
    // the first.
    QStringList Messages;
    std::shared_ptr<BattleEngine::BattleEngineInteractor> Battle;

private:
    struct Envelope
    {
        // The contents stay raw because their type depends on the message; the handler reads them.
        int SequenceId = 0;
        OlvexApp::RawJson Data{};
        BOOST_DESCRIBE_CLASS(Envelope, (), (SequenceId, Data), (), ())
    };

    OlvexApp::Event<>& ConnectionInterrupted() override { return m_Interrupted; }

    // Keeps one handler for a method: a second registration replaces the first. The returned
    // subscription is a mere token, and letting go of it removes nothing.
    Subscription On(const QString& method, MessageHandler handler) override
    {
        m_Handlers[method] = std::move(handler);
        return std::make_shared<int>();
    }

    void Receive(const QString& message, const OlvexApp::RawJson& contents)
    {
        const auto envelope = OlvexApp::FromJson<Envelope>(contents, BattleEngine::HubJson);
        // The first message may carry any number; after that, 8 must follow 7. The last number is
        // taken over even after a gap, so 7, 9, 10 gives one failure and not two.
        if (!Messages.isEmpty()) {
            EXPECT_EQ(envelope.SequenceId, m_LastMessageId + 1);
        }
        // Number and name are noted before the handler runs, so messages that it causes in turn
        // are checked against the right predecessor.
        m_LastMessageId = envelope.SequenceId;
        Messages += message;
        m_Handlers[message](envelope.Data);
    }

    OlvexApp::Task<OlvexApp::RawJson> InvokeAsync(QString method,
                                                  std::vector<OlvexApp::RawJson> args) override
    {
        // Finds the type of the request from the moderator's method and reads it from the second
        // argument. The method's own result is dropped; the replica learns the outcome from
        // messages.
        const auto call =
            [&]<class Request, class Result>(Result (BattleModerator::*action)(const Request&)) {
                (m_Moderator.*action)(OlvexApp::FromJson<Request>(args[1], BattleEngine::HubJson));
            };
        if (method == "Connect")
            m_Moderator.Connect(
                OlvexApp::FromJson<BattleEngine::ConnectRequestDto>(args[1], BattleEngine::HubJson),
                {[this](const QString& message, const OlvexApp::RawJson& contents) {
                    Receive(message, contents);
                }});
        else if (method == "DeployCard")
            call(&BattleModerator::DeployCard);
        else if (method == "PassTheBall")
            call(&BattleModerator::PassTheBall);
        else if (method == "MoveCard")
            call(&BattleModerator::MoveCard);
        else if (method == "UseCard")
            call(&BattleModerator::UseCard);
        else if (method == "EndPlayerTurn")
            call(&BattleModerator::EndPlayerTurn);
        else
            ADD_FAILURE() << method.toStdString();
        // The same answer is given for each method. Messages that the moderator sends during its
        // call have reached Receive before this.
        co_return OlvexApp::RawJson("1");
    }

    BattleModerator& m_Moderator;
    int m_PlayerId;
    int m_LastMessageId = 0;
    OlvexApp::Event<> m_Interrupted;
    QHash<QString, MessageHandler> m_Handlers;
};

}
