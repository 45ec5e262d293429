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

/// "Stadium 3"
inline QString ArenaNumber(int number)
{
    return StringHelper::Translate(QStringLiteral("lbl_stadium")) + u' ' + QString::number(number);
}

/// Only the number if the server has more arenas than names.
inline QString ArenaName(int number)
{
    return StringHelper::Translate(StringIds::ArenaName(number), ArenaNumber(number));
}

/// "VIP 3"
inline QString VipLevelName(int number)
{
    return StringHelper::TranslateTemplate(StringIds::Vip::VipLevelName,
                                           {{StringIds::Params::Number, QString::number(number)}});
}

}
