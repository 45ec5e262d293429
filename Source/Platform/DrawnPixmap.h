#pragma once

#include <private/qquickimagebase_p_p.h>

namespace OlvexApp {

/// What the image shows. Later versions of Qt keep it elsewhere.
inline QQuickPixmap& DrawnPixmap(QQuickImageBase* image)
{
    const auto find = [](auto* inside) -> QQuickPixmap& {
        if constexpr (requires { inside->currentPix; })
            return *inside->currentPix;
        else
            return inside->pix;
    };
    return find(static_cast<QQuickImageBasePrivate*>(QQuickItemPrivate::get(image)));
}

}
