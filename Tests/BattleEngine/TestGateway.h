/*
 * Stands in for the moderator's connection: calls from the code under test are written down as
 * text and answered from a table, while the test pushes messages to the registered handlers by
 * method name.
 */
#pragma once

#include "Interactor/IBattleModeratorGateway.h"
#include "Json.h"

#include <QHash>

namespace BattleEngine {

/// The connection to a moderator that the test plays itself.
class TestGateway : public IBattleModeratorGateway
{
public:
    OlvexApp::Event<>& ConnectionInterrupted() override { return Interrupted; }

    Subscription On(const QString& method, MessageHandler handler) override
    {
        m_Handlers[method] = std::move(handler);
        // Handlers are kept by method name, one for each, and the subscription refers to this
        // gateway, which must outlive it.
        return {nullptr, [this, method](void*) { m_Handlers.remove(method); }};
    }

    OlvexApp::Task<OlvexApp::RawJson> InvokeAsync(QString method,
                                                  std::vector<OlvexApp::RawJson> args) override
    {
        QString call = method;
        for (const auto& arg : args) call += ' ' + QString::fromUtf8(arg.Text());
        Calls.append(call);
        // Putting a TaskSource into Answers first lets the test decide when and how the call ends.
        return Answers.contains(method) ? Answers[method].GetTask() : Done();
    }

    template <class T>
    void Send(const QString& method, const T& payload)
    {
        // This is a copy, so a handler may end its own subscription while it runs. Without a
        // handler the message is dropped.
        const auto handler = m_Handlers.value(method);
        if (handler) handler(OlvexApp::RawJson(OlvexApp::ToJson(payload, HubJson)));
    }

    OlvexApp::Event<> Interrupted;
    QStringList Calls;
    /// Calls that don't stand here succeed at once.
    QHash<QString, OlvexApp::TaskSource<OlvexApp::RawJson>> Answers;

private:
    static OlvexApp::Task<OlvexApp::RawJson> Done() { co_return OlvexApp::RawJson("1"); }

    QHash<QString, MessageHandler> m_Handlers;
};

}
