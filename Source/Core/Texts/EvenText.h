#pragma once

#include <private/qquicktext_p.h>

namespace OlvexApp {

/// Qt's `Text`, but wrapped into lines of similar length, so that no last word stands alone. The number of
/// lines and the height stay the same. By default, it is in the middle of its height, also if its letters had
/// to shrink.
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
    /// Sets a padding on the side where the lines end.
    void SetEndPadding(double room);

    double m_EndPadding = 0;
    bool m_IsEven = false;
};

}
