#pragma once

#include <QDebug>

#include <gmock/gmock.h>

// With these functions, GoogleTest prints Qt's texts. It finds them only in the namespace of Qt's classes.
// Invisible characters are escaped, like "\u200C".

inline void PrintTo(const QString& text, std::ostream* stream)
{
    QString shown;
    QDebug(&shown).nospace() << text;
    *stream << shown.toStdString();
}

inline void PrintTo(const QByteArray& bytes, std::ostream* stream)
{
    const QString text = QString::fromUtf8(bytes);
    if (text.toUtf8() == bytes) return PrintTo(text, stream);
    QString shown;
    QDebug(&shown).nospace() << bytes;
    *stream << shown.toStdString();
}
