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
    // In the title font, a no-break space is nearly twice as wide as a normal one.
    if (wrapMode() == NoWrap) text.replace(QChar::Nbsp, u' ');
    setText(text);
    emit changed();
}

}
