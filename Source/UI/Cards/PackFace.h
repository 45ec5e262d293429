#pragma once

#include "Economy/CardSetDTO.h"

#include <QObject>
#include <QUrl>

namespace OlvexApp {

/// What a card pack is called and looks like, as templates show it.
struct PackFace
{
    Q_GADGET
    /// From 0.
    Q_PROPERTY(int tier MEMBER Tier)
    Q_PROPERTY(QString name MEMBER Name)
    Q_PROPERTY(QString description MEMBER Description)
    Q_PROPERTY(QUrl pouch MEMBER Pouch)
    /// Is torn off when the pack is opened.
    Q_PROPERTY(QUrl strip MEMBER Strip)
    Q_PROPERTY(QUrl emblem MEMBER Emblem)

public:
    static PackFace Of(const CardSetDtoExtended& pack);
    bool operator==(const PackFace&) const = default;

    int Tier = 0;
    QString Name;
    QString Description;
    QUrl Pouch;
    QUrl Strip;
    QUrl Emblem;
};

}
