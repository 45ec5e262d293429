#include "Camera/SensorPicture.h"

namespace OlvexApp {

QImage SensorPicture(const QImage& picture, int rotationAngle, bool isMirrored)
{
    // The sensor sees the picture turned by 90° and mirrored. If it is mirrored already, the two cancel out,
    // but the turn goes the other way.
    const int angle = (rotationAngle + (isMirrored ? 270 : 90)) % 360;
    const bool isUpsideDown = angle >= 180;
    const QImage turned = angle % 180 ? picture.transformed(QTransform().rotate(90)) : picture;
    return turned.mirrored(isUpsideDown == isMirrored, isUpsideDown).convertToFormat(QImage::Format_RGBX8888);
}

QImage SensorPicture(QVideoFrame frame)
{
    int rotationAngle = frame.rotationAngle();
    const bool isMirrored = frame.mirrored();
    // Since 6.8, Qt mirrors a frame before it turns it. That is a turn the other way, then mirrored.
    if (isMirrored && QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)) rotationAngle = 360 - rotationAngle;
    // Otherwise `toImage` would turn the picture first, which only takes time.
    frame.setRotationAngle({});
    frame.setMirrored(false);
    return SensorPicture(frame.toImage(), rotationAngle, isMirrored);
}

}
