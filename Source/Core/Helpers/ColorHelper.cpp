/*
 * Derives colors from other colors: with another opacity, as a readable foreground, or as a
 * gradient of one color.
 */
#include "Helpers/ColorHelper.h"

#include <algorithm>

namespace OlvexApp::ColorHelper {

QRgb ChangeAlpha(QRgb color, quint8 alpha) { return qRgba(qRed(color), qGreen(color), qBlue(color), alpha); }

QColor ChangeAlpha(QColor color, float alpha)
{
    color.setAlphaF(alpha);
    return color;
}

float Luminance(const QColor& color)
{
    // The weights add up to 1, so white gives 1 and black 0.
    return 0.2126f * color.redF() + 0.7152f * color.greenF() + 0.0722f * color.blueF();
}

QColor GetForegroundColor(const QColor& background, float tint)
{
    // Bright backgrounds get black, others white. With a tint of 0.25 on white, each channel goes
    // from 0 to 0.25.
    const float base = Luminance(background) > 0.5f ? 0 : 1;
    const float t = std::clamp(tint, 0.f, 1.f);
    const auto towards = [t](float from, float to) { return from + t * (to - from); };
    return QColor::fromRgbF(towards(base, background.redF()), towards(base, background.greenF()),
                            towards(base, background.blueF()), towards(1, background.alphaF()));
}

LineGradient PlainLineGradient(const QColor& color, float alpha)
{
    // A negative value means the color's own opacity.
    if (alpha < 0) alpha = color.alphaF();
    return {{{color, 0}, {color, 1}}, {{alpha, 0}, {alpha, 1}}};
}

}
