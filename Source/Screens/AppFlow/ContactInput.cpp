#include "AppFlow/ContactInput.h"

#include "ValidateHelper.h"

#include <QRegularExpression>

namespace OlvexApp::ContactInput {

static constexpr int PhoneNumberLength = 11;

/// Corrects the number after each key. All numbers begin with 0, and none with 098, but people also write
/// them with the country's code, or without the 0.
static QString NationalNumber(QString digits)
{
    // The 0 takes the code's place as soon as another digit follows.
    static const QRegularExpression countryCode(QStringLiteral("^(00)?98(0$|(?=\\d$))"));
    // What precedes the last 10 digits of a whole number. If that is a text of 3 digits or more, the number
    // was pasted behind it, and replaces it. Fewer may come from a key too many.
    static const QRegularExpression prefix(QStringLiteral("^(98|\\d?0|\\d{3,})?(?=9[^8]\\d{8}$)"));
    return digits.replace(countryCode, QStringLiteral("0")).replace(prefix, QStringLiteral("0"));
}

InputMode PhoneNumber()
{
    return {
        .CharLimit = PhoneNumberLength, .ContentType = InputField::Number, .InputValidator = &NationalNumber};
}

InputMode EmailAddress()
{
    return {.CharLimit = ValidateHelper::EMAIL_MAX, .ContentType = InputField::EmailAddress};
}

InputMode OneTimeCode()
{
    return {.CharLimit = ValidateHelper::VERIFY_CODE_LENGTH, .ContentType = InputField::Number};
}

}
