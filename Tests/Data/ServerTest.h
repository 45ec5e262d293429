#pragma once

#include "Frames.h"
#include "JsonHelper.h"
#include "Networking/HttpRequest.h"
#include "TestServer.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTimer>

#include <gmock/gmock.h>

namespace OlvexApp {

/// The client's lower floors and their real server. Frames pass while a test waits.
class ServerTest : public testing::Test
{
protected:
    ServerTest()
    {
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(Server.Addresses()));
        HttpRequest::Init();
    }

    /// Throws what the task threw.
    template <class T>
    static T ResultOf(Task<T> task)
    {
        WaitUntil([&] { return task.IsDone(); });
        return task.Result();
    }

    /// What a task failed with.
    template <class Failure, class T>
    static Failure FailureOf(Task<T> task)
    {
        try {
            ResultOf(std::move(task));
        } catch (const Failure& failure) {
            return failure;
        }
        throw Exception("The task succeeded.");
    }

    template <class Condition>
    static void WaitUntil(Condition condition)
    {
        constexpr int Frame = 5;
        QTimer frames;
        frames.callOnTimeout([] { Frames::Step(Frame / 1000.); });
        frames.start(Frame);
        const QDeadlineTimer patience(30'000);
        while (!condition()) {
            if (patience.hasExpired()) throw Exception("This takes too long.");
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
    }

    TestServer Server;
};

}
