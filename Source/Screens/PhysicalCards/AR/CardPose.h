#pragma once

#include <QQuaternion>
#include <QTransform>
#include <QVector3D>

namespace OlvexApp {

/// Where a printed card lies before a camera, seen from its lens in centimetres: x goes right, y up, z away.
struct CardPose
{
    /// How far away a thing is that is as large as the longer side of a camera's picture, as a share of its
    /// size. No camera tells, but most phones are like this.
    static constexpr double FocalLength = 0.75;
    static constexpr double CardWidth = 6.3;

    /// From the place in a camera's picture, which lies on its side.
    static CardPose Of(const QTransform& place, QSize picture);

    QVector3D Position;
    QQuaternion Rotation;
};

}
