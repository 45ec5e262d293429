#include "Networking/HttpRequest.h"

#include "Account/UserSession.h"
#include "App.h"
#include "Device.h"
#include "HashUtil.h"
#include "InBackground.h"
#include "Networking/HttpLog.h"
#include "Networking/IdempotencyKeys.h"
#include "Networking/Network.h"
#include "Networking/Sentrel.h"
#include "Settings/GlobalData.h"
#include "Storage/WholeFile.h"

#include <QElapsedTimer>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>

#include <optional>

namespace OlvexApp {

/// Each network has connections of its own, so downloads never delay a call.
struct Networks
{
    Network Servers;
    Network Media;
};

static std::optional<Networks> s_Networks;

void HttpRequest::Init()
{
    XDevice = Device::Model();
    XRegion = ERegionExtensions::GetCultureInfoName(GlobalData::Region);
    UserAgent = QStringLiteral("OlvexApp/%1 (%2)").arg(Device::AppVersion(), Device::OperatingSystem());

    s_Networks.emplace();
    // While the device slept, servers may have closed connections without its notice.
    App::OnResume.AddOnce(&HttpRequest::RenewConnections);
    qAddPostRoutine([] { s_Networks.reset(); });
}

void HttpRequest::RenewConnections()
{
    s_Networks->Servers.RenewConnections();
    s_Networks->Media.RenewConnections();
}

HttpHeaders HttpRequest::DeviceHeaders()
{
    return {{"User-Agent", UserAgent},
            {"X-Device", XDevice},
            {"X-Version", Device::AppVersion()},
            {"X-Device-Id", QString::number(std::int32_t(HashUtil::Fnv32(App::UDID())))},
            {"X-Device-UID", App::UDID()}};
}

WebRequest HttpRequest::CreateRequest(const QString& method, const QString& url, const JsonBody& body,
                                      const QString& auth)
{
    WebRequest request{method.toLatin1(), QNetworkRequest(QUrl(url)), body.Json()};
    HttpHeaders headers = DeviceHeaders();
    headers["Content-Type"] = "application/json";
    headers["X-AppStore"] = EnumName(App::GetStoreType());
    headers["X-Region"] = XRegion;
    if (!auth.trimmed().isEmpty()) headers["Authorization"] = auth;
    for (const auto& [name, value] : headers) request.Head.setRawHeader(name.toLatin1(), value.toUtf8());
    return request;
}

Task<WebAnswer> HttpRequest::Send(const WebRequest& request)
{
    return request.Send(s_Networks->Servers, std::chrono::seconds(Timeout));
}

static void ThrowIfCancelled(const std::stop_token& ct)
{
    if (ct.stop_requested()) throw OperationCancelledException();
}

/// An error of 500 or more may come from a gateway. Then it is unknown whether the server has processed the
/// request.
static bool IsOutcomeKnown(const WebAnswer& answer)
{
    return answer.Result == EWebRequestResult::Success ||
           (answer.Result == EWebRequestResult::ProtocolError && answer.Status < 500);
}

static bool IsToBeReported(const WebAnswer& answer)
{
    return answer.Status >= 500 && answer.Status < 550 && !answer.Headers.contains("X-Reason");
}

Task<QByteArray> HttpRequest::Request(QString method, QString url, JsonBody body, std::stop_token ct,
                                      QString logTag)
{
    HttpLog::Request(logTag, method, url, body);
    QElapsedTimer duration;
    duration.start();
    WebRequest request = CreateRequest(method, url, body, UserSession::Authorization());
    IdempotencyKeys::Identify(request);
    const std::stop_token loginEnd = UserSession::LoginEnd();
    const WebAnswer answer = co_await Send(request);
    if (ct.stop_requested() || !IsOutcomeKnown(answer)) IdempotencyKeys::Remember(request, loginEnd);
    ThrowIfCancelled(ct);

    if (answer.Result == EWebRequestResult::Success) {
        HttpLog::Response(logTag, method, url, answer.Body, duration.elapsed());
        co_return answer.Body;
    }
    if (IsToBeReported(answer)) Sentrel::Event(method + u' ' + url);
    throw HttpRequestException(answer.Error, QString::fromUtf8(answer.Body), answer.Result, answer.Status,
                               answer.Headers);
}

/// The target of a redirect. None if the answer is no redirect, or leads from HTTPS to plain HTTP.
static std::optional<QUrl> MovedTo(const QUrl& url, const WebAnswer& answer)
{
    const auto location = answer.Headers.find("Location");
    if (answer.Status / 100 != 3 || location == answer.Headers.end()) return {};
    const QUrl target = url.resolved(QUrl(location->second));
    if (target.scheme() != url.scheme() && target.scheme() != "https") return {};
    return target;
}

Task<QByteArray> HttpRequest::Download(QString url, QString path, std::stop_token ct)
{
    constexpr int mostRedirects = 10;
    WebRequest request{"GET", QNetworkRequest(QUrl(url)), {}};
    request.Head.setRawHeader("Cache-Control", "no-store, max-age=0");
    WebAnswer answer;
    for (int redirects = 0; redirects <= mostRedirects; ++redirects) {
        answer = co_await request.Send(s_Networks->Media, std::chrono::seconds(Timeout));
        ThrowIfCancelled(ct);
        const std::optional<QUrl> target = MovedTo(request.Head.url(), answer);
        if (!target) break;
        request.Head.setUrl(*target);
    }

    if (answer.Result != EWebRequestResult::Success)
        throw HttpRequestException(url + u'\n' + answer.Error, {}, answer.Result, answer.Status,
                                   answer.Headers);
    if (!path.isNull()) co_await InBackground([=] { WholeFile::Write(path, answer.Body); });
    co_return answer.Body;
}

std::shared_ptr<QNetworkReply> HttpRequest::Stream(const QString& url, qint64 mostUnread,
                                                   const HttpHeaders& headers)
{
    QNetworkRequest head{QUrl(url)};
    for (const auto& [name, value] : headers) head.setRawHeader(name.toLatin1(), value.toLatin1());
    head.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::NoLessSafeRedirectPolicy);
    head.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    const QPointer<QNetworkReply> reply = s_Networks->Media.Manager().get(head);
    reply->setReadBufferSize(mostUnread);
    const auto letGo = [reply](QNetworkReply*) {
        if (!reply) return;
        reply->abort();
        reply->deleteLater();
    };
    return {reply.get(), letGo};
}

}
