#pragma once

#include "App.h"
#include "Frames.h"
#include "GameWindow.h"

#include <QQmlEngine>

#include <gmock/gmock.h>

#include <optional>

namespace OlvexApp {

/// A started client whose frames are stepped by hand. As in life, it starts once in a process.
class AppTest : public testing::Test
{
protected:
    // Nothing has happened since the last frame.
    AppTest() { Frames::Step(0); }

    HandClock Clock;
    GameWindow& Window = *s_Client->Window;

private:
    class Client : public testing::Environment
    {
    public:
        void SetUp() override
        {
            Engine.emplace();
            Window.emplace(*Engine);
            App::Init(*Window, AutoloadList::Of<>());
        }
        void TearDown() override
        {
            Window.reset();
            Engine.reset();
        }

        std::optional<QQmlEngine> Engine;
        std::optional<GameWindow> Window;
    };

    static inline Client* const s_Client = [] {
        auto* const client = new Client;
        testing::AddGlobalTestEnvironment(client);
        return client;
    }();
};

}
