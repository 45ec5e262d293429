/*
 * Turns a change of the player's economy into motion on the bar. `UpdateView` leads to
 * `ShowChanges`, which compares the old target with the new one and sorts the differences: gains
 * fly in as particles and then count up, losses shrink and redden the number while it counts down,
 * and hidden or locked numbers jump. The animations write into `m_State`, whose signals redraw the
 * elements, and stop at `m_Target`. Points of contests take a separate way at the end and touch
 * neither.
 */
#include "Economy/EconomyBar.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/ResourceAnimationSettings.h"
#include "Economy/ScoreParticleObject.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "Events/OlvexShowEvent.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Motion/Tween.h"
#include "Scene.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

#include <QImageReader>

/// How the economy bar shows changes.
namespace OlvexApp {

/// A token that the player doesn't have yet counts as 0.
static int ScoreOf(const EconomyBarState& state, EScoreElement type)
{
    // Old and new scores both go through this, so a token that goes from missing to 0 isn't taken
    // for a gain.
    return std::max(state.GetScore(type), 0);
}

/// In the order in which changes are shown.
static std::vector<std::pair<EScoreElement, int>> ScoresOf(const EconomyBarState& state)
{
    std::vector<std::pair<EScoreElement, int>> scores;
    const auto add = [&](EScoreElement type) { scores.emplace_back(type, ScoreOf(state, type)); };
    // A state may lack the wallet or a road. What it lacks is left out and not reported as 0.
    if (state.Wallet)
        for (const EScoreElement type : EconomyExtensions::ResourceElements()) add(type);
    for (const EScoreElement road : {EScoreElement::Level, EScoreElement::Vip, EScoreElement::Trophy})
        if (state.RoadOf(road)) add(road);
    return scores;
}

/// Calls `arrived` even if the changes can't be shown.
Task<> EconomyBar::UpdateView(QPointF source, Handler<> arrived)
{
    try {
        co_await ShowChanges(source, arrived);
        // `ShowChanges` has already called `arrived` when it ends normally, so the call below is
        // for failures only.
        co_return;
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
    arrived();
}

void EconomyBar::UpdateTarget(const UserEconomy& economy)
{
    m_Target->Update(economy.Wallet, economy.LevelRoad, economy.VipRoad, economy.TrophyRoad);
}

Task<> EconomyBar::ShowChanges(QPointF source, Handler<> arrived)
{
    if (!ProfileEconomy() || !m_State) {
        arrived();
        co_return;
    }
    // Measured from the last target, not from the shown number, which may still be counting. If
    // 130 is shown on the way to 150 and 20 more are won, the change is 170 - 150 = 20, not 40. It
    // must be read before the target is updated.
    const auto before = ScoresOf(*m_Target);
    UpdateTarget(*ProfileEconomy());
    UpdateRoadRewards();

    // A hidden bar needs no animation.
    const bool isAtOnce = SkipResourceAnimation || !IsActive();
    std::vector<Change> gains;
    bool hasChanged = false;
    for (const auto& [type, score] : before) {
        const int change = ScoreOf(*m_Target, type) - score;
        if (change == 0) continue;
        hasChanged = true;
        // A locked number has scale 0, so an animation would be wasted on it.
        if (isAtOnce || !IsUnlocked(type)) {
            JumpToTarget(type);
        } else if (change < 0) {
            // Losses start at once and side by side. Gains are collected, as they fly one after
            // another.
            ShowLoss({type, change});
        } else {
            gains.push_back({type, change});
        }
    }
    if (hasChanged) {
        EventHub<UIResourcesUpdateStartedEvent>::Publish({});
    } else {
        Log::Warning("[EconomyBar:UpdateView] there was no changes.");
    }
    // Gains fly in the order of the enum's values.
    std::ranges::sort(gains, {}, &Change::Element);
    if (!gains.empty()) co_await ShowGains(gains, source);
    // The particles are gone by now, but the last number may still be counting.
    arrived();

    const auto isCounting = [](ScoreElement* element) { return element->CountTween.IsPlaying(); };
    const auto isQuiet = [=, this] { return std::ranges::none_of(m_Elements, isCounting); };
    // Waits for all elements of the bar, also those that count for another change. `ShowReward`
    // therefore compares the wallet only when the numbers are at rest. Losses alone aren't waited
    // for.
    if (!gains.empty()) co_await FrameUntil(isQuiet);
}

/// A running animation would go on to an older number.
void EconomyBar::JumpToTarget(EScoreElement type)
{
    if (ScoreElement* const element = GetElement(type)) element->CountTween.Complete();
    // Also done without an element, so that `m_State` stays right for others who read it.
    m_State->SetScore(type, ScoreOf(*m_Target, type));
}

/// The further the way, the longer the flight.
static double FlightTime(QPointF source, QPointF target)
{
    const ResourceAnimationSettings& settings = ResourceAnimationSettings::Singleton();
    const double height = TransformHelper::CalculateWorldSize(UIManager::Instance()->FullUIArea).height();
    const double distance = QLineF(source, target).length();
    // Up to a fifth of the screen height the flight takes the shortest time, from one full height
    // on the longest. With a height of 1000, a distance of 600 gives (600 - 200) / 800 = 0.5,
    // halfway between. A height of 0 gives the shortest time and avoids a division by zero.
    const double share = height > 0 ? std::clamp((distance - 0.2 * height) / (0.8 * height), 0.0, 1.0) : 0;
    return settings.particleLifeTimeMin +
           (settings.particleLifeTimeMax - settings.particleLifeTimeMin) * share;
}

/// The drawing that the number's icon shows, as large as it flies.
static QImage PictureOf(const QQuickItem* icon)
{
    const QUrl source = icon->property("source").toUrl();
    // Qt reads resources by a path with a colon in front, so `qrc:/a/b.svg` becomes `:/a/b.svg`.
    QImageReader reader(source.isLocalFile() ? source.toLocalFile() : ':' + source.path());
    constexpr int Dots = 160;
    // Must be set before reading. The picture is fitted into a square of 160 dots and keeps its
    // proportions: 320 x 80 becomes 160 x 40.
    reader.setScaledSize(reader.size().scaled(Dots, Dots, Qt::KeepAspectRatio));
    return reader.read();
}

/// Without a source, rewards come from the middle of the screen.
static QPointF PlaceOf(QPointF source)
{
    // A point is null when both coordinates are 0, so the exact origin of the scene can't be used
    // as a source.
    return source.isNull() ? TransformHelper::WorldPosition(UIManager::Instance()->FullUIArea) : source;
}

// The list is taken by value, because the loop keeps references into it across its waits.
Task<> EconomyBar::ShowGains(std::vector<Change> gains, QPointF source)
{
    source = PlaceOf(source);
    const ResourceAnimationSettings& settings = ResourceAnimationSettings::Singleton();
    // Becomes null by itself when the flight is destroyed, which the last wait relies on.
    QPointer<ScoreParticleObject> lastFlight;
    for (const Change& gain : gains) {
        ScoreElement* const element = GetElement(gain.Element);
        // Without a visible icon there is nowhere to fly to.
        if (!element || !element->Icon || !element->Icon->isVisible()) {
            JumpToTarget(gain.Element);
            continue;
        }
        PlayGainSound(gain.Element);
        const double seconds = FlightTime(source, TransformHelper::WorldPosition(element->Icon));
        auto* const flight =
            Instantiate<ScoreParticleObject>(m_ScoreParticleTemplate, UIManager::Instance()->OverlayRoot);
        // Runs when the first particle arrives, not the last. By then the element may have been
        // destroyed or its icon hidden, so both are checked again.
        const auto land = [=, this, element = QPointer(element)] {
            if (!element) return;
            if (!element->Icon->isVisible()) return JumpToTarget(element->Type);
            CountTo(element, ResourceAnimationSettings::Singleton().resourceValueUpdateDuration);
            element->PlayValueChanged();
        };
        flight->FirstArrived.Add({this, land});
        flight->Fly(PictureOf(element->Icon), source, element->Icon,
                    ResourceAnimationSettings::GetCountForScore(gain.Element, gain.Amount), seconds);
        lastFlight = flight;
        // The next reward sets out after this one's flight time and a pause. No pause follows the
        // last one.
        if (&gain != &gains.back()) co_await FrameSeconds(seconds + settings.spawnDelay);
    }
    // Ends at once if nothing has flown.
    co_await FrameUntil([=] { return !lastFlight || lastFlight->IsGone(); });
}

/// Counts to the latest target: more may have been won or paid since the reward set out.
void EconomyBar::CountTo(ScoreElement* element, double seconds)
{
    const EScoreElement type = element->Type;
    // Two animations of one number would write against each other, so the old one is ended before
    // its successor reads the start value.
    element->CountTween.Complete();
    const auto read = [type](EconomyBar* bar) { return ScoreOf(*bar->m_State, type); };
    const auto write = [type](EconomyBar* bar, int score) { bar->m_State->SetScore(type, score); };
    // If 100 is shown, 50 were won and 30 paid during the flight, the target is now 120, and the
    // number counts to that and not to 150.
    element->CountTween = Tween::Create(seconds, ETweenCurve::EaseOut)
                              .SetDependency(this)
                              .TweenProperty<int>(this, write, read, ScoreOf(*m_Target, type))
                              .Play();
}

void EconomyBar::ShowLoss(Change loss)
{
    ScoreElement* const element = GetElement(loss.Element);
    // Without a text there is nothing to shrink or colour.
    if (!element || !element->Value) return JumpToTarget(loss.Element);

    const bool isTrophy = loss.Element == EScoreElement::Trophy;
    if (isTrophy) PlayGainSound(loss.Element);
    const double seconds =
        isTrophy ? ResourceAnimationSettings::Singleton().resourceValueUpdateDuration : 0.5;
    // Must come before the colour is read below. A loss that is still running has the text partly
    // red, and that red would then be restored as its normal colour.
    element->CountTween.Complete();
    QQuickItem* const text = element->Value;
    const auto color = text->property("color").value<QColor>();
    const auto read = [type = loss.Element](EconomyBar* bar) { return ScoreOf(*bar->m_State, type); };
    const auto write = [type = loss.Element](EconomyBar* bar, int score) {
        bar->m_State->SetScore(type, score);
    };
    const auto showLoss = [=, this] {
        if (!m_LossTemplate) return;
        QQuickItem* const copy = Instantiate(m_LossTemplate, this);
        // The amount is negative and brings its own minus sign.
        copy->setProperty("text", QString::number(loss.Amount));
        TransformHelper::SetWorldPosition(copy, TransformHelper::WorldPosition(text));
        // The copy lives on its own, so the number can already show the next change while it
        // floats.
        Tween::Create().SetDependency(copy).Wait(2).Call([copy] { Destroy(copy); }).Play();
    };
    // First the text shrinks, turns red and counts down, all at the same time. Then the lost
    // amount appears, and at last size and colour go back.
    element->CountTween = Tween::Create(seconds, ETweenCurve::EaseOut)
                              .SetDependency(text)
                              .BeginParallel()
                              .TweenScale(text, 0.8, {.Transition = ETweenCurve::Bounce})
                              .TweenColor(text, QColor(Qt::red), {seconds / 2, ETweenCurve::Bounce})
                              .TweenProperty<int>(this, write, read, ScoreOf(*m_Target, loss.Element))
                              .EndParallel()
                              .Call({this, showLoss})
                              .BeginParallel()
                              .TweenScale(text, 1, {0.25, ETweenCurve::Bounce})
                              .TweenColor(text, color, {0.2})
                              .EndParallel()
                              .Play();
}

/// Coins and experience sound different.
void EconomyBar::PlayGainSound(EScoreElement element) const
{
    const auto sounds = SoundManager::Instance() ? SoundManager::Instance()->GetSoundAssetBundle() : nullptr;
    if (!sounds) return;
    const EconomyBarSounds& set = sounds->EconomyBarSounds;
    const bool isRoad = m_State->RoadOf(element);
    if (set.ProgressSound) set.ProgressSound->Play(isRoad ? 1 : 0);
    // Gems play this in addition to the common sound.
    if (element == EScoreElement::Gem && set.GemPurchasedSound) set.GemPurchasedSound->Play();
}

// Points of the contests

void EconomyBar::OnOlvexShowScore(EOlvexShowEventType type, int amount, QVector3D source)
{
    // Every type that `IsOfShow` doesn't accept is shown as points of the World Cup.
    const EScoreElement element = IsOfShow(type) ? EScoreElement::OlvexShowSeasonal : EScoreElement::WorldCup;
    FireAndForget(ShowPoints(element, amount, source.toPointF()));
}

/// Points cover no popup, no battle and no other screen. They wait for their turn, but not so long that
/// nobody knows any more what they are for.
Task<> EconomyBar::ShowPoints(EScoreElement element, int amount, QPointF source)
{
    // Remembers the screen before the first wait. Points belong to the screen on which they were
    // won, and are dropped if the player has left it for good.
    const auto isUncovered = [screen = QPointer(UIManager::Instance()->CurrentMenu())] {
        const UIManager& manager = *UIManager::Instance();
        return manager.CurrentMenu() == screen && UIManager::IsMenuAtRest() && !manager.IsInBattle() &&
               manager.PopupCount() == 0;
    };
    const auto isTurn = [=, this] { return isUncovered() && !m_ShownPoints; };
    constexpr double WaitsFor = 30, ShownFor = 2.5;
    const double latest = Frames::Time() + WaitsFor;
    // After a match, popups open in the next few frames. They come first.
    co_await NextFrame(5);
    co_await FrameUntil([=] { return isTurn() || Frames::Time() > latest; });
    // The wait also ends when the time is up, so the turn has to be checked again.
    if (!isTurn()) co_return;

    // Nothing waits between that check and this line, so two tasks can't both show their points.
    m_ShownPoints = Instantiate(m_WonPointsTemplate, UIManager::Instance()->OverlayRoot);
    m_ShownPoints->setProperty("type", EnumName(element));
    m_ShownPoints->setProperty("text", QStringLiteral("+%1").arg(amount));
    TransformHelper::SetWorldPosition(m_ShownPoints, PlaceOf(source));
    const double end = Frames::Time() + ShownFor;
    // Something that covers the points ends them early.
    co_await FrameUntil([=] { return !isUncovered() || Frames::Time() >= end; });
    constexpr double Fade = 0.15;
    Tween::Create(Fade)
        .TweenProperty<double>(m_ShownPoints, &QQuickItem::setOpacity, &QQuickItem::opacity, 0)
        .Play();
    co_await FrameSeconds(Fade);
    // Set to null only after the fade, since this lets the next waiting points appear.
    Destroy(std::exchange(m_ShownPoints, nullptr));
}

}
