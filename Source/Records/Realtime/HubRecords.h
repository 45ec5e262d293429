#pragma once

#include "JsonOptions.h"
#include "RawJson.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>
#include <vector>

/// What hubs and their clients say to each other.
namespace OlvexApp {

/// How both write it: nothing is left out but what a record need not have.
inline constexpr JsonOptions HubRecordJson{
    .Naming = JsonNaming::CamelCase, .Dates = JsonDates::Iso8601, .OmitNull = true};

/// Ends each record; a frame may hold several.
inline constexpr char RecordEnd = '\x1e';

struct Handshake
{
    QString Protocol{};
    int Version = 0;

    bool operator==(const Handshake&) const = default;
};
BOOST_DESCRIBE_STRUCT(Handshake, (), (Protocol, Version))

/// A client's first word. All that follows is JSON.
inline const Handshake OurHandshake{QStringLiteral("json"), 1};

/// Without an error the hands are shaken.
struct HandshakeAnswer
{
    QString Error{};
};
BOOST_DESCRIBE_STRUCT(HandshakeAnswer, (), (Error))

enum class HubRecordType
{
    Call = 1,
    Completion = 3,
    Ping = 6,
    Close = 7
};

/// A call and its completion, a ping, or the end. Each uses some of the members.
struct HubRecord
{
    HubRecordType Type{};
    /// Only a call that wants an answer has one.
    QString InvocationId{};
    QString Target{};
    std::optional<std::vector<RawJson>> Arguments{};
    std::optional<RawJson> Result{};
    QString Error{};
    std::optional<bool> AllowReconnect{};
};
BOOST_DESCRIBE_STRUCT(HubRecord, (), (Type, InvocationId, Target, Arguments, Result, Error, AllowReconnect))

}
