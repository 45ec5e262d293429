#pragma once

#include "Networking/JsonBody.h"
#include "Task.h"

#include <deque>
#include <functional>
#include <memory>
#include <stop_token>

namespace OlvexApp {

/// Sends the calls that touch what the player owns: one at a time, in their order, and again when the
/// connection fails. It closes with the login, and later calls find a new queue. So an old call can neither
/// hold up a new one nor go out in the name of the next player.
class EconomyQueue : public std::enable_shared_from_this<EconomyQueue>
{
public:
    EconomyQueue();

    /// The queue that is open.
    static std::shared_ptr<EconomyQueue> Current();

    Task<QByteArray> Request(QString method, QString url, JsonBody body, std::stop_token ct);

    bool IsOpen() const { return m_IsOpen; }
    /// Cancels the calls that wait. The one on its way still gets its answer, but no second try.
    void Close();

private:
    struct Call
    {
        int Number;
        QString Method;
        QString Url;
        JsonBody Body;
        std::stop_token CancellationToken;
        TaskSource<QByteArray> Answer;
    };

    Task<> Process();
    Task<QByteArray> Send(Call call) const;
    bool IsCancelled(const Call& call) const;

    std::deque<Call> m_Waiting;
    int m_LastNumber = 0;
    bool m_IsProcessing = false;
    bool m_IsOpen = true;
    std::stop_callback<std::function<void()>> m_WhenLoginEnds;
};

}
