#pragma once

#include "Component.h"

#include <QPointer>

namespace OlvexApp {

/// Lays out its parent, or `targetRect`, again. Nothing uses it yet.
class LayoutRebuildTrigger : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* targetRect MEMBER m_TargetRect)
    Q_PROPERTY(int delayFrames MEMBER m_DelayFrames)
    /// At once, instead of before the next drawing.
    Q_PROPERTY(bool immediate MEMBER m_Immediate)
    Q_PROPERTY(bool triggerOnActivate MEMBER m_TriggerOnActivate)

public:
    Q_INVOKABLE void Rebuild();

protected:
    void OnEnabled() override
    {
        if (m_TriggerOnActivate) Rebuild();
    }

private:
    void RebuildNow();

    QPointer<QQuickItem> m_TargetRect;
    int m_DelayFrames = 0;
    bool m_Immediate = false;
    bool m_TriggerOnActivate = true;
};

}
