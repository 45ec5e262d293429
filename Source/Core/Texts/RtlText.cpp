#include "Texts/RtlText.h"

#include "Texts/PersianDigits.h"

namespace OlvexApp {

RtlText::RtlText(QQuickItem* parent) : EvenText(parent)
{
    setTextFormat(PlainText);
    connect(this, &QQuickText::wrapModeChanged, this, &RtlText::Show);
}

void RtlText::SetText(const QString& text)
{
    if (text == m_OriginalText) return;
    m_OriginalText = text;
    Show();
}

void RtlText::SetFarsi(bool farsi)
{
    if (std::exchange(m_IsFarsi, farsi) != farsi) Show();
}

void RtlText::Show()
{
    QString text = m_IsFarsi ? PersianDigits::Replace(m_OriginalText) : m_OriginalText;
    // What keeps words in one line is nearly twice as wide as a space in the title font.
    if (wrapMode() == NoWrap) text.replace(QChar::Nbsp, u' ');
    setText(text);
    emit changed();
}

}
