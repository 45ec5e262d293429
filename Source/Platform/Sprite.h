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

/// A picture of the UI.
struct Sprite : Texture2D
{};

}
