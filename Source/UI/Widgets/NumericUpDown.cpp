/*
 * Ties an optional number to a text field. The text is read when editing ends, and a changed
 * number is written back before listeners hear of it.
 */
#include "Widgets/NumericUpDown.h"

namespace OlvexApp {

void NumericUpDown::OnCreated() { m_ValueField->OnEndEdit.Add({this, &NumericUpDown::ReadField}); }

void NumericUpDown::SetNumber(std::optional<int> number)
{
    if (number == m_Number) return;
    m_Number = number;
    ShowNumber();
    OnValudChanged.Raise(this);
    emit numberChanged();
}

void NumericUpDown::Step(int by)
{
    SetNumber(m_Number ? std::clamp(*m_Number + by, MinNumber, MaxNumber) : MinNumber);
}

void NumericUpDown::ReadField(const QString& text)
{
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    // With the default range, "250" becomes 100, while an empty or unreadable text means no
    // number.
    SetNumber(isNumber ? std::optional(std::clamp(number, MinNumber, MaxNumber)) : std::nullopt);
    // The player may have typed something else for the same number.
    ShowNumber();
}

void NumericUpDown::ShowNumber() { m_ValueField->SetText(m_Number ? QString::number(*m_Number) : QString()); }

}
