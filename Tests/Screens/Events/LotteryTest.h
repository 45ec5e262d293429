/*
 * Signs a player in with the lottery feature switched on and gives the tests ways to set up
 * lotteries. List and Archive write straight into LotteryManager, Push publishes a change as an
 * event, and MissDraw lets the client catch up with a draw through a resync. ModelOf turns the
 * short Lottery description into the model that the client uses, for List and Push alike.
 */
#pragma once

#include "EventHub.h"
#include "Events/Lottery/LotteryListPopup.h"
#include "Events/Lottery/LotteryMenu.h"
#include "Home/HomeMenu.h"
#include "Iso8601.h"
#include "PlayerTest.h"

#include <QRegularExpression>
#include <QUrl>

namespace OlvexApp {

/// A player who sees the lotteries.
class LotteryTest : public PlayerTest
{
protected:
    LotteryTest()
    {
        // The order matters: the clock and the planned config come before RemoteConfig::Load, and
        // the config before the login.
        Server.KeepLotteriesRunning(std::chrono::minutes(5));
        Server.Plan({.Path = "/api/v1/server/config",
                     .Body = R"({"items": {"feature.lottery": "1", "battle.deck-size": "20"}})"});
        ResultOf(RemoteConfig::Load());
        LogIn();
    }

    // Hides PlayerTest::LogIn and returns on the home screen with the server's lotteries loaded.
    // Tests also call it to sign in a second time.
    void LogIn()
    {
        // Closes the game's screens first, or the game would sign in, too.
        Open("");
        PlayerTest::LogIn();
        WaitUntil([] { return !LotteryManager::Instance()->LotteryItems.empty(); });
        Open("HomeMenu");
    }

    /// What the server tells about a lottery.
    struct Lottery
    {
        // Tests name only the fields they care about, in this order, as designated initializers
        // demand. Next is in seconds.
        int Id;
        LotteryModel::EStatus Status = LotteryModel::EStatus::Active;
        LotteryType Type = LotteryType::Normal;
        std::optional<std::int64_t> Next = 500;
        int Chance = 0;
        int Progress = 0;
        int Total = 100;
        // What a subscription at the partner would add.
        int GhostChance = 0;
        int GhostProgress = 0;
    };
    // The total is set in each case; a test that needs a lottery without one resets it afterwards.
    static std::shared_ptr<LotteryModel> ModelOf(const Lottery& lottery)
    {
        const auto info = std::make_shared<LotteryModel::InfoModel>();
        info->Id = lottery.Id;
        info->Type = lottery.Type;
        info->Title = "قرعه‌کشی " + QString::number(lottery.Id);
        info->Desc = "جایزه‌ها و قانون‌ها";
        info->Summary = "بازی کن و شانس جمع کن!";
        info->Next = lottery.Next;
        info->Chance = lottery.Chance;
        info->ProgressCurrent = lottery.Progress;
        info->ProgressTotal = lottery.Total;
        info->GhostChance = lottery.GhostChance;
        info->GhostProgressCurrent = lottery.GhostProgress;
        return std::make_shared<LotteryModel>(LotteryModel{lottery.Status, info});
    }
    // Replaces the whole list without publishing an event, so call it before the menu opens. For a
    // change under an open menu there is Push.
    static void List(const std::vector<Lottery>& lotteries)
    {
        auto& items = LotteryManager::Instance()->LotteryItems;
        items.clear();
        for (const Lottery& lottery : lotteries) items.push_back(ModelOf(lottery));
    }
    /// Makes these lotteries end a moment ago.
    void Archive(const std::vector<int>& lotteries) const
    {
        LotteryManager::Instance()->ArchiveItems.clear();
        for (const int id : lotteries) {
            const auto item = std::make_shared<LotteryManager::ArchiveItem>();
            item->Id = item->Content.Id = id;
            item->Content.Title = "قرعه‌کشی " + QString::number(id);
            item->Content.ArchiveTime = ToIso8601(m_Player->ServerTime());
            item->Content.Winners = {std::make_shared<LotteryHistoryItem::Winner>()};
            LotteryManager::Instance()->ArchiveItems.push_back(item);
        }
    }
    /// The draw took place while the connection was lost. Other servers may send no result to players
    /// without chances.
    void MissDraw(int lottery, bool hasChances)
    {
        // Without chances nothing is written, and the client has to cope with a lottery that has
        // vanished.
        if (hasChances)
            Server.Write(m_Player->Id(), int(EMessageContentType::LotteryArchive),
                         QStringLiteral(R"({"id": %1, "archiveTime": "%2", "winners": [{"user": "Sara"}]})")
                             .arg(lottery)
                             .arg(ToIso8601(m_Player->ServerTime()))
                             .toUtf8());
        // The recent lotteries are answered with an empty list, so the client can't learn the
        // result from there.
        Server.Plan({.Path = "/api/v1/lottery/recent", .Times = 10, .Body = R"({"items": []})"});
        EventHub<ResyncUserStateEvent>::Publish({});
        // The resync has to be finished before frames pass, or the menu would be judged by old
        // data.
        WaitUntil([this] { return m_Player->IsQuiet(); });
        StepFor(1);
    }
    static void Push(const Lottery& lottery)
    {
        EventHub<LotteryStateUpdatedEvent>::Publish({ModelOf(lottery)});
    }

    // Gives an empty name while the selector doesn't exist, so that WaitUntil can ask before the
    // screen is there.
    static QString Page(const char* selector)
    {
        return Find(selector) ? static_cast<PageSelector*>(Find(selector))->CurrentPageName() : QString();
    }

    /// Takes a new code from the partner's web page.
    QByteArray NewPartnerCode()
    {
        const QString page = Server.Send("GET", "/partner").Body;
        // Takes the first list item that starts with ten capitals or digits. Without a match the
        // result is empty.
        return QRegularExpression("<li>([A-Z0-9]{10})").match(page).captured(1).toUtf8();
    }
};

}
