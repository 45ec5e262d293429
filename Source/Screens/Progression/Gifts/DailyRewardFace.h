#pragma once

#include "Cards/RewardFace.h"
#include "Economy/DailyRewardsDTO.h"

namespace OlvexApp {

/// What a daily reward brings and costs, as templates show it.
struct DailyRewardFace : RewardFace
{
    Q_GADGET
    /// The reward's own color, such as gold's yellow. Empty if it has none.
    Q_PROPERTY(QString color MEMBER Color)
    /// 0 for what is free.
    Q_PROPERTY(int price MEMBER Price)
    Q_PROPERTY(QUrl priceIcon MEMBER PriceIcon)
    Q_PROPERTY(int unlockLevel MEMBER UnlockLevel)

public:
    static DailyRewardFace Of(const DailyRewardOfferDTO& offer);
    bool operator==(const DailyRewardFace&) const = default;

    QString Color;
    int Price = 0;
    QUrl PriceIcon;
    int UnlockLevel = 0;
};

}
