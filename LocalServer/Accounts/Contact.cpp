#include "Accounts/Contact.h"

#include "Http/HttpAnswer.h"
#include "LatinDigits.h"
#include "ValidateHelper.h"

#include <algorithm>

using namespace OlvexApp;

namespace LocalServer {

QString PhoneNumberOf(const QString& typed)
{
    const QString number = LatinDigits(typed.trimmed());
    const auto isDigit = [](QChar c) { return c.isDigit(); };
    if (number.size() != 11 || !std::ranges::all_of(number, isDigit))
        throw HttpRefusal(400, QStringLiteral("A phone number has 11 digits."));
    return number;
}

QString ContactOf(const QString& typed)
{
    if (!typed.contains(u'@')) return PhoneNumberOf(typed);
    if (!ValidateHelper::EmailRgx(typed))
        throw HttpRefusal(400, QStringLiteral("This is no e-mail address."));
    return typed.trimmed().toLower();
}

}
