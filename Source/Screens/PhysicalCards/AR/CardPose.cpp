#include "PhysicalCards/AR/CardPose.h"

namespace OlvexApp {

CardPose CardPose::Of(const QTransform& place, QSizeF card, QSize picture)
{
    // Maps centimetres from the card's middle to the upright picture: from its own middle, in units of the
    // focal length.
    const double distance = FocalLength * std::max(picture.width(), picture.height());
    const QTransform upright(0, 1, 1, 0, -picture.height() / 2., -picture.width() / 2.);
    const QTransform sight = place * upright * QTransform::fromScale(1 / distance, -1 / distance);

    // One centimetre to the right and one down on the card, seen from the lens. Their length gives the scale.
    const QVector3D right(sight.m11(), sight.m12(), sight.m13());
    const QVector3D down(sight.m21(), sight.m22(), sight.m23());
    const float centimetre = (right.length() + down.length()) / 2;
    const QVector3D middle(sight.m31(), sight.m32(), sight.m33());
    // Measured axes are never exactly at a right angle. This corrects both by the same amount.
    const QVector3D away = QVector3D::crossProduct(down, right).normalized();
    const QVector3D diagonal = (right.normalized() - down.normalized()).normalized();
    const QVector3D other = QVector3D::crossProduct(away, diagonal);
    const QVector3D x = (diagonal - other).normalized();
    return {middle / centimetre, QQuaternion::fromAxes(x, QVector3D::crossProduct(away, x), away), card};
}

}
