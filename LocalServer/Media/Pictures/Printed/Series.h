#pragma once

#include "Cards/ECardVariation.h"

#include <QPainter>

namespace LocalServer {

/// How the cards of a series differ from ordinary ones.
struct Series
{
    QString Name;
    QRgb Colour;
    /// Paints the pattern behind the figure, in the square from 0 to 100.
    void (*PaintPattern)(QPainter& painter, const QColor& colour);

    /// None for ordinary cards.
    static const Series* Of(OlvexApp::ECardVariation variation);
    /// For a printed card that shows two footballers. Its code brings the cards of both.
    static const Series& Twins();
};

}
