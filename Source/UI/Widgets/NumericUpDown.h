#pragma once

#include "Event.h"
#include "Widgets/InputField.h"

#include <optional>

namespace OlvexApp {

/// A number that players type, or change with two buttons. While the field is empty, there is no number.
class NumericUpDown : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int minNumber MEMBER MinNumber)
    Q_PROPERTY(int maxNumber MEMBER MaxNumber)
    Q_PROPERTY(OlvexApp::InputField* valueField MEMBER m_ValueField)
    Q_PROPERTY(bool hasNumber READ HasNumber NOTIFY numberChanged)

public:
    Event<NumericUpDown*> OnValudChanged;

    std::optional<int> Number() const { return m_Number; }
    void SetNumber(std::optional<int> number);
    bool HasNumber() const { return m_Number.has_value(); }
    /// Adds `by` to the number. A missing number becomes the smallest one.
    Q_INVOKABLE void Step(int by);

    int MinNumber = 0;
    int MaxNumber = 100;

signals:
    void numberChanged();

protected:
    void OnCreated() override;

private:
    void ReadField(const QString& text);
    void ShowNumber();

    InputField* m_ValueField = nullptr;
    std::optional<int> m_Number;
};

}
