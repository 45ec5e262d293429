#pragma once

#include "Animator.h"
#include "Collection/Packs/CardSetItemView.h"
#include "Economy/EconomyBar.h"
#include "Economy/EconomyEvents.h"
#include "EventHub.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// The shelf of card packs: a horizontal strip with a page for each tier, from right to left, which always
/// snaps to one of them. After the player's last tier it shows the next one, still locked.
class CardSetView : public ScrollView
{
    Q_OBJECT
    QML_ELEMENT
    /// A page for each tier.
    Q_PROPERTY(QQmlListProperty<QQuickItem> tiers READ Tiers CONSTANT)
    /// A label for each tier, which says when it opens.
    Q_PROPERTY(QQmlListProperty<QQuickItem> tierLocks READ TierLocks CONSTANT)
    Q_PROPERTY(QStringList tierLockTexts MEMBER m_TierLockTexts NOTIFY filled)
    /// Tier by tier, three of each.
    Q_PROPERTY(QQmlListProperty<OlvexApp::CardSetItemView> cardSetItemViews READ ItemViews CONSTANT)
    /// Is shown while the strip is beyond the player's last tier.
    Q_PROPERTY(QQuickItem* tierLockGroup MEMBER m_TierLockGroup)
    /// Has the state "Tiers", which doesn't run: the view sets its time, from the first tier at the beginning
    /// to the last one at the end.
    Q_PROPERTY(OlvexApp::Animator* headerAnimator MEMBER m_HeaderAnimator)
    /// A drag makes the next tier active after this share of the way to it.
    Q_PROPERTY(double dragPercentToChangeActiveTier MEMBER m_DragPercentToChangeActiveTier)
    Q_PROPERTY(bool showAllTiers MEMBER m_ShowAllTiers)

public:
    static constexpr int TierCount = 3;
    static constexpr int TierCardSetCount = 3;

    explicit CardSetView(QQuickItem* parent = nullptr);

    void UpdateView(const std::vector<std::shared_ptr<CardSetDtoExtended>>& packs);
    double GetScrollPosForTierIndex(int tier) const { return 1 - tier * Step(); }
    void GoToTierIndex(int tier);
    int ActiveTierIndex() const { return m_ActiveTierIndex; }

    // For the tutorial
    const QList<CardSetItemView*>& CardSetItemViews() const { return m_CardSetItemViews; }
    bool DisableScroll = false;

signals:
    void filled();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnEnabled() override;

    bool OnDragBegan(const Finger& finger) override;
    void OnDragged(const Finger& finger) override;
    void OnDragEnded(const Finger& finger) override;

private:
    QQmlListProperty<QQuickItem> Tiers() { return {this, &m_Tiers}; }
    QQmlListProperty<QQuickItem> TierLocks() { return {this, &m_TierLocks}; }
    QQmlListProperty<CardSetItemView> ItemViews() { return {this, &m_CardSetItemViews}; }

    void OnPacksUpdated(const DataUpdatedEvent<std::vector<std::shared_ptr<CardSetDtoExtended>>>& event);
    void OnResourcesChange(const UIResourcesUpdateStartedEvent&);
    const CardSetDtoExtended*
    PromotedAmong(const std::vector<std::shared_ptr<CardSetDtoExtended>>& tier) const;

    /// The distance between two tiers, as a share of the scroll range.
    double Step() const { return m_NumTiersToShow == TierCount ? 0.5 : 1; }
    int TierAt(double position) const;
    int DraggedTier() const;
    void UpdateActiveTier(int tier);
    void BeginChange();
    void OnWheelTurned(int way);
    void MoveTo(int tier);
    void OnStripMoved();

    QList<QQuickItem*> m_Tiers;
    QList<QQuickItem*> m_TierLocks;
    QStringList m_TierLockTexts;
    QList<CardSetItemView*> m_CardSetItemViews;
    QQuickItem* m_TierLockGroup = nullptr;
    Animator* m_HeaderAnimator = nullptr;
    double m_DragPercentToChangeActiveTier = 0.3;
    bool m_ShowAllTiers = false;

    /// -1 if no tier is unlocked.
    int m_LastUnlockedTierIndex = 0;
    bool m_Initialized = false;
    int m_NumTiersToShow = 0;
    int m_ActiveTierIndex = -1;
    /// Where the current change of tiers began.
    double m_ChangeOriginScrollPos = 0;
    int m_ChangeOriginActiveTier = 0;
    bool m_IsDragged = false;
    Tween m_Move;
};

}
