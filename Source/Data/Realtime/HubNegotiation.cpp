/*
 * Turns a hub's address into a request that opens one connection. NegotiateHub posts to the hub
 * and goes round again for each redirect, carrying the address and headers along; a token from a
 * redirect takes the place of the player's. The first answer without a redirect goes through
 * OfferIn, which puts the connection's id and cookies into the request. Nothing is kept between
 * calls, so each connection negotiates anew.
 */
#include "Realtime/HubNegotiation.h"

#include "Json.h"
#include "Networking/HttpRequest.h"

#include <boost/describe/class.hpp>

#include <QNetworkCookie>
#include <QUrlQuery>

#include <algorithm>

namespace OlvexApp {

namespace {

// The first address doesn't count: the loop in NegotiateHub asks up to 11 times, and an eleventh
// redirect ends in an exception.
constexpr int MostRedirects = 10;

struct OfferedTransport
{
    QString Transport;
};
BOOST_DESCRIBE_STRUCT(OfferedTransport, (), (Transport))

/// A hub's answer to the negotiation: the id of a new connection, a redirect to another hub, or an error.
struct HubInvitation
{
    QString ConnectionToken;
    QString ConnectionId;
    std::vector<OfferedTransport> AvailableTransports;
    QString Url;
    QString AccessToken;
    QString Error;
};
BOOST_DESCRIBE_STRUCT(HubInvitation, (),
                      (ConnectionToken, ConnectionId, AvailableTransports, Url, AccessToken, Error))

/// Where several machines serve a hub, the cookies lead the client to the one that has negotiated.
struct HubAnswer : HubInvitation
{
    // Filled from the answer's headers, not from its JSON.
    QList<QNetworkCookie> Cookies;
};

// Encodes the value itself because QUrlQuery leaves a plus sign as it is, and servers commonly
// read that as a space: a+b goes out as a%2Bb. Items already in the address stay.
QUrl With(QUrl url, const QString& name, const QString& value)
{
    QUrlQuery query(url);
    query.addQueryItem(name, QString::fromLatin1(QUrl::toPercentEncoding(value)));
    url.setQuery(query);
    return url;
}

QNetworkRequest RequestTo(const QUrl& url, const HttpHeaders& headers)
{
    QNetworkRequest request(url);
    for (const auto& [name, value] : headers) request.setRawHeader(name.toLatin1(), value.toUtf8());
    return request;
}

Task<HubAnswer> AskForInvitation(QUrl hub, HttpHeaders headers)
{
    // Changes only this coroutine's copy: /battle and /battle/ both become /battle/negotiate,
    // while OfferIn still gets the hub's own address.
    hub.setPath(hub.path() + (hub.path().endsWith(u'/') ? "negotiate" : "/negotiate"));
    const WebAnswer answer =
        co_await HttpRequest::Send({"POST", RequestTo(With(hub, "negotiateVersion", "1"), headers), {}});
    if (answer.Result != EWebRequestResult::Success)
        throw HttpRequestException(answer.Error, QString::fromUtf8(answer.Body), answer.Result, answer.Status,
                                   answer.Headers);

    HubAnswer invitation{FromJson<HubInvitation>(answer.Body, {}), {}};
    // A hub can refuse with a successful status and an error in the body.
    if (!invitation.Error.isEmpty()) throw Exception(invitation.Error);
    if (const auto cookies = answer.Headers.find("Set-Cookie"); cookies != answer.Headers.end())
        invitation.Cookies = QNetworkCookie::parseCookies(cookies->second.toUtf8());
    co_return invitation;
}

HubOffer OfferIn(const HubAnswer& invitation, const QUrl& hub, const HttpHeaders& headers)
{
    const auto has = [&](const char* name) {
        return std::ranges::any_of(invitation.AvailableTransports, [=](const OfferedTransport& offered) {
            return offered.Transport == name;
        });
    };
    // The token goes first; the id serves only where the answer has no token.
    const QString& token = invitation.ConnectionToken;
    QNetworkRequest request =
        RequestTo(With(hub, "id", token.isEmpty() ? invitation.ConnectionId : token), headers);
    if (!invitation.Cookies.isEmpty())
        request.setHeader(QNetworkRequest::CookieHeader, QVariant::fromValue(invitation.Cookies));
    return {.Request = request, .HasWebSocket = has("WebSockets"), .HasPolling = has("LongPolling")};
}

}

/// A refusal concerns the player's own token, not one that came with a redirect.
static Task<HubAnswer> AskWithPlayersToken(QUrl hub, HttpHeaders headers)
{
    try {
        co_return co_await AskForInvitation(hub, headers);
    } catch (const HttpRequestException& refusal) {
        // HubConnection tells this type from other failures and raises OnTokenRefused when it
        // reconnects. Any other status passes through unchanged.
        if (refusal.ResponseCode() == 401) throw TokenRefusedException(refusal);
        throw;
    }
}

Task<HubOffer> NegotiateHub(QString address, HttpHeaders headers)
{
    // Stays true after a redirect without a token, since the headers are then still the player's.
    bool isPlayersToken = true;
    for (int redirects = 0; redirects <= MostRedirects; ++redirects) {
        const auto ask = isPlayersToken ? &AskWithPlayersToken : &AskForInvitation;
        const HubAnswer invitation = co_await ask(QUrl(address), headers);
        if (invitation.Url.isEmpty()) co_return OfferIn(invitation, QUrl(address), headers);
        // A redirect must not lead from HTTPS to HTTP, and its token must not add headers of its own.
        if (QUrl(address).scheme() == "https" && QUrl(invitation.Url).scheme() != "https")
            throw Exception(QStringLiteral("The hub sends us on to an unsafe address."));
        if (std::ranges::any_of(invitation.AccessToken,
                                [](QChar c) { return c.category() == QChar::Other_Control; }))
            throw Exception(QStringLiteral("The hub sends us on with a broken token."));
        // Must come after the checks, which compare the old address with the new one.
        address = invitation.Url;
        if (invitation.AccessToken.isEmpty()) continue;
        headers["Authorization"] = "Bearer " + invitation.AccessToken;
        isPlayersToken = false;
    }
    throw Exception(QStringLiteral("The hub sends us round in circles."));
}

}
