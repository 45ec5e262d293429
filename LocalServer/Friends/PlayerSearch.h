#pragma once

#include "Accounts/Account.h"

namespace LocalServer {

/// Whether a search finds the player: by the whole friend code, or by a part of the name. Characters that
/// look the same count as equal, since Arabic and Persian keyboards type different ones.
bool IsFoundBy(const Account& player, const QString& text);

}
