#pragma once

#include "Component.h"
#include "Events/Lottery.h"

namespace OlvexApp {

/// One of a lottery's winners, with the prize.
class LotteryWinnerView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString userName MEMBER m_UserName NOTIFY changed)
    /// The user name if the real name is unknown.
    Q_PROPERTY(QString realName MEMBER m_RealName NOTIFY changed)
    Q_PROPERTY(QString prize MEMBER m_Prize NOTIFY changed)
    Q_PROPERTY(bool isMe MEMBER m_IsMe NOTIFY changed)

public:
    void Show(const LotteryHistoryItem::Winner& winner);

    static bool IsPlayer(const LotteryHistoryItem::Winner& winner);

signals:
    void changed();

private:
    QString m_UserName;
    QString m_RealName;
    QString m_Prize;
    bool m_IsMe = false;
};

}
