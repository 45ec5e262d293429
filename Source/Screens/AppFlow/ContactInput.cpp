#include "AppFlow/ContactInput.h"

#include "ValidateHelper.h"

namespace OlvexApp::ContactInput {

static constexpr int PhoneNumberLength = 11;

static QString WithoutCountryCode(const QString& number)
{
    for (const QLatin1String country : {QLatin1String("0098"), QLatin1String("98")}) {
        if (number.startsWith(country) && number.size() - country.size() == PhoneNumberLength - 1)
            return u'0' + number.mid(country.size());
    }
    return number;
}

InputMode PhoneNumber()
{
    return {.CharLimit = PhoneNumberLength,
            .ContentType = InputField::Number,
            .InputValidator = &WithoutCountryCode};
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
