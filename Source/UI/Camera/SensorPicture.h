#pragma once

#include <QVideoFrame>

namespace OlvexApp {

/// The picture as a phone's sensor sees it: transposed. To look right, the given one has to be turned
/// clockwise by `rotationAngle` degrees, and then mirrored if `isMirrored`.
QImage SensorPicture(const QImage& picture, int rotationAngle = 0, bool isMirrored = false);
QImage SensorPicture(QVideoFrame frame);

}
