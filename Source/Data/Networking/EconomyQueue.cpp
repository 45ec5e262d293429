#include "Networking/EconomyQueue.h"

#include "Account/UserSession.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Networking/HttpLog.h"
#include "Networking/HttpRequest.h"

namespace OlvexApp {

static constexpr int RetryMax = 3;
// 1 second after the first try, 2.5 after the second.
static constexpr double RetryDelay = 1;
static constexpr double RetryDelayIncrease = 1.5;

EconomyQueue::EconomyQueue() : m_WhenLoginEnds(UserSession::LoginEnd(), [this] { Close(); }) {}

std::shared_ptr<EconomyQueue> EconomyQueue::Current()
{
    static std::shared_ptr<EconomyQueue> current;
    if (!current || !current->IsOpen()) current = std::make_shared<EconomyQueue>();
    return current;
}

Task<QByteArray> EconomyQueue::Request(QString method, QString url, JsonBody body, std::stop_token ct)
{
    const Call& call = m_Waiting.emplace_back(
        Call{++m_LastNumber, std::move(method), std::move(url), std::move(body), std::move(ct), {}});
    HttpLog::Request(QStringLiteral("(%1) ENQUEUE: ").arg(call.Number), call.Method, call.Url, call.Body);
    Task<QByteArray> answer = call.Answer.GetTask();
    if (!m_IsProcessing) FireAndForget(Process());
    return answer;
}

void EconomyQueue::Close()
{
    const auto self = shared_from_this();
    m_IsOpen = false;
    for (const Call& call : std::exchange(m_Waiting, {})) call.Answer.Cancel();
}

Task<> EconomyQueue::Process()
{
    const auto self = shared_from_this();
    m_IsProcessing = true;
    while (!m_Waiting.empty()) {
        const Call call = std::move(m_Waiting.front());
        m_Waiting.pop_front();
        try {
            call.Answer.SetResult(co_await Send(call));
        } catch (const OperationCancelledException&) {
            call.Answer.Cancel();
        } catch (...) {
            Log::Error(QStringLiteral("Request %1 : %2 failed with exception:\n%3")
                           .arg(call.Method, call.Url, Log::CurrentExceptionText()));
            // `RestAPI::RequestRaw` receives this error, and may close the queue before the next call's turn.
            call.Answer.SetError(std::current_exception());
        }
    }
    m_IsProcessing = false;
}

bool EconomyQueue::IsCancelled(const Call& call) const
{
    return !m_IsOpen || call.CancellationToken.stop_requested();
}

Task<QByteArray> EconomyQueue::Send(Call call) const
{
    for (int tries = 1; !IsCancelled(call); ++tries) {
        try {
            co_return co_await HttpRequest::Request(call.Method, call.Url, call.Body, call.CancellationToken,
                                                    QStringLiteral("(%1) ").arg(call.Number));
        } catch (const HttpRequestException& failure) {
            if (failure.RequestResult() == EWebRequestResult::ProtocolError || tries == RetryMax) throw;
            Log::Warning(QStringLiteral("(%1) %2 : %3 Failed! try %4/%5:\n%6 %7\n%8")
                             .arg(QString::number(call.Number), call.Method, call.Url,
                                  QString::number(tries + 1), QString::number(RetryMax),
                                  QString::number(failure.ResponseCode()), failure.Message(),
                                  HttpLog::WithoutSecrets(call.Url, failure.ErrorBody())));
        }
        const double next = Frames::RealTime() + RetryDelay + (tries - 1) * RetryDelayIncrease;
        co_await FrameUntil([&] { return IsCancelled(call) || Frames::RealTime() >= next; });
    }
    throw OperationCancelledException();
}

}
