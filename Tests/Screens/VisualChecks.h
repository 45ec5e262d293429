#pragma once

#include <QImage>
#include <QPainterPath>
#include <QStringList>

#include <vector>

class QQuickItem;

namespace OlvexApp {

class BaseButton;

/// What a player sees of the game when a picture was taken, and what they would stumble over: words under
/// buttons, buttons on buttons, letters too small or too pale to read, numbers that aren't written as one
/// writes them, and buttons too small for a thumb.
class VisualChecks
{
public:
    /// Looks at what stands in an item, over what was looked at before.
    void LookAt(QQuickItem* item);

    /// Draws the window once more without its texts, and compares that with the picture that shows them.
    void LookBehindTexts(const QImage& picture);

    void MeasureButtons();

    /// Each in words, and once.
    QStringList Faults() const;

private:
    /// Something painted, in the order in which it was.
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

    void MeasureContrast(const Part& text, const QImage& picture, const QImage& ground);

    std::vector<Part> m_Parts;
    std::vector<const BaseButton*> m_Buttons;
    /// Films, and what the camera sees.
    std::vector<QPainterPath> m_MovingPictures;
    QStringList m_Faults;
};

}
