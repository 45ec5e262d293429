#pragma once

#include "Widgets/InputField.h"

#include <QValidator>

namespace OlvexApp {

/// Decides which characters of a typed or pasted text an `InputField` keeps. Qt's own validators refuse a
/// whole paste for one wrong character, and Qt's `maximumLength` also counts the characters that are dropped
/// here.
class InputRules : public QValidator
{
public:
    using QValidator::QValidator;

    InputMode Mode;
    /// Shows Persian digits, except in addresses and codes.
    bool IsFarsi = true;

    /// Drops characters that the field doesn't accept, and replaces digits by those that the player reads.
    QString Keep(const QString& text) const;

    State validate(QString& text, int& caret) const override;

private:
    bool Takes(QChar c) const;
};

}
