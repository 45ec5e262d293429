#pragma once

#include "Component.h"
#include "Layout/PlaceInScene.h"

#include <QPointer>

#include <array>

namespace OlvexApp {

/// Gives its parent the width and the horizontal position of one object, and the height and the vertical
/// position of another. Where one is missing, the parent keeps its own. Nothing uses it yet.
class FitToRects : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* widthReference MEMBER m_WidthReference)
    Q_PROPERTY(QQuickItem* heightReference MEMBER m_HeightReference)

public:
    void Fit();

protected:
    void OnStarted() override { Fit(); }

private:
    void OnLateUpdate() override;
    std::array<PlaceInScene, 3> Places();

    QPointer<QQuickItem> m_WidthReference;
    QPointer<QQuickItem> m_HeightReference;
    std::array<PlaceInScene, 3> m_LastPlaces;
};

}
