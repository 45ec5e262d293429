#pragma once

#include "Sprite.h"
#include "Task.h"

/// Small copies of large pictures, shared by all items that show a picture at the same width.
namespace OlvexApp::ShrunkPictures {

using SharedPicture = std::shared_ptr<const Texture2D>;

/// Null unless an item shows this copy.
SharedPicture Find(const QString& address, int width);
/// The largest copy that an item shows, or null.
SharedPicture FindAny(const QString& address);
/// Made on another thread.
Task<SharedPicture> Make(QString address, SharedPicture picture, int width);

}
