#include "Media/Pictures/Outline.h"

#include <cctype>
#include <cstdlib>

namespace LocalServer {

namespace {

class Words
{
public:
    explicit Words(const char* words) : m_Rest(words) {}

    /// The next command. Where there is no letter, the last command is repeated.
    char Command()
    {
        SkipSpace();
        if (std::isalpha(*m_Rest)) m_Command = *m_Rest++;
        return m_Command;
    }

    QPointF Point()
    {
        const double x = Number();
        return {x, Number()};
    }

    bool AtEnd()
    {
        SkipSpace();
        return !*m_Rest;
    }

private:
    double Number()
    {
        SkipSpace();
        char* end;
        const double number = std::strtod(m_Rest, &end);
        Q_ASSERT(end != m_Rest);
        m_Rest = end;
        return number;
    }

    void SkipSpace()
    {
        while (*m_Rest == ' ' || *m_Rest == ',') ++m_Rest;
    }

    const char* m_Rest;
    char m_Command = 'M';
};

}

QPainterPath Outline(const char* text)
{
    QPainterPath path;
    path.setFillRule(Qt::WindingFill);
    for (Words words(text); !words.AtEnd();) {
        switch (words.Command()) {
        case 'M': path.moveTo(words.Point()); break;
        case 'L': path.lineTo(words.Point()); break;
        case 'Q': {
            const QPointF control = words.Point();
            path.quadTo(control, words.Point());
            break;
        }
        case 'C': {
            const QPointF first = words.Point();
            const QPointF second = words.Point();
            path.cubicTo(first, second, words.Point());
            break;
        }
        default: path.closeSubpath();
        }
    }
    return path;
}

QPainterPath Symmetric(const char* rightHalf)
{
    QPainterPath path = Outline(rightHalf);
    path.connectPath(Mirrored(path).toReversed());
    path.closeSubpath();
    return path;
}

QPainterPath Mirrored(const QPainterPath& path) { return QTransform::fromScale(-1, 1).map(path); }

QPainterPath Oval(QPointF centre, double width, double height)
{
    QPainterPath path;
    path.addEllipse(centre, width, height);
    return path;
}

void Paint(QPainter& painter, const QPainterPath& shape, const QColor& colour, double edge)
{
    // The line lies behind the colour, so that parts of a shape that overlap melt into one.
    if (edge > 0)
        painter.strokePath(shape, QPen(QColor(Ink), edge * 2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.fillPath(shape, colour);
}

void PaintLine(QPainter& painter, const QPainterPath& line, const QColor& colour, double width)
{
    painter.strokePath(line, QPen(colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
}

void PaintCord(QPainter& painter, const QPainterPath& line, const QColor& colour, double width)
{
    PaintLine(painter, line, QColor(Ink), width + 2.2);
    PaintLine(painter, line, colour, width);
}

}
