#pragma once

#include <QImage>
#include <QQuaternion>
#include <QQuickItem>

namespace OlvexApp {

/// A football that shows how it is turned: twelve dark patches on a white ball.
class RollingBall : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuaternion turn MEMBER m_Turn WRITE SetTurn)

public:
    explicit RollingBall(QQuickItem* parent = nullptr);

    void SetTurn(const QQuaternion& turn);

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    QQuaternion m_Turn = QQuaternion::fromEulerAngles(20, 35, 10);
};

}
