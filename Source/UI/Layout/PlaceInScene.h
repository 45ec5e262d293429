#pragma once

#include <QQuickItem>
#include <QTransform>

namespace OlvexApp {

/// Where an object lies in the scene and how large it is: to notice that it or something above it has moved.
struct PlaceInScene
{
    PlaceInScene() = default;
    explicit PlaceInScene(const QQuickItem* object)
    {
        if (!object) return;
        Transform = object->itemTransform(nullptr, nullptr);
        Size = object->size();
    }

    bool operator==(const PlaceInScene&) const = default;

    QTransform Transform;
    QSizeF Size;
};

}
