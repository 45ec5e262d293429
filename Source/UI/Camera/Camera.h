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

/// What one of the device's cameras sees. It plays from the beginning to its end.
///
/// Sensors lie on their side in a phone, and so do the pictures: pixel (x, y) is seen at (y, x). The bytes of
/// a pixel are red, green, blue and 255.
class Camera
{
public:
    /// In the system's order. The environment variable OLVEX_CAMERA names a folder whose pictures stand in
    /// for all cameras.
    static std::vector<CameraDevice> Devices();
    /// Plays pictures of about this size.
    static std::unique_ptr<Camera> Open(const QString& device, QSize size);

    virtual ~Camera() = default;

    /// False when it can't go on.
    virtual bool IsPlaying() const = 0;

    /// The newest picture, or none before the first.
    virtual QImage Picture() const = 0;
    /// The picture hasn't been examined yet.
    virtual bool IsNew() const = 0;
    /// For whoever examines the pictures: each is handed out once. A stand-in goes on only after this.
    virtual QImage Examine() = 0;
};

}
