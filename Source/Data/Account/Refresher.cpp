#include "Account/Refresher.h"

#include "EventHub.h"
#include "Networking/HttpRequest.h"
#include "Networking/OwnChange.h"
#include "Networking/RestAPI.h"
#include "TaskHelper.h"

namespace OlvexApp {

Refresher::Refresher(List holdings, std::function<bool()> isShown)
    : m_Holdings(std::move(holdings)),
      m_IsShown(std::move(isShown))
{}

void Refresher::BeginAfterLoad()
{
    for (const Holding& holding : m_Holdings())
        if (!holding.IsDoubtful) m_Certain.insert(holding.Key);
    Refresh();
}

void Refresher::Pause()
{
    m_IsPaused = true;
    DoubtAll();
    std::exchange(m_NextPause, std::stop_source()).request_stop();
    // Most of the requests still wait for a connection, and would go out now.
    HttpRequest::BreakOffAside();
}

void Refresher::DoubtAll()
{
    m_Certain.clear();
    for (auto& [key, question] : m_Asked) question.IsOld = true;
}

void Refresher::Doubt(HoldingKey key)
{
    m_Certain.erase(key);
    if (const auto asked = m_Asked.find(key); asked != m_Asked.end()) asked->second.IsOld = true;
}

void Refresher::Hear(const QString& message)
{
    for (auto& [key, question] : m_Asked) question.HasMetPush |= question.For.IsToldBy(message);
}

void Refresher::Refresh()
{
    ++m_Occasions;
    m_Failed.clear();
    AskForNew();
}

bool Refresher::MayAsk() const { return !m_IsPaused && OwnChange::AreSettled(); }

void Refresher::AskForNew()
{
    if (m_IsPaused) return;
    for (const Holding& holding : m_Holdings())
        if (IsInDoubt(holding.Key) && !m_Failed.contains(holding.Key) &&
            m_Asked.emplace(holding.Key, Question{holding}).second)
            FireAndForget(Fetch(holding));
}

Task<> Refresher::Fetch(Holding holding)
{
    // Each begins in a frame of its own: all of them together would take a long one.
    const int turn = int(m_Asked.size());
    const int occasion = m_Occasions;
    const auto mayAsk = [this] { return MayAsk(); };
    bool isCertain = false;
    try {
        while (!isCertain) {
            co_await TaskHelper::Until(mayAsk);
            co_await TaskHelper::Yield(turn);
            if (MayAsk()) isCertain = co_await FetchOnce(holding);
        }
    } catch (const Exception& failure) {
        // Otherwise the next occasion has come meanwhile.
        if (m_Occasions == occasion) m_Failed.insert(holding.Key);
        Log::Warning(
            QStringLiteral("[Refresher] %1 stays in doubt: %2").arg(holding.Key.Name(), failure.Message()));
    }
    m_Asked.erase(holding.Key);
    // With another answer there may be more to ask for.
    if (!m_Failed.contains(holding.Key)) AskForNew();
}

/// False when the answer was old before it came.
Task<bool> Refresher::FetchOnce(Holding holding)
{
    Question& question = m_Asked.at(holding.Key);
    question.IsOld = question.HasMetPush = false;
    const int changes = OwnChange::Count();
    const QByteArray before = holding.Read();
    Task<Holding::Taking> answer = [&] {
        const RestAPI::Aside aside;
        return holding.Fetch(NextPause());
    }();
    Holding::Taking take;
    try {
        take = co_await std::move(answer);
    } catch (const OperationCancelledException&) {
        // The line was lost before the last of its requests went out.
        if (question.IsOld) co_return false;
        throw;
    }
    if (question.IsOld || OwnChange::Count() != changes) co_return false;
    const QByteArray known = holding.Read();
    if (question.HasMetPush ? --question.AnswersLeft > 0 : known != before) co_return false;
    const Handler<> tell = take();
    m_Certain.insert(holding.Key);
    if (holding.Read() == known) co_return true;
    if (m_IsShown()) tell();
    if (!std::exchange(m_HasNews, true)) FireAndForget(TellScreens());
    co_return true;
}

Task<> Refresher::TellScreens()
{
    co_await TaskHelper::Yield();
    m_HasNews = false;
    if (m_IsShown()) EventHub<HoldingsChangedEvent>::Publish({});
}

}
