#pragma once

#include "Component.h"
#include "Layout/PlaceInScene.h"

#include <QPointer>

#include <array>

namespace OlvexApp {

/// Makes its object as wide as one object and as high as another, and puts it where the one stands across and
/// the other down. A missing one is the object itself.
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
