/*
 * Writes an answer as the bytes of an HTTP response, and turns a refusal into an answer with a
 * JSON explanation.
 */
#include "Http/HttpAnswer.h"

#include "JsonHelper.h"

#include <boost/describe/class.hpp>

namespace LocalServer {

namespace {

struct Explanation
{
    QString Error;
};
BOOST_DESCRIBE_STRUCT(Explanation, (), (Error))

}

// Looks only at the finished Body, so HttpReply deals with Later and BodyMaker before it calls
// this.
QByteArray HttpAnswer::Bytes() const
{
    // The reason behind the status is for people, and may be missing.
    QByteArray head = "HTTP/1.1 " + QByteArray::number(Status) + ' ';
    head += "\r\nContent-Type: " + ContentType;
    head += "\r\nContent-Length: " + QByteArray::number(Body.size());
    for (const auto& [name, value] : Headers) head += "\r\n" + name + ": " + value;
    return head + "\r\n\r\n" + Body;
}

HttpAnswer HttpRefusal::Answer() const
{
    return {.Status = m_Status, .Body = OlvexApp::JsonHelper::SerializeUTF8(Explanation{Message()})};
}

}
