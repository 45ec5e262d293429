#pragma once

#include <QByteArray>
#include <QString>

#include <exception>

namespace OlvexApp {

/// Base of all errors that this project throws, with a text for people who read logs. `OwnerGone` isn't one:
/// handlers of errors let it pass.
class Exception : public std::exception
{
public:
    explicit Exception(QString message) : m_Message(std::move(message)), m_Utf8(m_Message.toUtf8()) {}

    const QString& Message() const { return m_Message; }
    const char* what() const noexcept override { return m_Utf8.constData(); }

private:
    QString m_Message;
    QByteArray m_Utf8;
};

class ArgumentException : public Exception
{
public:
    using Exception::Exception;
};

class ArgumentOutOfRangeException : public ArgumentException
{
public:
    using ArgumentException::ArgumentException;
};

class InvalidOperationException : public Exception
{
public:
    using Exception::Exception;
};

/// The awaited work was cancelled. This isn't logged.
class OperationCancelledException : public Exception
{
public:
    OperationCancelledException() : Exception(QStringLiteral("The operation was cancelled.")) {}
};

}
