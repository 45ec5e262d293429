/*
 * Replaces the battle's screen by a small QML template, lets the server play without waits and
 * counts the finished feedbacks about battle results. A test calls StartMatch, plays with a
 * HeadlessClient and passes the outcome on with Return, or it skips the match and hands a made-up
 * Victory to LandingChain. The destructor takes back the subscription and the server's pace.
 */
#pragma once

#include "Battle/BattleEngineHelper.h"
#include "Battle/MatchRewardDTO.h"
#include "Economy/EconomyBar.h"
#include "EventHub.h"
#include "HeadlessClient.h"
#include "Home/Landing/LandingChain.h"
#include "PlayerTest.h"
#include "StandIns.h"

#include <QTemporaryDir>

namespace OlvexApp {

/// Leads a player from the home screen into a match and back. `StandInBattleMenu` replaces the battle's
/// screen.
class MatchDayTest : public PlayerTest
{
protected:
    MatchDayTest()
    {
        // The fixture is built anew for each test, but a static local registers the type only
        // once.
        [[maybe_unused]] static const int battle =
            qmlRegisterType<StandInBattleMenu>("StandIns", 1, 0, "StandInBattleMenu");
        PutMenu("BattleMenu", "StandInBattleMenu { persistInMemory: false; showsEconomyBar: false }");
        Server.PlayWithoutWaits({.AreOpponentsIdle = true});
        EventHub<BattleResultFeedbackFinishedEvent>::Subscribe(&MatchDayTest::OnFeedbackFinished);
        StepFor(1);
    }
    ~MatchDayTest() override
    {
        EventHub<BattleResultFeedbackFinishedEvent>::Unsubscribe(&MatchDayTest::OnFeedbackFinished);
        Server.PlayAsUsual();
    }

    void PutMenu(const QString& name, const QByteArray& content = "AppMenu {}")
    {
        const QString path = m_Screens.filePath(name + "Template.qml");
        QFile file(path);
        if (!file.open(QIODevice::WriteOnly)) throw Exception(file.errorString());
        file.write("import QtQuick\nimport Olvex.UI\nimport StandIns\n" + content);
        auto& templates = GlobalData::Get().Templates.MenuTemplates;
        // Goes to the front, ahead of the game's own template of the same name. A second call with
        // that name overwrites the file, so a test can replace the battle's screen once more.
        templates.insert(templates.begin(), QUrl::fromLocalFile(path).toString());
    }

    static bool IsInBattle()
    {
        const auto* const menu = dynamic_cast<StandInBattleMenu*>(UIManager::Instance()->CurrentMenu());
        // The menu can be open before the battle is ready. With another menu open, the cast gives
        // null and the answer is false.
        return menu && menu->IsReady;
    }
    static void StartMatch()
    {
        GameTest::Press("battleButton");
        PlayUntil(&IsInBattle);
    }

    template <class T>
    static Task<> EndOf(Task<T> task)
    {
        // Drops the result, so that a task of any type fits a field that only waits for the end.
        // An exception still reaches whoever awaits it.
        co_await task;
    }

    /// Hands over the result as the battle's screen does at the end.
    static void Return(const HeadlessClient& match)
    {
        const auto economy = UserProfile::Current()->Economy;
        const MatchResultData result{.IsPlayerA = match.Runner().MatchStart()->PlayerReconnectDtoA.IsMine,
                                     .Result = match.Result,
                                     .FetchTrophyRoad = EndOf(economy->FetchTrophyRoad()),
                                     .FetchProfileStats = EndOf(economy->FetchProfileStat()),
                                     .MatchType = BattleStreamState::ELobbyRoom::Mmr};
        LandingChain::ReturnFromBattle(true, result);
    }
    static MatchResultData Victory(int trophies)
    {
        MatchResultData match{.IsPlayerA = true};
        match.Result.BattleResultDto.ResultType = BattleEngine::BattleResultType::PlayerAWins;
        const auto prediction = QStringLiteral(R"({"currentTrophy":0,"tiedTrophy":0,"winingTrophy":%1})");
        // Only the gain for a win varies: Victory(30) predicts 30 trophies for a player who has 0.
        match.Result.BattleRewardPredictionA = RawJson(prediction.arg(trophies).toUtf8());
        return match;
    }
    static void ReturnWithTrophies(Task<> road)
    {
        MatchResultData match = Victory(30);
        // The caller keeps control of this task. With an open TaskSource behind it, a test decides
        // when the landing may go on.
        match.FetchTrophyRoad = road;
        LandingChain::ReturnFromBattle(false, match);
    }

    static DialogPopup* Question(const char* title)
    {
        const auto isIt = [=](const OlvexApp::Popup* popup) {
            const auto* const dialog = dynamic_cast<const DialogPopup*>(popup);
            return dialog && dialog->Title() == Translate(title);
        };
        PlayUntil([=] { return !UIManager::Instance()->FindPopups(isIt).empty(); });
        // The same filter has just found a dialog, so the list has a first element and the cast
        // fits its type.
        return static_cast<DialogPopup*>(UIManager::Instance()->FindPopups(isIt).front());
    }

    static int Score(EScoreElement element) { return EconomyBar::Instance()->State()->GetScore(element); }

    // Static like the handler that raises it, and not reset between tests. Tests therefore
    // remember its value and wait until it is higher.
    static inline int s_Feedbacks = 0;

private:
    static void OnFeedbackFinished(const BattleResultFeedbackFinishedEvent&) { ++s_Feedbacks; }

    // Deletes the templates together with the fixture.
    QTemporaryDir m_Screens;
};

}
