#pragma once

#include "FrameWait.h"
#include "Handler.h"
#include "Manager/Popup.h"

#include <optional>
#include <source_location>

namespace OlvexApp {

/// The one message box of the game. A click closes it, and then tells the caller which button it was: by a
/// handler, or by an answer that a coroutine awaits:
///
///     const auto answer = co_await DialogPopup::YesOrNo(title, text);
///
/// The back key does nothing. When all popups are cleared, the handler isn't called, and the answer is empty.
class DialogPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QString text READ Text NOTIFY changed)
    Q_PROPERTY(QString fileLine READ FileLine NOTIFY changed)
    Q_PROPERTY(bool isError READ IsError NOTIFY changed)
    Q_PROPERTY(OlvexApp::DialogPopup::Buttons buttons READ ShownButtons NOTIFY changed)

public:
    enum EButtons
    {
        Ok = 1,
        Cancel = 2,
        Yes = 4,
        No = 8,
        Confirm = 16
    };
    Q_DECLARE_FLAGS(Buttons, EButtons)
    Q_FLAG(Buttons)

    using Result = Handler<EButtons>;

    class Answer final : public FrameWait
    {
    public:
        /// Without a dialog, the answer is empty at once.
        explicit Answer(const DialogPopup* dialog);

        bool await_ready() { return IsOver(); }
        std::optional<EButtons> await_resume() const
        {
            FrameWait::await_resume();
            return m_Button ? *m_Button : std::nullopt;
        }

    private:
        bool IsOver() override { return !m_Button || m_Dialog.IsGone(); }

        std::shared_ptr<const std::optional<EButtons>> m_Button;
        LifeGuard m_Dialog;
    };

    // `dialogType` is any name by which the caller finds the dialog again.
    static Answer Info(const QString& title, const QString& text, Result result = {},
                       const QString& dialogType = {});
    static Answer YesOrNo(const QString& title, const QString& text, Result result = {},
                          const QString& dialogType = {});
    /// Names the caller's file and line below the text, so that players can tell us where it happened.
    static Answer Error(const QString& text, Result result = {}, const QString& dialogType = {},
                        std::source_location caller = std::source_location::current());

    // For dialogs whose only button ends something: the battle, the login, the game. They stay open until it
    // is pressed, until the caller runs the returned handler, or until a logout. Only the button calls
    // `whenClosed`. If the same dialog is already open, no second one opens, and the new `whenClosed` is
    // never called.
    static Handler<> FinalInfo(const QString& title, const QString& text, Handler<> whenClosed);
    static Handler<> FinalError(const QString& text, Handler<> whenClosed,
                                std::source_location caller = std::source_location::current());

    const QString& DialogType() const { return m_Content.DialogType; }
    const QString& Title() const { return m_Content.Title; }
    const QString& Text() const { return m_Content.Text; }
    const QString& FileLine() const { return m_Content.FileLine; }
    bool IsError() const { return m_Content.IsError; }
    Buttons ShownButtons() const { return m_Content.Shown; }

    /// What the template's buttons call.
    Q_INVOKABLE void CloseWithResult(OlvexApp::DialogPopup::EButtons button);

signals:
    void changed();

private:
    struct Content
    {
        QString DialogType{};
        QString Title;
        QString Text;
        QString FileLine{};
        bool IsError = false;
        Buttons Shown;
        Result OnResult{};
    };

    static Content ErrorContent(const QString& text, std::source_location caller);
    static DialogPopup* Open(const QString& popup, Content content);
    static Answer Ask(Content content)
    {
        return Answer(Open(QStringLiteral("DialogPopup"), std::move(content)));
    }
    static Handler<> OpenFinal(Content content, Handler<> whenClosed);

    Content m_Content;
    /// Shared with the answers, which may outlive the dialog.
    const std::shared_ptr<std::optional<EButtons>> m_Pressed = std::make_shared<std::optional<EButtons>>();
};

Q_DECLARE_OPERATORS_FOR_FLAGS(DialogPopup::Buttons)

}
