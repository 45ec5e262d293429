#pragma once

#include "Exceptions.h"

#include <boost/describe/enum.hpp>

#include <cstdint>
#include <map>

namespace OlvexApp {

enum class EWebRequestResult
{
    InProgress = 0,
    Success = 1,
    /// No answer, or only a part of one.
    ConnectionError = 2,
    /// An answer whose status is no success.
    ProtocolError = 3,
    /// An answer that cannot be decoded.
    DataProcessingError = 4
};
BOOST_DESCRIBE_ENUM(EWebRequestResult, InProgress, Success, ConnectionError, ProtocolError,
                    DataProcessingError)

struct LessIgnoringCase
{
    bool operator()(const QString& a, const QString& b) const
    {
        return a.compare(b, Qt::CaseInsensitive) < 0;
    }
};

/// By name, in any letter case.
using HttpHeaders = std::map<QString, QString, LessIgnoringCase>;

/// An exchange with a server that did not succeed.
class HttpRequestException : public Exception
{
public:
    HttpRequestException(QString message, QString errorBody, EWebRequestResult requestResult,
                         std::int64_t responseCode, HttpHeaders responseHeaders)
        : Exception(std::move(message)),
          m_ErrorBody(std::move(errorBody)),
          m_RequestResult(requestResult),
          m_ResponseCode(responseCode),
          m_ResponseHeaders(std::move(responseHeaders))
    {}

    EWebRequestResult RequestResult() const { return m_RequestResult; }
    /// The HTTP status, 0 without an answer.
    std::int64_t ResponseCode() const { return m_ResponseCode; }
    /// The server knows the player, but doesn't carry out the request.
    bool IsRefusal() const
    {
        return m_RequestResult == EWebRequestResult::ProtocolError && m_ResponseCode != 401;
    }
    /// The server is overloaded or out of reach. Later it may answer the same request.
    bool IsTemporary() const { return m_ResponseCode == 0 || m_ResponseCode == 429 || m_ResponseCode >= 500; }
    /// Null for a download.
    const QString& ErrorBody() const { return m_ErrorBody; }
    const HttpHeaders& ResponseHeaders() const { return m_ResponseHeaders; }

    /// For the player, in Persian. Null until the REST client has set it.
    QString ErrorMessage;

private:
    QString m_ErrorBody;
    EWebRequestResult m_RequestResult;
    std::int64_t m_ResponseCode;
    HttpHeaders m_ResponseHeaders;
};

}
