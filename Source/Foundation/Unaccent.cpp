/*
 * Reduces names to simpler characters, so that variants compare equal.
 */
#include "Unaccent.h"

namespace OlvexApp {

QString StringHelper::Unaccent(const QString& text)
{
    QString plain = text.normalized(QString::NormalizationForm_D);
    // Decomposed, "é" is "e" and a combining mark, which goes; "ø" doesn't decompose and stays.
    plain.removeIf([](QChar c) { return c.category() == QChar::Mark_NonSpacing; });
    return plain;
}

QString StringHelper::AsRead(QString name)
{
    constexpr QChar zeroWidthNonJoiner(0x200C);
    return name.replace(u'ي', u'ی').replace(u'ك', u'ک').remove(zeroWidthNonJoiner);
}

}
