#pragma once

#include <QQmlEngine>
#include <QQuickItem>

namespace OlvexApp {

/// What lies behind popups. While it is `covered`, the looping states of all animators in it rest: each of
/// their changes would draw the whole screen anew. A scene has one, or none.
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

    /// Also what lies deeper in a covered layer.
    static bool IsCovered(const QQuickItem* item) { return s_Covered && s_Covered->isAncestorOf(item); }

private:
    static inline const CoverableLayer* s_Covered = nullptr;
};

}
