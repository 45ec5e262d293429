/*
 * Supplies the setter, the getter and, where needed, the blend function with which each movement
 * reads and writes its object. All movements end in Move, which adds no step for a null object and
 * otherwise appends a node with these functions. Helpers convert between what an item stores and
 * what is tweened, such as scene angles, shares of the parent or colours in bytes. The setters and
 * getters are called later, while the tween plays, so what they capture must last until then.
 */
#include "Effects/SDFAnimation.h"
#include "Exceptions.h"
#include "Helpers/VectorHelper.h"
#include "LatinDigits.h"
#include "Layout/TransformHelper.h"
#include "Motion/Tween.h"
#include "Sound/AudioSource.h"
#include "Widgets/ScrollView.h"

#include <cmath>

/// What a `Tween` can move.
namespace OlvexApp {

/// How the object's parents are turned.
static double OuterRotation(const QQuickItem* object)
{
    // Angles simply add up along the chain: parents turned by 30 and 15 degrees give 45.
    double angle = 0;
    for (const QQuickItem* parent = object->parentItem(); parent; parent = parent->parentItem())
        angle += parent->rotation();
    return angle;
}

static double SceneRotation(const QQuickItem* object) { return OuterRotation(object) + object->rotation(); }

static void SetSceneRotation(QQuickItem* object, double angle)
{
    // Takes away what the parents contribute. For 60 degrees in the scene under parents at 45, the
    // item itself gets 15. The parents are read at each call, so the result holds while they turn.
    object->setRotation(angle - OuterRotation(object));
}

/// At 1 this is exactly `end`, and never 360 degrees more or less.
static double LerpAngle(double start, double end, float t)
{
    // From 350 to 10, the remainder of 340 is -20. The angle then runs from -10, the same
    // direction as 350, over 0 at the middle to 10, instead of turning back through 180.
    return end + std::remainder(start - end, 360) * (1 - t);
}

static void Write(QQuickItem* object, const char* property, const QVariant& value)
{
    // For a name that the object doesn't declare, setProperty returns false but still stores a
    // dynamic property. Without the exception, a misspelled name would just show no movement.
    if (object->setProperty(property, value)) return;
    throw InvalidOperationException(
        QStringLiteral("A tween found no property '%1' to write.").arg(QLatin1String(property)));
}

/// Texts may show their digits in another script.
static int ReadNumber(const QQuickItem* text)
{
    // A text that toInt can't read counts as 0.
    return LatinDigits(text->property("text").toString()).toInt();
}

static QRgb Bytes(const QColor& color)
{
    // Clamped first, because extended colours may lie outside 0 to 1 and would not fit a byte. A
    // channel of 0.5 becomes 128.
    const auto byte = [](float channel) { return int(std::nearbyint(std::clamp(channel, 0.f, 1.f) * 255)); };
    return qRgba(byte(color.redF()), byte(color.greenF()), byte(color.blueF()), byte(color.alphaF()));
}

using Corners = std::pair<QPointF, QPointF>;

static Corners ShareOfParent(const QQuickItem* object)
{
    // Needs a parent whose width and height aren't 0, as both are divisors. An item of 50 by 20 at
    // (100, 10) in a parent of 200 by 100 gives the corners (0.5, 0.1) and (0.75, 0.3).
    const QSizeF whole = object->parentItem()->size();
    const QRectF place(object->position(), object->size());
    const auto share = [whole](QPointF point) {
        return QPointF(point.x() / whole.width(), point.y() / whole.height());
    };
    return {share(place.topLeft()), share(place.bottomRight())};
}

static void SetShareOfParent(QQuickItem* object, const Corners& corners)
{
    // The parent's size is read at each call, so the item follows a parent that is resized during
    // the movement.
    const QSizeF whole = object->parentItem()->size();
    const auto [min, max] = corners;
    object->setPosition({min.x() * whole.width(), min.y() * whole.height()});
    object->setSize({(max.x() - min.x()) * whole.width(), (max.y() - min.y()) * whole.height()});
}

Tween& Tween::TweenPosition(QQuickItem* object, TweenRange<QPointF> positions, TweenTiming timing)
{
    return Move<QPointF>(object, &TransformHelper::SetWorldPosition, &TransformHelper::WorldPosition,
                         positions, timing);
}

Tween& Tween::TweenPositionArc(QQuickItem* object, QPointF control, TweenRange<QPointF> positions,
                               TweenTiming timing)
{
    // Replaces the straight blend. The curve is drawn towards the control point without reaching
    // it: from (0, 0) to (100, 0) with the control at (50, 100), the middle is (50, 50).
    const auto bow = [control](QPointF start, QPointF end, float t) {
        return VectorHelper::QuadraticBezier(start, control, end, t);
    };
    return Move<QPointF>(object, &TransformHelper::SetWorldPosition, &TransformHelper::WorldPosition,
                         positions, timing, bow);
}

Tween& Tween::TweenLocalPosition(QQuickItem* object, TweenRange<QPointF> positions, TweenTiming timing)
{
    return Move<QPointF>(object, &QQuickItem::setPosition, &QQuickItem::position, positions, timing);
}

Tween& Tween::TweenRotation(QQuickItem* object, TweenRange<double> angles, TweenTiming timing)
{
    // LerpAngle is needed since the plain blend would take the long way from 350 to 10.
    return Move<double>(object, &SetSceneRotation, &SceneRotation, angles, timing, &LerpAngle);
}

Tween& Tween::TweenLocalRotation(QQuickItem* object, TweenRange<double> angles, TweenTiming timing)
{
    return Move<double>(object, &QQuickItem::setRotation, &QQuickItem::rotation, angles, timing, &LerpAngle);
}

Tween& Tween::TweenScale(QQuickItem* object, TweenRange<double> scales, TweenTiming timing)
{
    return Move<double>(object, &QQuickItem::setScale, &QQuickItem::scale, scales, timing);
}

Tween& Tween::TweenSizeDelta(QQuickItem* object, TweenRange<QSizeF> sizes, TweenTiming timing)
{
    return Move<QSizeF>(object, &QQuickItem::setSize, &QQuickItem::size, sizes, timing);
}

Tween& Tween::TweenAnchorMinMax(QQuickItem* object, TweenRange<Corners> corners, TweenTiming timing)
{
    return Move<Corners>(object, &SetShareOfParent, &ShareOfParent, corners, timing);
}

Tween& Tween::TweenColor(QQuickItem* object, TweenRange<QColor> colors, TweenTiming timing)
{
    const auto read = [](QQuickItem* item) { return Bytes(item->property("color").value<QColor>()); };
    // fromRgba keeps the alpha byte, which the QColor constructor for a QRgb would ignore.
    const auto write = [](QQuickItem* item, QRgb color) { Write(item, "color", QColor::fromRgba(color)); };
    // The node works on bytes, so both ends are converted. A start that wasn't given stays unset.
    TweenRange<QRgb> bytes(Bytes(colors.End));
    if (colors.Start) bytes.Start = Bytes(*colors.Start);
    return Move<QRgb>(object, write, read, bytes, timing);
}

Tween& Tween::TweenMaterialFloat(QQuickItem* effect, const char* name, TweenRange<double> values,
                                 TweenTiming timing)
{
    // Only the pointer to the name is captured, not its characters. The name must outlive the
    // tween, as a string literal does.
    const auto read = [name](QQuickItem* item) { return item->property(name).toDouble(); };
    const auto write = [name](QQuickItem* item, double value) { Write(item, name, value); };
    return Move<double>(effect, write, read, values, timing);
}

Tween& Tween::PlaySDFAnimation(SDFAnimation* film, std::optional<TweenRange<double>> frames,
                               TweenTiming timing)
{
    // Ends just before the number of the last frame, at which the animation would show the first one again.
    if (film && !frames) frames = TweenRange<double>(0, film->FrameCount() - 1.01);
    // With 10 frames the default range is 0 to 8.99. If both film and frames are missing, value_or
    // only fills the argument, and Move adds no step.
    return Move<double>(film, &SDFAnimation::SetCurrentFrame, &SDFAnimation::CurrentFrame, frames.value_or(0),
                        timing);
}

Tween& Tween::TweenIntegerText(QQuickItem* text, TweenRange<int> numbers, TweenTiming timing)
{
    // Each write replaces the whole text with plain Latin digits, without separators: 1234 shows
    // as "1234".
    const auto write = [](QQuickItem* item, int number) { Write(item, "text", QString::number(number)); };
    return Move<int>(text, write, &ReadNumber, numbers, timing);
}

Tween& Tween::TweenScrollViewVertical(ScrollView* view, TweenRange<double> positions, TweenTiming timing)
{
    return Move<double>(view, &ScrollView::SetVerticalPosition, &ScrollView::VerticalPosition, positions,
                        timing);
}

Tween& Tween::TweenScrollViewHorizontal(ScrollView* view, TweenRange<double> positions, TweenTiming timing)
{
    return Move<double>(view, &ScrollView::SetHorizontalPosition, &ScrollView::HorizontalPosition, positions,
                        timing);
}

Tween& Tween::TweenVolume(AudioSource* source, TweenRange<float> volumes, TweenTiming timing)
{
    return Move<float>(source, &AudioSource::SetVolume, &AudioSource::Volume, volumes, timing);
}

}
