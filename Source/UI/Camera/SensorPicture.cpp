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
    const int rotationAngle = frame.rotationAngle();
    const bool isMirrored = frame.mirrored();
    // Otherwise `toImage` would turn the picture first, which only takes time.
    frame.setRotationAngle(QVideoFrame::Rotation0);
    frame.setMirrored(false);
    return SensorPicture(frame.toImage(), rotationAngle, isMirrored);
}

}
