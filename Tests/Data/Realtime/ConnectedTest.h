/*
 * Gives tests a signed-in player whose two realtime channels are connected, and helpers that plan
 * refusals or delays for calls to the app hub. The base class signs in first, because the channels
 * are stored in the current session; the constructor then waits until both have connected.
 */
#pragma once

#include "HubTest.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Realtime/AppChannel.h"
#include "Realtime/BattleMakerChannel.h"
#include "Texts/Localization.h"

namespace OlvexApp {

/// A player who has just signed in and is connected to both hubs.
class ConnectedTest : public HubTest
{
protected:
    ConnectedTest() { ResultOf(Connect()); }

    static Task<> Connect()
    {
        const auto player = UserSession::Current();
        player->AppChannel = std::make_shared<AppChannel>();
        co_await player->AppChannel->Connect();
        player->BattleMakerChannel = std::make_shared<BattleMakerChannel>();
        co_await player->BattleMakerChannel->Connect();
    }

    // Members are initialized before the constructor's body runs, so Localization has started
    // before a channel connects.
    const std::vector<std::unique_ptr<IAutoload>> Services = AutoloadList::Of<Localization>().Start();

    static AppChannel& Hub() { return *UserSession::Current()->AppChannel; }
    static int Player() { return UserSession::Current()->IntExternalId(); }

    void Refuse(const QString& method, unsigned times = 1)
    {
        Server.PlanCall({.Hub = AppHub, .Method = method, .Times = times, .Error = "refused"});
    }
    void Delay(const QString& method, unsigned milliseconds)
    {
        Server.PlanCall({.Hub = AppHub, .Method = method, .DelayMilliseconds = milliseconds});
    }
};

}
