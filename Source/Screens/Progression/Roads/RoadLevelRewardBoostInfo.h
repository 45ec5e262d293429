#pragma once

#include "Component.h"
#include "Decimal.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"

#include <QVariant>

namespace OlvexApp {

/// A box that shows what an arena or a VIP level pays. Resources that the player hasn't unlocked yet are left
/// out. Hidden when it is empty.
class RoadLevelRewardBoostInfo : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// The id of each line's text, which has a "{VALUE}".
    Q_PROPERTY(QString textId MEMBER m_TextId)
    /// Each has an `icon` and a `text`.
    Q_PROPERTY(QVariantList rows MEMBER m_Rows NOTIFY filled)
    /// The level pays more than three unlocked resources, but the box shows only the gold.
    Q_PROPERTY(bool hasMore MEMBER m_HasMore NOTIFY filled)

public:
    using Rates = OrderedMap<EResourceType, Decimal>;

    void ShowAll(const Rates& rates);
    void ShowAll(const OrderedMap<EResourceType, int>& amounts) { ShowAll(ToRates(amounts)); }
    /// Shows only the gold.
    void ShowSummary(const Rates& rates);
    void ShowSummary(const OrderedMap<EResourceType, int>& amounts) { ShowSummary(ToRates(amounts)); }

signals:
    void filled();

private:
    static Rates ToRates(const OrderedMap<EResourceType, int>& amounts);
    void AddRow(EResourceType type, const Rates& rates);
    void Finish();

    QString m_TextId;
    QVariantList m_Rows;
    bool m_HasMore = false;
};

}
