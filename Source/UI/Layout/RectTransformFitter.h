#pragma once

#include "Component.h"
#include "Layout/PlaceInScene.h"

#include <QPointer>

namespace OlvexApp {

/// Lays its parent over another object, which may be anywhere in the scene: with the same size, scale, pivot
/// and, if wanted, rotation and position. Call `Fit` when that other object has moved.
class RectTransformFitterBase : public Behaviour
{
    Q_OBJECT
    QML_ANONYMOUS
    /// Puts the parent back when it has been moved itself, or something that it lies in.
    Q_PROPERTY(bool fitAfterEachFrame MEMBER m_FitAfterEachFrame)
    Q_PROPERTY(OlvexApp::RectTransformFitterBase::Axis followPosition MEMBER m_FollowPosition)
    Q_PROPERTY(bool followRotation MEMBER m_FollowRotation)

public:
    enum class Axis
    {
        None = 0,
        Both = 1,
        X = 2,
        Y = 3
    };
    Q_ENUM(Axis)

    virtual QQuickItem* FitTarget() const = 0;
    void Fit();

protected:
    void OnStarted() override { Fit(); }

private:
    void OnLateUpdate() override;

    bool m_FitAfterEachFrame = true;
    Axis m_FollowPosition = Axis::Both;
    bool m_FollowRotation = true;
    PlaceInScene m_LastPlace;
    QQuickItem* m_LastParent = nullptr;
};

/// `Panel { RectTransformFitter { fitTarget: card } }`. Nothing uses it yet.
class RectTransformFitter : public RectTransformFitterBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* fitTarget READ FitTarget WRITE SetFitTarget)

public:
    QQuickItem* FitTarget() const override { return m_FitTarget; }
    void SetFitTarget(QQuickItem* target);

private:
    QPointer<QQuickItem> m_FitTarget;
};

/// Covers the whole window. Nothing uses it yet.
class CanvasRectFitter : public RectTransformFitterBase
{
    Q_OBJECT
    QML_ELEMENT

public:
    QQuickItem* FitTarget() const override;
};

/// Covers the game. Nothing uses it yet.
class FullUIAreaFitter : public RectTransformFitterBase
{
    Q_OBJECT
    QML_ELEMENT

public:
    QQuickItem* FitTarget() const override;
};

}
