#include "Collection/Deck/CardFlight.h"

#include "FrameWait.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

// The card's scale at the start, at the deck, and where it disappears after a refusal.
static constexpr double NearScale = 2.6;
static constexpr double FarScale = 0.3;
static constexpr double GoneScale = 0.05;

void CardFlight::Begin(int cardId, QPointF start, QPointF goal)
{
    // The card would lie in front of any popup that opens while it waits.
    const auto hideBehind = [this](const Popup* top) { setOpacity(top ? 0 : 1); };
    UIManager::Instance()->OnPopupChanged.Add({this, hideBehind});
    m_Start = start;
    m_Card->SetCard(cardId);
    m_Card->setScale(NearScale);
    TransformHelper::SetWorldPosition(m_Card, start);
    Move(goal, FarScale, 0.45);
}

void CardFlight::Move(QPointF goal, double scale, double seconds)
{
    const QPointF start = TransformHelper::WorldPosition(m_Card);
    // Bends the path upwards, as if the card was thrown.
    const QPointF above((start.x() + goal.x()) / 2, std::min(start.y(), goal.y()) - 0.2 * height());
    m_Tween.Destroy();
    m_Tween = Tween::Create(seconds)
                  .SetDependency(this)
                  .BeginParallel()
                  .TweenPositionArc(m_Card, above, {goal})
                  .TweenScale(m_Card, {scale})
                  .EndParallel()
                  .Play();
}

Task<> CardFlight::End(bool isAccepted)
{
    const auto hasArrived = [this] { return !m_Tween.IsPlaying(); };
    if (isAccepted) {
        co_await FrameUntil(hasArrived);
        if (m_LandingSound) m_LandingSound->Play();
    } else {
        Move(m_Start, GoneScale, 0.45);
        co_await FrameUntil(hasArrived);
    }
}

}
