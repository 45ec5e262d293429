#include "Battle/BattleSettings.h"

#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

BattleSettings& BattleSettings::Get()
{
    static auto settings = Assets::ReadSettings<BattleSettings>(GlobalData::Get().BattleViewSetting);
    return settings;
}

BattleSettings::EventPerformSetting BattleSettings::GetPerformSetting(BattleEngine::EventType eventType) const
{
    const EventPerformSetting* const setting = EventPerformSettings.Find(eventType);
    return setting ? *setting : EventPerformSetting{BattleEventPerformType::NoWait};
}

}
