#pragma once

#include <QByteArray>

namespace LocalServer {

/// Changes one random value in a JSON object or list, so that records can still read it: removes a member,
/// empties or lengthens a list, or sets a number to 0 or beyond the end of every list. Returns any other text
/// unchanged.
QByteArray FuzzJson(const QByteArray& json);

}
