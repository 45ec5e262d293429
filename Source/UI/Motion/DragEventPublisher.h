#pragma once

#include "PointerItem.h"

namespace OlvexApp {

/// Covers something and tells its template when a finger begins to drag there. It takes nothing away from it.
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
