#include "Battle/BattleEvent.h"

#include "Contracts/VisitEvent.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Settings/GlobalData.h"

using namespace BattleEngine;

namespace OlvexApp {

void BattleEvent::Publish() const
{
    VisitEvent(*EventData, []<class T>(const T& record) { EventHub<T>::Publish(record); });
}

void BattleEngineEventRelay::PublishEvent(std::shared_ptr<IBattleEvent> event)
{
    Log::Trace(QStringLiteral("[BattleEngine] Event %1(%2)%3")
                   .arg(EnumName(event->EventType), QString::number(event->EventId), EventText(*event)));
    EventHub<BattleEvent>::Publish({std::move(event)});
}

QString EventText(IBattleEvent& event)
{
    QString text;
    if (!GlobalData::Get().Debug.LogEventHub) return text;
    VisitEvent(event, [&](const auto& record) { text = u'\n' + JsonHelper::Serialize(record); });
    return text;
}

}
