#include "Texts/PersianDigits.h"

#include <QScopedValueRollback>

namespace OlvexApp {

static constexpr char TextProperty[] = "text";

QString PersianDigits::Replace(const QString& text)
{
    QString shown = text;
    bool isInTag = false;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar c = text[i];
        if (c == u'<')
            isInTag = text.indexOf(u'>', i) > 0;
        else if (c == u'>')
            isInTag = false;
        else if (!isInTag && c >= u'0' && c <= u'9')
            shown[i] = QChar(c.unicode() - u'0' + u'۰');
    }
    return shown;
}

void PersianDigits::SetEnabled(bool enabled)
{
    if (m_IsEnabled == enabled) return;
    m_IsEnabled = enabled;
    ShowText();
    emit Changed();
}

void PersianDigits::componentComplete()
{
    connect(parent(), SIGNAL(textChanged(QString)), SLOT(ReadText()));
    ReadText();
}

void PersianDigits::ReadText()
{
    if (m_IsShowing) return;
    m_OriginalText = parent()->property(TextProperty).toString();
    ShowText();
    emit Changed();
}

void PersianDigits::ShowText()
{
    if (m_OriginalText.isNull()) return;
    const QScopedValueRollback showing(m_IsShowing, true);
    parent()->setProperty(TextProperty, m_IsEnabled ? Replace(m_OriginalText) : m_OriginalText);
}

}
