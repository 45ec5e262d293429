#pragma once

#include <QQuaternion>
#include <QTransform>
#include <QVector3D>

namespace OlvexApp {

/// Where a printed card lies before a camera, seen from its lens in centimetres: x goes right, y up, z away.
struct CardPose
{
    /// The camera's focal length, as a share of the longer side of its picture. Cameras don't report it, but
    /// this fits most phones.
    static constexpr double FocalLength = 0.75;

    /// `place` maps the card, in centimetres from its middle, to a picture of a `Camera`, which is
    /// transposed.
    static CardPose Of(const QTransform& place, QSizeF card, QSize picture);

    QVector3D Position;
    QQuaternion Rotation;
    /// The card's own.
    QSizeF Size;
};

}
