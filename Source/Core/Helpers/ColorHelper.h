#pragma once

#include <QColor>

#include <vector>

namespace OlvexApp {

/// The colours along a line: its start is at time 0 and its end at time 1.
struct LineGradient
{
    struct ColorKey
    {
        QColor Color;
        float Time = 0;
    };
    struct AlphaKey
    {
        float Alpha = 1;
        float Time = 0;
    };

    std::vector<ColorKey> ColorKeys;
    std::vector<AlphaKey> AlphaKeys;
};

namespace ColorHelper {

QRgb ChangeAlpha(QRgb color, quint8 alpha);
QColor ChangeAlpha(QColor color, float alpha);

/// How bright the colour looks, from 0 to 1. Its alpha does not count.
float Luminance(const QColor& color);

/// Black or white, whichever can be read on the background. A tint from 0 to 1 moves it towards the
/// background's own colour.
QColor GetForegroundColor(const QColor& background, float tint = 0);

/// One colour and one alpha from end to end; the colour's own alpha when `alpha` is below 0.
LineGradient PlainLineGradient(const QColor& color, float alpha = -1);

/// Gives a line one colour. `Line` is any item with an operation `SetColorGradient`.
template <class Line>
void SetLineRendererColor(Line& line, const QColor& color, float alpha = -1)
{
    line.SetColorGradient(PlainLineGradient(color, alpha));
}

}
}
