#pragma once

#include "Component.h"

#include <QUrl>

namespace OlvexApp {

/// What one resource brings each minute, in two parts. The text of a part that brings nothing is empty.
class IdleRewardRateInfoItem : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl icon MEMBER Icon NOTIFY filled)
    /// From the player's arena.
    Q_PROPERTY(QString normalRate MEMBER NormalRate NOTIFY filled)
    /// From the VIP level.
    Q_PROPERTY(QString vipRate MEMBER VipRate NOTIFY filled)

public:
    void Fill(const QUrl& icon, const QString& normalRate, const QString& vipRate)
    {
        if (icon == Icon && normalRate == NormalRate && vipRate == VipRate) return;
        Icon = icon;
        NormalRate = normalRate;
        VipRate = vipRate;
        emit filled();
    }

    QUrl Icon;
    QString NormalRate;
    QString VipRate;

signals:
    void filled();
};

}
