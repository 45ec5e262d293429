/*
 * Logs the failed calls that clients report, without asking for a login.
 */
#include "Endpoints/Endpoints.h"
#include "Log.h"

#include <boost/describe/class.hpp>

using namespace OlvexApp;

namespace LocalServer {

namespace {

struct FailureReport
{
    QString Username;
    QString ApiAddress;
};
BOOST_DESCRIBE_STRUCT(FailureReport, (), (Username, ApiAddress))

}

void AddReportEndpoints(Router& router)
{
    router.Post("/event", [](const HttpRequest& request) {
        const auto report = request.Json<FailureReport>();
        // Both values go into one arg call, so a %2 inside the address isn't taken for a
        // placeholder.
        Log::Warning(QStringLiteral("[Server] %1 failed for \"%2\"").arg(report.ApiAddress, report.Username));
    });
}

}
