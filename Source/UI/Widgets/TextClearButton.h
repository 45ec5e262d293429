#pragma once

#include "Component.h"

#include <QPointer>

namespace OlvexApp {

class BaseButton;

/// Makes a button empty an input field. The button is only there while there is something to empty.
///
///     BaseButton { TextClearButton { inputField: name } }
class TextClearButton : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* inputField MEMBER m_InputField)

public:
    using Behaviour::Behaviour;

protected:
    void OnStarted() override;

private:
    Q_SLOT void FollowText();
    void Clear(BaseButton*);

    QPointer<QQuickItem> m_InputField;
};

}
