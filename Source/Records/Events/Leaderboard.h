/*
 * Holds rows of leaderboards and lists of event winners. DraftLeaderboardItem builds on the
 * leaderboard row.
 */
#pragma once

#include "RichText.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <memory>
#include <vector>

namespace OlvexApp {

struct LeaderboardEntryDto
{
    int UserId = 0;
    QString Username{};
    int Rank = 0;
    int Score = 0;
    int AvatarId = 0;

    // Compares field by field. The lists below hold shared pointers, whose own comparison goes by
    // address, so compare the rows themselves.
    bool operator==(const LeaderboardEntryDto&) const = default;
};
BOOST_DESCRIBE_STRUCT(LeaderboardEntryDto, (), (UserId, Username, Rank, Score, AvatarId))

struct LeaderboardDto
{
    std::vector<std::shared_ptr<LeaderboardEntryDto>> TopEntries;
    /// The player's own row, if there is one.
    std::shared_ptr<LeaderboardEntryDto> UserEntry;
};
BOOST_DESCRIBE_STRUCT(LeaderboardDto, (), (TopEntries, UserEntry))

struct EventWinnerItemDto
{
    int UserId = 0;
    QString Username = "";
    int Place = 0;
    QString Prize = "";
    QString RealName{};
    int AvatarId = 0;

    // Falls back to Username, so that RealName can be shown without a check. This has to run after
    // the whole record is read, or Username might still be empty.
    void OnDeserialized()
    {
        RichText::MakePlain(Prize);
        // The server knows the real names only of players who have given them.
        if (RealName.isEmpty()) RealName = Username;
    }

    bool operator==(const EventWinnerItemDto&) const = default;
};
BOOST_DESCRIBE_STRUCT(EventWinnerItemDto, (), (UserId, Username, Place, Prize, RealName, AvatarId))

struct EventWinnersDto
{
    std::vector<std::shared_ptr<EventWinnerItemDto>> Winners;
};
BOOST_DESCRIBE_STRUCT(EventWinnersDto, (), (Winners))

}
