#pragma once

#include <QObject>
#include <QQmlEngine>

namespace OlvexApp {

/// One of the texts that take turns on the shop's banner.
class ShopBannerText : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString textId MEMBER TextId)
    Q_PROPERTY(EShopBannerTextCondition condition MEMBER Condition)

public:
    enum EShopBannerTextCondition
    {
        Always,
        /// Only while the player has an offer.
        HasOffer
    };
    Q_ENUM(EShopBannerTextCondition)

    QString TextId;
    EShopBannerTextCondition Condition = Always;
};

}
