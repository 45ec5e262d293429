#pragma once

#include "Tutorial/Scenario/TutorialStep.h"

namespace OlvexApp {

/// `import Lessons` has it.
class BrokenStep : public TutorialStep
{
    Q_OBJECT

public:
    void Perform() override { throw Exception("broken"); }
    static void Register()
    {
        [[maybe_unused]] static const int type = qmlRegisterType<BrokenStep>("Lessons", 1, 0, "BrokenStep");
    }
};

}
