#include <gtest/gtest.h>

#include <QtGlobal>

namespace OlvexApp {

/// No test meets the coach, unless it wants to.
class WithoutTutorial : public testing::Environment
{
    void SetUp() override { qputenv("OLVEX_SKIP_TUTORIAL", "1"); }
};

static const testing::Environment* const s_WithoutTutorial =
    testing::AddGlobalTestEnvironment(new WithoutTutorial);

}
