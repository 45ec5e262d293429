#include "Texts/RtlText.h"

#include "Texts/PersianDigits.h"

#include <algorithm>

namespace OlvexApp {

static constexpr QChar RightToLeftMark{u'\u200f'};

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

static bool IsPersian(QChar c) { return c.direction() == QChar::DirAL; }

void RtlText::Show()
{
    QString text = m_IsFarsi ? PersianDigits::Replace(m_OriginalText) : m_OriginalText;
    // Qt would take a Persian sentence that begins with a Latin name for a Latin one.
    if (!text.isRightToLeft() && std::ranges::any_of(text, IsPersian)) text.prepend(RightToLeftMark);
    setText(text);
    emit changed();
}

}
