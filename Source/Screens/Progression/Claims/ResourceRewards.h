#pragma once

#include "Economy/UserEconomy.h"
#include "Widgets/SimpleRewardView.h"

namespace OlvexApp {

/// So much of each resource, side by side. There is room for all of them.
class ResourceRewards : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::SimpleRewardView> views READ Views CONSTANT)
    /// How many of them are shown.
    Q_PROPERTY(int count MEMBER m_Count NOTIFY countChanged)

public:
    /// In which players see the resources.
    static constexpr std::array Order{EResourceType::Gold, EResourceType::TokenC, EResourceType::TokenB,
                                      EResourceType::TokenA, EResourceType::Gem};

    /// Those above 0. What was there before stays as it is.
    void Show(const ResourceAmounts& amounts);

    const QList<SimpleRewardView*>& Items() const { return m_Views; }

signals:
    void countChanged();

private:
    QQmlListProperty<SimpleRewardView> Views() { return {this, &m_Views}; }

    QList<SimpleRewardView*> m_Views;
    int m_Count = 0;
};

}
