#pragma once

#include "RichText.h"

#include <boost/describe.hpp>

#include <QString>

namespace OlvexApp {

BOOST_DEFINE_ENUM_CLASS(ECardRarity, Basic, Advanced, Premium, WorldCup, COUNT)

/// A printed card. Its code names it, and tells its year and rarity: "X24A0007". Two cards with one code are
/// equal.
struct Card
{
    Card() = default;
    virtual ~Card() = default;

    /// The two digits after the code's first letter; 23 if these characters aren't digits.
    static int ParseCardYear(const QString& code);
    static QString GetThumbnailAddress(const QString& code);

    QString Id;
    QString Name;
    QString Description;
    QString VideoLink;

    void OnDeserialized() { RichText::MakePlain(Name, Description); }

    int Year() const { return ParseCardYear(Id); }
    /// Throws for a rarity that is newer than this client. `HasRarity` doesn't.
    ECardRarity Rarity() const;
    bool HasRarity(ECardRarity rarity) const;

    // Addresses below the media root. The thumbnail's is computed only once, since lists need it again and
    // again.
    const QString& ThumbnailAddr() const;
    QString PhysicalFrontImageAddr() const { return "physical-cards/" + Id + "-1.jpg"; }
    QString PhysicalBackImageAddr() const { return "physical-cards/" + Id + "-2.jpg"; }

    /// The album shows the highest value first. It depends on the rarity, then on the first letter of the
    /// name.
    int GetSortValue() const;

    QString ToString() const;

    friend bool operator==(const Card& a, const Card& b) { return a.Id == b.Id; }

protected:
    Card(const Card&) = default;
    Card& operator=(const Card&) = default;

    virtual QString FindThumbnailAddr() const { return GetThumbnailAddress(Id); }

private:
    mutable QString m_ThumbnailAddr;
};
BOOST_DESCRIBE_STRUCT(Card, (), (Id, Name, Description, VideoLink))

}
