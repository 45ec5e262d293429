#pragma once

#include "Widgets/InputField.h"

/// How the fields are written in by which players prove who they are.
namespace OlvexApp::ContactInput {

/// Takes numbers also with the country's code in front, as address books keep them.
InputMode PhoneNumber();
InputMode EmailAddress();
InputMode OneTimeCode();

}
