#pragma once

#include <QImage>
#include <QPainterPath>
#include <QStringList>

#include <vector>

class QQuickItem;

namespace OlvexApp {

class BaseButton;

/// Finds what a player would stumble over in a picture of the game: words under buttons, buttons on buttons,
/// letters too small or too pale to read, numbers with a Latin decimal point or percent sign, and buttons too
/// small for a thumb.
class VisualChecks
{
public:
    /// Adds an item with all its children, in front of what was added before.
    void LookAt(QQuickItem* item);

    /// Draws the window once more without its texts, and compares that with the picture that shows them.
    void LookBehindTexts(const QImage& picture);

    void MeasureButtons();

    /// A description of each fault, without duplicates.
    QStringList Faults() const;

private:
    /// Something painted. `m_Parts` has them from back to front.
    struct Part
    {
        QQuickItem* Item;
        /// The innermost button in which it stands.
        const QQuickItem* Button;
        QPainterPath Shape;
        /// Empty for pictures.
        QString Words;
        double Opacity;
    };

    void Collect(QQuickItem* item, const QQuickItem* button, QPainterPath window, double opacity);
    void Add(QQuickItem* item, const QQuickItem* button, const QPainterPath& window, double opacity);

    /// `behind` is the picture without its texts, `ground` also without particles that drift by.
    void MeasureContrast(const Part& text, const QImage& picture, const QImage& behind, const QImage& ground);

    std::vector<Part> m_Parts;
    std::vector<const BaseButton*> m_Buttons;
    /// Videos, and the camera's picture.
    std::vector<QPainterPath> m_MovingPictures;
    /// Particles that rise or fall. They cover no text for long.
    std::vector<QQuickItem*> m_Drifting;
    QStringList m_Faults;
};

}
