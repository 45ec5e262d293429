#pragma once

#include "Component.h"

#include <QUrl>

namespace OlvexApp {

/// One player's row in a ranking. The first three ranks and the player's own row have looks of their own.
class RankedRow : public Component
{
    Q_OBJECT
    QML_ANONYMOUS
    /// "First", "Second", "Third" or "Normal", with "Self" behind it for the player's own.
    Q_PROPERTY(QString look MEMBER m_Look NOTIFY changed)
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY changed)
    /// The score, or what was won.
    Q_PROPERTY(QString result MEMBER m_Result NOTIFY changed)
    Q_PROPERTY(int rank MEMBER m_Rank NOTIFY changed)
    Q_PROPERTY(QString avatar MEMBER m_Avatar NOTIFY changed)
    Q_PROPERTY(QUrl unknownAvatar READ UnknownAvatar CONSTANT)
    /// Nobody has this place yet.
    Q_PROPERTY(bool empty MEMBER m_IsEmpty NOTIFY changed)
    /// How far below its place it is drawn, in rows.
    Q_PROPERTY(double shift MEMBER m_Shift WRITE SetShift NOTIFY shiftChanged)

public:
    void SetShift(double shift);

signals:
    void changed();
    void shiftChanged();

protected:
    void OnCreated() override;
    void Show(int userId, const QString& name, const QString& result, int rank, int avatarId);

private:
    static QUrl UnknownAvatar();
    void UpdateAvatar();

    QString m_Look;
    QString m_Name;
    QString m_Result;
    int m_Rank = 0;
    int m_UserId = 0;
    int m_AvatarId = 0;
    QString m_Avatar;
    bool m_IsEmpty = true;
    double m_Shift = 0;
};

}
