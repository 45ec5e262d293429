/*
 * Resolves services through two scopes, the first of them empty, and checks that the search goes
 * on and a service is made once.
 */
#include "LogLines.h"
#include "ServiceLocator.h"

#include <gmock/gmock.h>

namespace OlvexApp {

struct IClock
{
    virtual ~IClock() = default;
};
struct WallClock : IService, IClock
{};
struct StopWatch : Behaviour, IService
{
    using Behaviour::Behaviour;
};

TEST(ServiceLocator, AsksItsScopesInOrderAndMakesEachServiceOnce)
{
    ServiceScope empty, scope;
    scope.Install<IClock, WallClock>();
    scope.Install<StopWatch>();
    const ServiceLocator locator{{&empty, &scope}};

    ASSERT_NE(locator.Resolve<IClock>(), nullptr);
    EXPECT_EQ(locator.Resolve<IClock>(), locator.Resolve<IClock>());
    // A service that is also a Behaviour needs an item to live on and gets the shared holder.
    EXPECT_EQ(locator.Resolve<StopWatch>()->Host(), ServiceManager::GetHolder());

    const LogLines lines;
    // WallClock is installed as IClock only; its own type is unknown, which gives null and a log
    // line.
    EXPECT_EQ(locator.Resolve<WallClock>(), nullptr);
    EXPECT_THAT(lines.Get(),
                testing::ElementsAre("Failed to resolve service dependency of type 'OlvexApp::WallClock'"));
}

}
