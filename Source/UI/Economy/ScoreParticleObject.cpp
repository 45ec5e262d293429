#include "Economy/ScoreParticleObject.h"

#include "Economy/ResourceAnimationSettings.h"
#include "Frames.h"
#include "Scene.h"

#include <QQuickWindow>
#include <QRandomGenerator>
#include <QSGImageNode>

#include <cmath>

namespace OlvexApp {

/// The share of the flight in which an icon leaves its source.
static constexpr double BurstShare = 0.35;
/// How long the object stays after the first arrival.
static constexpr double Aftermath = 1;

ScoreParticleObject::ScoreParticleObject(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void ScoreParticleObject::Fly(const QImage& icon, QPointF source, QPointF target, int count, double seconds)
{
    const ResourceAnimationSettings& settings = ResourceAnimationSettings::Singleton();
    m_Image = icon;
    m_Source = mapFromScene(source);
    m_Target = mapFromScene(target);
    m_Seconds = seconds;
    QRandomGenerator random(count);
    for (int i = 0; i < count; ++i) {
        // Evenly around the source, as the seeds of a sunflower lie.
        const double angle = i * 2.39996;
        const double distance = settings.positionVariance * std::sqrt((i + 0.5) / count);
        const QPointF rest = m_Source + distance * QPointF(std::cos(angle), std::sin(angle));
        // The last one still arrives before the object ends.
        const double delay = std::min(i * double(settings.particleMoveDelay), i * 0.8 * Aftermath / count);
        m_Icons.push_back({rest, delay, 40 * random.generateDouble() - 20});
    }
}

ScoreParticleObject::Pose ScoreParticleObject::PoseOf(const Icon& icon) const
{
    const double progress = (m_Time - icon.Delay) / m_Seconds;
    if (progress <= 0 || progress >= 1) return {{}, 0, 0};
    if (progress < BurstShare) {
        const double left = 1 - progress / BurstShare;
        const double way = 1 - left * left * left;
        return {m_Source + way * (icon.Rest - m_Source), way, icon.Turn * way};
    }
    const double dive = (progress - BurstShare) / (1 - BurstShare);
    const double way = ResourceAnimationSettings::Singleton().animationCurve.Evaluate(float(dive));
    // On a bow, which leaves the burst sideways.
    const QPointF straight = icon.Rest + way * (m_Target - icon.Rest);
    const QPointF across(m_Source.y() - m_Target.y(), m_Target.x() - m_Source.x());
    return {straight + 0.12 * std::sin(way * M_PI) * across, 1 - 0.35 * dive, icon.Turn * (1 - dive)};
}

void ScoreParticleObject::OnUpdate()
{
    if (m_Icons.empty()) return;
    m_Time += Frames::DeltaTime();
    update();
    if (!m_HasArrived && m_Time >= m_Seconds) {
        m_HasArrived = true;
        FirstArrived.RaiseEach();
    }
    if (m_Time < m_Seconds + Aftermath) return;
    Ended.RaiseEach();
    Destroy(this);
}

QSGNode* ScoreParticleObject::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    if (m_Icons.empty()) return node;
    if (!node) {
        // Qt's software renderer loses its way below a plain node.
        node = new QSGTransformNode;
        QSGTexture* const texture = window()->createTextureFromImage(m_Image);
        for (std::size_t i = 0; i < m_Icons.size(); ++i) {
            QSGImageNode* const image = window()->createImageNode();
            image->setTexture(texture);
            image->setOwnsTexture(i == 0);
            image->setFiltering(QSGTexture::Linear);
            image->setRect(-m_Size / 2, -m_Size / 2, m_Size, m_Size);
            auto* const place = new QSGTransformNode;
            place->appendChildNode(image);
            node->appendChildNode(place);
        }
    }
    auto* child = static_cast<QSGTransformNode*>(node->firstChild());
    for (const Icon& icon : m_Icons) {
        const Pose pose = PoseOf(icon);
        QMatrix4x4 matrix;
        matrix.translate(float(pose.Place.x()), float(pose.Place.y()));
        matrix.rotate(float(pose.Turn), 0, 0, 1);
        matrix.scale(float(pose.Scale));
        child->setMatrix(matrix);
        child = static_cast<QSGTransformNode*>(child->nextSibling());
    }
    return node;
}

}
