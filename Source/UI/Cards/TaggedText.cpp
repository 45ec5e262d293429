/*
 * Lays out words and icons in a `QTextDocument` and paints it. A changed property makes `Write`
 * rebuild the document, which ends in `Arrange`; a changed width needs `Arrange` alone. Until the
 * component is complete, both wait, so that the first properties cause one layout and not one
 * each.
 */
#include "Cards/TaggedText.h"

#include "Cards/IconTags.h"
#include "Texts/PersianDigits.h"

#include <QFontMetricsF>
#include <QImageReader>
#include <QPainter>
#include <QQmlFile>
#include <QTextBlock>
#include <QTextBlockFormat>
#include <QTextCursor>
#include <QTextLayout>
#include <QTextOption>

namespace OlvexApp {

TaggedText::TaggedText(QQuickItem* parent) : QQuickPaintedItem(parent) { m_Document.setDocumentMargin(0); }

void TaggedText::componentComplete()
{
    QQuickPaintedItem::componentComplete();
    Write();
}

void TaggedText::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    QQuickPaintedItem::geometryChange(newGeometry, oldGeometry);
    // `Arrange` sets the implicit height, which can change the geometry again. Reacting to the
    // width alone keeps that from going round in circles.
    if (newGeometry.width() != oldGeometry.width() && isComponentComplete()) Arrange();
}

void TaggedText::Write()
{
    m_Document.clear();
    m_Document.setDefaultFont(m_Font);
    QTextCursor cursor(&m_Document);
    // Lays the text out once, and not after each part of it.
    cursor.beginEditBlock();
    QTextBlockFormat lines;
    lines.setLineHeight(100 * m_LineHeight, QTextBlockFormat::ProportionalHeight);
    cursor.setBlockFormat(lines);

    QTextCharFormat letters;
    letters.setForeground(m_Color);
    for (const auto& [words, icon] : IconTags::Split(m_Text)) {
        if (icon.isEmpty())
            cursor.insertText(PersianDigits::Replace(words), letters);
        else
            cursor.insertImage(ImageOf(icon));
    }
    // Keeps the shaped letters for `Arrange` and `paint`.
    for (QTextBlock block = m_Document.begin(); block.isValid(); block = block.next())
        block.layout()->setCacheEnabled(true);
    cursor.endEditBlock();
    QTextOption reading;
    // Chosen from the text as a whole, so that its paragraphs share one direction.
    reading.setTextDirection(m_Document.toPlainText().isRightToLeft() ? Qt::RightToLeft : Qt::LeftToRight);
    m_Document.setDefaultTextOption(reading);
    // Measured without line breaks.
    m_Document.setTextWidth(-1);
    // Rounded up, as a fraction less could push the last word onto a new line. `Arrange` then
    // replaces the unlimited width by the real one.
    setImplicitWidth(std::ceil(m_Document.idealWidth()));
    Arrange();
}

/// A picture of an icon between brackets, as high as the letters with their dots. The brackets are part of
/// it, since Qt may begin a new line after any picture.
QTextImageFormat TaggedText::ImageOf(const QUrl& icon)
{
    // The font must have its size in pixels, as `pixelSize` is -1 for one set in points. With 20
    // pixels and brackets 7 wide, the picture is 38 by 24; at 2 pixels per unit, it has 76 by 48
    // real pixels.
    const double height = 1.2 * m_Font.pixelSize();
    const double bracket = QFontMetricsF(m_Font).horizontalAdvance(u'(');
    const QRectF place(0, 0, height + 2 * bracket, height);
    QImageReader reader(QQmlFile::urlToLocalFileOrQrc(icon));
    reader.setScaledSize(QSize(1, 1) * std::ceil(height * m_PixelsPerUnit));

    QImage picture((place.size() * m_PixelsPerUnit).toSize(), QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.scale(m_PixelsPerUnit, m_PixelsPerUnit);
    painter.setFont(m_Font);
    painter.setPen(m_Color);
    painter.drawText(place, Qt::AlignLeft | Qt::AlignVCenter, QStringLiteral("("));
    painter.drawText(place, Qt::AlignRight | Qt::AlignVCenter, QStringLiteral(")"));
    painter.drawImage(QRectF(bracket, 0, height, height), reader.read());
    painter.end();
    // The document finds the picture by this address, so the name set below must be the same one.
    m_Document.addResource(QTextDocument::ImageResource, icon, picture);

    QTextImageFormat image;
    image.setName(icon.toString());
    image.setWidth(place.width());
    image.setHeight(place.height());
    image.setVerticalAlignment(QTextCharFormat::AlignMiddle);
    return image;
}

void TaggedText::Arrange()
{
    m_Document.setTextWidth(width());
    setImplicitHeight(std::ceil(m_Document.size().height()));
    // Comes after the implicit height, which decides `size` when no height is given. An item of
    // 300 by 40 at sharpness 2 gets a texture of 600 by 80.
    setTextureSize((size() * m_Sharpness).toSize());
    update();
}

void TaggedText::paint(QPainter* painter) { m_Document.drawContents(painter); }

}
