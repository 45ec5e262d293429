#pragma once

#include <private/qquicktext_p.h>

namespace OlvexApp {

/// Qt's `Text`, but wrapped into lines of similar length, so that no last word stands alone. The number of
/// lines and the height stay the same.
///
/// By default, it is in the middle of its height, also if its letters had to shrink. Numbers, and marks like
/// "!", have nothing below their line. Where their middle is anchored, they are drawn lower than words, so
/// that they sit in the middle of a shape. On one line with words, set `verticalAlignment: Text.AlignTop`.
class EvenText : public QQuickText
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit EvenText(QQuickItem* parent = nullptr);

    /// How much lower than words the text is drawn.
    double Drop() const;

protected:
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* oldNode, UpdatePaintNodeData* data) override;

private:
    void Begin();
    void EvenLines();
    void MeasureDrop();
    /// Sets a padding on the side where the lines end.
    void SetEndPadding(double room);

    double m_EndPadding = 0;
    bool m_IsEven = false;
    /// For letters of the size 1.
    double m_Drop = 0;
};

}
