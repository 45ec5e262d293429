#pragma once

#include <QByteArray>

namespace LocalServer {

/// Changes one value in a JSON object or list into what records allow, too: a member is missing, a list is
/// empty or long, a number is 0 or lies beyond every list. Luck decides which. Any other text stays as it is.
QByteArray FuzzJson(const QByteArray& json);

}
