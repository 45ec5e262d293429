#pragma once

#include <private/qquicktext_p.h>

namespace OlvexApp {

/// Qt's `Text`, whose lines are of like length where it wraps, so that no last word stands alone. It has as
/// many lines, and is as high, as it would be otherwise.
class EvenText : public QQuickText
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit EvenText(QQuickItem* parent = nullptr);

protected:
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    void updatePolish() override;

private:
    void Begin();
    void EvenLines();
    /// Keeps the lines off the side where they end.
    void Leave(double room);

    double m_Room = 0;
    bool m_IsEven = false;
};

}
