#include "Cards/TaggedText.h"

#include "Cards/IconTags.h"
#include "Texts/PersianDigits.h"

#include <QImageReader>
#include <QQmlFile>
#include <QTextBlockFormat>
#include <QTextCursor>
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
    if (newGeometry.width() != oldGeometry.width() && isComponentComplete()) Arrange();
}

void TaggedText::Write()
{
    m_Document.clear();
    m_Document.setDefaultFont(m_Font);
    QTextCursor cursor(&m_Document);
    QTextBlockFormat lines;
    lines.setLineHeight(100 * m_LineHeight, QTextBlockFormat::ProportionalHeight);
    cursor.setBlockFormat(lines);

    QTextCharFormat letters;
    letters.setForeground(m_Color);
    // Keeps an icon in the line of its brackets.
    const QChar joiner(0x2060);
    for (const auto& [words, icon] : IconTags::Split(m_Text)) {
        if (icon.isEmpty()) {
            cursor.insertText(PersianDigits::Replace(words), letters);
            continue;
        }
        cursor.insertText(joiner, letters);
        cursor.insertImage(ImageOf(icon));
        cursor.insertText(joiner, letters);
    }
    QTextOption reading;
    reading.setTextDirection(m_Document.toPlainText().isRightToLeft() ? Qt::RightToLeft : Qt::LeftToRight);
    m_Document.setDefaultTextOption(reading);
    // In one line.
    m_Document.setTextWidth(-1);
    setImplicitWidth(std::ceil(m_Document.idealWidth()));
    Arrange();
}

/// As high as the letters with their dots.
QTextImageFormat TaggedText::ImageOf(const QUrl& icon)
{
    const double height = 1.2 * m_Font.pixelSize();
    QImageReader reader(QQmlFile::urlToLocalFileOrQrc(icon));
    reader.setScaledSize(QSize(1, 1) * std::ceil(height * m_Sharpness));
    m_Document.addResource(QTextDocument::ImageResource, icon, reader.read());

    QTextImageFormat image;
    image.setName(icon.toString());
    image.setWidth(height);
    image.setHeight(height);
    image.setVerticalAlignment(QTextCharFormat::AlignMiddle);
    return image;
}

void TaggedText::Arrange()
{
    m_Document.setTextWidth(width());
    setImplicitHeight(std::ceil(m_Document.size().height()));
    setTextureSize((size() * m_Sharpness).toSize());
    update();
}

void TaggedText::paint(QPainter* painter) { m_Document.drawContents(painter); }

}
