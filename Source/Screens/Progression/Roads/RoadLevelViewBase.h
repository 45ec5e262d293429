#pragma once

#include "Progression/Roads/LevelName.h"
#include "Progression/Roads/RoadProgressItemBase.h"

namespace OlvexApp {

/// The base class for the views of levels on all roads.
class RoadLevelViewBase : public RoadProgressItemBase
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int number MEMBER m_Number NOTIFY bound)
    Q_PROPERTY(QString levelName MEMBER m_LevelName NOTIFY bound)
    Q_PROPERTY(int score MEMBER m_Score NOTIFY bound)
    /// This is the player's level.
    Q_PROPERTY(bool isCurrent MEMBER m_IsCurrent NOTIFY bound)
    /// The player hasn't reached this level.
    Q_PROPERTY(bool isLocked MEMBER m_IsLocked NOTIFY bound)

public:
signals:
    void bound();

protected:
    /// `lead` is the number of levels by which the player is ahead.
    void ShowLevel(int number, int score, int lead)
    {
        m_Number = number;
        m_LevelName = LevelName(number);
        m_Score = score;
        m_IsCurrent = lead == 0;
        m_IsLocked = lead < 0;
        emit bound();
    }
    int Number() const { return m_Number; }

private:
    int m_Number = 0;
    QString m_LevelName;
    int m_Score = 0;
    bool m_IsCurrent = false;
    bool m_IsLocked = false;
};

}
