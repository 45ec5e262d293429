#include "Settings/GlobalData.h"

#include "Helpers/NumHelper.h"
#include "Settings/Assets.h"

namespace OlvexApp {

GlobalData& GlobalData::Get()
{
    static GlobalData s_Instance = Assets::ReadSettings<GlobalData>(QStringLiteral("GlobalData.json"));
    return s_Instance;
}

const GlobalData::Sprite& GlobalData::SpritesData::GetPersonalAttributesIcon(std::uint32_t attributes) const
{
    // For an attribute that this version doesn't know yet, the last icon is used.
    const auto index = std::size_t(NumHelper::BitScanForward(attributes));
    return PersonalAttributes.at(std::min(index, PersonalAttributes.size() - 1));
}

}
