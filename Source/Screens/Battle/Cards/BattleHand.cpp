#include "Battle/Cards/BattleHand.h"

#include "Battle/Board/BattleView.h"

#include <QtMath>

namespace OlvexApp {

void BattleHand::OnCreated() { m_BattleView = BattleView::Of(this); }

Place* BattleHand::GetCardHolder(int index)
{
    if (index >= int(m_Holders.size())) m_Holders.push_back(std::make_unique<Place>(nullptr, &m_Spot));
    return m_Holders[std::size_t(index)].get();
}

void BattleHand::FanLayout(bool animate, Handler<> animCallback)
{
    CancelFanTween();
    const int count = GetCardCount();
    if (count == 0) return animCallback();

    const double spacing = std::min(m_FanArc / count, m_MaxSpacing);
    Tween tween = m_BattleView->Animate(0.5).BeginParallel();
    for (int i = 0; i < count; ++i) {
        Place* const holder = GetCardHolder(i);
        holder->setObjectName(QStringLiteral("CardHolder_%1").arg(i + 1));
        const double angle = spacing * i - spacing * (count - 1) / 2;
        const double radians = qDegreesToRadians(angle);
        const QVector3D position(float(std::sin(radians) * m_FanRadius),
                                 float((std::cos(radians) - 1) * m_FanRadius), float(-m_FanZSpacing * i));
        const QQuaternion rotation = QQuaternion::fromEulerAngles(0, 0, float(-angle));
        if (animate) {
            tween.TweenProperty<QVector3D>(holder, &Place::SetLocalPosition, &Place::LocalPosition, position)
                .TweenProperty<QQuaternion>(holder, &Place::SetLocalRotation, &Place::LocalRotation,
                                            rotation);
        } else {
            holder->SetLocalPosition(position);
            holder->SetLocalRotation(rotation);
        }
    }
    if (!animate) return animCallback();
    m_Fan.Play(tween.EndParallel(), std::move(animCallback));
}

}
