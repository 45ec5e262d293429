/*
 * Defines the cards for players, coaches, staff and stadiums on top of a common base that holds
 * the flag, club, league and variation. Each kind adds its own scores and answers `Overall()` from
 * them or with a fixed number. The descriptions after the structs list the members, so a new field
 * must be added there too, or code that goes by them passes it over.
 */
#pragma once

#include "Cards/Card.h"
#include "Cards/ECardVariation.h"
#include "JsonRecord.h"
#include "RichText.h"

namespace OlvexApp {

/// The card of a person or a place.
struct RoleCard : Card, IVariationCard
{
    QString Flag;
    QString Club;
    QString League;
    ECardVariation Variation{};

    ECardVariation GetVariation() const override { return Variation; }
    void SetVariation(ECardVariation variation) override { Variation = variation; }

    // Not every card has a meaningful number here: a stadium gives -1, and staff give 0.
    virtual int Overall() const = 0;

    /// The card has landscape format.
    bool IsWide() const { return Variation == ECardVariation::Signature && Year() == 24; }

    /// Computed only once.
    const QString& FigureImageAddr() const;
    QString FlagImageAddr() const { return "flags/" + Flag + ".png"; }
    QString ClubImageAddr() const { return "clubs/" + Club + ".png"; }

protected:
    QString FindThumbnailAddr() const override;

private:
    // Null until `FigureImageAddr()` first runs; `mutable` because that method is const.
    mutable QString m_FigureImageAddr;
};
BOOST_DESCRIBE_STRUCT(RoleCard, (Card), (Flag, Club, League, Variation))

BOOST_DEFINE_ENUM_CLASS(EPlayerPost, Forward, Defender, Midfielder, Goalkeeper)

struct PlayerCardScores
{
    int Attack = 0;
    int Defense = 0;
    int Control = 0;
    int Overall = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerCardScores, (), (Attack, Defense, Control, Overall))

struct PlayerCard : RoleCard
{
    // The text from the JSON. `Post()` compares it with the names of `EPlayerPost`, including
    // case, on each call and throws if none matches.
    QString PostName;
    int ShirtNumber = 0;
    PlayerCardScores Scores;

    // The error in `OnDeserialized()` names this JSON key too, so change both together.
    static constexpr JsonName JsonNames[] = {{"PostName", "post"}};
    /// Throws for a card without a post.
    void OnDeserialized();

    EPlayerPost Post() const;
    int Overall() const override { return Scores.Overall; }
};
BOOST_DESCRIBE_STRUCT(PlayerCard, (RoleCard), (PostName, ShirtNumber, Scores))

struct CoachCardScores
{
    int Leadership = 0;
    int Strategy = 0;
    int Motivation = 0;
    int Overall = 0;
};
BOOST_DESCRIBE_STRUCT(CoachCardScores, (), (Leadership, Strategy, Motivation, Overall))

struct CoachCard : RoleCard
{
    QString Tactic;
    QString SpecialAbility;
    QString Formation;
    CoachCardScores Scores;

    // Calls the base version first, so that its work isn't skipped. `Formation` isn't among the
    // texts handed to `MakePlain`.
    void OnDeserialized()
    {
        RoleCard::OnDeserialized();
        RichText::MakePlain(Tactic, SpecialAbility);
    }

    int Overall() const override { return Scores.Overall; }
};
BOOST_DESCRIBE_STRUCT(CoachCard, (RoleCard), (Tactic, SpecialAbility, Formation, Scores))

struct StaffCardScores
{
    int Vision = 0;
    int Organization = 0;
    int Budgeting = 0;
    /// Always 0: the server doesn't send it.
    int Overall = 0;
};
// `Overall` is left out, so code that goes by this description neither reads nor writes it.
BOOST_DESCRIBE_STRUCT(StaffCardScores, (), (Vision, Organization, Budgeting))

struct StaffCard : RoleCard
{
    QString JobTitle;
    StaffCardScores Scores;

    int Overall() const override { return Scores.Overall; }
};
BOOST_DESCRIBE_STRUCT(StaffCard, (RoleCard), (JobTitle, Scores))

struct StadiumCardScores
{
    int Capacity = 0;
    int Opened = 0;
};
BOOST_DESCRIBE_STRUCT(StadiumCardScores, (), (Capacity, Opened))

struct StadiumCard : RoleCard
{
    StadiumCardScores Scores;

    int Overall() const override { return -1; }
};
BOOST_DESCRIBE_STRUCT(StadiumCard, (RoleCard), (Scores))

}
