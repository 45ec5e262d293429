/*
 * Decides whether a card is hidden, from a search text and three bit masks. SetName builds the
 * pattern once, so that ShouldBeFiltered only has to match it for each card. A blank text leaves
 * the old pattern in place, which is why the text is tested again before matching.
 */
#include "Collection/Filter/DigitalCardFilter.h"

#include "Unaccent.h"

namespace OlvexApp {

const DigitalCardFilter DigitalCardFilter::Default = [] {
    DigitalCardFilter filter;
    filter.RarityMask = 0b111;
    filter.PersonalAttribMask = 0b11111;
    filter.EnergyMask = 0b1111111;
    return filter;
}();

void DigitalCardFilter::SetName(const QString& name)
{
    m_Name = name;
    if (name.trimmed().isEmpty()) return;
    const QString plain = StringHelper::AsRead(StringHelper::Unaccent(name));
    m_NamePattern.setPatternOptions(QRegularExpression::CaseInsensitiveOption |
                                    QRegularExpression::UseUnicodePropertiesOption);
    // Several blanks become one wildcard: a wildcard for each would make the search extremely slow.
    static const QRegularExpression blanks(QStringLiteral(" +"));
    // The pattern isn't anchored, so a part of the card's name is enough to find it.
    m_NamePattern.setPattern(QString(plain).replace(blanks, QStringLiteral("[\\w\\s]*")));
    // The name isn't a valid pattern, such as "(": search for exactly this text.
    if (!m_NamePattern.isValid()) m_NamePattern.setPattern(QRegularExpression::escape(plain));
}

static bool Has(int mask, int bit) { return unsigned(mask) >> (unsigned(bit) % 32) & 1; }

bool DigitalCardFilter::ShouldBeFiltered(const DigitalCard& card) const
{
    const bool isNameFound =
        m_Name.trimmed().isEmpty() || m_NamePattern.match(StringHelper::AsRead(card.NameUnaccent)).hasMatch();
    // Energies above 5 share bit 6: with the default mask, an energy of 8 finds bit 8 unset and is
    // admitted by bit 6.
    const bool isEnergyChosen = Has(EnergyMask, card.Energy) || (card.Energy > 5 && Has(EnergyMask, 6));
    return !isNameFound || !Has(RarityMask, int(card.Rarity())) ||
           !(PersonalAttribMask & int(card.PersonalAttribute)) || !isEnergyChosen;
}

}
