#pragma once

#include <QMatrix4x4>
#include <QQuickItem>

namespace OlvexApp {

/// Gives `rect` the size and the place of `element` on the screen, also when that is seen in perspective.
void FitRect(QQuickItem* rect, const QQuickItem* element);

/// Transforms an item by a matrix.
class FittedPlace : public QQuickTransform
{
    Q_OBJECT

public:
    explicit FittedPlace(QQuickItem* item);

    void SetMatrix(const QTransform& matrix);
    void applyTo(QMatrix4x4* matrix) const override { *matrix *= m_Matrix; }

private:
    QMatrix4x4 m_Matrix;
};

}
