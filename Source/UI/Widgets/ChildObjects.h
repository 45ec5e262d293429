#pragma once

#include <QQuickItem>

#include <vector>

namespace OlvexApp {

/// The children that are objects of their own: no behaviours of the parent, no repeaters.
std::vector<QQuickItem*> ChildObjects(const QQuickItem* parent);

}
