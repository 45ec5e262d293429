#pragma once

#include "PointerItem.h"

namespace OlvexApp {

/// Lies over an item, and emits `dragBegan` when a finger begins to drag there. The item still receives all
/// input. Nothing uses it yet.
class DragEventPublisher : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit DragEventPublisher(QQuickItem* parent = nullptr) : PointerItem(parent) { PassesOn = true; }

signals:
    void dragBegan();

protected:
    bool OnDragBegan(const Finger&) override
    {
        emit dragBegan();
        return false;
    }
};

}
