/*
 * Brings the search text and the names to the same plain form before comparing them. If nothing
 * remains of the text, every name contains it, and everyone is found.
 */
#include "Friends/PlayerSearch.h"

#include "LatinDigits.h"
#include "Unaccent.h"

using namespace OlvexApp;

namespace LocalServer {

static QString Plain(const QString& name)
{
    return StringHelper::AsRead(LatinDigits(StringHelper::Unaccent(name.toCaseFolded())));
}

bool IsFoundBy(const Account& player, const QString& text)
{
    const QString wanted = Plain(text.trimmed());
    return wanted == player.FriendCode() || Plain(player.Username).contains(wanted);
}

}
