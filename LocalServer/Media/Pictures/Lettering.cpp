/*
 * Writes texts into given rectangles with fonts from the resources. Titles become paths that are
 * outlined and filled, while texts and codes share one font and go through Write. The fonts have a
 * size of 100 pixels, and the painter or path is scaled to the size wanted.
 */
#include "Media/Pictures/Lettering.h"

#include "Media/Pictures/Outline.h"

#include <QFontDatabase>
#include <QLocale>

namespace LocalServer {

/// `size` is in pixels. It should be large, since the text is scaled when it is drawn.
static QFont FontOf(const QString& file, int size)
{
    // A font that can't be loaded yields an empty list, for which value(0) still returns a name,
    // an empty one. Every call registers the file again, so callers keep the result in a static
    // that is filled at first use.
    const int id = QFontDatabase::addApplicationFont(":/letters/" + file);
    QFont font(QFontDatabase::applicationFontFamilies(id).value(0));
    font.setPixelSize(size);
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}

void WriteTitle(QPainter& painter, const QRectF& place, const QString& text, const QColor& colour)
{
    constexpr int size = 100;
    static const QFont font = FontOf("Lalezar_400Regular.ttf", size);
    QPainterPath line;
    // Letters that are joined overlap.
    line.setFillRule(Qt::WindingFill);
    line.addText(0, 0, font, text);
    const QRectF bounds = line.boundingRect();
    // The tighter side decides: text 800 wide in a place of 300 by 50 gets min(0.5, 0.375) =
    // 0.375, and its baseline lies 0.26 * 37.5 = 9.75 below the centre.
    const double scale = std::min(place.height() / size, place.width() / bounds.width());
    // All lines stand on the same height, whatever letters they have.
    const QTransform fit(scale, 0, 0, scale, place.center().x() - bounds.center().x() * scale,
                         place.center().y() + 0.26 * size * scale);
    const QPainterPath letters = fit.map(line);
    painter.strokePath(letters,
                       QPen(QColor(Ink), 0.14 * size * scale, Qt::SolidLine, Qt::FlatCap, Qt::MiterJoin));
    painter.fillPath(letters, colour);
}

static void Write(QPainter& painter, const QRectF& place, const QFont& font, const QString& text,
                  const QColor& colour, double height)
{
    const double scale = height / font.pixelSize();
    painter.save();
    painter.translate(place.topLeft());
    painter.scale(scale, scale);
    painter.setFont(font);
    painter.setPen(colour);
    // The rectangle is divided by the scale because the painter multiplies it again. At a height
    // of 20 the scale is 0.2, so a place 300 wide wraps at 1500 font pixels.
    painter.drawText(QRectF({0, 0}, place.size() / scale), Qt::AlignCenter | Qt::TextWordWrap, text);
    painter.restore();
}

static const QFont& TextFont()
{
    static const QFont font = FontOf("Vazirmatn-UI-Medium.ttf", 100);
    return font;
}

void WriteText(QPainter& painter, const QRectF& place, const QString& text, const QColor& colour,
               double height)
{
    Write(painter, place, TextFont(), text, colour, height);
}

void WriteCode(QPainter& painter, const QRectF& place, const QString& code, const QColor& colour,
               double height)
{
    // A copy, so that the wider spacing doesn't reach WriteText.
    QFont font = TextFont();
    font.setKerning(false);
    font.setLetterSpacing(QFont::PercentageSpacing, 108);
    Write(painter, place, font, code, colour, height);
}

QString PersianNumber(int number)
{
    QLocale persian(QLocale::Persian, QLocale::Iran);
    persian.setNumberOptions(QLocale::OmitGroupSeparator);
    return persian.toString(number);
}

}
