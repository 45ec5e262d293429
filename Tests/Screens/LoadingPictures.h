/*
 * Searches an item and its whole tree of children, depth first, for a picture that isn't ready.
 */
#pragma once

#include "Widgets/RemotePicture.h"

#include <private/qquickimagebase_p.h>

#include <algorithm>

namespace OlvexApp {

/// Whether a picture in the item is still loading.
inline bool IsLoading(const QQuickItem* item)
{
    const auto* const image = qobject_cast<const QQuickImageBase*>(item);
    const auto* const picture = qobject_cast<const Picture*>(item);
    const auto* const slot = qobject_cast<const RemotePicture*>(item);
    const QList<QQuickItem*> children = item->childItems();
    // An item of none of the three kinds never counts as loading itself, so only its children
    // decide.
    return (image && image->status() == QQuickImageBase::Loading) || (picture && !picture->IsPrepared()) ||
           (slot && slot->IsLoading()) || std::ranges::any_of(children, &IsLoading);
}

}
