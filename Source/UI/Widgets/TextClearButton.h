#pragma once

#include "Widgets/InputField.h"

namespace OlvexApp {

class BaseButton;

/// Makes a button empty an input field. The button is only there while there is something to empty.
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
    void Clear(BaseButton*);

    InputField* m_InputField = nullptr;
};

}
