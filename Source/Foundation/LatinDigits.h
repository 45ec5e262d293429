#pragma once

#include <QString>

namespace OlvexApp {

/// Replaces the digits of all scripts, such as Persian ones, by 0 to 9. For numbers that a player types.
inline QString LatinDigits(QString text)
{
    for (QChar& c : text)
        if (c.isDigit()) c = QChar(u'0' + c.digitValue());
    return text;
}

}
