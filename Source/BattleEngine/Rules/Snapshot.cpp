#include "Rules/Snapshot.h"

#include "EnumNames.h"

using namespace Qt::StringLiterals;

namespace BattleEngine {

using OlvexApp::EnumName;

Snapshot::Snapshot(const BattleConsole& console, BattleEventPublisher& publisher)
{
    const auto tell = [&console](auto& trigger, auto describe) {
        trigger.RegisterActionToEvent([&console, describe](const auto& event) {
            if (const QString text = describe(event); !text.isNull()) console.Write(text);
        });
    };

    tell(publisher.OnRoundStarted,
         [](const auto& event) { return u"Round %1 is Started"_s.arg(event.RoundNumber); });
    tell(publisher.OnBallClaimed, [](const auto& event) {
        return u"The Ball is Claimed:\r\n\tPrevious Carrier ID: %1\r\n\tNew Ball Carrier ID: %2"_s
            .arg(event.PreviousCarrierId)
            .arg(event.NewCarrierId);
    });
    tell(publisher.OnGoalScored, [](const auto& event) {
        return u"Player %1 has scored a GOAL\r\n\tHOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOORAY"_s.arg(
            event.PlayerName);
    });

    tell(publisher.OnCardDiscardedFromSlot, [](const auto& event) {
        // A goal clears the whole field.
        if (event.Reason == DiscardReason::GoalScored) return QString();
        return u"%1's card is Discarded, reason is: %2\r\n\tCard %3 \r\n\tFrom Slot %4."_s.arg(
            event.PlayerName, EnumName(event.Reason), QString::number(event.CardId), EnumName(event.SlotId));
    });
    tell(publisher.OnCardExhausted, [](const auto& event) {
        return u"%1's card is Exhausted, \r\n\tCard %2 \r\n\tOn Slot %3."_s.arg(
            event.PlayerName, QString::number(event.CardId), EnumName(event.SlotId));
    });
    tell(publisher.OnCardCleansed, [](const auto& event) {
        return u"%1's card is Cleansed, \r\n\tCard %2 \r\n\tOn Slot %3."_s.arg(
            event.PlayerName, QString::number(event.CardId), EnumName(event.SlotId));
    });
}

}
