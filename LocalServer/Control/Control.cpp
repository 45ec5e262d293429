/*
 * Decides for each request whether it is answered as usual, by plan, with a changed value or not
 * at all. Receive is the way in, and the handlers that the constructor adds to the router set the
 * state that Receive reads for later requests. Plans go before fuzzing: a planned answer is never
 * fuzzed and leaves the wish for a fuzzed one open.
 */
#include "Control/Control.h"

#include "Control/FuzzJson.h"
#include "Random.h"

#include <QTimer>
#include <QUrlQuery>

using namespace OlvexApp;

namespace LocalServer {

static constexpr std::size_t MostRemembered = 1000;

// The handlers keep `this`, so the router must not answer control requests after this object is
// gone.
Control::Control(Router& router, ServerClock& clock) : m_Router(router), m_Clock(clock)
{
    router.Post("/control/answers",
                [this](const HttpRequest& request) { m_Plans.push_back(request.Json<PlannedAnswer>()); });
    router.Post("/control/answers/forget", [this] { ForgetPlans(); });
    router.Post("/control/answers/fuzz", [this] { m_IsNextFuzzed = true; });
    // A missing or unreadable `after` counts as 0 ticks.
    router.Get("/control/requests", [this](const HttpRequest& request) {
        return SeenAfter(DateTimeFromTicks(QUrlQuery(request.Url).queryItemValue("after").toLongLong()));
    });
    router.Post("/control/clock", [this](const HttpRequest& request) {
        m_Clock.Move(std::chrono::seconds(request.Json<ClockMove>().Seconds));
    });
    // FuzzJson draws from the same generator, so a seed makes its changes repeatable too. A body
    // that isn't a number seeds with 0.
    router.Post("/control/luck",
                [](const HttpRequest& request) { SharedRandom().seed(request.Body.toUInt()); });
    router.Post("/control/line",
                [this](const HttpRequest& request) { m_IsLineCut = request.Json<LineState>().IsCut; });
    router.Post("/control/reset", [this] { Reset(); });
}

void Control::Receive(const HttpRequest& request, const HttpReply& reply)
{
    // Comes first, so that a test can still mend a cut line. Control requests also aren't
    // remembered and use up no plan.
    if (request.Path().startsWith("/control/")) {
        reply.Send(m_Router.Answer(request));
        return;
    }
    if (m_IsLineCut) return reply.HangUp();
    Remember(request);
    // The timer's function holds copies, since it runs after Receive has returned, even with a
    // delay of 0. With `this` as context, it doesn't run once this object is gone.
    if (const auto plan = TakePlanFor(request))
        QTimer::singleShot(std::chrono::milliseconds(plan->DelayMilliseconds), this,
                           [=, this] { AnswerAsPlanned(*plan, request, reply); });
    else
        reply.Send(FuzzAsPlanned(request, m_Router.Answer(request)));
}

HttpAnswer Control::FuzzAsPlanned(const HttpRequest& request, HttpAnswer answer)
{
    // Requests without a User-Agent come from the test itself, which needs the true answer.
    if (!m_IsNextFuzzed || request.Header("User-Agent").isEmpty()) return answer;
    const QByteArray right = std::exchange(answer.Body, FuzzJson(answer.Body));
    // Answers without values, such as pictures, stay unchanged. Then the next answer is tried.
    m_IsNextFuzzed = answer.Body == right;
    return answer;
}

void Control::Remember(const HttpRequest& request)
{
    // Makes room before the new entry is added, so the reference below stays valid.
    if (m_Seen.size() == MostRemembered) m_Seen.erase(m_Seen.begin());
    SeenRequest& seen = m_Seen.emplace_back();
    seen.Time = UtcClock::now();
    seen.Method = request.Method;
    seen.Path = request.Target();
    for (const auto& [name, value] : request.Headers) seen.Headers[name.toLower()] = value;
    seen.Body = request.Body;
}

std::vector<SeenRequest> Control::SeenAfter(DateTime time) const
{
    // Finds the first request later than `time` by binary search, which relies on ascending times.
    // One at exactly `time` is left out, so a test can pass the last time it saw.
    return {std::ranges::upper_bound(m_Seen, time, {}, &SeenRequest::Time), m_Seen.end()};
}

std::optional<PlannedAnswer> Control::TakePlanFor(const HttpRequest& request)
{
    const auto plan = std::ranges::find_if(m_Plans, [&](const PlannedAnswer& plan) {
        return (plan.Method.isEmpty() || plan.Method == request.Method) &&
               (plan.Path.isEmpty() || plan.Path == request.Path());
    });
    if (plan == m_Plans.end()) return std::nullopt;
    // Copied first, because erasing the plan ends its life. With Times at 2, the plan stays with 1
    // left. With 1 or 0, it goes after this use.
    const PlannedAnswer taken = *plan;
    if (plan->Times-- <= 1) m_Plans.erase(plan);
    return taken;
}

void Control::AnswerAsPlanned(const PlannedAnswer& plan, const HttpRequest& request,
                              const HttpReply& reply) const
{
    if (!reply.IsAwaited()) return;
    if (plan.BreakAfter == 0) {
        reply.HangUp();
        return;
    }
    // A status alone gives an empty body, a body alone gives 200. An empty body that isn't null
    // still replaces the usual one.
    const bool isReplaced = plan.Status || !plan.Body.isNull();
    HttpAnswer answer = isReplaced
                            ? HttpAnswer{.Status = plan.Status.value_or(200), .Body = plan.Body.toUtf8()}
                            : m_Router.Answer(request);
    for (const auto& [name, value] : plan.Headers) answer.Headers.emplace_back(name.toUtf8(), value.toUtf8());
    if (plan.BreakAfter)
        reply.SendPart(answer, *plan.BreakAfter);
    else
        reply.Send(answer);
}

void Control::ForgetPlans()
{
    m_Plans.clear();
    m_IsNextFuzzed = false;
}

// Answers already waiting for their delay still go out, and the random generator keeps its state.
void Control::Reset()
{
    ForgetPlans();
    m_Seen.clear();
    m_IsLineCut = false;
    m_Clock.Reset();
}

}
