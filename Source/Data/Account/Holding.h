#pragma once

#include "Handler.h"
#include "JsonHelper.h"
#include "Task.h"

#include <functional>
#include <stop_token>

namespace OlvexApp {

/// Something that the client knows from its server.
struct Holding
{
    /// Puts an answer into its place. What it gives back tells the open screens of it.
    using Taking = std::function<Handler<>()>;

    QString Name;
    /// Asks the server. Nothing changes before the answer is taken.
    std::function<Task<Taking>(std::stop_token)> Fetch;
    /// What is there now. What time alone changes is left out.
    std::function<QByteArray()> Read;
    /// At the end of the load it is asked for again: it is missing, the server may have told of a change
    /// before anybody listened, or a match or a day has ended meanwhile.
    bool IsDoubtful = false;
    /// How the app hub's messages begin that tell of its changes.
    QStringList Topics{};

    bool IsToldBy(const QString& message) const { return Topics.contains(message.section(u'_', 0, 0)); }
};

template <class T, class Take>
Task<Holding::Taking> Taken(Task<T> request, Take take)
{
    const T answer = co_await std::move(request);
    const Holding::Taking taking = [answer, take] { return take(answer); };
    co_return taking;
}

/// For a holding that takes one request. `take` gets the answer, and gives back what tells the screens of it.
template <class T, class Take>
std::function<Task<Holding::Taking>(std::stop_token)> FetchBy(Task<T> (*ask)(std::stop_token), Take take)
{
    return [=](std::stop_token ct) { return Taken(ask(std::move(ct)), take); };
}

/// Published by whoever learns that the client may know something old. Without a name, it may be anything.
struct HoldingDoubtedEvent
{
    QString Name{};
};

}
