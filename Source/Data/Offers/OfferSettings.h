#pragma once

#include "OrderedMap.h"

#include <boost/describe/class.hpp>

#include <QString>

namespace OlvexApp {

/// How offers look: the asset that the global settings name. Each offer chooses by its `OfferUiId`.
struct OfferSettings
{
    // Addresses of templates
    OrderedMap<int, QString> ShopViewTemplates;
    OrderedMap<int, QString> PopupViewTemplates;
};
BOOST_DESCRIBE_STRUCT(OfferSettings, (), (ShopViewTemplates, PopupViewTemplates))

}
