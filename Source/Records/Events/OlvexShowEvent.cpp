#include "Events/OlvexShowEvent.h"

#include "JsonConversions.h"
#include "Log.h"

namespace OlvexApp {

int OlvexShowScore::Of(EOlvexShowEventType type) const
{
    switch (type) {
    case EOlvexShowEventType::Seasonal: return Seasonal;
    case EOlvexShowEventType::Weekly: return Weekly;
    case EOlvexShowEventType::WorldCupSeasonal: return WorldCupSeasonal;
    case EOlvexShowEventType::WorldCupWeekly: return WorldCupWeekly;
    }
    return 0;
}

static std::optional<EOlvexShowEventActions> FindAction(const QString& name)
{
    if (const auto action = EnumValue<EOlvexShowEventActions>(name)) return action;
    for (const EnumMember& member : EnumMembers<EOlvexShowEventActions>())
        if (name == QString::number(member.Value)) return EOlvexShowEventActions(member.Value);
    return std::nullopt;
}

void ReadJson(JsonReader& reader, OlvexShowScoreSetting& setting)
{
    setting.clear();
    if (reader.ReadNull()) return;
    for (reader.BeginObject(); reader.NextMember();) {
        const auto name = QString::fromUtf8(reader.MemberName());
        if (const auto action = FindAction(name)) {
            ReadJsonItem(reader, setting[*action]);
        } else {
            Log::Warning(QStringLiteral("[Show] Points for an unknown action: %1").arg(name));
            reader.Skip();
        }
    }
}

}
