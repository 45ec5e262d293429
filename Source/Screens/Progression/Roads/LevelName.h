#pragma once

#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

/// "Level 3"
inline QString LevelName(int number)
{
    return StringHelper::TranslateTemplate(StringIds::GeneralLeveNumber,
                                           {{StringIds::Params::Number, QString::number(number)}});
}

/// "VIP 3"
inline QString VipLevelName(int number)
{
    return StringHelper::TranslateTemplate(StringIds::Vip::VipLevelName,
                                           {{StringIds::Params::Number, QString::number(number)}});
}

}
