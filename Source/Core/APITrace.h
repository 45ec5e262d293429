#pragma once

#include <QByteArray>
#include <QString>

namespace OlvexApp {

/// One message of a realtime channel, published for the log. The values are JSON; empty ones are absent.
struct APITrace
{
    QString Channel;
    QString Type;
    QString Method;
    QByteArray Args;
    QByteArray Arg;
    QByteArray Result;
};

}
