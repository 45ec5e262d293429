#pragma once

#include <QVideoFrame>

namespace OlvexApp {

/// The picture as a phone's sensor sees it, which lies on its side. Given is one that has to be turned
/// clockwise and then perhaps mirrored before it is seen aright.
QImage SensorPicture(const QImage& picture, int rotationAngle = 0, bool isMirrored = false);
QImage SensorPicture(QVideoFrame frame);

}
