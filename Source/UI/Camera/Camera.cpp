/*
 * Opens either a real camera or, if OLVEX_CAMERA is set, a folder of pictures. Either is wrapped
 * in a PausingCamera, which destroys it on pause and opens it anew with the same device and size
 * on resume.
 */
#include "Camera/Camera.h"

#include "App.h"
#include "Camera/DeviceCamera.h"
#include "Camera/FolderCamera.h"
#include "Mortal.h"

#include <QDir>

namespace OlvexApp {

static QString StandInFolder() { return qEnvironmentVariable("OLVEX_CAMERA"); }

std::vector<CameraDevice> Camera::Devices()
{
    const QString folder = StandInFolder();
    if (folder.isEmpty()) return DeviceCamera::Devices();
    if (!QDir(folder).exists()) return {};
    // The folder's path serves as the device name, which TurnOn later hands to the FolderCamera.
    return {{folder}};
}

static std::unique_ptr<Camera> TurnOn(const QString& device, QSize size)
{
    if (StandInFolder().isEmpty()) return std::make_unique<DeviceCamera>(device, size);
    return std::make_unique<FolderCamera>(device);
}

/// A camera that is off while the game is paused. Its last picture stays until a new one has come.
class PausingCamera : public Camera, public Mortal
{
public:
    PausingCamera(const QString& device, QSize size) : m_Camera(TurnOn(device, size))
    {
        const auto turnOff = [this] {
            // The picture must be taken before the camera is destroyed.
            m_Last = Picture();
            m_Camera.reset();
        };
        App::OnPause.Add({this, turnOff});
        App::OnResume.Add({this, [=, this] { m_Camera = TurnOn(device, size); }});
    }

    bool IsPlaying() const override { return m_Camera && m_Camera->IsPlaying(); }
    QImage Picture() const override
    {
        const QImage newest = m_Camera ? m_Camera->Picture() : QImage();
        // A reopened camera has no picture at first, so the one from before the pause is shown
        // until then.
        return newest.isNull() ? m_Last : newest;
    }
    bool IsNew() const override { return m_Camera && m_Camera->IsNew(); }
    QImage Examine() override { return m_Camera ? m_Camera->Examine() : QImage(); }

private:
    std::unique_ptr<Camera> m_Camera;
    QImage m_Last;
};

std::unique_ptr<Camera> Camera::Open(const QString& device, QSize size)
{
    return std::make_unique<PausingCamera>(device, size);
}

}
