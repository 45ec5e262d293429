/*
 * Gets what a printed card's code tells: the year from its second and third characters, the rarity
 * from its fourth. The thumbnail's address builds on the year, the sort value on the rarity.
 * "X24A0007" gives the year 24, the rarity `Advanced` and "thumbnails/2024/X24A0007.png".
 */
#include "Cards/Card.h"

#include "Exceptions.h"

namespace OlvexApp {

int Card::ParseCardYear(const QString& code)
{
    if (code.size() < 3)
        throw ArgumentOutOfRangeException(QStringLiteral("The card code '%1' has no year.").arg(code));
    bool isNumber = false;
    const int year = QStringView(code).sliced(1, 2).toInt(&isNumber);
    return isNumber ? year : 23;
}

QString Card::GetThumbnailAddress(const QString& code)
{
    return QStringLiteral("thumbnails/20%1/%2.png").arg(ParseCardYear(code)).arg(code);
}

const QString& Card::ThumbnailAddr() const
{
    // Null marks an address that hasn't been computed. The first result is kept, so a later change
    // of `Id` doesn't reach it.
    if (m_ThumbnailAddr.isNull()) m_ThumbnailAddr = FindThumbnailAddr();
    return m_ThumbnailAddr;
}

/// Equals no rarity if the code has none, or one that this client doesn't know.
static int RarityIn(const QString& code)
{
    // In the order of `ECardRarity`.
    static constexpr QStringView Letters = u"BAPW";
    return code.size() > 3 ? int(Letters.indexOf(code[3])) : -1;
}

bool Card::HasRarity(ECardRarity rarity) const { return RarityIn(Id) == int(rarity); }

ECardRarity Card::Rarity() const
{
    if (Id.size() < 4)
        throw ArgumentOutOfRangeException(QStringLiteral("The card code '%1' has no rarity.").arg(Id));
    const int rarity = RarityIn(Id);
    if (rarity < 0) throw ArgumentException(QStringLiteral("Wrong Rarity for id '%1'").arg(Id));
    return ECardRarity(rarity);
}

int Card::GetSortValue() const
{
    if (Name.isEmpty()) throw InvalidOperationException(QStringLiteral("The card '%1' has no name.").arg(Id));
    // The steps of 100 million outweigh any letter, whose code is at most 65535. The code is
    // subtracted so that earlier letters rank higher: an `Advanced` "Ali" gets 100,001,000 - 97 =
    // 100,000,903, a "Bob" one less.
    int base = 1000;
    if (Rarity() == ECardRarity::Advanced) base += 100'000'000;
    if (Rarity() == ECardRarity::Premium) base += 200'000'000;
    return base - Name[0].toLower().unicode();
}

QString Card::ToString() const { return QStringLiteral("{ Id: %1, Name: %2 }").arg(Id, Name); }

}
