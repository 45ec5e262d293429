/*
 * Turns a list into indented text, with the elements converted one by one and joined by commas.
 */
#pragma once

#include "Contracts/Enumerations.h"
#include "ToText.h"

#include <QStringList>

namespace BattleEngine::ListUtils {

// Flag enums are tested first. Anything that can be dereferenced is followed down to its target,
// and a null or empty one gives an empty text.
template <class T>
QString ElementToString(const T& element)
{
    if constexpr (FlagEnum<T>)
        return OlvexApp::FlagNames(element);
    else if constexpr (requires { *element; })
        return element ? ElementToString(*element) : QString();
    else
        return OlvexApp::ToText(element);
}

/// Each element on a line of its own. Nothing for an empty list.
template <class List>
QString ListToString(const List& list)
{
    QStringList texts;
    for (const auto& element : list) texts += ElementToString(element);
    return texts.isEmpty() ? QString() : "\r\n\t" + texts.join(",\r\n\t") + "\r\n";
}

}
