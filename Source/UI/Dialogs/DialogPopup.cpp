/*
 * Fills message boxes, opens them and passes on the button that was pressed. `Info`, `YesOrNo` and
 * `Error` go through `Ask` and can be awaited; the final dialogs go through `OpenFinal` and give
 * back a handler that closes them. `CloseWithResult` serves both kinds: it stores the button for
 * the answers, closes the dialog and runs the handler.
 */
#include "Dialogs/DialogPopup.h"

#include "Helpers/LogHelper.h"
#include "Manager/UIManager.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

DialogPopup::Answer DialogPopup::Info(const QString& title, const QString& text, Result result,
                                      const QString& dialogType)
{
    return Ask({.DialogType = dialogType,
                .Title = title,
                .Text = text,
                .Shown = Confirm,
                .OnResult = std::move(result)});
}

DialogPopup::Answer DialogPopup::YesOrNo(const QString& title, const QString& text, Result result,
                                         const QString& dialogType)
{
    return Ask({.DialogType = dialogType,
                .Title = title,
                .Text = text,
                .Shown = Yes | No,
                .OnResult = std::move(result)});
}

DialogPopup::Answer DialogPopup::Error(const QString& text, Result result, const QString& dialogType,
                                       std::source_location caller)
{
    Content content = ErrorContent(text, caller);
    content.DialogType = dialogType;
    content.OnResult = std::move(result);
    return Ask(std::move(content));
}

Handler<> DialogPopup::FinalInfo(const QString& title, const QString& text, Handler<> whenClosed)
{
    return OpenFinal({.Title = title, .Text = text, .Shown = Confirm}, std::move(whenClosed));
}

Handler<> DialogPopup::FinalError(const QString& text, Handler<> whenClosed, std::source_location caller)
{
    return OpenFinal(ErrorContent(text, caller), std::move(whenClosed));
}

DialogPopup::Content DialogPopup::ErrorContent(const QString& text, std::source_location caller)
{
    return {.Title = StringHelper::Translate(QStringLiteral("lbl_error")),
            .Text = text,
            .FileLine = u'[' + LogHelper::Place(caller) + u']',
            .IsError = true,
            .Shown = Confirm};
}

DialogPopup* DialogPopup::Open(const QString& popup, Content content)
{
    auto* const dialog = dynamic_cast<DialogPopup*>(UIManager::Instance()->OpenPopup(popup));
    if (dialog) {
        dialog->m_Content = std::move(content);
        dialog->MustBeRead = dialog->ShownButtons() == Confirm;
        // The template may have read the properties while the popup opened, before they had any
        // content.
        emit dialog->changed();
    }
    return dialog;
}

Handler<> DialogPopup::OpenFinal(Content content, Handler<> whenClosed)
{
    // The file and line aren't compared, so the same error from two places counts as one dialog.
    const auto isSame = [&](const Popup* popup) {
        const auto* const dialog = dynamic_cast<const DialogPopup*>(popup);
        return dialog && dialog->MustBeAnswered && dialog->Title() == content.Title &&
               dialog->Text() == content.Text;
    };
    const auto open = UIManager::Instance()->FindPopups(isSame);
    content.OnResult = [whenClosed](EButtons) { whenClosed(); };
    Popup* const dialog =
        open.empty() ? Open(QStringLiteral("FinalDialogPopup"), std::move(content)) : open.front();
    // Bound to `Close` and not to `CloseWithResult`, so `whenClosed` isn't run. It also closes a
    // dialog that an earlier call has opened.
    return dialog ? Handler<>(dialog, &Popup::Close) : Handler<>();
}

// Shares the place where the button is stored and watches the dialog's life, so the answer can
// still read the button once the dialog is gone.
DialogPopup::Answer::Answer(const DialogPopup* dialog)
    : m_Button(dialog ? dialog->m_Pressed : nullptr),
      m_Dialog(LifeGuard::Of(dialog))
{}

void DialogPopup::CloseWithResult(EButtons button)
{
    // Copied, since `Close` may end the dialog and `m_Content` with it. The button is stored
    // before that too, or an answer that sees the dialog gone would come out empty.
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
