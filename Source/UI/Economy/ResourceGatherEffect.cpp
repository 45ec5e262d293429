/*
 * Launches reward icons into the overlay, one after the other. For each, `Spawn` takes an icon
 * from the pool, scatters its start, chooses its bend and hands it to a tween that flies it, plays
 * its arrival and gives it back. The coroutine only paces the launches, so tweens run on after it
 * has ended. `IsFree` marks icons that can be reused, and `IsPooled` tells a finishing flight
 * whether there is still a pool to return to.
 */
#include "Economy/ResourceGatherEffect.h"

#include "Economy/ResourceAnimationSettings.h"
#include "EnumNames.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "Random.h"
#include "Scene.h"

#include <cmath>

namespace OlvexApp {

static const ResourceAnimationSettings& Settings() { return ResourceAnimationSettings::Singleton(); }

/// Otherwise they would fly over the next screen.
void ResourceGatherEffect::OnDisabled()
{
    // The icons live in the overlay, not below this effect, so they have to be hidden one by one.
    for (ResourceGatherObject* const icon : m_Pool) SetActive(icon, false);
}

void ResourceGatherEffect::OnDestroyed()
{
    for (ResourceGatherObject* const icon : std::exchange(m_Pool, {})) {
        // Only idle icons can go at once. Those in the air lose their pool below, and destroy
        // themselves when their flight finishes.
        if (icon->IsFree) Destroy(icon);
        icon->IsPooled = false;
    }
}

ResourceGatherObject* ResourceGatherEffect::Take()
{
    auto icon = std::ranges::find(m_Pool, true, &ResourceGatherObject::IsFree);
    // The pool grows only when all icons are in flight, so its size is the largest number that
    // were in use together.
    if (icon == m_Pool.end()) {
        m_Pool.push_back(Instantiate<ResourceGatherObject>(QUrl(Settings().animObjectTemplate),
                                                           UIManager::Instance()->OverlayRoot));
        // `push_back` may have moved the elements, which makes the old iterator invalid.
        icon = m_Pool.end() - 1;
    }
    (*icon)->IsFree = false;
    // An icon launched while the effect is hidden must stay hidden too.
    SetActive(*icon, IsActive());
    return *icon;
}

static QPointF PointInCircle()
{
    QRandomGenerator& random = SharedRandom();
    const double angle = 2 * M_PI * random.generateDouble();
    // The square root spreads the points evenly over the area; without it they would crowd in the
    // middle. For example, 0.25 gives the radius 0.5, and a quarter of the circle's area lies
    // within that.
    return std::sqrt(random.generateDouble()) * QPointF(std::cos(angle), std::sin(angle));
}

/// Keeps icons away from the edges of the screen. `x` counts from its middle.
static double ClampToScreen(double x, double width)
{
    // On a screen narrower than both margins this gives 0, since `std::clamp` must not get a lower
    // bound above the upper one.
    const double edge = std::max(width / 2 - Settings().edgeDistance, 0.0);
    return std::clamp(x, -edge, edge);
}

/// How far the flight bends sideways. If the usual side has less than half of the room that the curve needs,
/// it bends to the other side.
static double BulgeOf(double start, double end, double width)
{
    const double wanted = Settings().curveOffset;
    const double check =
        start + (end - start) * std::clamp(double(Settings().normalizedDestinationEdgeCheck), 0.0, 1.0);
    // How far a point can move sideways before it meets the margin. With a width of 1000, an edge
    // distance of 100 and an offset of 200, x = 250 has room for 150, which is used if the second
    // point has as much. x = 350 has room for only 50, less than half of 200, so the result is
    // -200.
    const auto roomAt = [=](double x) { return std::abs(ClampToScreen(x + wanted, width) - x); };
    const double room = std::min(roomAt(start), roomAt(check));
    return room < std::abs(wanted / 2) ? -wanted : std::copysign(room, wanted);
}

Task<> ResourceGatherEffect::Spawn(QPointF source, QPointF target, EScoreElement type, int count,
                                   Handler<> onFirstItemCompleted,
                                   std::optional<TaskSource<>> animationsCompletedSignal)
{
    return Spawn(source, target, EnumName(type), count, std::move(onFirstItemCompleted),
                 std::move(animationsCompletedSignal));
}

Task<> ResourceGatherEffect::Spawn(QPointF source, QPointF target, QString typeTag, int count,
                                   Handler<> onFirstItemCompleted,
                                   std::optional<TaskSource<>> animationsCompletedSignal)
{
    const QQuickItem* const overlay = UIManager::Instance()->OverlayRoot;
    const QSizeF screen = overlay->size();
    const QPointF middle(screen.width() / 2, screen.height() / 2);
    // Counted from the middle of the screen, as `ClampToScreen` expects. `SetFlight` gets the
    // middle added back.
    const QPointF from = overlay->mapFromScene(source) - middle;
    const QPointF to = overlay->mapFromScene(target) - middle;

    // With a count of 0 nothing starts, so neither the handler nor the signal is triggered.
    for (int i = 0; i < count; ++i) {
        QPointF start = from + Settings().positionVariance * PointInCircle();
        start.setX(ClampToScreen(start.x(), screen.width()));
        ResourceGatherObject* const icon = Take();
        icon->TypeState->SetPage(typeTag, false);
        icon->SetFlight(middle + start, middle + to, BulgeOf(start.x(), to.x(), screen.width()));
        icon->AnimatorOfIcon->Play(Settings().spawnAnimationName);

        // A share from the squares of the start's distance from the middle and of width plus
        // height. On a screen of 1000 by 500, a start at (450, 0) gives 202500 / 2250000 = 0.09,
        // so the flight takes the minimum plus 9% of the range.
        const double distance =
            QPointF::dotProduct(start, start) / std::pow(screen.width() + screen.height(), 2);
        const double duration =
            Settings().minMoveDuration +
            (Settings().maxMoveDuration - Settings().minMoveDuration) * std::min(distance, 1.0);
        // Captures copies, because the tween calls this after the loop has moved on or the task
        // has ended.
        const auto arrive = [=] {
            icon->AnimatorOfIcon->Play(Settings().destinationAnimationName);
            if (i == 0) onFirstItemCompleted();
        };
        const auto finish = [=] {
            if (i == count - 1 && animationsCompletedSignal) animationsCompletedSignal->SetResult();
            if (!icon->IsPooled) return Destroy(icon);
            SetActive(icon, false);
            icon->IsFree = true;
        };
        Tween::Create(duration, ETweenCurve::Linear)
            .SetDependency(icon)
            .Wait(Settings().moveDelay)
            .TweenProperty<double>(icon, &ResourceGatherObject::ShowFlight, 0, 1)
            .Call(arrive)
            .Wait(icon->AnimatorOfIcon->StateLength())
            .Call(finish)
            .Play();
        // This wait follows the last icon as well, so the task ends one delay after that launch.
        co_await FrameSeconds(Settings().spawnDelay);
    }
}

}
