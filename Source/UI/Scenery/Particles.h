#pragma once

#include "Component.h"

namespace OlvexApp {

/// Many small coloured rectangles that drift, turn or flash: confetti over a crowd, or the flashes of its
/// cameras.
///
///     Particles { anchors.fill: parent; colors: [Style.gold, Style.text]; count: 30; rise: 80; spin: 0.3 }
class Particles : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count MEMBER m_Count)
    Q_PROPERTY(QList<QColor> colors MEMBER m_Colors)
    Q_PROPERTY(double size MEMBER m_Size)
    Q_PROPERTY(double rise MEMBER m_Rise)
    Q_PROPERTY(double spin MEMBER m_Spin)
    Q_PROPERTY(double flash MEMBER m_Flash)

public:
    explicit Particles(QQuickItem* parent = nullptr);

protected:
    void OnCreated() override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    struct Particle
    {
        QPointF Place;
        QSizeF Size;
        QColor Color;
        double Pace;
    };

    void OnUpdate() override { update(); }
    QSGNode* MakeNode(const Particle& particle) const;
    void Move(QSGNode* node, const Particle& particle) const;

    int m_Count = 30;
    QList<QColor> m_Colors;
    double m_Size = 12;
    /// Upwards, in units a second; below 0 they fall.
    double m_Rise = 0;
    /// Turns a second.
    double m_Spin = 0;
    /// Above 0: each is dark but for a flash, about that many times a second.
    double m_Flash = 0;
    std::vector<Particle> m_Particles;
};

}
