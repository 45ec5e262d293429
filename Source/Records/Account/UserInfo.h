#pragma once

#include "JsonRecord.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <cstdint>
#include <optional>

namespace OlvexApp {

/// The group of an experiment that the player belongs to.
struct ABTestExperiment
{
    /// The words of one reminder.
    struct ConfigItem
    {
        QString Title;
        QString Body;
    };

    int Segment = 0;
    /// By the reminder's id.
    OrderedMap<QString, ConfigItem> Configs;
};
BOOST_DESCRIBE_STRUCT(ABTestExperiment::ConfigItem, (), (Title, Body))
BOOST_DESCRIBE_STRUCT(ABTestExperiment, (), (Segment, Configs))

/// The player as the server knows them.
struct UserInfo
{
    int Id = 0;
    /// The player's id in the preferences on this device.
    std::uint32_t ExternalUserId = 0;
    QString SupportId;
    QString FriendCode;
    QString PhoneNumber;
    QString Email;
    bool HasAgeProvince = false;
    std::optional<ABTestExperiment> Experiment{};
    bool IsRated = false;

    static constexpr JsonName JsonNames[] = {
        {"ExternalUserId", "xid"},
        {"SupportId", "sid"},
        {"FriendCode", "fc"},
        {"Email", "emailAddress"},
        {"HasAgeProvince", "ageProvince"},
    };
};
BOOST_DESCRIBE_STRUCT(UserInfo, (),
                      (Id, ExternalUserId, SupportId, FriendCode, PhoneNumber, Email, HasAgeProvince,
                       Experiment, IsRated))

}
