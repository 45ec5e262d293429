#pragma once

#include <QImage>

#include <memory>

namespace OlvexApp {

/// A decoded picture, shared by all that show it.
struct Texture2D
{
    QString Name;
    QImage Pixels;
};

/// A picture of the UI. Every picture from the media server is loaded as this type.
struct Sprite : Texture2D
{};

}
