#pragma once

#include <QQmlEngine>
#include <QQuickItem>

namespace OlvexApp {

/// Puts its children into the middles of equal cells, row by row, and leaves them their sizes. Nothing uses
/// it yet.
class RectLayout : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// The cells of a row; fewer when there are fewer children.
    Q_PROPERTY(int segments MEMBER m_Segments NOTIFY changed)
    /// How much the `z` grows from one child to the next.
    Q_PROPERTY(double zOffset MEMBER m_ZOffset NOTIFY changed)

public:
    explicit RectLayout(QQuickItem* parent = nullptr);

signals:
    void changed();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    void updatePolish() override;

private:
    int m_Segments = 3;
    double m_ZOffset = 0;
};

}
