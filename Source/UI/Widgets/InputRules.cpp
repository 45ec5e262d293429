/*
 * Reduces a text to the characters that the mode takes, and cuts it to the character limit.
 * `validate` corrects the text and the caret in place and returns `Acceptable` in each case, so
 * that input is trimmed and not refused.
 */
#include "Widgets/InputRules.h"

#include "LatinDigits.h"

namespace OlvexApp {

bool InputRules::Takes(QChar c) const
{
    switch (Mode.CharacterValidation ? Mode.CharacterValidation : Mode.ContentType) {
    case InputField::Number: return c.isDigit();
    case InputField::EmailAddress: return c.isDigit() || (c > u' ' && c <= u'~');
    case InputField::Code: return c.isDigit() || (c.isLetter() && c <= u'~');
    case InputField::Standard: break;
    }
    return c.category() != QChar::Other_Control;
}

QString InputRules::Keep(const QString& text) const
{
    const bool isLatin = Mode.ContentType == InputField::EmailAddress || Mode.ContentType == InputField::Code;
    const QChar zero = IsFarsi && !isLatin ? u'۰' : u'0';
    QString kept;
    for (const QChar c : text) {
        // Goes by the digit's value, so "5" and "۵" both become "۵" when `zero` is "۰".
        if (Takes(c)) kept += c.isDigit() ? QChar(zero.unicode() + c.digitValue()) : c;
    }
    return kept;
}

QValidator::State InputRules::validate(QString& text, int& caret) const
{
    const qsizetype behind = Keep(text.mid(caret)).size();
    text = Keep(text);
    if (Mode.InputValidator) text = Keep(Mode.InputValidator(LatinDigits(text)));
    caret = std::max<int>(text.size() - behind, 0);
    if (Mode.CharLimit <= 0 || text.size() <= Mode.CharLimit) return Acceptable;

    // The text is too long. What is behind the caret was there before, so cut the new text before it.
    int from = std::max(caret - int(text.size() - Mode.CharLimit), 0);
    if (text[from].isLowSurrogate() && from > 0) --from;
    // With a limit of 5, typing 9 after the 2 of "12345" gives "129345" and caret 3. `from` is 2,
    // the 9 is removed, and the caret returns to 2.
    text.remove(from, caret - from).truncate(Mode.CharLimit);
    caret = from;
    return Acceptable;
}

}
