/*
 * Finds the nearest scroll view around the host, measures once at the start and again on each
 * scroll, and passes the position to the subclass.
 */
#include "Effects/ScrollFollower.h"

#include "Layout/TransformHelper.h"

#include <algorithm>

namespace OlvexApp {

void ScrollFollower::OnStarted()
{
    for (QQuickItem* above = Host(); above && !m_Scroll; above = above->parentItem())
        m_Scroll = qobject_cast<ScrollView*>(above);
    if (!m_Scroll) return;
    m_Scroll->OnScroll.Add({this, &ScrollFollower::Measure});
    Measure();
}

void ScrollFollower::Measure()
{
    const QPointF place = m_Scroll->mapFromScene(TransformHelper::WorldPosition(Host()));
    // Turns the downward y axis around: y = 150 in a view 600 high gives 0.75.
    OnScrolled(1 - place.y() / m_Scroll->height());
}

void PlayAnimationOnScrollPos::OnScrolled(double position)
{
    // `m_Played` blocks further starts until `OnDisabled` clears it.
    if (!IsActive() || m_Played || position < m_MinViewPortPosition) return;
    m_Played = true;
    m_Animator->Play(m_AnimationName);
}

void SetParallaxWeightOnScroll::OnScrolled(double position)
{
    const double from = m_ViewPortPosRange.x(), to = m_ViewPortPosRange.y();
    // Equal bounds would divide by zero. With 0.2 and 0.8, position 0.5 gives half the weight.
    m_Animator->SetLayerWeight(m_ParallaxLayer,
                               from == to ? 0 : std::clamp((position - from) / (to - from), 0.0, 1.0));
}

}
