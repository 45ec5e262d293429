#pragma once

#include "Control/ControlRecords.h"
#include "Http/HttpReply.h"
#include "Http/Router.h"
#include "ServerClock.h"

#include <QObject>

#include <vector>

namespace LocalServer {

/// Stands between the clients and the router. Through the paths below "/control/" a test has requests
/// answered late, wrongly or half, reads what the server was asked, and moves the clock.
class Control : public QObject
{
public:
    Control(Router& router, ServerClock& clock);

    void Receive(const HttpRequest& request, const HttpReply& reply);

private:
    void Remember(const HttpRequest& request);
    std::vector<SeenRequest> SeenAfter(OlvexApp::DateTime time) const;
    std::optional<PlannedAnswer> TakePlanFor(const HttpRequest& request);
    void AnswerAsPlanned(const PlannedAnswer& plan, const HttpRequest& request, const HttpReply& reply) const;
    /// If a test has asked for it, changes a value in the next answer that goes to a game client and has
    /// values.
    HttpAnswer FuzzAsPlanned(const HttpRequest& request, HttpAnswer answer);
    void ForgetPlans();
    void Reset();

    const Router& m_Router;
    ServerClock& m_Clock;
    std::vector<PlannedAnswer> m_Plans;
    std::vector<SeenRequest> m_Seen;
    bool m_IsLineCut = false;
    bool m_IsNextFuzzed = false;
};

}
