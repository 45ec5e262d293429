#include "Texts/RtlText.h"

#include "Texts/PersianDigits.h"

namespace OlvexApp {

RtlText::RtlText(QQuickItem* parent) : EvenText(parent) { setTextFormat(PlainText); }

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
    setText(m_IsFarsi ? PersianDigits::Replace(m_OriginalText) : m_OriginalText);
    emit changed();
}

}
