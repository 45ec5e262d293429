#pragma once

#include "Sprite.h"
#include "Task.h"

/// Small copies of large pictures. All who show a picture equally small share one copy.
namespace OlvexApp::ShrunkPictures {

using SharedPicture = std::shared_ptr<const Texture2D>;

/// None unless somebody shows it.
SharedPicture Find(const QString& address, int width);
/// The largest one that somebody shows.
SharedPicture FindAny(const QString& address);
/// Made on another thread.
Task<SharedPicture> Make(QString address, SharedPicture picture, int width);

}
