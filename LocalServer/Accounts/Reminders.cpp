#include "Accounts/Reminders.h"

namespace LocalServer {

const OlvexApp::ABTestExperiment& Reminders()
{
    static const OlvexApp::ABTestExperiment reminders = [] {
        OlvexApp::ABTestExperiment all;
        all.Segment = 1;
        for (const QString id :
             {"day-1-absence", "day-3-absence", "day-7-absence", "building-competition", "offer-more-time",
              "offer-daily-notif", "daily-reward-reset", "idle-reward-complete", "redeem-card-d1"}) {
            const QString words = "reminder_" + QString(id).replace('-', '_');
            all.Configs[id] = {words + "_title", words + "_body"};
        }
        return all;
    }();
    return reminders;
}

}
