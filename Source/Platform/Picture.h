#pragma once

#include "Sprite.h"

#include <private/qquickimage_p.h>

class QQuickPixmap;

namespace OlvexApp {

/// Shows a picture: one that the client brings along, by its `source`, or a loaded one. It is Qt's `Image`
/// with a colour:
///
///     Picture { source: "Coin.png"; color: "#808080"; greyed: !button.interactable }
///
/// Pictures that look the same share their place in the graphics memory.
class Picture : public QQuickImage
{
    Q_OBJECT
    Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY ColorChanged)
    Q_PROPERTY(bool greyed READ IsGreyed WRITE SetGreyed NOTIFY GreyedChanged)
    QML_ELEMENT

public:
    explicit Picture(QQuickItem* parent = nullptr);
    ~Picture() override;

    /// Takes the place of the `source`. Without a texture nothing is shown.
    void SetTexture(const std::shared_ptr<const Texture2D>& texture);

    /// Multiplies the picture's own colours. White, the default, leaves them as they are.
    const QColor& Color() const { return m_Color; }
    void SetColor(const QColor& color);

    bool IsGreyed() const { return m_IsGreyed; }
    void SetGreyed(bool greyed);

signals:
    void ColorChanged();
    void GreyedChanged();

protected:
    void pixmapChange() override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    using SharedPixmap = std::shared_ptr<const QQuickPixmap>;

    static SharedPixmap PixmapOf(const QImage& image, QRgb color, bool greyed);
    void Colorize();

    QColor m_Color = Qt::white;
    bool m_IsGreyed = false;
    SharedPixmap m_Original;
    SharedPixmap m_Shown;
};

}
