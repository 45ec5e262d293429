#pragma once

#include "JsonOptions.h"
#include "JsonRecord.h"
#include "RawJson.h"

#include <boost/describe.hpp>

#include <QString>

#include <optional>
#include <vector>

/// What hubs and their clients say to each other.
namespace LocalServer {

/// As the clients write and read it: nothing is left out but what a record need not have.
inline constexpr OlvexApp::JsonOptions HubRecordJson{
    .Naming = OlvexApp::JsonNaming::CamelCase, .Dates = OlvexApp::JsonDates::Iso8601, .OmitNull = true};

/// Ends each record; a frame may hold several.
inline constexpr char RecordEnd = '\x1e';

struct Handshake
{
    QString Protocol{};
    int Version = 0;
};
BOOST_DESCRIBE_STRUCT(Handshake, (), (Protocol, Version))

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
    std::optional<std::vector<OlvexApp::RawJson>> Arguments{};
    std::optional<OlvexApp::RawJson> Result{};
    QString Error{};
    std::optional<bool> AllowReconnect{};
};
BOOST_DESCRIBE_STRUCT(HubRecord, (), (Type, InvocationId, Target, Arguments, Result, Error, AllowReconnect))

/// How the next calls of a method end, when a test has said so. Without an error or a result the hub does
/// what it always does, only later.
struct PlannedCompletion
{
    QString Hub{};
    /// Empty for any.
    QString Method{};
    unsigned Times = 1;
    unsigned DelayMilliseconds = 0;
    /// Only the answer is late: what the hub says because of the call comes before it.
    bool ActsAtOnce = false;
    QString Error{};
    std::optional<OlvexApp::RawJson> Result{};
};
BOOST_DESCRIBE_STRUCT(PlannedCompletion, (),
                      (Hub, Method, Times, DelayMilliseconds, ActsAtOnce, Error, Result))

}
