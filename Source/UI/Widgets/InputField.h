#pragma once

#include "Event.h"
#include "Widgets/BaseButton.h"

#include <private/qquicktextinput_p.h>

#include <functional>

namespace OlvexApp {

class InputRules;

/// An input field. It shows Persian digits, except in email addresses and codes, but its `text` always has
/// Latin ones. Characters that it doesn't accept are dropped one by one, so that a number can be pasted with
/// its spaces and dashes: "0912 345-6789". `TextBox` is its usual look.
///
/// In a popup, the field with `focus: true` has the focus at once.
class InputField : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickTextInput* input READ Input WRITE SetInput)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY textChanged)
    Q_PROPERTY(OlvexApp::BaseButton* confirmButton MEMBER ConfirmButton)
    Q_PROPERTY(QString placeholder READ Placeholder WRITE SetPlaceholder NOTIFY lookChanged)
    Q_PROPERTY(bool readOnly READ IsReadOnly WRITE SetReadOnly NOTIFY lookChanged)
    Q_PROPERTY(bool farsi READ IsFarsi WRITE SetFarsi)
    Q_PROPERTY(int charLimit READ CharLimit WRITE SetCharLimit NOTIFY lookChanged)
    Q_PROPERTY(OlvexApp::InputField::EContentType contentType READ ContentType WRITE SetContentType)

public:
    enum EContentType
    {
        /// A name or a sentence.
        Standard,
        /// Digits alone: a phone number, an age, a one-time code.
        Number,
        EmailAddress,
        /// Latin letters and digits alone, such as the code of a printed card.
        Code
    };
    Q_ENUM(EContentType)

    enum ELineType
    {
        SingleLine,
        /// A long text goes on in the next line.
        MultiLine
    };
    enum EInputType
    {
        Verbatim,
        /// The keyboard proposes words.
        AutoCorrect
    };

    /// What players can write in a field, and with which keyboard. If `KeyboardType` or `CharacterValidation`
    /// is `Standard`, `ContentType` decides.
    struct Mode
    {
        /// 0 for none.
        int CharLimit = 0;
        EContentType ContentType = Standard;
        ELineType LineType = SingleLine;
        EInputType InputType = Verbatim;
        EContentType KeyboardType = Standard;
        EContentType CharacterValidation = Standard;
        /// Corrects the text before `CharLimit` is applied.
        std::function<QString(const QString&)> InputValidator = {};
    };

    explicit InputField(QQuickItem* parent = nullptr);

    /// The player has changed the text, which comes with the event.
    Event<QString> OnEdit;
    /// The player has left the field, or pressed Enter.
    Event<QString> OnEndEdit;
    /// The player has pressed Enter. `OnEndEdit` follows, unless a handler makes the field read-only.
    Event<QString> OnSubmit;

    /// Includes what an input method is still composing.
    const QString& Text() const { return m_Text; }
    void SetText(const QString& text);
    /// As if the player had deleted the text.
    void Clear();

    void SetMode(const Mode& mode);

    const QString& Placeholder() const { return m_Placeholder; }
    void SetPlaceholder(const QString& placeholder);
    bool IsReadOnly() const { return m_IsReadOnly; }
    void SetReadOnly(bool isReadOnly);

    /// Pressed by Enter. Without one, Enter only ends the writing. May be null.
    BaseButton* ConfirmButton = nullptr;

    /// Also hides the keyboard.
    void GiveUpFocus();

signals:
    void textChanged();
    void lookChanged();

private:
    QQuickTextInput* Input() const { return m_Input; }
    void SetInput(QQuickTextInput* input);
    /// False where the template draws the Persian digits itself.
    bool IsFarsi() const;
    void SetFarsi(bool isFarsi);
    int CharLimit() const;
    void SetCharLimit(int limit);
    EContentType ContentType() const;
    void SetContentType(EContentType type);

    bool eventFilter(QObject* input, QEvent* event) override;
    void FollowMode();
    void ReadText();
    void PassFocusOn();
    void Submit();
    void FollowFocus();

    InputRules* m_Rules;
    QQuickTextInput* m_Input = nullptr;
    QString m_Text;
    QString m_Placeholder;
    bool m_IsReadOnly = false;
    bool m_IsComposing = false;
};

using InputMode = InputField::Mode;

}
