#pragma once

#include <QString>

/// What players sign in with, in the one form in which it is kept. Both refuse anything else.
namespace LocalServer {

/// Its 11 digits.
QString PhoneNumberOf(const QString& typed);

/// A phone number or an e-mail address, whose letter case doesn't count.
QString ContactOf(const QString& typed);

}
