#pragma once

#include "FrameWait.h"
#include "Tutorial/Scenario/TutorialStep.h"

namespace OlvexApp {

// Scenarios get these steps by `import Lessons`.

/// Waits for a task whose owner has been destroyed.
class AbandonedStep : public TutorialStep
{
    Q_OBJECT

public:
    void Play() override { CompleteAfter(Helper().Work()); }
    void Perform() override {}

private:
    struct Helper : public Mortal
    {
        Task<> Work() { co_await NextFrame(); }
    };
};

class BrokenStep : public TutorialStep
{
    Q_OBJECT

public:
    void Perform() override { throw Exception("broken"); }
    static void Register()
    {
        [[maybe_unused]] static const int types[] = {
            qmlRegisterType<BrokenStep>("Lessons", 1, 0, "BrokenStep"),
            qmlRegisterType<AbandonedStep>("Lessons", 1, 0, "AbandonedStep")};
    }
};

}
