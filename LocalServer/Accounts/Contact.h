#pragma once

#include <QString>

/// Checks the phone numbers and e-mail addresses with which players sign in, and returns them in the one form
/// in which they are saved. Both functions throw an `HttpRefusal` for anything else.
namespace LocalServer {

/// The 11 digits of a phone number.
QString PhoneNumberOf(const QString& typed);

/// A phone number or an e-mail address, whose letter case doesn't count.
QString ContactOf(const QString& typed);

}
