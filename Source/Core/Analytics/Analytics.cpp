/*
 * Passes events on to `s_Client`, and keeps them in `s_Pending` as long as that client isn't
 * initialized. `OnStarted` leads to `Init`, directly or after the player's consent; `Init` starts
 * the client and then sends what has waited. The segment and the arena are remembered here too: if
 * they are set too early, they reach the client through `SetDimensions`, which `OnInitialized`
 * calls.
 */
#include "Analytics/Analytics.h"

#include "Analytics/SilentAnalyticsClient.h"
#include "Device.h"
#include "Dispatcher.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace OlvexApp {

namespace {

enum class EType
{
    DesignEvent,
    ErrorEvent
};

struct PendingEvent
{
    EType Type;
    QString Name;
    std::optional<float> Value;
};

// Starts out as the silent client, so the functions here need no null check before `SetClient` has
// run.
std::shared_ptr<IAnalyticsClient> s_Client = std::make_shared<SilentAnalyticsClient>();
std::vector<PendingEvent> s_Pending;
// Names with their counts since the last flush, in the order of first use.
std::vector<std::pair<QString, int>> s_BufferedEvents;
int s_CurrentSegment = 0;
int s_CurrentArena = 0;

// Failed reports are dropped without a log message: players can't do anything about them.
void Send(const PendingEvent& event)
{
    try {
        if (event.Type == EType::DesignEvent)
            s_Client->NewDesignEvent(event.Name, event.Value);
        else
            s_Client->NewErrorEvent(event.Name);
    } catch (...) {
    }
}

void Report(PendingEvent event)
{
    if (s_Client->IsInitialized())
        Send(event);
    else
        s_Pending.push_back(std::move(event));
}

void SetDimensions(bool isInitialized)
{
    if (!isInitialized) return;
    // Unsubscribes only after a success: a failed start leaves the handler in place for a later
    // one.
    s_Client->OnInitialized.Remove(&SetDimensions);
    Analytics::SetSegment(s_CurrentSegment);
    Analytics::SetArena(s_CurrentArena);
}

}

void Analytics::SetClient(std::shared_ptr<IAnalyticsClient> client) { s_Client = std::move(client); }

void Analytics::OnStarted()
{
    if (!s_Client->NeedsTrackingAuthorization()) return Init();
    // The answer may come on another thread, so `Init` is queued for the main thread. Any answer
    // but `Authorized` starts nothing here, and events go on collecting in `s_Pending`.
    s_Client->RequestTrackingAuthorization([](IAnalyticsClient::ETracking answer) {
        if (answer == IAnalyticsClient::ETracking::Authorized)
            Dispatcher::MainThread(QStringLiteral("ATT Authorized"), &Analytics::Init);
    });
}

void Analytics::Init()
{
    // A second call would otherwise start another session and report the startup again.
    if (s_Client->IsInitialized()) return;
    StartSession();
    try {
        const QString build = Device::AppVersion() + QStringLiteral("[rel]");
        s_Client->SetBuild(build);
        // A client that raises `OnInitialized` in here gets its segment and arena before the
        // startup event and the waiting events are sent, so these are marked as well.
        s_Client->Initialize();
        Log::Trace(QStringLiteral("Analytics Initialized, build : ") + build);
    } catch (...) {
        Log::CurrentException();
    }
    DesignEvent(QStringLiteral("Startup:AppInit"));
    for (const PendingEvent& event : std::exchange(s_Pending, {})) Send(event);
}

void Analytics::DesignEvent(const QString& name) { Report({EType::DesignEvent, name, {}}); }
void Analytics::DesignEvent(const QString& name, float value) { Report({EType::DesignEvent, name, value}); }
void Analytics::ErrorEvent(const QString& text) { Report({EType::ErrorEvent, text, {}}); }

void Analytics::DesignEventBuffered(const QString& name)
{
    const auto known = std::ranges::find(s_BufferedEvents, name, &std::pair<QString, int>::first);
    if (known == s_BufferedEvents.end())
        s_BufferedEvents.emplace_back(name, 1);
    else
        ++known->second;
}

void Analytics::FlushBufferedEvents()
{
    // Three buffered calls with one name become a single event with the value 3. The list is
    // emptied first, so counting starts anew.
    for (const auto& [name, count] : std::exchange(s_BufferedEvents, {})) DesignEvent(name, count);
}

void Analytics::SetSegment(int segment)
{
    s_CurrentSegment = segment;
    // The value is already stored above. `SetArena` registers the same handler, and `AddOnce`
    // keeps it from running twice.
    if (!s_Client->IsInitialized()) return s_Client->OnInitialized.AddOnce(&SetDimensions);

    // Treatments are numbered from segment 2 on: segment 3 becomes "Treatment2".
    const QString text = segment == 0   ? QStringLiteral("NoTestGroup")
                         : segment == 1 ? QStringLiteral("Control")
                                        : QStringLiteral("Treatment%1").arg(segment - 1);
    s_Client->SetCustomDimension01(text);
    Log::Trace(QStringLiteral("SetSegment ---> ") + text);
}

void Analytics::SetArena(int arena)
{
    s_CurrentArena = arena;
    if (!s_Client->IsInitialized()) return s_Client->OnInitialized.AddOnce(&SetDimensions);

    s_Client->SetCustomDimension02(QStringLiteral("Arena%1").arg(arena));
    Log::Trace(QStringLiteral("SetArena ---> %1").arg(arena));
}

void Analytics::StartSession() { s_Client->StartSession(); }
void Analytics::EndSession() { s_Client->EndSession(); }

}
