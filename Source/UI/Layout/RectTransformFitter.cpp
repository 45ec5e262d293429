/*
 * Gives the host the target's scale, rotation, pivot and size, with scale and rotation converted
 * for the host's parent, and then moves its middle. The late update fits again when the host has a
 * new parent or, if wanted, when its place in the scene is no longer the recorded one.
 */
#include "Layout/RectTransformFitter.h"

#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"

#include <QQuickWindow>

namespace OlvexApp {

void RectTransformFitterBase::Fit()
{
    QQuickItem* const object = Host();
    const QQuickItem* const target = FitTarget();
    // Nothing is recorded here. If the first fit ends this way for lack of a target, the last
    // parent stays null, and a host with a parent is tried again in each late update.
    if (!target || !object->parentItem()) return;

    const QQuickItem* const parent = object->parentItem();
    // The parent's scale multiplies the host's: for a target at 3 under a parent at 2, the host
    // needs 1.5.
    object->setScale(TransformHelper::WorldScale(target) / TransformHelper::WorldScale(parent));
    if (m_FollowRotation)
        object->setRotation(TransformHelper::WorldRotation(target) - TransformHelper::WorldRotation(parent));
    object->setTransformOrigin(target->transformOrigin());
    object->setSize(target->size());

    // Read once scale, pivot and size are final, because these can move the middle. An axis that
    // isn't followed keeps the value from here.
    QPointF middle = TransformHelper::WorldPosition(object);
    const QPointF wanted = TransformHelper::WorldPosition(target);
    if (m_FollowPosition == Axis::Both || m_FollowPosition == Axis::X) middle.setX(wanted.x());
    if (m_FollowPosition == Axis::Both || m_FollowPosition == Axis::Y) middle.setY(wanted.y());
    TransformHelper::SetWorldPosition(object, middle);

    m_LastPlace = PlaceInScene(object);
    m_LastParent = object->parentItem();
}

void RectTransformFitterBase::OnLateUpdate()
{
    const bool hasMoved = m_FitAfterEachFrame && PlaceInScene(Host()) != m_LastPlace;
    if (hasMoved || Host()->parentItem() != m_LastParent) Fit();
}

void RectTransformFitter::SetFitTarget(QQuickItem* target)
{
    m_FitTarget = target;
    // Before the start it is enough to store the target, as `OnStarted` does the first fit.
    if (Started()) Fit();
}

QQuickItem* CanvasRectFitter::FitTarget() const { return window() ? window()->contentItem() : nullptr; }

QQuickItem* FullUIAreaFitter::FitTarget() const { return UIManager::Instance()->FullUIArea; }

}
