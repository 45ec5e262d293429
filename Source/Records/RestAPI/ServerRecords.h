/*
 * Declares the server's answers about configuration, status, patch notes, news and provinces, and
 * the request that rates the app.
 */
#pragma once

#include "Account/News.h"
#include "OrderedMap.h"
#include "RichText.h"

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <vector>

namespace OlvexApp::RestAPI::Server {

struct ConfigResp
{
    // Sorted by key, so the order of arrival is lost. `ProvincesResp` uses an `OrderedMap`
    // instead, because its order matters.
    std::map<QString, QString> Items;
};
BOOST_DESCRIBE_STRUCT(ConfigResp, (), (Items))

enum class EStatus
{
    Ok = 0,
    ForceUpdate = 1,
    StandbyMode = 2
};
BOOST_DESCRIBE_ENUM(EStatus, Ok, ForceUpdate, StandbyMode)

struct StatusResp
{
    EStatus Status = EStatus::Ok;
};
BOOST_DESCRIBE_STRUCT(StatusResp, (), (Status))

struct PatchNoteResp
{
    int PatchNo = 0;
    QString Changes{};

    // Changes the text in place, so it has to run after `Changes` is filled.
    void OnDeserialized() { RichText::MakePlain(Changes); }
};
BOOST_DESCRIBE_STRUCT(PatchNoteResp, (), (PatchNo, Changes))

struct NewsResp
{
    std::vector<std::shared_ptr<News>> Items;
};
BOOST_DESCRIBE_STRUCT(NewsResp, (), (Items))

struct ProvincesResp
{
    /// Names by number, in the order in which players choose from them.
    OrderedMap<QString, QString> Items;
};
BOOST_DESCRIBE_STRUCT(ProvincesResp, (), (Items))

struct RateRequestDTO
{
    /// False when the player postpones the rating.
    bool Submit = false;
    // Empty when there is no rating, which keeps that apart from a rating of zero.
    std::optional<int> Star{};
    QString Comment{};
};
BOOST_DESCRIBE_STRUCT(RateRequestDTO, (), (Submit, Star, Comment))

}
