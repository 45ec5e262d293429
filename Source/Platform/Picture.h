#pragma once

#include "Sprite.h"

#include <private/qquickimage_p.h>
#include <private/qquickpixmapcache_p.h>

namespace OlvexApp {

/// Shows a picture: a built-in file, named by `source`, or a loaded texture. It is Qt's `Image` with a colour
/// and round corners:
///
///     Picture { source: "Coin.png"; color: "#808080"; greyed: !button.interactable; radius: 20 }
///
/// With round corners, the picture fills the item and is cropped, unless `fillMode` is `PreserveAspectFit`.
/// With `whole`, nothing is cropped: a picture with other proportions than the item's lies on a ground of its
/// own colours, which are blurred and darker. Badges and drawings with clear corners get none.
///
/// Pictures that look the same share their place in the graphics memory.
///
/// If a picture gets another `sourceSize`, it stays as it is until the new size is there.
class Picture : public QQuickImage
{
    Q_OBJECT
    Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY ColorChanged)
    Q_PROPERTY(bool greyed READ IsGreyed WRITE SetGreyed NOTIFY GreyedChanged)
    Q_PROPERTY(double radius READ Radius WRITE SetRadius NOTIFY RadiusChanged)
    Q_PROPERTY(bool whole READ IsWhole WRITE SetWhole NOTIFY WholeChanged)
    QML_ELEMENT

public:
    explicit Picture(QQuickItem* parent = nullptr);
    ~Picture() override;

    /// Shows this texture instead of the `source`. If it is null, nothing is shown.
    void SetTexture(const std::shared_ptr<const Texture2D>& texture);

    /// Multiplies the picture's own colours. White, the default, leaves them as they are.
    const QColor& Color() const { return m_Color; }
    void SetColor(const QColor& color);

    bool IsGreyed() const { return m_IsGreyed; }
    void SetGreyed(bool greyed);

    double Radius() const { return m_Radius; }
    void SetRadius(double radius);

    bool IsWhole() const { return m_IsWhole; }
    void SetWhole(bool whole);

    /// False while a picture that was loaded is still being cut or coloured, and can't be seen.
    bool IsPrepared() const { return m_IsPrepared; }
    /// True while the picture can't be seen yet, but soon, since nothing has to be downloaded for it.
    virtual bool IsComing() const { return status() == Loading || !m_IsPrepared; }

signals:
    void PreparedChanged();
    void ColorChanged();
    void GreyedChanged();
    void RadiusChanged();
    void WholeChanged();

protected:
    void load() override;
    void pixmapChange() override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    void updatePolish() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    using SharedPixmap = std::shared_ptr<const QQuickPixmap>;

    bool IsLoadedFrom(const QUrl& address) const;
    /// Whether the item's size may change the picture.
    bool IsFitted() const { return m_Radius > 0 || m_IsWhole; }
    void SetOriginal(SharedPixmap original);
    void Prepare();
    void ShowLook();
    void Show(const SharedPixmap& pixmap);
    void SetPrepared(bool isPrepared);
    Q_SLOT void LoadNow();

    QColor m_Color = Qt::white;
    bool m_IsGreyed = false;
    double m_Radius = 0;
    bool m_IsWhole = false;
    bool m_HasTexture = false;
    bool m_IsToBeFitted = false;
    bool m_IsPrepared = true;
    bool m_IsSeen = false;
    QQuickPixmap m_NextSize;
    SharedPixmap m_Original;
    SharedPixmap m_Shown;
};

}
