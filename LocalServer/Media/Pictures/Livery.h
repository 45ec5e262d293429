#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

namespace LocalServer {

/// The colours of an invented club and how they lie on its crest and shirts.
struct Livery
{
    QColor Field;
    QColor Second;
    QColor Dark;
    void (*PaintPattern)(QPainter& painter, const QColor& colour);

    static Livery Choose(Choice& choice);

    /// Fills the shape; the pattern spans the square from 0 to 100.
    void Fill(QPainter& painter, const QPainterPath& shape) const;
};

}
