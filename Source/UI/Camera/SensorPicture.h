#pragma once

#include <QVideoFrame>

namespace OlvexApp {

/// Converts a picture to the form that `Camera` gives: the upright picture, transposed. `picture` becomes
/// upright when it is turned clockwise by `rotationAngle` degrees, and then mirrored if `isMirrored`.
QImage SensorPicture(const QImage& picture, int rotationAngle = 0, bool isMirrored = false);
QImage SensorPicture(QVideoFrame frame);

}
