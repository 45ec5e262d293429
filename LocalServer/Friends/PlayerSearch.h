#pragma once

#include "Accounts/Account.h"

namespace LocalServer {

/// Whether a search finds the player: by a part of the name as people read it, whatever keyboard it was typed
/// on, or by the whole friend code.
bool IsFoundBy(const Account& player, const QString& text);

}
