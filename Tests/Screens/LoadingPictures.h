#pragma once

#include "Widgets/RemotePicture.h"

#include <private/qquickimagebase_p.h>

#include <algorithm>

namespace OlvexApp {

/// Whether a picture in the item is still loading.
inline bool IsLoading(const QQuickItem* item)
{
    const auto* const image = qobject_cast<const QQuickImageBase*>(item);
    const auto* const slot = qobject_cast<const RemotePicture*>(item);
    // A `Picture` clears this flag while a background thread cuts its round corners.
    const bool isCut = item->flags().testFlag(QQuickItem::ItemHasContents);
    const QList<QQuickItem*> children = item->childItems();
    return (image && (image->status() == QQuickImageBase::Loading || !isCut)) ||
           (slot && slot->IsLoading()) || std::ranges::any_of(children, &IsLoading);
}

}
