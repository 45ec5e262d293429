#pragma once

#include <QQmlEngine>
#include <QQuickItem>

namespace OlvexApp {

/// The layer behind the popups. While it is `covered`, all looping `AnimatorState`s in it pause: each of
/// their changes would redraw the whole screen. A scene has at most one such layer.
class CoverableLayer : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool covered READ IsCovered WRITE SetCovered)

public:
    using QQuickItem::QQuickItem;
    ~CoverableLayer() override { SetCovered(false); }

    bool IsCovered() const { return s_Covered == this; }
    void SetCovered(bool covered)
    {
        if (covered)
            s_Covered = this;
        else if (IsCovered())
            s_Covered = nullptr;
    }

    /// True for all descendants of a covered layer.
    static bool IsCovered(const QQuickItem* item) { return s_Covered && s_Covered->isAncestorOf(item); }

private:
    static inline const CoverableLayer* s_Covered = nullptr;
};

}
