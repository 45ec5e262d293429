/*
 * Opens the text popup, fills it in and passes the player's answer to one of two handlers.
 */
#include "Dialogs/StringInputPopup.h"

#include "Manager/UIManager.h"

namespace OlvexApp {

void StringInputPopup::Open(const QString& title, const QString& desc, const InputMode& mode,
                            Handler<QString> result, Handler<> cancel)
{
    auto* const popup = UIManager::Instance()->OpenPopup<StringInputPopup>();
    // If no popup could be opened, neither handler is called.
    if (!popup) return;
    popup->m_Title = title;
    popup->m_Description = desc;
    popup->m_InputField->SetMode(mode);
    popup->m_Result = std::move(result);
    popup->m_Cancel = std::move(cancel);
    // QML reads both texts from plain members, so it has to be told once they are set.
    emit popup->changed();
}

void StringInputPopup::OnCreated()
{
    m_ConfirmButton->OnClick.Add({this, &StringInputPopup::Confirm});
    m_CancelButton->OnClick.Add({this, &StringInputPopup::Cancel});
}

void StringInputPopup::Confirm(BaseButton*)
{
    Close();
    m_Result(m_InputField->Text());
}

void StringInputPopup::Cancel(BaseButton*)
{
    m_Cancel();
    Close();
}

}
