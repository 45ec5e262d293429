#pragma once

#include "Cards/ECardVariation.h"

#include <QString>

#include <array>

namespace LocalServer {

struct CoachPage
{
    QString Name;
    QString Description;
    QString Tactic;
    QString SpecialAbility;
    /// The number of players in each row, from the defenders to the forwards, such as "433".
    QString Formation;
    struct
    {
        int Leadership;
        int Strategy;
        int Motivation;
    } Scores;
};

struct StaffPage
{
    QString Name;
    QString JobTitle;
    QString Description;
    struct
    {
        int Vision;
        int Organization;
        int Budgeting;
    } Scores;
};

struct StadiumPage
{
    QString Name;
    QString Description;
    int Capacity;
    /// The year, in the Persian calendar.
    int Opened;
};

/// A further card of the club's star.
struct SpecialPage
{
    OlvexApp::ECardVariation Variation;
    QString Description;
};

/// What is printed about a club besides its footballers' names and strengths, which the battle cards have.
struct ClubPage
{
    /// A sentence about each footballer, in the order of the squad.
    std::array<QString, 8> Footballers;
    CoachPage Coach;
    StaffPage Staff;
    StadiumPage Stadium;
    /// A sentence about the star in the national team's shirt.
    QString WorldCup;
    std::array<SpecialPage, 2> Specials;
};

/// `club` is a `Squad::Club`.
const ClubPage& PageOf(const QString& club);

}
