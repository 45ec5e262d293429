#pragma once

#include "Battle/BattleTest.h"
#include "Events/Draft/DraftEventMenu.h"

namespace OlvexApp {

/// A newcomer on the home screen, in the middle of a draft event, which is also called the cup.
class DraftTest : public BattleTest
{
protected:
    static constexpr char SubmitPath[] = "/api/v1/draft/event/current/user-deck/draft";
    static constexpr char StatePath[] = "/api/v1/draft/event/current/user-state";
    static constexpr char TablePath[] = "/api/v1/draft/event/current/leaderboard";

    DraftTest();
    ~DraftTest() override { UserSession::ServerTimeOffset = {}; }

    /// The game is killed, and started again.
    void Restart();
    /// Moves the clocks of server and client.
    void PassTime(std::chrono::seconds time);

    // Everything with fingers

    void Touch(QQuickItem* item);
    /// Opens the cup's menu from the home screen.
    void OpenCup();
    void Pay();
    /// Takes one of the offered options, and taps its button twice.
    void Pick(int place = 0);
    /// Picks cards until the server has a whole deck.
    void PickTheRest();
    void Enter();
    /// Starts a match from the cup's menu.
    void BeginMatch();
    /// Leaves the result of a match, and goes back to the cup.
    void GoOn();

    static DraftEventMenu& Cup();
    static const DraftEventViewModel& Model()
    {
        return *UserProfile::Current()->Economy->DraftEventViewModel;
    }
    static EDraftDeckStatus Status() { return Model().UserData->State->Status; }
    /// The open one among the menu's main pages.
    static QString Page() { return Cup().property("menuState").value<PageSelector*>()->CurrentPageName(); }
    static QString Text(const char* property) { return Cup().property(property).toString(); }
    static QString Rank()
    {
        return Cup().property("standing").value<QObject*>()->property("rank").toString();
    }
};

}
