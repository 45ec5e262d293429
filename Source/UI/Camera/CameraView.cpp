/*
 * Fetches the camera's newest picture on each update and draws it upright. The stored pictures
 * stay transposed; only the height and the scene graph node swap the axes.
 */
#include "Camera/CameraView.h"

#include <QQuickWindow>
#include <QSGImageNode>

namespace OlvexApp {

CameraView::CameraView(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void CameraView::OnUpdate()
{
    if (m_Camera) ShowPicture(m_Camera->Picture());
}

void CameraView::ShowPicture(const QImage& picture)
{
    // Compares keys, not pixels, so an unchanged picture costs no new texture.
    if (picture.cacheKey() == m_Picture.cacheKey()) return;
    m_Picture = picture;
    FitHeight();
    update();
}

void CameraView::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    Component::geometryChange(newGeometry, oldGeometry);
    FitHeight();
    update();
}

void CameraView::FitHeight()
{
    // The picture is transposed. Before the first one, assume the usual format.
    const QSize picture = m_Picture.isNull() ? QSize(16, 9) : m_Picture.size();
    // The picture's width is seen as height: a 16 by 9 picture in a view 90 wide gets a height of
    // 160.
    setImplicitHeight(width() * picture.width() / picture.height());
}

QSGNode* CameraView::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    if (m_Picture.isNull()) {
        delete node;
        return nullptr;
    }
    auto* const upright = node ? static_cast<QSGTransformNode*>(node) : new QSGTransformNode;
    if (!node) {
        // Swaps x and y.
        upright->setMatrix(QMatrix4x4(QTransform(0, 1, 1, 0, 0, 0)));
        upright->appendChildNode(window()->createImageNode());
    }
    auto* const shown = static_cast<QSGImageNode*>(upright->firstChild());
    // The node deletes the old texture when it gets the next one.
    shown->setOwnsTexture(true);
    shown->setTexture(window()->createTextureFromImage(m_Picture, QQuickWindow::TextureIsOpaque));
    shown->setFiltering(QSGTexture::Linear);
    // Transposed as well, because the matrix above swaps it back.
    shown->setRect(boundingRect().transposed());
    return upright;
}

}
