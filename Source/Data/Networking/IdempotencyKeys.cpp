#include "Networking/IdempotencyKeys.h"

#include <QUuid>

#include <algorithm>

namespace OlvexApp {

static constexpr char IdHeader[] = "Idempotency-Key";

namespace {

struct UnansweredCall
{
    WebRequest Request;
    std::stop_token LoginEnd;
};

}

static std::vector<UnansweredCall> s_UnansweredCalls;

static bool IsRepeat(const WebRequest& request, const WebRequest& first)
{
    return request.Method == first.Method && request.Head.url() == first.Head.url() &&
           request.Body == first.Body;
}

void IdempotencyKeys::Identify(WebRequest& request)
{
    if (request.Method == "GET") return;
    std::erase_if(s_UnansweredCalls,
                  [](const UnansweredCall& call) { return call.LoginEnd.stop_requested(); });
    QByteArray id = QUuid::createUuid().toByteArray(QUuid::WithoutBraces);
    const auto first = std::ranges::find_if(
        s_UnansweredCalls, [&](const UnansweredCall& call) { return IsRepeat(request, call.Request); });
    if (first != s_UnansweredCalls.end()) {
        id = first->Request.Head.rawHeader(IdHeader);
        s_UnansweredCalls.erase(first);
    }
    request.Head.setRawHeader(IdHeader, id);
}

void IdempotencyKeys::Remember(const WebRequest& request, std::stop_token loginEnd)
{
    if (request.Head.hasRawHeader(IdHeader)) s_UnansweredCalls.emplace_back(request, std::move(loginEnd));
}

}
