#pragma once

#include "Frames.h"
#include "Manager/UIManager.h"

#include <QColor>

namespace OlvexApp {

/// A child of every rectangle with which a popup darkens the screen. When the rectangle is destroyed, the
/// scene lets the screen become bright again.
class ShadeLift : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnDestroyed() override
    {
        // Some shades have long been hidden.
        const bool wasSeen = Frames::Count() - m_LastFrame <= 1;
        UIManager* const manager = UIManager::Instance();
        if (wasSeen && manager) emit manager->shadeLifted(Host()->height(), m_Opacity);
    }

private:
    /// Notes how dark the shade is. `OnDestroyed` couldn't tell: animators restore what they have faded.
    void OnLateUpdate() override
    {
        m_LastFrame = Frames::Count();
        m_Opacity = Host()->property("color").value<QColor>().alphaF();
        for (const QQuickItem* item = Host(); item; item = item->parentItem()) m_Opacity *= item->opacity();
    }

    std::int64_t m_LastFrame = 0;
    double m_Opacity = 0;
};

}
