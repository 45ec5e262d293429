#pragma once

#include "Events/Hubs/ContestHub.h"
#include "Events/Hubs/PromotionItemUI.h"
#include "Manager/MenuAccess.h"
#include "Widgets/BooleanObjectGroup.h"

namespace OlvexApp {

/// The contests of the world cup, with the campaigns of partners: a page for the weeks, and one for the
/// season.
class PromotionHubMenu : public ContestHub, public MenuAccess<PromotionHubMenu>
{
    Q_OBJECT
    QML_ELEMENT
    // Each page's tiles for campaigns. Those without a campaign are hidden.
    Q_PROPERTY(QQmlListProperty<OlvexApp::PromotionItemUI> weeklyPromotionItems READ WeeklyItems CONSTANT)
    Q_PROPERTY(QQmlListProperty<OlvexApp::PromotionItemUI> seasonalPromotionItems READ SeasonalItems CONSTANT)
    // Each page's tiles appear one after another.
    Q_PROPERTY(QQuickItem* weeklyItemsRoot MEMBER m_WeeklyItemsRoot)
    Q_PROPERTY(QQuickItem* seasonalItemsRoot MEMBER m_SeasonalItemsRoot)
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* pageGroup MEMBER m_PageGroup)
    /// Hidden while there is no season.
    Q_PROPERTY(QQuickItem* tabGroup MEMBER m_TabGroup)
    /// Each plays the trigger "Exit" when the player leaves.
    Q_PROPERTY(QQmlListProperty<OlvexApp::Animator> menuExitAnimators READ ExitAnimators CONSTANT)

public:
    Q_INVOKABLE void OpenPage(int index) { m_PageGroup->SetActiveObject(index); }

protected:
    void OnStarted() override;
    void GoBack() override;
    void UpdateView() override;

private:
    using Slots = QList<PromotionItemUI*>;
    static constexpr int WeeklyPage = 0;

    QQmlListProperty<PromotionItemUI> WeeklyItems() { return {this, &m_WeeklyPromotionItems}; }
    QQmlListProperty<PromotionItemUI> SeasonalItems() { return {this, &m_SeasonalPromotionItems}; }
    QQmlListProperty<Animator> ExitAnimators() { return {this, &m_MenuExitAnimators}; }
    void UpdatePromotions(const Slots& places) const;

    Slots m_WeeklyPromotionItems;
    Slots m_SeasonalPromotionItems;
    QQuickItem* m_WeeklyItemsRoot = nullptr;
    QQuickItem* m_SeasonalItemsRoot = nullptr;
    BooleanObjectGroup* m_PageGroup = nullptr;
    QQuickItem* m_TabGroup = nullptr;
    QList<Animator*> m_MenuExitAnimators;
};

}
