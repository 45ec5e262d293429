/*
 * Reads outlines written in a small part of the SVG path syntax and offers the basic strokes and
 * fills with dark edges. Words splits the text, and Outline turns its commands into a path;
 * coordinates are absolute. A malformed text ends in an exception.
 */
#include "Media/Pictures/Outline.h"

#include "Exceptions.h"

#include <cctype>
#include <charconv>

namespace LocalServer {

namespace {

// Between calls the rest never starts with a space or comma, so AtEnd also holds after trailing
// ones. The first command defaults to M. Command must not be called at the end.
class Words
{
public:
    explicit Words(std::string_view words) : m_Rest(words) { SkipSpace(); }

    bool AtEnd() const { return m_Rest.empty(); }

    /// The next command. Where there is no letter, the last command is repeated.
    char Command()
    {
        if (std::isalpha(m_Rest.front())) {
            m_Command = m_Rest.front();
            Skip(1);
        } else if (m_Command == 'Z') {
            // It takes no numbers, so repeating it would never reach the end.
            Refuse();
        }
        return m_Command;
    }

    QPointF Point()
    {
        const double x = Number();
        return {x, Number()};
    }

    [[noreturn]] void Refuse() const
    {
        throw OlvexApp::Exception(QStringLiteral("This is no outline: ") + QLatin1String(m_Rest));
    }

private:
    double Number()
    {
        double number;
        // Stops at the first character that can't belong to the number, so "28C12" gives 28 and
        // leaves the C.
        const auto [end, error] = std::from_chars(m_Rest.begin(), m_Rest.end(), number);
        if (error != std::errc()) Refuse();
        Skip(std::size_t(end - m_Rest.begin()));
        return number;
    }

    void Skip(std::size_t count)
    {
        m_Rest.remove_prefix(count);
        SkipSpace();
    }
    // If nothing but separators is left, the search returns npos; the minimum keeps remove_prefix
    // within the text.
    void SkipSpace() { m_Rest.remove_prefix(std::min(m_Rest.find_first_not_of(" ,"), m_Rest.size())); }

    std::string_view m_Rest;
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
            // Points are read into variables first, because C++ doesn't fix the order in which
            // arguments are evaluated.
            const QPointF first = words.Point();
            const QPointF second = words.Point();
            path.cubicTo(first, second, words.Point());
            break;
        }
        case 'Z': path.closeSubpath(); break;
        default: words.Refuse();
        }
    }
    return path;
}

// The half must start and end on x = 0. Its mirror image is reversed so that it leads from the end
// back to the start.
QPainterPath Symmetric(const char* rightHalf)
{
    QPainterPath path = Outline(rightHalf);
    path.connectPath(Mirrored(path).toReversed());
    path.closeSubpath();
    return path;
}

QPainterPath Mirrored(const QPainterPath& path) { return QTransform::fromScale(-1, 1).map(path); }

// Width and height are radii: 3.8 gives an oval 7.6 wide.
QPainterPath Oval(QPointF centre, double width, double height)
{
    QPainterPath path;
    path.addEllipse(centre, width, height);
    return path;
}

// Half of the pen's width is hidden by the fill, hence the doubling. An edge of 0 needs the test,
// as Qt draws a pen of width 0 as a thin line.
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
    // Leaves a dark rim of 1.1 on both sides.
    PaintLine(painter, line, QColor(Ink), width + 2.2);
    PaintLine(painter, line, colour, width);
}

}
