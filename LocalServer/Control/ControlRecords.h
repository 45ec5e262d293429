#pragma once

#include "DateTime.h"
#include "OrderedMap.h"
#include "RawJson.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>
#include <vector>

/// What a test says to the server below "/control/", and hears from it.
namespace LocalServer {

/// What the next requests of a path get instead of their usual answer. What is left out stays as usual: with
/// a delay alone, the server does all that it always does, only later, and nothing for a client that has hung
/// up by then.
struct PlannedAnswer
{
    /// As in "/api/v1/server/config", without a query. Empty for any.
    QString Path{};
    unsigned Times = 1;
    unsigned DelayMilliseconds = 0;
    /// With a status or a body, the server does nothing else about the request.
    std::optional<int> Status{};
    QString Body{};
    /// Added to those of the answer.
    OlvexApp::OrderedMap<QString, QString> Headers{};
    /// The connection breaks after this many bytes of the answer's body; with 0, before anything is done or
    /// answered.
    std::optional<unsigned> BreakAfter{};
};
BOOST_DESCRIBE_STRUCT(PlannedAnswer, (), (Path, Times, DelayMilliseconds, Status, Body, Headers, BreakAfter))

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

struct SeenRequest
{
    /// By this machine's clock, which no test moves.
    OlvexApp::DateTime Time;
    QString Method;
    /// With its query, as it came.
    QString Path;
    OlvexApp::OrderedMap<QString, QString> Headers;
    QString Body;
};
BOOST_DESCRIBE_STRUCT(SeenRequest, (), (Time, Method, Path, Headers, Body))

/// While it is cut, the server answers nobody but the control path.
struct LineState
{
    bool IsCut = false;
};
BOOST_DESCRIBE_STRUCT(LineState, (), (IsCut))

/// What a client keeps on the server for its player.
struct SavedValue
{
    /// As in the player's `UserInfo`.
    int UserId = 0;
    QString Key{};
    QString Value{};
};
BOOST_DESCRIBE_STRUCT(SavedValue, (), (UserId, Key, Value))

/// Two players who are to be friends, as in their `UserInfo`.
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

/// What the clients of a hub hear, where anything is to be heard.
struct HubOrder
{
    /// As in "/battle".
    QString Hub;
    QString Message{};
    std::vector<OlvexApp::RawJson> Arguments{};
};
BOOST_DESCRIBE_STRUCT(HubOrder, (), (Hub, Message, Arguments))

}
