#pragma once

#include "Account/News.h"
#include "DateTime.h"
#include "Http/HttpAnswer.h"

#include <QStringList>

#include <memory>
#include <vector>

namespace LocalServer {

/// The news that players read in the game. `freeCodes` are codes of printed cards that nobody has redeemed
/// yet: players who own no printed card can type them. `codesPage` is the address of a web page with more of
/// them.
std::vector<std::shared_ptr<OlvexApp::News>> NewsOf(OlvexApp::DateTime now, const QStringList& freeCodes,
                                                    const QString& codesPage);

/// The web page with free codes.
HttpAnswer CodesPage(const QStringList& freeCodes);

}
