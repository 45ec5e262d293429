/*
 * Keeps the wallet and the shown numbers in step: payments and rewards change the player's wallet
 * at once, and the bar then moves towards the new values. `m_State` holds what is shown and
 * `m_Target` where it is going; both are made in `Init`. Payments, rewards and announced changes
 * raise a running update number, by which a comparison with the server notices that its answer is
 * out of date. Logins and reloads replace the numbers without an animation. The last part opens
 * the shop and the VIP screen.
 */
#include "Economy/EconomyBar.h"

#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyEvents.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/IShopMenu.h"
#include "Economy/IVipRoadMenu.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Manager/UIManager.h"
#include "Networking/EconomyQueue.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Economy.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

// The numbers that `ShowAll` takes from a road instead of the wallet.
static constexpr EScoreElement Roads[] = {EScoreElement::Level, EScoreElement::Vip, EScoreElement::Trophy};

// Not in `OnCreated`: the bar already keeps the wallet before it is first shown.
EconomyBar::EconomyBar(QQuickItem* parent) : Component(parent)
{
    IEconomyBar::Current = this;
    EventHub<UserLoginEvent>::Subscribe({this, &EconomyBar::OnUserLogin});
    EventHub<EconomyReloadedEvent>::Subscribe({this, &EconomyBar::OnEconomyReloaded});
    EventHub<RewardClaimedEvent>::Subscribe({this, &EconomyBar::OnRewardClaimed});
    EventHub<RoadLevelChangedEvent>::Subscribe({this, &EconomyBar::OnRoadLevelChanged});
}

EconomyBar::~EconomyBar()
{
    // When a newer bar has already taken the place, it must stay registered.
    if (IEconomyBar::Current == this) IEconomyBar::Current = nullptr;
}

std::shared_ptr<UserEconomy> EconomyBar::ProfileEconomy() const
{
    // An economy given to `Init` goes before the current player's. The result is null if there is
    // neither.
    if (m_InjectedEconomy) return m_InjectedEconomy;
    const auto player = UserProfile::Current();
    return player ? player->Economy : nullptr;
}

/// When the scene is made again, the player may already be signed in.
void EconomyBar::componentComplete()
{
    Component::componentComplete();
    if (const auto economy = ProfileEconomy()) Show(*economy);
}

void EconomyBar::Show(const UserEconomy& economy)
{
    // No economy is passed on, so `Init` drops an injected one and the bar follows the current
    // player again.
    Init(economy.Wallet, economy.LevelRoad, economy.VipRoad, economy.TrophyRoad, economy.Settings);
}

void EconomyBar::Init(const std::shared_ptr<WalletDTO>& wallet,
                      const EconomyBarState::Road<UserLevelDTO>& levelRoad,
                      const EconomyBarState::Road<VipLevelDTO>& vipRoad,
                      const EconomyBarState::Road<TrophyLevelDTO>& trophyRoad,
                      const std::shared_ptr<EconomySettingsDTO>& settings,
                      std::shared_ptr<UserEconomy> economy)
{
    m_InjectedEconomy = std::move(economy);
    m_EconomySettings = settings;
    if (m_State) {
        // Screens of the last player may still hold it.
        m_State->ScoreChanged.Clear();
        m_State->RoadLevelChanged.Clear();
        // This has to happen before `m_State` is replaced: the animations look the state up at
        // each write, and would put old numbers into the new one.
        EndCounting();
    }
    // Two separate objects with the same start values. While a number counts, `m_State` lags
    // behind `m_Target`.
    m_State = std::make_shared<EconomyBarState>(wallet, levelRoad, vipRoad, trophyRoad);
    m_Target = std::make_shared<EconomyBarState>(wallet, levelRoad, vipRoad, trophyRoad);
    ShowAll();
    m_State->ScoreChanged.Add({this, &EconomyBar::OnScoreChanged});
    m_State->RoadLevelChanged.Add({this, &EconomyBar::OnLevelChanged});
}

void EconomyBar::OverrideState(const std::shared_ptr<WalletDTO>& wallet,
                               const EconomyBarState::Road<UserLevelDTO>& levelRoad,
                               const EconomyBarState::Road<VipLevelDTO>& vipRoad,
                               const EconomyBarState::Road<TrophyLevelDTO>& trophyRoad)
{
    EndCounting();
    // Needs an earlier `Init`. The state is updated in place, because other screens may hold it
    // and its handlers must stay connected. Nobody outside gets `m_Target`, so that can be
    // replaced.
    m_State->Update(wallet, levelRoad, vipRoad, trophyRoad);
    m_Target = std::make_shared<EconomyBarState>(wallet, levelRoad, vipRoad, trophyRoad);
}

/// Must be called before the bar jumps to other numbers, or running animations would go on to the old ones.
void EconomyBar::EndCounting()
{
    for (ScoreElement* const element : m_Elements) element->CountTween.Complete();
}

void EconomyBar::OnEconomyReloaded(const EconomyReloadedEvent&)
{
    const auto economy = ProfileEconomy();
    if (economy && m_State)
        OverrideState(economy->Wallet, economy->LevelRoad, economy->VipRoad, economy->TrophyRoad);
}

void EconomyBar::OnRoadLevelChanged(const RoadLevelChangedEvent& event)
{
    if (event.RoadType == ERoadType::Level) UpdateRoadRewards();
}

// Passes on the roads alone, so a claimed reward doesn't make the shown wallet jump ahead of its
// animation.
void EconomyBar::UpdateRoadRewards()
{
    const auto economy = ProfileEconomy();
    if (economy && m_State)
        m_State->UpdateRoadRewards(economy->LevelRoad, economy->VipRoad, economy->TrophyRoad);
}

// The numbers

ScoreElement* EconomyBar::GetElement(EScoreElement type) const
{
    const auto found = std::ranges::find(m_Elements, type, &ScoreElement::Type);
    return found == m_Elements.end() ? nullptr : *found;
}

void EconomyBar::SetScoreElement(ScoreElement* element)
{
    // `GetElement` returns the first match, so an older element of the same type would hide the
    // new one. The type must therefore be set before this call.
    if (ScoreElement* const known = GetElement(element->Type)) m_Elements.removeOne(known);
    m_Elements.append(element);
    // Keeps a dead pointer out of the list. If the element has been replaced before, nothing is
    // left to remove.
    const auto forget = [=, this] { m_Elements.removeOne(element); };
    connect(element, &QObject::destroyed, this, forget);
    if (m_State && m_State->RoadOf(element->Type)) element->ShowRoad(*m_State->RoadOf(element->Type));
}

void EconomyBar::ShowAll()
{
    // The score of a token that the player doesn't have yet can be negative and is shown as 0.
    for (const EScoreElement type : EconomyExtensions::ResourceElements())
        if (ScoreElement* const element = GetElement(type))
            element->ShowValue(std::max(m_State->GetScore(type), 0));
    for (const EScoreElement type : Roads) {
        ScoreElement* const element = GetElement(type);
        const IRoadDTO* const road = m_State->RoadOf(type);
        if (!element || !road) continue;
        element->ShowRoad(*road);
        if (type == EScoreElement::Level) element->ShowValue(road->UserLevel);
        // The VIP road counts from one level higher than the player sees: `UserLevel` 4 is shown
        // as 3. `OnLevelChanged` must subtract the same. Trophies get only their road here.
        if (type == EScoreElement::Vip) element->ShowValue(road->UserLevel - 1);
    }
    ShowUnlocked();
}

void EconomyBar::OnScoreChanged(EScoreElement type, int score)
{
    ScoreElement* const element = GetElement(type);
    if (!element) return;
    // For a road, a new score moves only its progress. The number beside it is the level, which
    // `OnLevelChanged` sets.
    if (const IRoadDTO* const road = m_State->RoadOf(type)) {
        element->ShowRoad(*road);
    } else {
        element->ShowValue(score);
        element->setScale(IsUnlocked(type) ? 1 : 0);
    }
}

void EconomyBar::OnLevelChanged(EScoreElement type, int level)
{
    if (ScoreElement* const element = GetElement(type)) {
        element->ShowValue(type == EScoreElement::Vip ? level - 1 : level);
        element->PlayValueChanged();
    }
    // A new level may unlock resources, even if no element shows the level itself.
    ShowUnlocked();
}

bool EconomyBar::IsUnlocked(EScoreElement type) const
{
    // Without settings or a level road nothing can be judged, so everything is shown. Otherwise
    // the unlock level itself is enough: with unlock level 5, a resource is hidden at level 4 and
    // shown at 5.
    if (!m_EconomySettings || !m_State->LevelRoad) return true;
    return m_State->LevelRoad->UserLevel >=
           EconomyExtensions::GetResourceUnlockLevel(*m_EconomySettings, type);
}

void EconomyBar::ShowUnlocked()
{
    // An element with scale 0 still counts as visible in Qt. Code that must skip locked resources
    // has to ask `IsUnlocked`, as `ShowChanges` does.
    for (const EScoreElement type : EconomyExtensions::ResourceElements())
        if (ScoreElement* const element = GetElement(type)) element->setScale(IsUnlocked(type) ? 1 : 0);
}

// Payments and gains

void EconomyBar::SignalPendingOptimisticUpdate()
{
    // Changes no wallet. The new number alone makes a running comparison give up: one that started
    // as 7 finds 8 when the answer comes and drops it.
    ++m_LastOptimisticUpdateNumber;
    Log::Trace(QStringLiteral("Optimistic (%1) Signaled for upcoming optimistic update.")
                   .arg(m_LastOptimisticUpdateNumber));
}

static bool IsNothing(const ResourceAmounts& amounts)
{
    // Also true for an empty list.
    return std::ranges::all_of(amounts, [](const auto& entry) { return entry.second == 0; });
}

void EconomyBar::UpdateForOptimisticPayment(const ResourceAmounts& payments, QVector3D source)
{
    if (IsNothing(payments)) return;
    const auto economy = ProfileEconomy();
    if (!economy) return;
    // The wallet shrinks before the server has answered: a price of 50 is added as -50. The number
    // raised below invalidates a running comparison. A payment starts none of its own.
    for (const auto& [type, amount] : payments) economy->Wallet->Add(type, -amount);
    Log::Trace(QStringLiteral("Optimistic (%1) payment: %2 => %3")
                   .arg(++m_LastOptimisticUpdateNumber)
                   .arg(JsonHelper::Serialize(payments), JsonHelper::Serialize(*economy->Wallet)));
    FireAndForget(UpdateView(source.toPointF(), {}));
}

void EconomyBar::UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D source, bool isPaid,
                                           Handler<> arrived)
{
    FireAndForget(ShowReward(rewards, source.toPointF(), isPaid, std::move(arrived)));
}

void EconomyBar::UpdateRoadView(QVector3D source, Handler<> arrived)
{
    // Raises no update number, so a running comparison of the wallet stays valid.
    FireAndForget(UpdateView(source.toPointF(), std::move(arrived)));
}

void EconomyBar::AddToWallet(WalletDTO& wallet, const ResourceAmounts& rewards, bool isPaid) const
{
    // With `isPaid` the wallet stays as it is, and only the log is written.
    if (!isPaid)
        for (const auto& [type, amount] : rewards) wallet.Add(type, amount);
    const QString what =
        isPaid ? QStringLiteral("had level up, not changing wallet.") : QStringLiteral("changes:");
    Log::Trace(QStringLiteral("Optimistic (%1) %2 %3 => %4")
                   .arg(QString::number(m_LastOptimisticUpdateNumber), what, JsonHelper::Serialize(rewards),
                        JsonHelper::Serialize(wallet)));
}

// The rewards are taken by value, since the task goes on after the caller's list may be gone.
Task<> EconomyBar::ShowReward(ResourceAmounts rewards, QPointF source, bool isPaid, Handler<> arrived)
{
    // Weak, so that the economy of a player who logs out meanwhile is released.
    const std::weak_ptr<UserEconomy> owner = ProfileEconomy();
    // With no economy or nothing to add, the view is still brought up to date and `arrived`
    // called, but no number is used up and nothing is compared. A paid reward goes on even if its
    // list is empty.
    if (owner.expired() || (!isPaid && IsNothing(rewards))) {
        co_await UpdateView(source, arrived);
        co_return;
    }
    // Remembers the queue of this moment. After the flight, the comparison takes place only if
    // this same queue still exists and is open.
    const std::weak_ptr<EconomyQueue> calls = EconomyQueue::Current();
    const int number = ++m_LastOptimisticUpdateNumber;
    try {
        AddToWallet(*owner.lock()->Wallet, rewards, isPaid);
    } catch (...) {
        // `UpdateView` isn't reached on this path, so the promise to call `arrived` is kept here.
        arrived();
        throw;
    }
    m_ArrivingUpdateNumber = number;
    co_await UpdateView(source, arrived);
    // A later reward may have put its own number here: if 6 set out while 5 was flying, the
    // landing of 5 must leave the 6.
    if (m_ArrivingUpdateNumber == number) m_ArrivingUpdateNumber.reset();
    // When the server has refused a call, the player sees an error, and a new login corrects everything.
    if (!calls.expired() && calls.lock()->IsOpen()) co_await CompareWithServer(owner, number);
}

void EconomyBar::CompareWallet()
{
    // While a reward is on its way, the comparison waits for its arrival.
    if (m_ArrivingUpdateNumber == m_LastOptimisticUpdateNumber) return;
    FireAndForget(CompareWithServer(ProfileEconomy(), m_LastOptimisticUpdateNumber));
}

static QString DifferencesOf(const EconomyBarState& local, const EconomyBarState& server)
{
    QStringList differences;
    for (const EScoreElement type : EconomyExtensions::ResourceElements()) {
        // What the server has more than the bar: 120 here and 100 there gives -20. Equal amounts
        // are left out, so an empty text means that the wallets match.
        const int difference = server.GetScore(type) - local.GetScore(type);
        if (difference) differences += QStringLiteral("%1: %2").arg(EnumName(type)).arg(difference);
    }
    return differences.join(QStringLiteral(", "));
}

Task<> EconomyBar::CompareWithServer(std::weak_ptr<UserEconomy> owner, int number)
{
    const QString mark = QStringLiteral("Optimistic (%1) ").arg(number);
    // The number and the state of the economy are checked here, to save a needless request, and
    // again after it, because both can change while the task waits.
    if (number != m_LastOptimisticUpdateNumber) {
        Log::Trace(mark + "another optimistic update has been started, server check ignored.");
        co_return;
    }
    // When the wallet is released, it is compared anyway.
    if (owner.expired() || owner.lock()->IsGone() || owner.lock()->IsWalletHeld()) co_return;
    Log::Trace(mark + "Checking wallet.");
    // After a lost connection another wallet is expected: update it without the message that the balance was
    // corrected.
    const auto isStale = [] {
        return UserProfile::Current() && UserProfile::Current()->IsStale(ESyncedEntry::Wallet);
    };
    // Read before the request and once more at the end. If the wallet was stale at either time, it
    // is corrected without the message.
    const bool wasStale = isStale();
    const auto wallet = RestAPI::Present(co_await RestAPI::Economy::Wallet());
    // Locked only after the wait, so that this task doesn't keep the economy alive during the
    // request.
    const auto economy = owner.lock();
    if (!economy || economy->IsGone() || economy->IsWalletHeld()) co_return;
    // The answer may not include the newer change. Taking it over would undo that change in the
    // bar.
    if (number != m_LastOptimisticUpdateNumber) {
        Log::Trace(mark +
                   "another optimistic update has been started while fetching wallet, server check ignored.");
        co_return;
    }
    const QString differences =
        DifferencesOf({economy->Wallet, nullptr, nullptr, nullptr}, {wallet, nullptr, nullptr, nullptr});
    if (differences.isEmpty()) {
        Log::Trace(mark + "Wallet matched ✔");
        co_return;
    }
    Log::Warning(mark + "Wallet mismatch!!: " + differences);
    // The server wins. The counting must end before both states are set, or an animation would
    // write its old goal over the corrected number. `m_Target` has to follow too: `ShowChanges`
    // measures from it and would otherwise show the correction as a gain or loss at the next
    // update.
    economy->ResetWallet(wallet);
    EndCounting();
    m_Target->Update(wallet, economy->LevelRoad, economy->VipRoad, economy->TrophyRoad);
    m_State->Update(wallet, economy->LevelRoad, economy->VipRoad, economy->TrophyRoad);
    if (wasStale || isStale()) co_return;
    DialogPopup::Info(StringHelper::Translate(QStringLiteral("title_wallet_mismatch")),
                      StringHelper::Translate(QStringLiteral("wallet_mismatch")));
}

// The shop

bool EconomyBar::HasShop() { return RemoteConfig::FeatureFlag::IsShopEnabled(); }

void EconomyBar::OpenShop()
{
    UIManager::Instance()->ClearPopupStack();
    Menu* const menu = UIManager::Instance()->SetMenu(QStringLiteral("ShopMenu"), true);
    // If another kind of menu comes back, or none, the scrolling is left out.
    if (auto* const shop = dynamic_cast<IShopMenu*>(menu)) shop->ScrollToGemPacks();
}

// The VIP screen

static void OpenVipScreen(void (IVipRoadMenu::*page)())
{
    // `page` is the method that turns the opened menu to the wanted page.
    UIManager::Instance()->ClearPopupStack();
    Menu* const menu = UIManager::Instance()->SetMenu(QStringLiteral("VipRoadMenu"), true);
    if (auto* const vip = dynamic_cast<IVipRoadMenu*>(menu)) (vip->*page)();
}

void EconomyBar::OpenVipRoad()
{
    const Menu* const current = UIManager::Instance()->CurrentMenu();
    // Either page of the VIP screen counts as already there, so the redeem page isn't left for the
    // road.
    if (!dynamic_cast<const IVipRoadMenu*>(current)) OpenVipScreen(&IVipRoadMenu::OpenRoadPage);
}

void EconomyBar::OpenRedeemScreen()
{
    const auto* const current = dynamic_cast<const IVipRoadMenu*>(UIManager::Instance()->CurrentMenu());
    // Unlike `OpenVipRoad`, this also opens the screen anew when its other page is showing.
    if (!current || !current->IsRedeemPage()) OpenVipScreen(&IVipRoadMenu::OpenRedeemPage);
}

}
