#include "Widgets/ShadeLift.h"

#include "DeferredCall.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "SceneChange.h"
#include "SceneSearch.h"

#include <QColor>

namespace OlvexApp {

void ShadeLift::OnLateUpdate()
{
    m_Area = Host()->mapRectToScene(Host()->boundingRect());
    m_Darkness = Host()->property("color").value<QColor>().alphaF();
    for (const QQuickItem* item = Host(); item; item = item->parentItem()) m_Darkness *= item->opacity();
}

void ShadeLift::OnDisabled()
{
    const double darkness = std::exchange(m_Darkness, 0);
    UIManager* const manager = UIManager::Instance();
    // At the end of its dawn, a dusk still has a trace of darkness. The whole scene may be gone.
    if (darkness < 0.05 || !manager || !manager->isVisible()) return;
    QQuickItem* gone = Host();
    QQuickItem* parent = gone->parentItem();
    while (parent && !parent->isVisible()) gone = std::exchange(parent, parent->parentItem());
    if (!parent) return;

    const SceneChange change;
    QQuickItem* const dusk = Instantiate(manager->DuskTemplate, parent);
    // Not above the popups in front.
    dusk->stackAfter(gone);
    const QRectF area = parent->mapRectFromScene(m_Area);
    dusk->setPosition(area.topLeft());
    dusk->setSize(area.size());
    dusk->setProperty("darkness", darkness);
    // What it lies in may be gone before the next frame.
    auto* const lift = ComponentOf<ShadeLift>(dusk);
    lift->m_Area = m_Area;
    lift->m_Darkness = darkness;
    Animator* const dawn = ComponentOf<Animator>(dusk);
    DeferredCall::WaitForAnimation(manager, dawn, {dawn, [dusk] { Destroy(dusk); }}, QStringLiteral("Dawn"));
}

}
