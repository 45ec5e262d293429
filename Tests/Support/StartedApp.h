/*
 * Registers itself with GoogleTest during static initialization, so that engine, window and
 * application exist before the first test runs.
 */
#pragma once

#include "App.h"
#include "GameWindow.h"

#include <QQmlEngine>

#include <gtest/gtest.h>

#include <optional>

namespace OlvexApp {

/// The client's application, which starts once in a process: here, before the first test.
class StartedApp : public testing::Environment
{
public:
    // Valid only between `SetUp` and `TearDown`; outside, the optional is empty.
    static GameWindow& Window() { return *s_App->m_Window; }

private:
    void SetUp() override
    {
        m_Engine.emplace();
        m_Window.emplace(*m_Engine);
        App::Init(*m_Window, AutoloadList::Of<>());
    }
    void TearDown() override
    {
        // The window was built with the engine, so it must go first.
        m_Window.reset();
        m_Engine.reset();
    }

    static StartedApp* const s_App;

    std::optional<QQmlEngine> m_Engine;
    std::optional<GameWindow> m_Window;
};

inline StartedApp* const StartedApp::s_App = [] {
    auto* const app = new StartedApp;
    // GoogleTest owns the environment from here on and deletes it.
    testing::AddGlobalTestEnvironment(app);
    return app;
}();

}
