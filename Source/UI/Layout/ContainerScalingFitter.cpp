/*
 * Sets the host's scale from the ratio between the container's size and its own. The fit runs at
 * the start, and again from the late update when the place of either in the scene differs from the
 * one recorded by the last fit. The subclasses supply the container, and without one the host is
 * left as it is.
 */
#include "Layout/ContainerScalingFitter.h"

#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

double ContainerScalingFitterBase::ScaleFor(QSizeF own, QSizeF container) const
{
    // An axis on which either size is 0 gets the ratio 1, which also avoids a division by zero.
    const auto ratio = [](double of, double to) { return qFuzzyIsNull(of * to) ? 1 : of / to; };
    const double width = ratio(container.width(), own.width());
    const double height = ratio(container.height(), own.height());
    switch (m_Direction) {
    case Direction::None: return 1;
    case Direction::Horizontal: return width;
    case Direction::Vertical: return height;
    case Direction::Both: break;
    }
    const bool hasNoArea = qFuzzyIsNull(own.width() * own.height() * container.width() * container.height());
    if (hasNoArea) return 1;
    // A host of 200 x 100 in a container of 300 x 300 has the ratios 1.5 and 3. Fitting takes 1.5;
    // filling takes 3, which the default range then cuts to 1.5.
    return m_Fill ? std::max(width, height) : std::min(width, height);
}

void ContainerScalingFitterBase::DoFit()
{
    QQuickItem* const object = Host();
    const QQuickItem* const container = Container();
    if (!container) return;
    // A hidden object may have a scale of 0.
    if (qFuzzyIsNull(object->scale())) object->setScale(1);
    const double scale = ScaleFor(TransformHelper::CalculateWorldSize(object, true),
                                  TransformHelper::CalculateWorldSize(container));
    object->setScale(std::clamp(scale, double(m_ScaleRange.x()), double(m_ScaleRange.y())));
    if (m_FollowPosition)
        TransformHelper::SetWorldPosition(object, TransformHelper::WorldPosition(container));
    // Recorded after the changes, so that the fit's own effect isn't taken for a movement in the
    // next update.
    m_LastPlace = PlaceInScene(object);
    m_LastContainer = PlaceInScene(container);
}

void ContainerScalingFitterBase::OnLateUpdate()
{
    if (PlaceInScene(Host()) != m_LastPlace || PlaceInScene(Container()) != m_LastContainer) DoFit();
}

QQuickItem* ContainerScalingFitter::Container() const
{
    return m_NonParentContainer ? m_NonParentContainer.data() : parentItem()->parentItem();
}

QQuickItem* FullUIAreaScalingFitter::Container() const { return UIManager::Instance()->FullUIArea; }

}
