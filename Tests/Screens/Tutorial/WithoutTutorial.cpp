#include <gtest/gtest.h>

#include <QtGlobal>

namespace OlvexApp {

/// Turns the tutorial off for all tests that don't turn it on.
class WithoutTutorial : public testing::Environment
{
    void SetUp() override { qputenv("OLVEX_SKIP_TUTORIAL", "1"); }
};

static const testing::Environment* const s_WithoutTutorial =
    testing::AddGlobalTestEnvironment(new WithoutTutorial);

}
