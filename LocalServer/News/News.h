#pragma once

#include "Account/News.h"
#include "DateTime.h"

#include <QStringList>

#include <memory>
#include <vector>

namespace LocalServer {

/// What players read of the game. The printed codes are for those who have no printed card; there are more of
/// them on a page of their own.
std::vector<std::shared_ptr<OlvexApp::News>> NewsOf(OlvexApp::DateTime now, const QStringList& freeCodes,
                                                    const QString& codesPage);

/// That page, for a browser.
QByteArray CodesPage(const QStringList& freeCodes);

}
