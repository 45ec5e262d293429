#include "Texts/EvenText.h"

#include <QFontMetricsF>
#include <QMatrix4x4>
#include <QPainterPath>
#include <QSGTransformNode>

#include <private/qquickanchors_p.h>
#include <private/qquicktext_p_p.h>

#include <algorithm>
#include <map>
#include <numeric>

namespace OlvexApp {

static std::vector<double> WordsOf(const QTextLayout& layout)
{
    std::vector<double> words;
    for (int i = 0; i < layout.lineCount(); ++i) {
        const QTextLine line = layout.lineAt(i);
        const int end = line.textStart() + line.textLength();
        for (int from = line.textStart(), to; from < end; from = to + 1) {
            to = int(layout.text().indexOf(u' ', from));
            if (to < 0 || to > end) to = end;
            words.push_back(std::abs(line.cursorToX(to) - line.cursorToX(from)));
        }
    }
    return words;
}

static int LinesOf(const std::vector<double>& words, double space, double width)
{
    int lines = 1;
    double room = width;
    for (const double word : words) {
        if (word > room) ++lines, room = width;
        room -= word + space;
    }
    return lines;
}

EvenText::EvenText(QQuickItem* parent) : QQuickText(parent)
{
    setVAlign(AlignVCenter);
    connect(this, &QQuickText::textChanged, this, &EvenText::Begin);
    connect(this, &QQuickText::fontChanged, this, &EvenText::Begin);
    connect(this, &QQuickText::textChanged, this, &EvenText::MeasureDrop);
    connect(this, &QQuickText::fontChanged, this, &EvenText::MeasureDrop);
}

void EvenText::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    if (newGeometry.width() != oldGeometry.width()) Begin();
    QQuickText::geometryChange(newGeometry, oldGeometry);
}

/// Gives the text its full width again. Its height is right from then on, even before the lines are evened.
void EvenText::Begin()
{
    m_IsEven = false;
    SetEndPadding(0);
    if (wrapMode() != NoWrap) polish();
}

void EvenText::updatePolish()
{
    QQuickText::updatePolish();
    if (lineCount() < 2 || m_IsEven) return;
    m_IsEven = true;
    const bool isFitted = fontSizeMode() & HorizontalFit;
    if (!isFitted && !truncated() && widthValid()) EvenLines();
}

/// Where the character is drawn in letters of 100 pixels. 0 is the middle of its line.
static QRectF ShapeOf(QChar c, const QString& family)
{
    static std::map<std::pair<QString, QChar>, QRectF> shapes;
    const auto [shape, isNew] = shapes.try_emplace({family, c});
    if (isNew) {
        QFont font(family);
        font.setPixelSize(100);
        const QFontMetricsF line(font);
        QPainterPath drawn;
        drawn.addText(0, (line.ascent() - line.descent()) / 2, font, c);
        shape->second = drawn.boundingRect();
    }
    return shape->second;
}

void EvenText::MeasureDrop()
{
    // Names may be made of emoji. An "x" stands before amounts.
    const auto isOfWord = [](QChar c) {
        const bool isEmoji = c.isSurrogate() || c.category() == QChar::Symbol_Other;
        return isEmoji || (c.isLetter() && c != u'x');
    };
    QRectF drawn;
    if (std::ranges::none_of(text(), isOfWord))
        for (const QChar c : text()) drawn |= ShapeOf(c, font().family());
    m_Drop = -drawn.center().y() / 100;
}

double EvenText::Drop() const
{
    // A shadow lies where the text in front of it does.
    if (const auto* const front = qobject_cast<const EvenText*>(parentItem())) return front->Drop();
    const auto* const self = static_cast<const QQuickTextPrivate*>(QQuickItemPrivate::get(this));
    const QQuickAnchors* const anchors = self->_anchors;
    const bool isInMiddle = anchors && (anchors->centerIn() || anchors->fill() ||
                                        anchors->usedAnchors().testFlag(QQuickAnchors::VCenterAnchor));
    if (!isInMiddle || vAlign() != AlignVCenter) return 0;
    // The letters may have shrunk.
    return m_Drop * self->layout.font().pixelSize();
}

QSGNode* EvenText::updatePaintNode(QSGNode* oldNode, UpdatePaintNodeData* data)
{
    QSGNode* const node = QQuickText::updatePaintNode(oldNode, data);
    if (!node) return nullptr;
    QMatrix4x4 place;
    place.translate(0, float(Drop()));
    static_cast<QSGTransformNode*>(node)->setMatrix(place);
    return node;
}

/// This needs another layout of the text, so it is only done if the last line is short.
void EvenText::EvenLines()
{
    const QTextLayout& layout = QQuickTextPrivate::get(this)->layout;
    const int count = layout.lineCount();
    if (count < 2 || layout.text().contains(QChar::LineSeparator)) return;
    const std::vector<double> words = WordsOf(layout);
    const double average = std::accumulate(words.begin(), words.end(), 0.0) / count;
    if (layout.lineAt(count - 1).naturalTextWidth() > 0.8 * average) return;

    const double space = QFontMetricsF(layout.font()).horizontalAdvance(u' ');
    double enough = width();
    double tooLittle = std::max(average, *std::ranges::max_element(words));
    while (enough - tooLittle > 4) {
        const double middle = (enough + tooLittle) / 2;
        (LinesOf(words, space, middle) > count ? tooLittle : enough) = middle;
    }
    // Numbers run from left to right, so the measured widths may be too small.
    const double spare = width() - enough;
    for (const double share : {1.0, 0.85, 0.6, 0.3, 0.0}) {
        SetEndPadding(share * spare);
        if (lineCount() == count) return;
    }
}

void EvenText::SetEndPadding(double room)
{
    if (room == m_EndPadding) return;
    m_EndPadding = room;
    const HAlignment side = effectiveHAlign();
    const double left = side == AlignRight ? room : side == AlignHCenter ? room / 2 : 0;
    // Both at once: `setLeftPadding` and `setRightPadding` would each lay the text out again.
    QQuickTextPrivate* const text = QQuickTextPrivate::get(this);
    auto& padding = text->extra.value();
    padding.leftPadding = left;
    padding.rightPadding = room - left;
    padding.explicitLeftPadding = padding.explicitRightPadding = true;
    text->updateSize();
}

}
