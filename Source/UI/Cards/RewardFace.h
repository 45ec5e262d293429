#pragma once

#include "Cards/CardFace.h"
#include "Cards/PackFace.h"
#include "Economy/EconomyEnumerations.h"

namespace OlvexApp {

/// The name and the look of a reward, for QML. A `RewardPicture` draws it.
struct RewardFace
{
    Q_GADGET
    Q_PROPERTY(QString name MEMBER Name)
    Q_PROPERTY(QString amount MEMBER Amount)
    Q_PROPERTY(QUrl icon MEMBER Icon)
    Q_PROPERTY(bool isPack MEMBER IsPack)
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER Pack)
    Q_PROPERTY(bool isCard MEMBER IsCard)
    Q_PROPERTY(OlvexApp::CardFace card MEMBER Card)
    Q_PROPERTY(int frame MEMBER Frame)

public:
    /// `item` is the id of a card or a pack. An unknown one is logged, and shown without details.
    static RewardFace Of(ERewardType type, int amount, int item);

    bool operator==(const RewardFace&) const = default;

    QString Name;
    /// How many there are, or the hours of income.
    QString Amount;
    QUrl Icon;
    bool IsPack = false;
    PackFace Pack;
    bool IsCard = false;
    CardFace Card;
    /// How precious it is: 0, 1 or 2, and -1 if unknown.
    int Frame = -1;
};

}
