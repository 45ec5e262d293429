/*
 * Holds an icon and a rate text for QML, and signals a change only when either differs, so that
 * frequent refreshes with equal values cause no redrawing.
 */
#pragma once

#include "Component.h"

#include <QUrl>

namespace OlvexApp {

/// What one resource brings each minute.
class IdleRewardRateItem : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl icon MEMBER Icon NOTIFY filled)
    Q_PROPERTY(QString rate MEMBER Rate NOTIFY filled)

public:
    void Fill(const QUrl& icon, const QString& rate)
    {
        if (icon == Icon && rate == Rate) return;
        Icon = icon;
        Rate = rate;
        emit filled();
    }

    QUrl Icon;
    QString Rate;

signals:
    void filled();
};

}
