#pragma once

#include "Economy/RewardLib.h"
#include "Widgets/PageSelector.h"

#include <QUrl>

namespace OlvexApp {

/// An amount of one resource. The template draws it, in one of several frames that show how valuable it is.
class SimpleRewardView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl icon READ Icon NOTIFY changed)
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(QString amount READ Amount NOTIFY changed)
    Q_PROPERTY(OlvexApp::PageSelector* rewardBackgroundFramePageSelector MEMBER m_Frames)

public:
    void Init(EResourceType type, int value);

    EResourceType Type() const { return m_Type; }
    QUrl Icon() const;
    QString Name() const;
    QString Amount() const { return QStringLiteral("x%1").arg(m_Value); }

signals:
    void changed();

private:
    PageSelector* m_Frames = nullptr;
    EResourceType m_Type{};
    int m_Value = 0;
    /// Null before `Init`.
    const RewardLib::Item* m_Info = nullptr;
};

}
