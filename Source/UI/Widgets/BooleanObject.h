#pragma once

#include "Component.h"

namespace OlvexApp {

/// Shows one object while its state is true, and another, if there is one, while it is false:
///
///     BooleanObject { trueState: star; falseState: hole; Star { id: star } Hole { id: hole } }
class BooleanObject : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool state READ State WRITE SetState)
    Q_PROPERTY(QQuickItem* trueState MEMBER m_TrueState)
    Q_PROPERTY(QQuickItem* falseState MEMBER m_FalseState)

public:
    bool State() const { return m_State; }
    void SetState(bool state);

protected:
    void OnCreated() override { SetState(m_State); }

private:
    bool m_State = false;
    QQuickItem* m_TrueState = nullptr;
    QQuickItem* m_FalseState = nullptr;
};

}
