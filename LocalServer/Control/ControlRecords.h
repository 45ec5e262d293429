#pragma once

#include "DateTime.h"
#include "OrderedMap.h"
#include "RawJson.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>
#include <vector>

/// What tests send to the server's paths below "/control/", and what they get back.
namespace LocalServer {

/// The answer to the next requests of a path, in place of the usual one. What isn't set stays as usual: with
/// a delay alone, the server handles the request as always, only later, and not at all if the client has
/// disconnected by then.
struct PlannedAnswer
{
    /// Empty for any.
    QString Method{};
    /// As in "/api/v1/server/config", without a query. Empty for any.
    QString Path{};
    unsigned Times = 1;
    unsigned DelayMilliseconds = 0;
    /// With a status or a body, the server does nothing else about the request.
    std::optional<int> Status{};
    QString Body{};
    /// Added to the answer's usual headers.
    OlvexApp::OrderedMap<QString, QString> Headers{};
    /// The connection breaks after this many bytes of the answer's body; with 0, before anything is done or
    /// answered.
    std::optional<unsigned> BreakAfter{};
};
BOOST_DESCRIBE_STRUCT(PlannedAnswer, (),
                      (Method, Path, Times, DelayMilliseconds, Status, Body, Headers, BreakAfter))

/// How the next calls of a hub's method end. Without an error or a result, the hub handles the call as
/// always, only later.
struct PlannedCompletion
{
    QString Hub{};
    /// Empty for any.
    QString Method{};
    unsigned Times = 1;
    unsigned DelayMilliseconds = 0;
    /// Delays only the answer: the call runs at once, so the messages that it causes come first.
    bool ActsAtOnce = false;
    QString Error{};
    std::optional<OlvexApp::RawJson> Result{};
};
BOOST_DESCRIBE_STRUCT(PlannedCompletion, (),
                      (Hub, Method, Times, DelayMilliseconds, ActsAtOnce, Error, Result))

struct SeenRequest
{
    /// By this machine's clock, which no test moves.
    OlvexApp::DateTime Time;
    QString Method;
    /// With its query, as it came.
    QString Path;
    /// By their names in lower case: some clients send them so.
    OlvexApp::OrderedMap<QString, QString> Headers;
    QString Body;
};
BOOST_DESCRIBE_STRUCT(SeenRequest, (), (Time, Method, Path, Headers, Body))

/// While `IsCut`, the server breaks off every request that isn't below "/control/".
struct LineState
{
    bool IsCut = false;
};
BOOST_DESCRIBE_STRUCT(LineState, (), (IsCut))

/// What a client keeps on the server for its player.
struct SavedValue
{
    /// The player's `UserInfo::Id`.
    int UserId = 0;
    QString Key{};
    QString Value{};
};
BOOST_DESCRIBE_STRUCT(SavedValue, (), (UserId, Key, Value))

/// Two players who become friends: the `UserInfo::Id` of each.
struct NewFriends
{
    int Player = 0;
    int Other = 0;
};
BOOST_DESCRIBE_STRUCT(NewFriends, (), (Player, Other))

struct ClockMove
{
    int Seconds = 0;
};
BOOST_DESCRIBE_STRUCT(ClockMove, (), (Seconds))

/// What a test makes a hub do. The message is only for orders that send one.
struct HubOrder
{
    /// As in "/battle".
    QString Hub;
    QString Message{};
    std::vector<OlvexApp::RawJson> Arguments{};
};
BOOST_DESCRIBE_STRUCT(HubOrder, (), (Hub, Message, Arguments))

}
