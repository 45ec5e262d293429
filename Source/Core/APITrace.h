#pragma once

#include <QByteArray>
#include <QString>

namespace OlvexApp {

/// One message of a realtime channel, published for the log. The arguments and the result are JSON.
struct APITrace
{
    QString Channel;
    /// "BeginInvokeAsync", "EndInvokeAsync" or "SendAsync".
    QString Type;
    QString Method;
    QByteArray Args;
    /// Always empty. Nothing sets it.
    QByteArray Arg;
    /// Empty until the call has ended.
    QByteArray Result;
};

}
