#pragma once

#include "Widgets/InputField.h"

/// Input modes of the fields for phone numbers, e-mail addresses and one-time codes.
namespace OlvexApp::ContactInput {

/// Takes numbers also with the country's code, or without the first 0.
InputMode PhoneNumber();
InputMode EmailAddress();
InputMode OneTimeCode();

}
