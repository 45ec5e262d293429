/*
 * Lays the packs out on a strip that rests on one tier at a time, and drives the header from the
 * strip's position. `UpdateView` sorts the packs into tiers, counts how many to show and fills the
 * item views; positions depend on that count through `Step`, so it has to be set before the strip
 * moves. Drags, the wheel and direct jumps set the active tier and the tier the change came from.
 * `OnStripMoved` reads both to work out the header's time.
 */
#include "Collection/Packs/CardSetView.h"

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Layout/TransformHelper.h"
#include "Networking/RemoteConfig.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <QScopedValueRollback>

#include <cmath>

namespace OlvexApp {

using Packs = std::vector<std::shared_ptr<CardSetDtoExtended>>;

CardSetView::CardSetView(QQuickItem* parent) : ScrollView(parent)
{
    SetVertical(false);
    Glides = false;
}

void CardSetView::OnCreated()
{
    ScrollView::OnCreated();
    EventHub<DataUpdatedEvent<Packs>>::Subscribe({this, &CardSetView::OnPacksUpdated});
    EventHub<UIResourcesUpdateStartedEvent>::Subscribe({this, &CardSetView::OnResourcesChange});
    // During a drag, `OnDragged` calls `OnStripMoved` itself, after setting the active tier.
    OnScroll.Add({this, [this] {
                      if (!m_IsDragged) OnStripMoved();
                  }});
    OnPageTurn.Add({this, &CardSetView::OnWheelTurned});
    // The wider the screen is, the further apart are the tiers.
    const auto stayAtTier = [this] {
        // The index is -1 until the strip is first sent to a tier. A held strip stays under the
        // finger.
        if (m_ActiveTierIndex >= 0 && !IsHeld()) GoToTierIndex(m_ActiveTierIndex);
    };
    connect(Content(), &QQuickItem::widthChanged, this, stayAtTier);
}

/// Fills the shelf, unless an event has done it already.
void CardSetView::OnStarted()
{
    ScrollView::OnStarted();
    m_HeaderAnimator->SetSpeed(0);
    const auto player = UserProfile::Current();
    if (!m_Initialized && player) UpdateView(player->Economy->CardSets);
}

void CardSetView::OnEnabled()
{
    ScrollView::OnEnabled();
    // The first fill moves the strip itself, so there is nothing to do before it. Later the strip
    // returns to the player's last tier whenever the shelf is shown again.
    if (!Started() || !m_Initialized) return;
    GoToTierIndex(std::max(0, m_LastUnlockedTierIndex));
}

// What is for sale

void CardSetView::OnPacksUpdated(const DataUpdatedEvent<Packs>& event) { UpdateView(event.Data); }

void CardSetView::OnResourcesChange(const UIResourcesUpdateStartedEvent&)
{
    for (CardSetItemView* const view : m_CardSetItemViews) view->UpdateView();
}

/// The packs of each tier, in their order on the shelf. Packs without a place there are left out.
static std::vector<Packs> TiersOf(const Packs& packs)
{
    std::vector<Packs> tiers;
    for (const auto& pack : packs) {
        // `UpdateView` finds a view at tier * 3 + set. A set index of 4 in tier 0 would land on
        // view 4, which belongs to tier 1.
        const bool fits =
            pack->TierIndex < CardSetView::TierCount && pack->SetIndex < CardSetView::TierCardSetCount;
        if (!fits) {
            Log::Warning(QStringLiteral("[CardSetView] There is no place for card pack %1.").arg(pack->Id));
            continue;
        }
        // A tier without packs stays as an empty entry if a later one has some, so an index here
        // is still the tier's index.
        if (int(tiers.size()) <= pack->TierIndex) tiers.resize(std::size_t(pack->TierIndex) + 1);
        tiers[std::size_t(pack->TierIndex)].push_back(pack);
    }
    for (Packs& tier : tiers) {
        std::ranges::sort(tier, {}, &CardSetDtoExtended::SetIndex);
        if (tier.size() < CardSetView::TierCardSetCount)
            Log::Warning(QStringLiteral("[CardSetView] A tier has only %1 card packs.").arg(tier.size()));
    }
    return tiers;
}

static const CardSetDtoExtended* FirstLocked(const Packs& tier)
{
    // The result belongs to the tier's shared pointer. An empty tier has nothing locked and so
    // counts as unlocked.
    const auto locked = std::ranges::find(tier, false, &CardSetDtoExtended::IsUnlocked);
    return locked == tier.end() ? nullptr : locked->get();
}

void CardSetView::UpdateView(const Packs& packs)
{
    const std::vector<Packs> tiers = TiersOf(packs);
    const int count = int(tiers.size());
    const int before = m_LastUnlockedTierIndex;
    // Searches from the end for a tier without a locked pack; a single locked pack locks its tier.
    // It ends at -1 if there is none.
    m_LastUnlockedTierIndex = count - 1;
    while (m_LastUnlockedTierIndex >= 0 && FirstLocked(tiers[std::size_t(m_LastUnlockedTierIndex)]))
        --m_LastUnlockedTierIndex;
    // One locked tier follows the unlocked ones: of three tiers with only the first unlocked,
    // min(3, 0 + 2) = 2 are shown, and with none unlocked, min(3, -1 + 2) = 1.
    m_NumTiersToShow = m_ShowAllTiers ? count : std::min(count, m_LastUnlockedTierIndex + 2);

    const auto* const promoted =
        m_LastUnlockedTierIndex < 0 ? nullptr : PromotedAmong(tiers[std::size_t(m_LastUnlockedTierIndex)]);
    m_TierLockTexts.clear();
    for (int i = 0; i < m_Tiers.size(); ++i) {
        const bool isShown = i < m_NumTiersToShow;
        SetActive(m_Tiers[i], isShown);
        // Must come before `tiers` is read below, which may have fewer entries than there are
        // pages.
        if (!isShown) continue;
        const auto* const locked = i > m_LastUnlockedTierIndex ? FirstLocked(tiers[std::size_t(i)]) : nullptr;
        SetActive(m_TierLocks[i], locked != nullptr);
        // An unlocked tier adds an empty text, so that the texts keep the same indices as the
        // tiers.
        m_TierLockTexts += locked ? StringHelper::TranslateTemplate(
                                        QStringLiteral("lbl_cardset_tier_locked"),
                                        {{StringIds::Params::Value, QString::number(locked->UnlockLevel)}})
                                  : QString();
        for (int j = 0; j < TierCardSetCount; ++j)
            SetActive(m_CardSetItemViews[i * TierCardSetCount + j], j < int(tiers[std::size_t(i)].size()));
        for (const auto& pack : tiers[std::size_t(i)]) {
            // Also clears the mark of an earlier promotion. It has to be set before the view below
            // draws the pack.
            pack->Promote = pack.get() == promoted;
            m_CardSetItemViews[i * TierCardSetCount + pack->SetIndex]->UpdateView(pack);
        }
    }
    emit filled();
    // The active tier may not be shown any more.
    UpdateActiveTier(std::min(m_ActiveTierIndex, std::max(0, m_NumTiersToShow - 1)));
    // Updates the strip's length now, not only in the next frame.
    TransformHelper::ForceRebuildAllLayoutsImmediate(this);

    // The exchange stands first, so that it runs in any case. A purchase that opens no new tier
    // leaves the strip where the player has it.
    const bool leadsOn = !std::exchange(m_Initialized, true) || m_LastUnlockedTierIndex != before;
    if (leadsOn && m_LastUnlockedTierIndex >= 0 && IsActive()) GoToTierIndex(m_LastUnlockedTierIndex);
}

/// The first pack of which the player owns fewer cards than `card-set-promote-targets` says.
const CardSetDtoExtended* CardSetView::PromotedAmong(const Packs& tier) const
{
    // Stays empty if the config can't be read, and then no pack is promoted.
    OrderedMap<int, std::vector<int>> targets;
    try {
        targets = JsonHelper::Deserialize<OrderedMap<int, std::vector<int>>>(
            RemoteConfig::GetString(QStringLiteral("card-set-promote-targets")));
    } catch (const Exception& failure) {
        Log::Error(QStringLiteral("[CardSetView] Error deserializing promotion targets: %1")
                       .arg(QString::fromUtf8(failure.what())));
    }
    for (const auto& pack : tier) {
        // The targets are keyed by the tier's id and listed by set index. With targets of 10 and
        // 20 and 10 and 12 cards owned, the first pack has reached its target and the second is
        // promoted.
        const std::vector<int>* const wanted = targets.Find(pack->TierId);
        const auto owned =
            std::ranges::count_if(pack->CardsOwnershipStatus, [](const auto& card) { return card.second; });
        if (wanted && pack->SetIndex < int(wanted->size()) && owned < (*wanted)[std::size_t(pack->SetIndex)])
            return pack.get();
    }
    return nullptr;
}

// The strip

int CardSetView::TierAt(double position) const
{
    if (m_NumTiersToShow <= 1) return 0;
    // Reverses `GetScrollPosForTierIndex`: with three tiers, position 0.3 gives 0.7 / 0.5 = 1.4
    // and so tier 1. The clamp covers a strip pulled beyond its ends.
    return std::clamp(int(std::nearbyint((1 - position) / Step())), 0, m_NumTiersToShow - 1);
}

void CardSetView::UpdateActiveTier(int tier)
{
    // Is worked out again even for an unchanged tier, since `UpdateView` may have moved the last
    // unlocked one.
    SetActive(m_TierLockGroup, m_NumTiersToShow > 0 && m_LastUnlockedTierIndex < tier);
    m_ActiveTierIndex = tier;
}

void CardSetView::GoToTierIndex(int tier)
{
    // A move still running would pull the strip away again. With origin and active tier the same,
    // `OnStripMoved` takes the strip as resting there.
    m_Move.Destroy();
    m_ChangeOriginActiveTier = tier;
    m_ChangeOriginScrollPos = GetScrollPosForTierIndex(tier);
    UpdateActiveTier(tier);
    SetHorizontalPosition(GetScrollPosForTierIndex(tier));
    OnStripMoved();
}

bool CardSetView::OnDragBegan(const Finger& finger)
{
    // Has to be asked before the base class takes the finger. A second finger must not restart the
    // change.
    const bool isFirst = !IsHeld();
    if (DisableScroll || !ScrollView::OnDragBegan(finger)) return false;
    if (isFirst) BeginChange();
    return true;
}

void CardSetView::BeginChange()
{
    m_Move.Destroy();
    m_ChangeOriginScrollPos = HorizontalPosition();
    m_ChangeOriginActiveTier = m_ActiveTierIndex;
}

void CardSetView::OnDragged(const Finger& finger)
{
    {
        const QScopedValueRollback isDragged(m_IsDragged, true);
        ScrollView::OnDragged(finger);
    }
    UpdateActiveTier(DraggedTier());
    OnStripMoved();
}

/// The neighbouring tier becomes active as soon as the strip has been dragged far enough.
int CardSetView::DraggedTier() const
{
    const double position = HorizontalPosition();
    // Brings the rounding point forward. With three tiers and a share of 0.3 this is 0.2 * 0.5 =
    // 0.1: dragged from 1 to 0.84, the strip counts as at 0.74, which is tier 1, while 0.84 itself
    // would still round to tier 0.
    const double head = (0.5 - m_DragPercentToChangeActiveTier) * Step();
    return TierAt(position + (position >= m_ChangeOriginScrollPos ? head : -head));
}

void CardSetView::OnDragEnded(const Finger& finger)
{
    ScrollView::OnDragEnded(finger);
    if (IsHeld()) return;
    const double movement = finger.Movement.x();
    // A finger that was still moving sends the strip one tier on in its direction, however short
    // the drag was. Moving right leads to the higher tier, since the tiers run from right to left.
    MoveTo(movement == 0 ? DraggedTier() : m_ChangeOriginActiveTier + (movement > 0 ? 1 : -1));
}

void CardSetView::OnWheelTurned(int way)
{
    BeginChange();
    MoveTo(m_ActiveTierIndex - way);
}

void CardSetView::MoveTo(int tier)
{
    // Callers may ask for one tier too many at either end; the strip then glides back to the last
    // one there.
    tier = std::clamp(tier, 0, std::max(0, m_NumTiersToShow - 1));
    UpdateActiveTier(tier);
    // Another finger may have sent it elsewhere just now.
    m_Move.Destroy();
    m_Move = Tween::Create(0.35, ETweenCurve::EaseOut)
                 .SetDependency(this)
                 .TweenScrollViewHorizontal(this, {HorizontalPosition(), GetScrollPosForTierIndex(tier)});
    m_Move.Play();
}

/// Moves the header together with the strip: the first half of its way while the strip leaves a tier, the
/// second half while it reaches the next one.
void CardSetView::OnStripMoved()
{
    if (m_ActiveTierIndex < 0) return;
    const double position = HorizontalPosition();
    const double active = GetScrollPosForTierIndex(m_ActiveTierIndex);
    const double origin = GetScrollPosForTierIndex(m_ChangeOriginActiveTier);
    // The product is positive only while the strip is still on the origin's side of the active
    // tier. From 1 to an active tier at 0.5, position 0.7 gives 0.5 * 0.2; at 0.5 it is zero, the
    // change is over and the active tier becomes the new origin.
    if ((origin - active) * (position - active) <= 0) {
        m_ChangeOriginActiveTier = m_ActiveTierIndex;
        m_ChangeOriginScrollPos = position;
    }

    const int direction = position >= active ? 1 : -1;
    // At either end the neighbour is the active tier itself, so `middle` equals `own` and the
    // header stands still when the strip is pulled further.
    const int neighbour = std::clamp(m_ActiveTierIndex - direction, 0, std::max(0, m_NumTiersToShow - 1));
    const double own = m_ActiveTierIndex * 0.5;
    const double middle = (own + neighbour * 0.5) * 0.5;
    const double way = direction * Step();
    const bool isLeaving = m_ChangeOriginActiveTier == m_ActiveTierIndex;
    // Both halves meet where the active tier changes. From tier 0 to 1 of three, with a share of
    // 0.3, the strip leaves from 1 to 0.85 while the header goes from 0 to 0.25, then arrives from
    // 0.85 to 0.5 while the header goes on to 0.5.
    const double start = isLeaving ? active : active + way * (1 - m_DragPercentToChangeActiveTier);
    const double end = isLeaving ? active + way * m_DragPercentToChangeActiveTier : active;
    // Start and end coincide for a share of 0 when leaving or of 1 when arriving, which would
    // divide by zero.
    const double share = start == end ? 0 : std::clamp((position - start) / (end - start), 0.0, 1.0);
    const double from = isLeaving ? own : middle;
    const double to = isLeaving ? middle : own;
    // Names the state, since the animator has none yet when the shelf has just been shown again.
    m_HeaderAnimator->Play(QStringLiteral("Tiers"), from + (to - from) * share);
}

}
