/*
 * Places and scales one icon for a given progress, from the stored flight and three curves in the
 * settings.
 */
#include "Economy/ResourceGatherObject.h"

#include "Economy/ResourceAnimationSettings.h"

namespace OlvexApp {

void ResourceGatherObject::SetFlight(QPointF start, QPointF end, double bulge)
{
    m_Start = start;
    m_End = end;
    m_Bulge = bulge;
    // Moves a reused icon to its new start at once, where it stays until the tween begins to move
    // it.
    ShowFlight(0);
}

void ResourceGatherObject::ShowFlight(double progress)
{
    const ResourceAnimationSettings& settings = ResourceAnimationSettings::Singleton();
    const float time = float(progress);
    const QPointF middle = m_Start + settings.moveCurve.Evaluate(time) * (m_End - m_Start) +
                           QPointF(settings.offsetCurve.Evaluate(time) * m_Bulge, 0);
    // The position is the upper left corner, while the curve describes the icon's centre.
    setPosition(middle - QPointF(width(), height()) / 2);
    setScale(1 + settings.scaleCurve.Evaluate(time) * (settings.moveScale - 1));
}

}
