#include "Dialogs/DialogPopup.h"

#include "Helpers/LogHelper.h"
#include "Manager/UIManager.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

DialogPopup::Answer DialogPopup::Info(const QString& title, const QString& text, Result result,
                                      const QString& dialogType)
{
    return Open({.DialogType = dialogType,
                 .Title = title,
                 .Text = text,
                 .Shown = Confirm,
                 .OnResult = std::move(result)});
}

DialogPopup::Answer DialogPopup::YesOrNo(const QString& title, const QString& text, Result result,
                                         const QString& dialogType)
{
    return Open({.DialogType = dialogType,
                 .Title = title,
                 .Text = text,
                 .Shown = Yes | No,
                 .OnResult = std::move(result)});
}

DialogPopup::Answer DialogPopup::Error(const QString& text, Result result, const QString& dialogType,
                                       std::source_location caller)
{
    return Open({.DialogType = dialogType,
                 .Title = StringHelper::Translate(QStringLiteral("lbl_error")),
                 .Text = text,
                 .FileLine = u'[' + LogHelper::Place(caller) + u']',
                 .IsError = true,
                 .Shown = Confirm,
                 .OnResult = std::move(result)});
}

DialogPopup::Answer DialogPopup::Open(Content content)
{
    DialogPopup* const dialog = UIManager::Instance()->OpenPopup<DialogPopup>();
    if (dialog) {
        dialog->m_Content = std::move(content);
        emit dialog->changed();
    }
    return Answer(dialog);
}

DialogPopup::Answer::Answer(const DialogPopup* dialog)
    : m_Button(dialog ? dialog->m_Pressed : nullptr),
      m_Dialog(LifeGuard::Of(dialog))
{}

void DialogPopup::CloseWithResult(EButtons button)
{
    const Result result = m_Content.OnResult;
    *m_Pressed = button;
    Close();
    // The template's script, which calls this, must not see an exception.
    try {
        result(button);
    } catch (...) {
        Log::CurrentException();
    }
}

}
