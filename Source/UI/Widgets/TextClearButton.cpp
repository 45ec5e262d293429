#include "Widgets/TextClearButton.h"

#include "Scene.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

void TextClearButton::OnStarted()
{
    connect(m_InputField, &InputField::textChanged, this, &TextClearButton::FollowText);
    static_cast<BaseButton*>(Host())->OnClick.Add({this, &TextClearButton::Clear});
    FollowText();
}

void TextClearButton::FollowText() { SetActive(Host(), !m_InputField->Text().isEmpty()); }

void TextClearButton::Clear(BaseButton*)
{
    m_InputField->SetText({});
    // `SetText` doesn't raise `OnEndEdit`, but those who use the text wait for it.
    m_InputField->OnEndEdit.Raise({});
}

}
