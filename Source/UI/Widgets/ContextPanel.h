#pragma once

#include "Component.h"
#include "Motion/Tween.h"

namespace OlvexApp {

/// A panel that grows when it opens, and shrinks when it closes. Hide it at first:
///
///     ContextPanel { id: menu; visible: false }
///     BaseButton { onClicked: menu.Open() }
///
/// Nothing uses it yet.
class ContextPanel : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int animationTime MEMBER AnimationTime)

public:
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Close();

    /// In milliseconds; 0 for no animation.
    int AnimationTime = 200;

private:
    Tween m_Tween;
};

}
