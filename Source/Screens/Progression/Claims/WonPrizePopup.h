#pragma once

#include "Events/Leaderboard.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// The player is among the winners of a contest.
class WonPrizePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString prize MEMBER m_Prize NOTIFY filled)
    Q_PROPERTY(QString realName MEMBER m_RealName NOTIFY filled)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY filled)
    Q_PROPERTY(bool hasDescription READ HasDescription NOTIFY filled)

public:
    /// A null description takes no room, an empty one does.
    static void Open(const EventWinnerItemDto& winner, const QString& description = {});

signals:
    void filled();

private:
    bool HasDescription() const { return !m_Description.isNull(); }

    QString m_Prize;
    QString m_RealName;
    QString m_Description;
};

}
