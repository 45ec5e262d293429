#pragma once

#include "OrderedMap.h"

#include <boost/describe/class.hpp>

#include <QString>

namespace OlvexApp {

/// How offers look, by their `OfferUiId`. The values come from an asset, which the global settings name.
struct OfferSettings
{
    /// Files among the assets.
    struct OfferIconSetting
    {
        QString Regualr;
        QString Rare;
    };

    // Addresses of templates
    OrderedMap<int, QString> ShopViewTemplates;
    OrderedMap<int, QString> PopupViewTemplates;
    OrderedMap<int, OfferIconSetting> HomeButtonIcons;
};
BOOST_DESCRIBE_STRUCT(OfferSettings::OfferIconSetting, (), (Regualr, Rare))
BOOST_DESCRIBE_STRUCT(OfferSettings, (), (ShopViewTemplates, PopupViewTemplates, HomeButtonIcons))

}
