#pragma once

#include "Widgets/ScrollView.h"

#include <map>

namespace OlvexApp {

/// Lies over an item, or contains it, and passes drags that begin there on to a scroll view that can move in
/// their direction: the first of its `targets`, or else the first one that lies behind it.
///
///     DragEventsPropagator { anchors.fill: card; targets: [list, pager] }
///
/// Nested scroll views don't need it. Nothing uses it yet.
class DragEventsPropagator : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> targets MEMBER m_Targets)

public:
    explicit DragEventsPropagator(QQuickItem* parent = nullptr) : PointerItem(parent)
    {
        m_CanBeDropped = false;
    }

protected:
    bool IsDrag(const Finger& finger) const override;
    bool OnDragBegan(const Finger& finger) override;
    void OnDragged(const Finger& finger) override;
    void OnDragEnded(const Finger& finger) override;

private:
    ScrollView* TargetFor(const Finger& finger) const;

    QList<QQuickItem*> m_Targets;
    std::map<const Finger*, QPointer<ScrollView>> m_Dragged;
};

}
