#pragma once

#include "DateTime.h"

#include <boost/describe.hpp>

#include <QString>

namespace OlvexApp {

class JsonReader;
class JsonWriter;

/// A time that is always written as ticks, whatever the `JsonOptions` say.
struct TicksDateTime : DateTime
{
    TicksDateTime() = default;
    TicksDateTime(DateTime instant) : DateTime(instant) {}

    friend void ReadJson(JsonReader& reader, TicksDateTime& value);
    friend void WriteJson(JsonWriter& writer, const TicksDateTime& value);
};

/// The player's subscription at the partner for video streaming, once it is linked with the game.
struct ExternalLinkItem
{
    TicksDateTime Expiry;
};
BOOST_DESCRIBE_STRUCT(ExternalLinkItem, (), (Expiry))

/// Links the subscription. The player gets the token from the partner.
struct LinkReqDTO
{
    QString Token;
};
BOOST_DESCRIBE_STRUCT(LinkReqDTO, (), (Token))

enum class CrossLinkErrorReason
{
    InvalidFormat = 0,
    InvalidToken = 1,
    AlreadyInUse = 2,
    AlreadyLinked = 3,
    AlreadyExpired = 4,
    UnexpectedError = 10
};
BOOST_DESCRIBE_ENUM(CrossLinkErrorReason, InvalidFormat, InvalidToken, AlreadyInUse, AlreadyLinked,
                    AlreadyExpired, UnexpectedError)

/// Why a token was refused.
struct CrossLinkBadResDTO
{
    CrossLinkErrorReason Error{};
    QString Message;
};
BOOST_DESCRIBE_STRUCT(CrossLinkBadResDTO, (), (Error, Message))

}
