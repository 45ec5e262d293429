#pragma once

#include "Widgets/InputField.h"

namespace OlvexApp {

/// Lets its parent, a button, clear an input field. The button is hidden while the field is empty.
///
///     BaseButton { TextClearButton { inputField: name } }
class TextClearButton : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::InputField* inputField MEMBER m_InputField)

protected:
    void OnStarted() override;

private:
    void FollowText();

    InputField* m_InputField = nullptr;
};

}
