/*
 * Holds the messages of the player's message box. OverviewItem tells the last id for a content
 * type, and CategorizedMessage carries the messages themselves, with a separate list for each kind
 * of content. ExposedMessage is the common wrapper that adds an id to the content.
 */
#pragma once

#include "Events/ExternalLink.h"
#include "Events/Lottery.h"

#include <boost/describe.hpp>

#include <vector>

namespace OlvexApp {

enum class EMessageContentType
{
    // The value 0, and so what an OverviewItem has before it is read.
    NotSet = 0,
    LotteryArchive = 1101,
    Announcement = 1301,
    DirectChatMessage = 1401,
    UserRewardPageCreated = 1521,
    SeasonReset = 1701,
    NewOfferAssignedToUser = 1711,
    CrossPromotionEventsUpdated = 1724,
    ExternalLinkUpdated = 1800
};
BOOST_DESCRIBE_ENUM(EMessageContentType, NotSet, LotteryArchive, Announcement, DirectChatMessage,
                    UserRewardPageCreated, SeasonReset, NewOfferAssignedToUser, CrossPromotionEventsUpdated,
                    ExternalLinkUpdated)

/// The newest message of one type.
struct OverviewItem
{
    int LastId = 0;
    EMessageContentType ContentType{};
};
BOOST_DESCRIBE_STRUCT(OverviewItem, (), (LastId, ContentType))

template <class T>
struct ExposedMessage
{
    int Id = 0;
    // Held by value, so T needs a default constructor.
    T Content;

    // A template has to be described from inside, since the macro for use outside takes a finished
    // type.
    BOOST_DESCRIBE_CLASS(ExposedMessage, (), (Id, Content), (), ())
};

struct SeasonResetMessageData
{
    int RoadType = 0;
    /// The reset concerns only players with at least this number of trophies.
    int MinimumScore = 0;
};
BOOST_DESCRIBE_STRUCT(SeasonResetMessageData, (), (RoadType, MinimumScore))

struct CategorizedMessage
{
    // Only three of the content types have a list here. Another one needs a member and an entry in
    // the description.
    std::vector<ExposedMessage<LotteryHistoryItem>> LotteryArchiveMessages{};
    std::vector<ExposedMessage<SeasonResetMessageData>> SeasonResetMessages{};
    std::vector<ExposedMessage<ExternalLinkItem>> FilimoLinkUpdatedMessages{};
};
BOOST_DESCRIBE_STRUCT(CategorizedMessage, (),
                      (LotteryArchiveMessages, SeasonResetMessages, FilimoLinkUpdatedMessages))

}
