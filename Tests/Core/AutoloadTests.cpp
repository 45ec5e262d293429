/*
 * Starts three services, two of which fail, and checks that making them comes before starting them
 * and that a failure stays with its own service.
 */
#include "Autoload.h"

#include <gmock/gmock.h>

#include <stdexcept>

namespace OlvexApp {

struct LaterService : Autoload<LaterService>
{
    void Init() override { IsStarted = true; }
    bool IsStarted = false;
};

struct FailingService : Autoload<FailingService>
{
    FailingService() { throw std::runtime_error("no such device"); }
};

struct FirstService : Autoload<FirstService>
{
    void Init() override
    {
        // LaterService is last in the list, so finding it here, made but not started, shows that
        // the two phases are separate.
        FoundLater = LaterService::Instance() && !LaterService::Instance()->IsStarted;
        throw std::runtime_error("only half started");
    }
    bool FoundLater = false;
};

TEST(Autoload, MakesAllServicesBeforeItStartsThemAndOutlivesAFailure)
{
    const auto services = AutoloadList::Of<FirstService, FailingService, LaterService>().Start();

    EXPECT_TRUE(FirstService::Instance()->FoundLater);
    // A constructor that throws leaves no instance, whereas FirstService keeps its own although
    // its Init threw.
    EXPECT_EQ(FailingService::Instance(), nullptr);
    EXPECT_TRUE(LaterService::Instance()->IsStarted);
}

}
