#pragma once

#include "Economy/UserEconomy.h"
#include "Widgets/SimpleRewardView.h"

namespace OlvexApp {

/// Amounts of resources, side by side. `views` has as many views as there are resources: the first ones are
/// shown, and any view can show any resource.
class ResourceRewards : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::SimpleRewardView> views READ Views CONSTANT)
    /// How many views are shown.
    Q_PROPERTY(int count MEMBER m_Count NOTIFY countChanged)

public:
    /// The order of the views, and of the rates in the open chest.
    static constexpr std::array Order{EResourceType::Gold, EResourceType::TokenC, EResourceType::TokenB,
                                      EResourceType::TokenA, EResourceType::Gem};
    static_assert(std::ranges::is_permutation(Order, AllResources));

    /// Shows the amounts above 0. Views whose amount stays the same aren't drawn again.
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
