#include "Friends/PlayerSearch.h"

#include "LatinDigits.h"
#include "Unaccent.h"

using namespace OlvexApp;

namespace LocalServer {

/// Makes names comparable. Arabic keyboards have other characters for the Persian letters ye and kaf, and not
/// everybody types the zero-width non-joiners between the parts of a name.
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
