#pragma once

#include <QQuickPaintedItem>
#include <QTextDocument>
#include <QTextFormat>

namespace OlvexApp {

/// A text with icon tags (see `IconTags`), which it draws as small pictures in the line. Give it a width: its
/// height follows from that. Qt's own rich text loses its pictures in right-to-left text.
class TaggedText : public QQuickPaintedItem
{
    Q_OBJECT
    Q_PROPERTY(QString text MEMBER m_Text WRITE SetText)
    Q_PROPERTY(QFont font MEMBER m_Font WRITE SetFont)
    Q_PROPERTY(QColor color MEMBER m_Color WRITE SetColor)
    Q_PROPERTY(double lineHeight MEMBER m_LineHeight WRITE SetLineHeight)
    /// Bind these two to the same properties of `Style`, or the text is blurred.
    Q_PROPERTY(double sharpness MEMBER m_Sharpness WRITE SetSharpness)
    Q_PROPERTY(double pixelsPerUnit MEMBER m_PixelsPerUnit WRITE SetPixelsPerUnit)
    QML_ELEMENT

public:
    explicit TaggedText(QQuickItem* parent = nullptr);

    void SetText(const QString& text) { Change(m_Text, text); }
    void SetFont(const QFont& font) { Change(m_Font, font); }
    void SetColor(const QColor& color) { Change(m_Color, color); }
    void SetLineHeight(double height) { Change(m_LineHeight, height); }
    void SetSharpness(double sharpness) { Change(m_Sharpness, sharpness); }
    void SetPixelsPerUnit(double pixelsPerUnit) { Change(m_PixelsPerUnit, pixelsPerUnit); }

    void paint(QPainter* painter) override;

protected:
    void componentComplete() override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

private:
    template <class T>
    void Change(T& member, const T& value)
    {
        if (value == member) return;
        member = value;
        if (isComponentComplete()) Write();
    }
    void Write();
    QTextImageFormat ImageOf(const QUrl& icon);
    void Arrange();

    QString m_Text;
    QFont m_Font;
    QColor m_Color;
    double m_LineHeight = 1;
    double m_Sharpness = 1;
    double m_PixelsPerUnit = 1;
    QTextDocument m_Document;
};

}
