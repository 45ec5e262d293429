#include "Economy/ScoreParticleObject.h"

#include "Economy/ResourceAnimationSettings.h"
#include "Frames.h"
#include "Layout/TransformHelper.h"
#include "Scene.h"

#include <QQuickWindow>
#include <QSGImageNode>

#include <cmath>

namespace OlvexApp {

/// The share of the flight in which an icon leaves its source.
static constexpr double BurstShare = 0.35;
/// How long the object stays after the first arrival.
static constexpr double Aftermath = 1;

ScoreParticleObject::ScoreParticleObject(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void ScoreParticleObject::Fly(const QImage& icon, QPointF source, const QQuickItem* target, int count,
                              double seconds)
{
    const ResourceAnimationSettings& settings = ResourceAnimationSettings::Singleton();
    m_Image = icon;
    m_Source = mapFromScene(source);
    m_Number = target;
    m_Target = mapFromScene(TransformHelper::WorldPosition(target));
    m_Seconds = seconds;
    for (int i = 0; i < count; ++i) {
        // Turning by the golden angle, in radians, spreads the icons evenly around the source.
        const double angle = i * 2.39996;
        const double distance = 0.6 * m_Size * std::sqrt(i + 0.5);
        const QPointF rest = m_Source + distance * QPointF(std::cos(angle), std::sin(angle));
        // The last one still arrives before the object ends.
        const double delay = std::min(i * double(settings.particleMoveDelay), i * 0.8 * Aftermath / count);
        m_Icons.push_back({rest, delay});
    }
}

ScoreParticleObject::Pose ScoreParticleObject::PoseOf(const Icon& icon) const
{
    const double progress = (m_Time - icon.Delay) / m_Seconds;
    if (progress <= 0 || progress >= 1) return {{}, 0};
    if (progress < BurstShare) {
        const double left = 1 - progress / BurstShare;
        const double way = 1 - left * left * left;
        return {m_Source + way * (icon.Rest - m_Source), std::min(1.5 * way, 1.0)};
    }
    const double dive = (progress - BurstShare) / (1 - BurstShare);
    const double way = ResourceAnimationSettings::Singleton().animationCurve.Evaluate(float(dive));
    // On a curve that bends towards the middle of the screen, away from its edges.
    const QPointF straight = icon.Rest + way * (m_Target - icon.Rest);
    const QPointF across(m_Source.y() - m_Target.y(), m_Target.x() - m_Source.x());
    const double bow = std::copysign(0.12, (width() / 2 - m_Target.x()) * across.x());
    return {straight + bow * std::sin(way * M_PI) * across, 1};
}

void ScoreParticleObject::OnUpdate()
{
    if (m_Icons.empty()) return;
    m_Time += Frames::DeltaTime();
    update();
    const bool isHidden = !m_Number || !m_Number->isVisible();
    if (!m_HasArrived && (isHidden || m_Time >= m_Seconds)) {
        m_HasArrived = true;
        FirstArrived.RaiseEach();
    }
    if (isHidden || m_Time >= m_Seconds + Aftermath) Destroy(this);
}

QSGNode* ScoreParticleObject::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    if (m_Icons.empty()) return node;
    if (!node) {
        // Not a plain `QSGNode`, below which Qt's software renderer draws wrongly.
        node = new QSGTransformNode;
        // A texture is drawn fastest in its own size.
        const double pixelWidth =
            m_Size * TransformHelper::WorldScale(this) * window()->effectiveDevicePixelRatio();
        const QImage picture = m_Image.scaledToWidth(qCeil(pixelWidth), Qt::SmoothTransformation);
        QSGTexture* const texture = window()->createTextureFromImage(picture);
        for (std::size_t i = 0; i < m_Icons.size(); ++i) {
            QSGImageNode* const image = window()->createImageNode();
            image->setTexture(texture);
            image->setOwnsTexture(i == 0);
            image->setFiltering(QSGTexture::Linear);
            node->appendChildNode(image);
        }
    }
    auto* image = static_cast<QSGImageNode*>(node->firstChild());
    for (const Icon& icon : m_Icons) {
        const Pose pose = PoseOf(icon);
        const double size = m_Size * pose.Scale;
        image->setRect({pose.Place - QPointF(size, size) / 2, QSizeF(size, size)});
        image = static_cast<QSGImageNode*>(image->nextSibling());
    }
    return node;
}

}
