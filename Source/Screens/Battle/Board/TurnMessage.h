#pragma once

#include "Texts/StringHelper.h"

namespace OlvexApp {

/// What the banner says when a turn begins.
inline QString TurnMessage(bool isMyTurn, bool isLast)
{
    const QString whose = isMyTurn ? QStringLiteral("lbl_your_turn_") : QStringLiteral("lbl_opponent_turn_");
    return StringHelper::Translate(whose +
                                   (isLast ? QStringLiteral("final") : QStringLiteral("positioning")));
}

}
