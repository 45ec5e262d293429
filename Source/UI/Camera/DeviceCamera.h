/*
 * A `Camera` whose frames go from a `QCamera` through a capture session to a video sink, and are
 * converted in other threads.
 */
#pragma once

#include "Camera/Camera.h"

#include <QCamera>
#include <QMediaCaptureSession>
#include <QVideoSink>

namespace OlvexApp {

/// One of the system's cameras.
class DeviceCamera : public Camera
{
public:
    static std::vector<CameraDevice> Devices();

    DeviceCamera(const QString& name, QSize size);

    bool IsPlaying() const override { return m_Camera.error() == QCamera::NoError; }
    QImage Picture() const override;
    bool IsNew() const override;
    QImage Examine() override;

private:
    struct Latest;

    QCamera m_Camera;
    QVideoSink m_Sink;
    QMediaCaptureSession m_Session;
    // Shared, because a conversion may still run when the camera is destroyed.
    const std::shared_ptr<Latest> m_Latest;
};

}
