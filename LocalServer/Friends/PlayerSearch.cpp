#include "Friends/PlayerSearch.h"

#include "LatinDigits.h"
#include "Unaccent.h"

using namespace OlvexApp;

namespace LocalServer {

/// Arabic keyboards have letters of their own for two that look alike, and not everybody types the joiners
/// between the parts of a name.
static QString AsRead(const QString& name)
{
    constexpr QChar zeroWidthNonJoiner(0x200C);
    return LatinDigits(StringHelper::Unaccent(name.toCaseFolded()))
        .replace(u'ي', u'ی')
        .replace(u'ك', u'ک')
        .remove(zeroWidthNonJoiner);
}

bool IsFoundBy(const Account& player, const QString& text)
{
    const QString wanted = AsRead(text.trimmed());
    return wanted == player.FriendCode() || AsRead(player.Username).contains(wanted);
}

}
