#pragma once

#include "DateTime.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"
#include "RichText.h"

#include <boost/describe.hpp>

#include <QString>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

enum class EOlvexShowEventStatus
{
    InQueue = 10,
    Running = 20,
    End = 30,
    Result = 40
};
BOOST_DESCRIBE_ENUM(EOlvexShowEventStatus, InQueue, Running, End, Result)

/// True for the contests of the Olvex show, false for those of the world cup.
constexpr bool IsOfShow(EOlvexShowEventType type)
{
    return type == EOlvexShowEventType::Seasonal || type == EOlvexShowEventType::Weekly;
}

/// The actions for which players get points in the contests.
enum class EOlvexShowEventActions
{
    FilimoLinked = 0,
    FilimoSubscriptionExtended = 1,
    FilimoVideoStarted = 2,
    FilimoVideoWatched = 3,
    FilimoPollInteracted = 4,
    CardRedeemed = 100,
    OlvexShowCardRedeemed = 101,
    BattleRewarded = 102,
    DigikalaCardRedeemed = 103,
    WorldCupCardRedeemed = 104,
    HyperStarCardRedeemed = 105,
    SummerFestivalCardRedeemed = 106,
    SummerFestivalVipCardRedeemed = 107,
    BackToSchoolCardRedeemed = 108,
    BackToSchoolVipCardRedeemed = 109
};
BOOST_DESCRIBE_ENUM(EOlvexShowEventActions, FilimoLinked, FilimoSubscriptionExtended, FilimoVideoStarted,
                    FilimoVideoWatched, FilimoPollInteracted, CardRedeemed, OlvexShowCardRedeemed,
                    BattleRewarded, DigikalaCardRedeemed, WorldCupCardRedeemed, HyperStarCardRedeemed,
                    SummerFestivalCardRedeemed, SummerFestivalVipCardRedeemed, BackToSchoolCardRedeemed,
                    BackToSchoolVipCardRedeemed)

/// Points for each kind of event.
struct OlvexShowScore
{
    int Seasonal = 0;
    int Weekly = 0;
    int WorldCupSeasonal = 0;
    int WorldCupWeekly = 0;

    int Of(EOlvexShowEventType type) const;
};
BOOST_DESCRIBE_STRUCT(OlvexShowScore, (), (Seasonal, Weekly, WorldCupSeasonal, WorldCupWeekly))

struct OlvexShowEventDto
{
    int Id = 0;
    QString Title;
    DateTime EndTime;
    EOlvexShowEventStatus Status = EOlvexShowEventStatus::Running;
    EOlvexShowEventType EventType{};
    QString BannerImage;

    void OnDeserialized() { RichText::MakePlain(Title); }
};
BOOST_DESCRIBE_STRUCT(OlvexShowEventDto, (), (Id, Title, EndTime, Status, EventType, BannerImage))

/// What each action earns.
using OlvexShowScoreSetting = OrderedMap<EOlvexShowEventActions, std::shared_ptr<OlvexShowScore>>;

struct OlvexShowEventsRes
{
    using EventList = std::vector<std::shared_ptr<OlvexShowEventDto>>;

    /// Has no value when the server sends null. That isn't the same as an empty list.
    std::optional<EventList> Events = EventList();
    OlvexShowScoreSetting ScoreSetting;
};
BOOST_DESCRIBE_STRUCT(OlvexShowEventsRes, (), (Events, ScoreSetting))

}
