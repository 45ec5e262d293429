/*
 * Scatters rectangles over the item and moves them by the clock. OnCreated draws the fixed traits
 * of each particle once, and updatePaintNode builds one chain of nodes per particle, then places
 * it anew for every paint. Positions follow from the time alone, so no movement is stored between
 * frames.
 */
#include "Scenery/Particles.h"

#include "Frames.h"

#include <QQuickWindow>
#include <QRandomGenerator>
#include <QSGRectangleNode>

#include <cmath>

namespace OlvexApp {

Particles::Particles(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void Particles::OnCreated()
{
    if (m_Colors.isEmpty()) return;
    // Always the same ones, so that pictures of a screen can be compared.
    QRandomGenerator random(m_Count);
    // The order of the draws decides every particle, so an added or moved draw changes the whole
    // picture.
    const auto between = [&random](double low, double high) {
        return low + random.generateDouble() * (high - low);
    };
    for (int i = 0; i < m_Count; ++i) {
        const double size = m_Size * between(0.6, 1.4);
        m_Particles.push_back({.Place = {random.generateDouble(), random.generateDouble()},
                               .Size = {size, m_Spin > 0 ? size * 0.6 : size},
                               .Color = m_Colors.value(i % m_Colors.size()),
                               .Pace = between(0.6, 1.4)});
    }
}

QSGNode* Particles::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    // Not a plain `QSGNode`, below which Qt's software renderer draws wrongly.
    if (!node) node = new QSGTransformNode;
    // An item that is hidden at first gets its node before its particles.
    if (!node->firstChild())
        for (const Particle& particle : m_Particles) node->appendChildNode(MakeNode(particle));
    QSGNode* child = node->firstChild();
    // Nodes and particles are matched by order alone, so both lists must keep the same order and
    // length.
    for (const Particle& particle : m_Particles) {
        Move(child, particle);
        child = child->nextSibling();
    }
    return node;
}

QSGNode* Particles::MakeNode(const Particle& particle) const
{
    QSGRectangleNode* const sheet = window()->createRectangleNode();
    // Centred on the origin, so that the particle turns about its own middle.
    sheet->setRect({{-particle.Size.width() / 2, -particle.Size.height() / 2}, particle.Size});
    sheet->setColor(particle.Color);
    auto* const light = new QSGOpacityNode;
    light->appendChildNode(sheet);
    auto* const place = new QSGTransformNode;
    place->appendChildNode(light);
    return place;
}

void Particles::Move(QSGNode* node, const Particle& particle) const
{
    const double time = Frames::Time() * particle.Pace;
    double height = particle.Place.y();
    if (m_Rise != 0) {
        height -= time * m_Rise / this->height();
        // Keeps the height within 0 and 1, so what leaves at the top returns at the bottom: -0.1
        // becomes 0.9.
        height -= std::floor(height);
    }
    QMatrix4x4 matrix;
    matrix.translate(float(particle.Place.x() * width()), float(height * this->height()));
    // The place serves as an offset, so that the particles don't all turn at the same angle.
    if (m_Spin > 0) matrix.rotate(float(360 * (time * m_Spin + particle.Place.x())), 0, 0, 1);
    static_cast<QSGTransformNode*>(node)->setMatrix(matrix);

    if (m_Flash <= 0) return;
    const double phase = time * m_Flash + particle.Place.x() * 7;
    // Seconds of the particle's own time since its last flash. With m_Flash at 0.5 and a phase of
    // 3.125, that is 0.125 / 0.5 = 0.25, and the opacity has fallen from 1 to about 0.14.
    const double sinceFlash = (phase - std::floor(phase)) / m_Flash;
    static_cast<QSGOpacityNode*>(node->firstChild())->setOpacity(std::exp(-8 * sinceFlash));
}

}
