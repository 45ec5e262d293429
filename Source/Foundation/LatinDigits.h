#pragma once

#include <QString>

namespace OlvexApp {

/// What a player has typed, with the digits of every script as numbers need them.
inline QString LatinDigits(QString text)
{
    for (QChar& c : text)
        if (c.isDigit()) c = QChar(u'0' + c.digitValue());
    return text;
}

}
