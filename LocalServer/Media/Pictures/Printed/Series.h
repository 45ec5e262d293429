#pragma once

#include "Cards/ECardVariation.h"

#include <QColor>
#include <QString>

namespace LocalServer {

/// The name of a series as it stands on cards, or nothing for ordinary ones.
QString NameOf(OlvexApp::ECardVariation series);
QColor ColourOf(OlvexApp::ECardVariation series);

}
