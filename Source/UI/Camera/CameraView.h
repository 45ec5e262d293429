#pragma once

#include "Camera/Camera.h"
#include "Component.h"

namespace OlvexApp {

/// Shows what a camera sees, as wide as the item. Its height follows from that.
class CameraView : public Component
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit CameraView(QQuickItem* parent = nullptr);

    void Show(std::shared_ptr<const Camera> camera) { m_Camera = std::move(camera); }
    /// Shows one picture, for callers that choose them themselves.
    void ShowPicture(const QImage& picture);
    /// The camera's first picture has come.
    bool IsShowing() const { return !m_Picture.isNull(); }

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

private:
    void OnUpdate() override;
    void FitHeight();

    std::shared_ptr<const Camera> m_Camera;
    QImage m_Picture;
};

}
