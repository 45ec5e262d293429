#include "Widgets/TextClearButton.h"

#include "Scene.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

void TextClearButton::OnStarted()
{
    connect(m_InputField, SIGNAL(editingFinished()), SLOT(FollowText()));
    static_cast<BaseButton*>(Host())->OnClick.Add({this, &TextClearButton::Clear});
    FollowText();
}

void TextClearButton::FollowText()
{
    SetActive(Host(), !m_InputField->property("text").toString().isEmpty());
}

void TextClearButton::Clear(BaseButton*)
{
    m_InputField->setProperty("text", QString());
    // Whoever waits for the player's text learns of it.
    QMetaObject::invokeMethod(m_InputField, "editingFinished");
}

}
