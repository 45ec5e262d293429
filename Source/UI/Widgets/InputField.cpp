/*
 * Keeps a copy of a Qt text input's text with Latin digits, and turns the input's signals into the
 * field's own events. What the player types passes the rules as the input's validator and then
 * reaches `ReadText`, which stores it and raises `OnEdit`. Text set by code passes the same rules
 * in `SetText`, but raises no `OnEdit`. Text that is still being composed is filtered in
 * `eventFilter`. Mode and text may be set before the input is there; `SetInput` then applies them.
 */
#include "Widgets/InputField.h"

#include "LatinDigits.h"
#include "Press.h"
#include "Widgets/InputRules.h"

namespace OlvexApp {

InputField::InputField(QQuickItem* parent) : PointerItem(parent), m_Rules(new InputRules(this)) {}

void InputField::SetInput(QQuickTextInput* input)
{
    m_Input = input;
    input->setValidator(m_Rules);
    input->installEventFilter(this);
    connect(input, &QQuickTextInput::displayTextChanged, this, &InputField::ReadText);
    connect(input, &QQuickItem::activeFocusChanged, this, &InputField::FollowFocus);
    connect(input, &QQuickTextInput::accepted, this, &InputField::Submit);
    // The field may have got the focus before it had an input, and no signal comes for that any
    // more, so the focus is also passed on once by hand.
    connect(this, &QQuickItem::focusChanged, this, &InputField::PassFocusOn);
    PassFocusOn();
    FollowMode();
}

void InputField::SetMode(const Mode& mode)
{
    m_Rules->Mode = mode;
    FollowMode();
}

bool InputField::IsFarsi() const { return m_Rules->IsFarsi; }

void InputField::SetFarsi(bool isFarsi)
{
    m_Rules->IsFarsi = isFarsi;
    FollowMode();
}

int InputField::CharLimit() const { return m_Rules->Mode.CharLimit; }

void InputField::SetCharLimit(int limit)
{
    m_Rules->Mode.CharLimit = limit;
    FollowMode();
}

InputField::EContentType InputField::ContentType() const { return m_Rules->Mode.ContentType; }

void InputField::SetContentType(EContentType type)
{
    m_Rules->Mode.ContentType = type;
    FollowMode();
}

static Qt::InputMethodHints Keyboard(InputField::EContentType type)
{
    switch (type) {
    case InputField::Number: return Qt::ImhDigitsOnly;
    case InputField::EmailAddress:
    case InputField::Code: return Qt::ImhEmailCharactersOnly | Qt::ImhNoAutoUppercase;
    case InputField::Standard: break;
    }
    return Qt::ImhNone;
}

void InputField::FollowMode()
{
    if (!m_Input) return;
    const Mode& mode = m_Rules->Mode;
    // `Standard` is 0, so a keyboard type that wasn't chosen gives way to the content type.
    Qt::InputMethodHints hints = Keyboard(mode.KeyboardType ? mode.KeyboardType : mode.ContentType);
    if (mode.InputType != AutoCorrect) hints |= Qt::ImhNoPredictiveText;
    m_Input->setInputMethodHints(hints);
    m_Input->setWrapMode(mode.LineType == MultiLine ? QQuickTextInput::Wrap : QQuickTextInput::NoWrap);
    // Runs the present text through the changed rules: with a new limit of 4, "12345" becomes
    // "1234" at once.
    SetText(m_Text);
    emit lookChanged();
}

void InputField::SetText(const QString& text)
{
    QString shown = text;
    int caret = shown.size();
    m_Rules->validate(shown, caret);
    const QString latin = LatinDigits(shown);
    const bool isNew = latin != m_Text;
    // Stored before the input gets the text. The input's change signal then leads to `ReadText`,
    // which finds nothing new and so raises no `OnEdit`.
    m_Text = latin;
    if (m_Input && m_Input->displayText() != shown) m_Input->setText(shown);
    if (isNew) emit textChanged();
}

void InputField::Clear()
{
    // Clears the input rather than calling `SetText`, so that `ReadText` notices the change and
    // raises `OnEdit`. A field without focus has no later moment at which editing ends, so
    // `FollowFocus` raises `OnEndEdit` right away.
    m_Input->clear();
    FollowFocus();
}

/// `displayText` includes what an input method is composing.
void InputField::ReadText()
{
    if (m_IsComposing) return;
    const QString text = LatinDigits(m_Input->displayText());
    if (text == m_Text) return;
    m_Text = text;
    emit textChanged();
    OnEdit.RaiseEach(text);
}

void InputField::PassFocusOn()
{
    if (hasFocus()) m_Input->setFocus(true);
}

void InputField::Submit()
{
    OnSubmit.RaiseEach(m_Text);
    // Giving up the focus raises `OnEndEdit` by way of `FollowFocus`. With a button the focus
    // stays, so the event is raised here instead.
    if (!ConfirmButton) return GiveUpFocus();
    // If the text is refused, the player goes on writing.
    OnEndEdit.RaiseEach(m_Text);
    ConfirmButton->Submit();
}

void InputField::GiveUpFocus() { m_Input->setFocus(false); }

void InputField::FollowFocus()
{
    // Called when the focus comes as well as when it goes, hence the first check. A field that is
    // hidden or read-only reports no end of editing.
    if (!m_Input->hasActiveFocus() && IsActive() && !m_IsReadOnly) OnEndEdit.RaiseEach(m_Text);
}

/// Applies the field's rules also to text that an input method is still composing.
bool InputField::eventFilter(QObject* input, QEvent* event)
{
    // An accidental tap must not open the keyboard for a field that has only just appeared.
    if (event->type() == QEvent::MouseButtonPress &&
        Press::IsAccidentalTap(m_Input->window(), static_cast<QSinglePointEvent*>(event)->scenePosition())) {
        event->ignore();
        return true;
    }
    // The player may still hold the key that has opened the popup.
    if (event->type() == QEvent::KeyPress && static_cast<QKeyEvent*>(event)->isAutoRepeat()) {
        const int key = static_cast<QKeyEvent*>(event)->key();
        if (key == Qt::Key_Return || key == Qt::Key_Enter) return true;
    }
    if (event->type() != QEvent::InputMethod) return false;
    const auto& composing = *static_cast<const QInputMethodEvent*>(event);
    // The committed part goes on unchanged, because the validator sees it once it is in the
    // input's text. The composed part isn't in that text yet, so it is filtered here.
    const QString written = composing.commitString();
    QString shown = m_Rules->Keep(composing.preeditString());
    if (const int limit = CharLimit(); limit > 0) {
        // The length that the text will have without the composed part: the selection and the
        // replaced characters go, the committed ones come. With a limit of 11, 9 characters, no
        // selection, nothing replaced and 1 committed, `rest` is 10, so one composed character can
        // be shown.
        const qsizetype rest = m_Input->text().size() - m_Input->selectedText().size() -
                               composing.replacementLength() + written.size();
        shown.truncate(std::max<qsizetype>(limit - rest, 0));
    }
    QList<QInputMethodEvent::Attribute> attributes = composing.attributes();
    for (QInputMethodEvent::Attribute& attribute : attributes) {
        // The composed text may have become shorter, so a cursor or a format must not start behind
        // its end. A selection counts its position in the whole text and stays as it is.
        if (attribute.type != QInputMethodEvent::Selection)
            attribute.start = std::min<int>(attribute.start, shown.size());
    }
    QInputMethodEvent kept(shown, attributes);
    kept.setCommitString(written, composing.replacementStart(), composing.replacementLength());
    // Qt reports the new text before the rules have been applied to it.
    m_IsComposing = true;
    // Calling `event` directly bypasses event filters, so this method isn't entered again.
    input->event(&kept);
    m_IsComposing = false;
    // Catches up on the change that `ReadText` ignored during composing. Returning true then keeps
    // Qt from delivering the original event too.
    ReadText();
    return true;
}

void InputField::SetPlaceholder(const QString& placeholder)
{
    if (std::exchange(m_Placeholder, placeholder) != placeholder) emit lookChanged();
}

void InputField::SetReadOnly(bool isReadOnly)
{
    if (std::exchange(m_IsReadOnly, isReadOnly) != isReadOnly) emit lookChanged();
}

}
