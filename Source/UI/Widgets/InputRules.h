#pragma once

#include "Widgets/InputField.h"

#include <QValidator>

namespace OlvexApp {

/// What stays of a text that is typed or pasted into an `InputField`. Qt's own validators refuse a whole
/// paste for one wrong character, and its `maximumLength` cuts before anything is dropped.
class InputRules : public QValidator
{
public:
    using QValidator::QValidator;

    InputMode Mode;
    /// Shows Persian digits, except in addresses.
    bool IsFarsi = true;

    /// Without characters that don't belong here, and with the digits that the player reads.
    QString Keep(const QString& text) const;

    State validate(QString& text, int& caret) const override;

private:
    bool Takes(QChar c) const;
};

}
