#pragma once

#include <QImage>

#include <memory>
#include <vector>

namespace OlvexApp {

struct CameraDevice
{
    QString Name;
    bool IsFrontFacing = false;
};

/// The pictures of one of the device's cameras, which runs as long as this object exists and the game isn't
/// paused.
///
/// A phone's sensor is turned by 90°, so the pictures are transposed: pixel (x, y) is seen at (y, x). The
/// bytes of a pixel are red, green, blue and 255.
class Camera
{
public:
    /// In the system's order. The environment variable OLVEX_CAMERA names a folder whose pictures stand in
    /// for all cameras.
    static std::vector<CameraDevice> Devices();
    /// Plays pictures of about this size.
    static std::unique_ptr<Camera> Open(const QString& device, QSize size);

    virtual ~Camera() = default;

    /// False while the game is paused, or if the camera has failed.
    virtual bool IsPlaying() const = 0;

    /// The newest picture, or none before the first.
    virtual QImage Picture() const = 0;
    /// The picture hasn't been examined yet.
    virtual bool IsNew() const = 0;
    /// The newest picture, for code that searches it. It isn't new afterwards, and a `FolderCamera` goes on
    /// to the next one only now.
    virtual QImage Examine() = 0;
};

}
