#pragma once

#include "Component.h"
#include "Layout/PlaceInScene.h"

#include <QPointer>
#include <QVector2D>

namespace OlvexApp {

/// Scales its parent until that fits into a container, or with `fill`, until it covers the container. With
/// `followPosition` it also moves the parent's middle to the container's.
class ContainerScalingFitterBase : public Behaviour
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(OlvexApp::ContainerScalingFitterBase::Direction direction MEMBER m_Direction)
    Q_PROPERTY(bool fill MEMBER m_Fill)
    Q_PROPERTY(bool followPosition MEMBER m_FollowPosition)
    Q_PROPERTY(QVector2D scaleRange MEMBER m_ScaleRange)

public:
    enum class Direction
    {
        None = 0,
        Horizontal = 1,
        Vertical = 2,
        Both = 3
    };
    Q_ENUM(Direction)

    virtual QQuickItem* Container() const = 0;
    void DoFit();

protected:
    void OnStarted() override { DoFit(); }

private:
    void OnLateUpdate() override;
    double ScaleFor(QSizeF own, QSizeF container) const;

    Direction m_Direction = Direction::Both;
    bool m_Fill = false;
    bool m_FollowPosition = false;
    /// The least and the greatest scale.
    QVector2D m_ScaleRange{0.5, 1.5};
    PlaceInScene m_LastPlace;
    PlaceInScene m_LastContainer;
};

/// Nothing uses it yet.
class ContainerScalingFitter : public ContainerScalingFitterBase
{
    Q_OBJECT
    QML_ELEMENT
    /// The container. By default it is the item around the one that is scaled.
    Q_PROPERTY(QQuickItem* nonParentContainer MEMBER m_NonParentContainer)

public:
    QQuickItem* Container() const override;

private:
    QPointer<QQuickItem> m_NonParentContainer;
};

/// The container is the `FullUIArea` of the `UIManager`. Nothing uses it yet.
class FullUIAreaScalingFitter : public ContainerScalingFitterBase
{
    Q_OBJECT
    QML_ELEMENT

public:
    QQuickItem* Container() const override;
};

}
