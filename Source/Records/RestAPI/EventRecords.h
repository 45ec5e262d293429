/*
 * Declares two answers that each wrap a list: scenarios, as pairs of id and name, and recent
 * lotteries, as shared models.
 */
#pragma once

#include "Events/Lottery.h"

namespace OlvexApp::RestAPI::Scenario {

struct ScenarioListResp
{
    struct Item
    {
        int Id = 0;
        QString Name;
    };

    std::vector<Item> Items;
};
BOOST_DESCRIBE_STRUCT(ScenarioListResp::Item, (), (Id, Name))
BOOST_DESCRIBE_STRUCT(ScenarioListResp, (), (Items))

}

namespace OlvexApp::RestAPI::Lottery {

struct LotteryRecentDto
{
    std::vector<std::shared_ptr<LotteryModel>> Items;
};
BOOST_DESCRIBE_STRUCT(LotteryRecentDto, (), (Items))

}
