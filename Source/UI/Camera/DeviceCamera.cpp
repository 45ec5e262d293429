/*
 * Finds the system's cameras and turns the frames of one of them into pictures. A frame that
 * reaches the sink goes to a thread of the global pool, unless an earlier one is still being
 * converted, and the result lands in the shared `Latest`. `Picture`, `IsNew` and `Examine` read
 * that state under its lock, so they may be called while a conversion runs. `Examine` also clears
 * the mark of a new picture, until another frame has been converted.
 */
#include "Camera/DeviceCamera.h"

#include "Camera/SensorPicture.h"

#include <QCameraDevice>
#include <QMediaDevices>
#include <QThreadPool>

#include <mutex>

namespace OlvexApp {

/// Shared with the threads that turn the camera's frames into pictures.
struct DeviceCamera::Latest
{
    std::mutex Lock;
    QImage Picture;
    bool IsNew = false;
    // True from the moment a frame is accepted until its result is stored. Frames that come
    // meanwhile are dropped, so one camera never has two conversions at once.
    bool IsBusy = false;
};

static QString NameOf(const QCameraDevice& device) { return QString::fromUtf8(device.id()); }

std::vector<CameraDevice> DeviceCamera::Devices()
{
    std::vector<CameraDevice> devices;
    for (const QCameraDevice& device : QMediaDevices::videoInputs())
        devices.push_back({NameOf(device), device.position() == QCameraDevice::FrontFace});
    return devices;
}

static QCameraDevice DeviceNamed(const QString& name)
{
    for (const QCameraDevice& device : QMediaDevices::videoInputs())
        if (NameOf(device) == name) return device;
    // A null device, if no camera has this id now.
    return {};
}

/// The format whose size is nearest, and of those the fastest.
static QCameraFormat FormatFor(const QCameraDevice& device, QSize size)
{
    // The pair is compared from left to right, and the frame rate is negated so that the smallest
    // pair is also the fastest. If 1280×720 is wanted, 1920×1080 is 640 + 360 = 1000 away and
    // 640×480 is 640 + 240 = 880, so the latter wins.
    const auto distance = [size](const QCameraFormat& format) {
        const QSize difference = format.resolution() - size;
        return std::pair(std::abs(difference.width()) + std::abs(difference.height()),
                         -format.maxFrameRate());
    };
    const QList<QCameraFormat> formats = device.videoFormats();
    const auto nearest = std::ranges::min_element(formats, {}, distance);
    return nearest == formats.end() ? QCameraFormat() : *nearest;
}

DeviceCamera::DeviceCamera(const QString& name, QSize size)
    : m_Camera(DeviceNamed(name)),
      m_Latest(std::make_shared<Latest>())
{
    // Frames come more often than they can be turned into pictures, and in any thread.
    const auto receive = [latest = m_Latest](const QVideoFrame& frame) {
        {
            const std::lock_guard lock(latest->Lock);
            if (std::exchange(latest->IsBusy, true)) return;
        }
        // The task holds its own reference to `Latest`, so it can finish after the camera is gone.
        // The slow conversion runs without the lock, which keeps readers from waiting for it.
        QThreadPool::globalInstance()->start([latest, frame] {
            QImage picture = SensorPicture(frame);
            const std::lock_guard lock(latest->Lock);
            latest->IsBusy = false;
            latest->IsNew = !picture.isNull();
            // A frame that gives no picture leaves the last good one in place.
            if (latest->IsNew) latest->Picture = std::move(picture);
        });
    };
    // Direct, so that `receive` drops or passes on a frame at once in the thread that delivers it,
    // and frames don't pile up in an event queue.
    QObject::connect(&m_Sink, &QVideoSink::videoFrameChanged, &m_Sink, receive, Qt::DirectConnection);
    m_Session.setCamera(&m_Camera);
    m_Session.setVideoSink(&m_Sink);
    m_Camera.setCameraFormat(FormatFor(m_Camera.cameraDevice(), size));
    // Players hold their cards close to the camera.
    if (m_Camera.isFocusModeSupported(QCamera::FocusModeAutoNear))
        m_Camera.setFocusMode(QCamera::FocusModeAutoNear);
    m_Camera.start();
}

QImage DeviceCamera::Picture() const
{
    const std::lock_guard lock(m_Latest->Lock);
    return m_Latest->Picture;
}

bool DeviceCamera::IsNew() const
{
    const std::lock_guard lock(m_Latest->Lock);
    return m_Latest->IsNew;
}

QImage DeviceCamera::Examine()
{
    const std::lock_guard lock(m_Latest->Lock);
    m_Latest->IsNew = false;
    return m_Latest->Picture;
}

}
