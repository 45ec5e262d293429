/*
 * Ties a button to an input field: a click clears the field, and each change of the text shows or
 * hides the button, beginning with the call in OnStarted.
 */
#include "Widgets/TextClearButton.h"

#include "Scene.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

void TextClearButton::OnStarted()
{
    connect(m_InputField, &InputField::textChanged, this, &TextClearButton::FollowText);
    auto* const button = static_cast<BaseButton*>(Host());
    button->TakesFocus = false;
    button->OnClick.Add({this, [this](BaseButton*) { m_InputField->Clear(); }});
    FollowText();
}

void TextClearButton::FollowText() { SetActive(Host(), !m_InputField->Text().isEmpty()); }

}
