/*
 * Brings an answer to the connection, if that still exists. An answer with a BodyMaker takes a
 * detour: a pool thread makes the body, then the main thread calls the same method again with the
 * finished answer.
 */
#include "Http/HttpReply.h"

#include "Log.h"

#include <QCoreApplication>
#include <QThreadPool>

namespace LocalServer {

bool HttpReply::IsAwaited() const { return m_Connection && m_Connection->IsOpen(); }

template <class Next>
static void MakeBody(HttpAnswer answer, Next next)
{
    QThreadPool::globalInstance()->start([answer = std::move(answer), next]() mutable {
        try {
            // Taking the maker out leaves it empty, or the second call would start making the body
            // again.
            answer.Body = std::exchange(answer.BodyMaker, {})();
        } catch (const OlvexApp::Exception& error) {
            OlvexApp::Log::Exception(error);
            answer = HttpRefusal(500, error.Message()).Answer();
        }
        // Back to the thread of the application object, where the connection is checked anew, as
        // it may be gone by now.
        QMetaObject::invokeMethod(qApp, [answer = std::move(answer), next] { next(answer); });
    });
}

void HttpReply::Send(const HttpAnswer& answer) const
{
    if (!m_Connection) return;
    if (answer.Later) return answer.Later(*this);
    if (answer.BodyMaker) return MakeBody(answer, std::bind_front(&HttpReply::Send, *this));
    m_Connection->Answer(answer.Bytes(), false);
}

void HttpReply::SendPart(const HttpAnswer& answer, qsizetype bytes) const
{
    if (!m_Connection) return;
    if (answer.BodyMaker)
        return MakeBody(answer, [*this, bytes](const HttpAnswer& whole) { SendPart(whole, bytes); });
    // The head still announces the full length: of a body of 1000 bytes with 300 wanted, the last
    // 700 are cut off, and the client sees a broken answer. If bytes exceeds the body, all of it
    // is sent, and the connection ends nevertheless.
    m_Connection->Answer(answer.Bytes().chopped(std::max<qsizetype>(0, answer.Body.size() - bytes)), true);
}

void HttpReply::HangUp() const
{
    if (m_Connection) m_Connection->HangUp();
}

}
