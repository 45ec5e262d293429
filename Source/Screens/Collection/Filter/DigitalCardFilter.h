#pragma once

#include "Cards/DigitalCard.h"

#include <QRegularExpression>

namespace OlvexApp {

/// Which cards a list shows: those with the searched name, and with a rarity, an attribute and an energy that
/// were chosen. A default-constructed filter hides all cards.
class DigitalCardFilter
{
public:
    /// Admits every card.
    static const DigitalCardFilter Default;

    /// Bit i stands for the rarity i.
    int RarityMask = 0;
    /// `EPersonalAttrib` flags, of which a card needs one.
    int PersonalAttribMask = 0;
    /// Bit i stands for an energy of i, and bit 6 for all above 5.
    int EnergyMask = 0;

    /// A blank in it stands for any letters between the two words. Accents and half-spaces don't matter.
    const QString& Name() const { return m_Name; }
    void SetName(const QString& name);

    /// The card is to be hidden.
    bool ShouldBeFiltered(const DigitalCard& card) const;

    friend bool operator==(const DigitalCardFilter& a, const DigitalCardFilter& b)
    {
        return a.RarityMask == b.RarityMask && a.PersonalAttribMask == b.PersonalAttribMask &&
               a.EnergyMask == b.EnergyMask && a.m_Name == b.m_Name;
    }

private:
    QString m_Name;
    QRegularExpression m_NamePattern;
};

}
