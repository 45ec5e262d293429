#include "Camera/SensorPicture.h"

namespace OlvexApp {

QImage SensorPicture(const QImage& picture, int rotationAngle, bool isMirrored)
{
    // To lie on its side is to be turned by a quarter and mirrored. Two mirrors make none, but turn the rest
    // the other way.
    const int angle = (rotationAngle + (isMirrored ? 270 : 90)) % 360;
    const bool isUpsideDown = angle >= 180;
    const QImage turned = angle % 180 ? picture.transformed(QTransform().rotate(90)) : picture;
    return turned.mirrored(isUpsideDown == isMirrored, isUpsideDown).convertToFormat(QImage::Format_RGBX8888);
}

QImage SensorPicture(QVideoFrame frame)
{
    const int rotationAngle = frame.rotationAngle();
    const bool isMirrored = frame.mirrored();
    // Else Qt turns it first, for nothing.
    frame.setRotationAngle(QVideoFrame::Rotation0);
    frame.setMirrored(false);
    return SensorPicture(frame.toImage(), rotationAngle, isMirrored);
}

}
