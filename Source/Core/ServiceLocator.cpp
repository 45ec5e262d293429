/*
 * Makes the item that carries component services on the first request, then returns the same one.
 */
#include "ServiceLocator.h"

namespace OlvexApp {

QQuickItem* ServiceManager::GetHolder()
{
    static QQuickItem* const holder = [] {
        auto* const object = new QQuickItem;
        object->setObjectName(QStringLiteral("ServiceHolder"));
        return object;
    }();
    return holder;
}

}
