#include "Camera/Camera.h"

#include "Camera/DeviceCamera.h"
#include "Camera/FolderCamera.h"

#include <QDir>

namespace OlvexApp {

static QString StandInFolder() { return qEnvironmentVariable("OLVEX_CAMERA"); }

std::vector<CameraDevice> Camera::Devices()
{
    const QString folder = StandInFolder();
    if (folder.isEmpty()) return DeviceCamera::Devices();
    if (!QDir(folder).exists()) return {};
    return {{folder}};
}

std::unique_ptr<Camera> Camera::Open(const QString& device, QSize size)
{
    if (StandInFolder().isEmpty()) return std::make_unique<DeviceCamera>(device, size);
    return std::make_unique<FolderCamera>(device);
}

}
