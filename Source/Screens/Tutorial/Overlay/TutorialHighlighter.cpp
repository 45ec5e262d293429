/*
 * Turns a `HighlightSetting` into what is seen: the dimmer's holes, outlines, arrows, texts and
 * decorations. `UpdateHighlight` first completes what is still leaving, then fits the
 * placeholders, then updates each kind in turn. Outlines, arrows and texts live in pools, and
 * holes in the dimmer; the item at an index takes over the object at that index, so a new setting
 * changes what is there, and `Leave` or `CloseHole` sends away the surplus. `Refresh` runs the
 * same path for the remembered setting, without sounds and without fading the decorations in.
 */
#include "Tutorial/Overlay/TutorialHighlighter.h"

#include "Layout/TransformHelper.h"
#include "Scene.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"
#include "Tutorial/Overlay/FitRect.h"

#include <QScopedValueRollback>

namespace OlvexApp {

void TutorialHighlighter::UpdateHighlight(const HighlightSetting& setting)
{
    FinishLeaving();
    m_Setting = &setting;
    const bool isTouchable = Fit(setting);
    // If the element to be touched isn't there, a mask would block the screen with no right place
    // to tap, so the mask goes and everything can be touched.
    if (setting.NoMask || !isTouchable) {
        ClearMask();
    } else {
        UpdateMask(setting);
    }
    UpdateOutlines(setting);
    UpdateArrows(setting);
    UpdateTexts(setting);
    UpdateDecorations(setting);
}

void TutorialHighlighter::Refresh()
{
    const QScopedValueRollback refreshing(m_IsRefreshing, true);
    if (m_Setting) UpdateHighlight(*m_Setting);
}

void TutorialHighlighter::ClearAll()
{
    m_Setting = nullptr;
    ClearMask();
    Leave(m_Outlines, 0);
    Leave(m_Arrows, 0);
    Leave(m_Texts, 0);
    TransformHelper::DestroyChildren(m_DecorRoot, true);
}

bool TutorialHighlighter::Fit(const HighlightSetting& setting) const
{
    // `value` gives null for -1 and for an index past the end, which no `rect` that is set can
    // equal.
    const QQuickItem* const hitArea = setting.Unmasks.value(setting.HitAreaUnmaskIndex);
    bool isTouchable = true;
    for (const FitItem* const item : setting.FitItems) {
        if (const QQuickItem* const element = item->Find()) {
            FitRect(item->Rect, element);
        } else if (item->Rect == hitArea) {
            isTouchable = false;
        }
    }
    return isTouchable;
}

void TutorialHighlighter::Play(SharedSound TutorialSounds::*sound) const
{
    if (!m_IsRefreshing) PlayBundleSound(&SoundAssetBundle::TutorialSounds, sound);
}

// The darkness and its holes

void TutorialHighlighter::UpdateMask(const HighlightSetting& setting)
{
    auto& holes = m_Dimmer->Holes();
    const std::size_t count = std::size_t(setting.Unmasks.size());
    for (std::size_t i = count; i < holes.size(); ++i)
        CloseHole(*holes[i], {holes[i]->Area.center(), QSizeF()});
    m_Dimmer->GrowTo(count);

    // Both are read before the loop, which activates holes and would change the second answer.
    const bool isDark = IsActiveSelf(m_Dimmer) && m_Dimmer->opacity() > 0;
    const bool isFresh = !m_Dimmer->HasActiveHoles();
    const double duration = setting.HiddenMask ? 0 : m_MorphDuration;
    bool hasMoved = false;
    for (std::size_t i = 0; i < count; ++i) {
        const QQuickItem* const target = setting.Unmasks[qsizetype(i)];
        const QRectF goal = m_Dimmer->mapRectFromItem(target, target->boundingRect());
        Hole& hole = *holes[i];
        if (hole.IsActive) {
            hasMoved = true;
        } else {
            // The first hole shrinks from the size of the screen. If the screen is dark already, it opens
            // from a point.
            const QRectF open(goal.center(), QSizeF());
            hole.Area = !isFresh ? goal : isDark ? open : m_Dimmer->boundingRect();
            hole.IsActive = true;
        }
        MoveHole(hole, goal, duration);
    }
    const int touched = setting.HitAreaUnmaskIndex;
    // An index outside the list, such as 2 for two holes, gives no target, and all touches are
    // blocked.
    m_Dimmer->SetHitTarget(touched >= 0 && touched < int(count) ? holes[std::size_t(touched)].get()
                                                                : nullptr);
    // A mask that is dark already stays so without a new fade. After a hidden mask the opacity is
    // 0, which counts as not dark, so a visible one fades in.
    if (!isDark || setting.HiddenMask) Darken(setting.HiddenMask);
    if (count > 0)
        Play(hasMoved ? &TutorialSounds::HighlightMoveSound : &TutorialSounds::HighlightFocusSound);
}

void TutorialHighlighter::Darken(bool isHidden)
{
    m_DimTween.Destroy();
    SetActive(m_Dimmer, true);
    m_Dimmer->setOpacity(0);
    // At opacity 0 the dimmer is unseen but still active, so it goes on catching touches.
    if (isHidden) return;
    m_DimTween = Tween::Create(Duration(m_ClearDuration))
                     .TweenProperty<double>(m_Dimmer, &QQuickItem::setOpacity, &QQuickItem::opacity, 1)
                     .Play();
}

void TutorialHighlighter::MoveHole(Hole& hole, const QRectF& goal, double duration, Handler<> arrived)
{
    // Starts at the area the hole has now, so the next movement can cut this one short without a
    // jump. The tween runs evenly and the curve is made here: at half time, 1 - 0.5 * 0.5 * 0.5 =
    // 0.875 of the way is done.
    const auto move = [this, start = hole.Area, goal](Hole* moved, double time) {
        const double rest = 1 - time;
        moved->Area = TweenLerp(start, goal, float(1 - rest * rest * rest));
        m_Dimmer->update();
    };
    hole.Goal = goal;
    hole.Movement.Destroy();
    hole.Movement = Tween::Create(Duration(duration), ETweenCurve::Linear)
                        .TweenProperty<double>(&hole, move, 0, 1)
                        .Call(std::move(arrived))
                        .Play();
    // Without a duration, the hole is brought to its goal before this returns.
    if (Duration(duration) == 0) hole.Movement.Complete();
}

void TutorialHighlighter::CloseHole(Hole& hole, const QRectF& goal)
{
    if (!hole.IsActive) return;
    hole.IsLeaving = true;
    // The hole stays active, and so drawn, until it arrives. The reference holds because holes are
    // never removed and don't move in memory.
    const auto end = [this, &hole] {
        hole.IsActive = false;
        m_Dimmer->update();
    };
    MoveHole(hole, goal, m_ClearDuration, {&hole, end});
}

void TutorialHighlighter::ClearMask()
{
    // From here until the dimmer is inactive, it blocks all touches.
    m_Dimmer->SetHitTarget(nullptr);
    // Asked before the holes are closed, which may end them at once. Without an open hole there is
    // nothing to widen, and the dimmer goes without a fade.
    const double duration = m_Dimmer->HasActiveHoles() ? Duration(m_ClearDuration) : 0;
    for (const auto& hole : m_Dimmer->Holes()) CloseHole(*hole, m_Dimmer->boundingRect());
    m_DimTween.Destroy();
    m_IsFadingOut = true;
    m_DimTween = Tween::Create(duration)
                     .TweenProperty<double>(m_Dimmer, &QQuickItem::setOpacity, &QQuickItem::opacity, 0)
                     .Call({this, [this] { SetActive(m_Dimmer, false); }})
                     .Play();
    if (duration == 0) m_DimTween.Complete();
}

/// Completes what is still disappearing, before the next setting is shown.
void TutorialHighlighter::FinishLeaving()
{
    const auto finish = [](auto& pool) {
        for (auto& pooled : pool)
            if (std::exchange(pooled.IsLeaving, false)) pooled.Movement.Complete();
    };
    finish(m_Outlines);
    finish(m_Arrows);
    finish(m_Texts);
    for (const auto& hole : m_Dimmer->Holes())
        if (std::exchange(hole->IsLeaving, false)) hole->Movement.Complete();
    if (std::exchange(m_IsFadingOut, false)) m_DimTween.Complete();
}

// Lines, words and decorations

// What disappears doesn't only fade: texts shrink, and arrows grow shorter. `share` goes from 0 to 1.
static void Withdraw(CanvasRectOutline*, double) {}
// An arrow of 20 segments at a share of 0.25 skips the final 5.
static void Withdraw(CurvedArrow* arrow, double share)
{
    arrow->SetNumSkipFinalSegments(int(share * arrow->Segments()));
}
// `UpdateTexts` sets the scale back to 1 when the object is used again.
static void Withdraw(QQuickItem* text, double share) { text->setScale(1 - share); }

template <class T>
void TutorialHighlighter::Leave(std::vector<Pooled<T>>& pool, std::size_t staying)
{
    for (std::size_t i = staying; i < pool.size(); ++i) {
        Pooled<T>& leaving = pool[i];
        // The tween holds the object and not the pool entry, for `GrowTo` may move the entries in
        // memory.
        T* const object = leaving.Object;
        if (!IsActiveSelf(object)) continue;
        leaving.IsLeaving = true;
        // Fades from the present opacity: an object caught at 0.6 is at 0.3 when the share is 0.5.
        const auto withdraw = [opacity = object->opacity()](T* gone, double share) {
            gone->setOpacity(opacity * (1 - share));
            Withdraw(gone, share);
        };
        leaving.Movement.Destroy();
        leaving.Movement = Tween::Create(m_ClearDuration, ETweenCurve::EaseOut)
                               .TweenProperty<double>(object, withdraw, 0, 1)
                               .Call({this, [object] { SetActive(object, false); }})
                               .Play();
    }
}

/// Adds hidden objects to the pool until it has `count`.
template <class Pool>
static void GrowTo(Pool& pool, qsizetype count, QQmlComponent* objectTemplate, QQuickItem* root)
{
    using T = std::remove_pointer_t<decltype(pool.front().Object)>;
    // Being inactive marks an object as new: the updates then give it its opening, such as the
    // wait of an arrow.
    while (qsizetype(pool.size()) < count) {
        pool.push_back({.Object = Instantiate<T>(objectTemplate, root)});
        SetActive(pool.back().Object, false);
    }
}

static QList<QPointF> Blend(const QList<QPointF>& from, const QList<QPointF>& to, double share)
{
    QList<QPointF> points;
    // `from` needs at least as many points as `to`.
    for (qsizetype i = 0; i < to.size(); ++i) points << TweenLerp(from[i], to[i], float(share));
    return points;
}

void TutorialHighlighter::UpdateOutlines(const HighlightSetting& setting)
{
    const auto& items = setting.OutlineItems;
    Leave(m_Outlines, std::size_t(items.size()));
    GrowTo(m_Outlines, items.size(), m_OutlineTemplate, m_OutlineRoot);
    for (qsizetype i = 0; i < items.size(); ++i) {
        auto& [outline, movement, isLeaving] = m_Outlines[std::size_t(i)];
        const QList<QPointF> goal = outline->GetOutlinePoints(items[i]->Target, items[i]->Color);
        if (goal.isEmpty()) continue;
        // An outline that is shown changes from its present points, even in the middle of a
        // movement.
        QList<QPointF> start = outline->Points();
        if (!IsActiveSelf(outline)) {
            // It grows out of the target's middle.
            constexpr double smallest = 0.2;
            const QList<QPointF> middle(goal.size(), QPolygonF(goal).boundingRect().center());
            // At a share of 0.2 each point lies a fifth of the way from the middle to its goal, so
            // the outline begins at a fifth of its size.
            start = Blend(middle, goal, smallest);
            outline->SetPoints(start);
            SetActive(outline, true);
            outline->setOpacity(0);
        }
        const auto morph = [start, goal](CanvasRectOutline* line, double share) {
            line->SetPoints(Blend(start, goal, share));
        };
        movement.Destroy();
        movement = Tween::Create(Duration(m_MorphDuration), ETweenCurve::EaseOut)
                       .BeginParallel()
                       .TweenProperty<double>(outline, morph, 0, 1)
                       .TweenProperty<double>(outline, &QQuickItem::setOpacity, &QQuickItem::opacity, 1)
                       .EndParallel()
                       .Play();
    }
    if (!items.isEmpty()) Play(&TutorialSounds::HighlightOutlineSound);
}

void TutorialHighlighter::UpdateArrows(const HighlightSetting& setting)
{
    const auto& items = setting.ArrowItems;
    Leave(m_Arrows, std::size_t(items.size()));
    GrowTo(m_Arrows, items.size(), m_ArrowTemplate, m_ArrowRoot);
    for (qsizetype i = 0; i < items.size(); ++i) {
        const ArrowItem& item = *items[i];
        auto& [arrow, movement, isLeaving] = m_Arrows[std::size_t(i)];
        // A new arrow waits until the others have changed.
        const double delay = IsActiveSelf(arrow) ? 0 : m_MorphDuration;
        const CurvedArrow::Shape shape{item.CurveHeight, item.NumHeads, item.InvertCurve};
        arrow->DrawArrow(item.Start, item.End, shape, item.Color, true);
        SetActive(arrow, true);
        // An arrow that was shown before is also redrawn at its new place and grows in again. The
        // opacity hides a new one while it waits, for it is active already.
        arrow->setOpacity(0);
        movement.Destroy();
        movement = Tween::Create(Duration(m_MorphDuration), ETweenCurve::EaseOut)
                       .Wait(Duration(delay))
                       .BeginParallel()
                       .TweenProperty<double>(arrow, &QQuickItem::setOpacity, &QQuickItem::opacity, 1)
                       .TweenProperty<int>(arrow, &CurvedArrow::SetNumSkipFinalSegments, arrow->Segments(), 0)
                       .EndParallel()
                       .Play();
    }
    if (!items.isEmpty()) Play(&TutorialSounds::HighlightArrowSound);
}

static QString WordsOf(const TextItem& item)
{
    QString text = StringHelper::Translate(item.TextId);
    for (const QVariant& value : item.TextValues) {
        const QVariantList pair = value.toList();
        // Replaces every occurrence, pair after pair: "{NUM} goals" with "{NUM}" and "3" gives "3
        // goals". A pair without a value removes its placeholder.
        text.replace(pair.value(0).toString(), pair.value(1).toString());
    }
    return text;
}

/// Sets the text of `text` and of all texts inside it, with the font and the layout of `like`.
static void Write(QQuickItem* text, const QQuickItem* like, const QString& words)
{
    // Items without a `text` property are passed over, but their children are still searched.
    // `like` must be a text item, as its properties are copied unchecked.
    if (text->metaObject()->indexOfProperty("text") >= 0) {
        for (const char* const look : {"font", "color", "horizontalAlignment", "verticalAlignment",
                                       "fontSizeMode", "minimumPixelSize", "wrapMode", "lineHeight"})
            text->setProperty(look, like->property(look));
        text->setProperty("text", words);
    }
    for (QQuickItem* const child : text->childItems()) Write(child, like, words);
}

void TutorialHighlighter::UpdateTexts(const HighlightSetting& setting)
{
    const auto& items = setting.TextItems;
    Leave(m_Texts, std::size_t(items.size()));
    GrowTo(m_Texts, items.size(), m_TextTemplate, m_TextRoot);
    for (qsizetype i = 0; i < items.size(); ++i) {
        const TextItem& item = *items[i];
        auto& [text, movement, isLeaving] = m_Texts[std::size_t(i)];
        if (!item.Target) continue;
        const QRectF place = m_TextRoot->mapRectFromItem(item.Target, item.Target->boundingRect());
        text->setPosition(place.topLeft());
        text->setSize(place.size());
        text->setScale(1);
        text->setProperty("hasHalo", !item.DisableFxText);
        Write(text, item.Target, WordsOf(item));
        // A shown text takes its new words and place at once and keeps its opacity; a new one
        // fades in after half the morph time.
        if (!IsActiveSelf(text)) text->setOpacity(0);
        SetActive(text, true);
        movement.Destroy();
        movement = Tween::Create(Duration(m_MorphDuration), ETweenCurve::EaseOut)
                       .Wait(Duration(m_MorphDuration / 2))
                       .TweenProperty<double>(text, &QQuickItem::setOpacity, &QQuickItem::opacity, 1)
                       .Play();
    }
}

void TutorialHighlighter::UpdateDecorations(const HighlightSetting& setting)
{
    // Decorations aren't pooled: each has its own component, so they are made anew, on a refresh
    // too. The old ones go first, or the new ones would be destroyed with them.
    TransformHelper::DestroyChildren(m_DecorRoot, true);
    for (QQmlComponent* const decoration : setting.DecorObjects) {
        QQuickItem* const object = Instantiate(decoration, m_DecorRoot);
        if (m_IsRefreshing) continue;
        object->setOpacity(0);
        Tween::Create(m_MorphDuration)
            .TweenProperty<double>(object, &QQuickItem::setOpacity, &QQuickItem::opacity, 1)
            .Play();
    }
}

}
