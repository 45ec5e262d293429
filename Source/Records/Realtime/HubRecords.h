#pragma once

#include "JsonOptions.h"
#include "RawJson.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>
#include <vector>

/// The records that hubs and their clients exchange.
namespace OlvexApp {

/// Both sides use these options. Members that are null are left out.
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

/// The first record that a client sends. It chooses JSON for all others.
inline const Handshake OurHandshake{QStringLiteral("json"), 1};

/// Without an error, the handshake has succeeded.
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
    /// A call that wants an answer has one, and its completion has the same.
    QString InvocationId{};
    QString Target{};
    std::optional<std::vector<RawJson>> Arguments{};
    std::optional<RawJson> Result{};
    QString Error{};
    std::optional<bool> AllowReconnect{};
};
BOOST_DESCRIBE_STRUCT(HubRecord, (), (Type, InvocationId, Target, Arguments, Result, Error, AllowReconnect))

}
