#pragma once

#include <QString>

#include <span>

/// The printed cards that belong to no club.
namespace LocalServer {

struct RefereePage
{
    QString Name;
    QString Description;
    /// The averages per match, as decimal numbers.
    const char* RedCards;
    const char* YellowCards;
    const char* Penalties;
    int Decisiveness;
};

struct JournalPage
{
    QString Name;
    QString Description;
};

struct BoosterPage
{
    QString Name;
    QString Description;
    int UseCount;
};

std::span<const RefereePage> RefereePages();
std::span<const JournalPage> JournalPages();
std::span<const BoosterPage> BoosterPages();

}
