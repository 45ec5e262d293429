/*
 * Holds the promotion banners and the list they come in.
 */
#pragma once

#include "DateTime.h"
#include "RichText.h"

#include <boost/describe.hpp>

#include <QString>

#include <memory>
#include <vector>

namespace OlvexApp {

BOOST_DEFINE_ENUM_CLASS(ECrossPromotionStatus, Inactive, Active)

/// The banner's place.
enum class ECrossPromotionVariation
{
    Slot1 = 10,
    Slot2 = 20,
    Slot3 = 30,
    Slot4 = 40
};
BOOST_DESCRIBE_ENUM(ECrossPromotionVariation, Slot1, Slot2, Slot3, Slot4)

struct PromotionEventDto
{
    int Id = 0;
    QString Title;
    ECrossPromotionStatus Status{};
    // Starts as 0, which is none of the slots, whereas the 0 in Status means Inactive.
    ECrossPromotionVariation Variation{};
    DateTime EndTime{};
    int Order = 0;
    QString Link{};
    QString BannerImageUrl{};
    // EndTime isn't optional and always holds some time, so this flag has to tell whether there is
    // an end.
    bool HasEndTime = false;

    void OnDeserialized() { RichText::MakePlain(Title); }

    QString ToString() const;
    // Two promotions are equal only if every field is, so a change of Order alone makes them
    // differ.
    friend bool operator==(const PromotionEventDto&, const PromotionEventDto&) = default;
};
BOOST_DESCRIBE_STRUCT(PromotionEventDto, (),
                      (Id, Title, Status, Variation, EndTime, Order, Link, BannerImageUrl, HasEndTime))

struct ActivePromotionEventsRes
{
    std::vector<std::shared_ptr<PromotionEventDto>> Events;
};
BOOST_DESCRIBE_STRUCT(ActivePromotionEventsRes, (), (Events))

}
