/*
 * Runs the screen of a single lottery, from its start to its winners, together with the history.
 * Init or a renewed showing begins a visit, and ShowEntryPage picks the page: the main page for a
 * current lottery, the winners for an archived one, or else it closes the menu. Events, syncs and
 * timer ticks come back through UpdateView, which redraws the main page and keeps the history's
 * rows current. Pages are switched in m_MenuState, while m_MenuAnimator plays the ways in and out;
 * its state also tells whether the menu is leaving.
 */
#include "Events/Lottery/LotteryMenu.h"

#include "Account/FilimoLinkUpdatedEvent.h"
#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "EventHub.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Lottery/LotteryCountdown.h"
#include "Events/Lottery/LotteryListPopup.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "Events/Partners/PartnerSites.h"
#include "FrameWait.h"
#include "Home/HomeMenu.h"
#include "Manager/InteractionBlock.h"
#include "Manager/RedrawOnSync.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::Translate;

static const QString NoPage = QStringLiteral("None");
static const QString NormalIntro = QStringLiteral("NormalIntro");
static const QString TopWinnersIntro = QStringLiteral("TopWinnersIntro");
static const QString NormalOutro = QStringLiteral("NormalOutro");

void LotteryMenu::OnCreated()
{
    // Events for other lotteries, or for a hidden menu, are ignored; the next visit reads
    // everything anew.
    const auto follow = [this](int lotteryId) {
        if (lotteryId == m_LotteryId && IsActive()) UpdateView();
    };
    const auto onState = [=](const auto& event) { follow(event.Lottery->Info->Id); };
    const auto onProgress = [=](const auto& event) { follow(event.LotteryId); };
    EventHub<LotteryStateUpdatedEventManaged>::Subscribe({this, onState});
    EventHub<LotteryProgressUpdatedEventManaged>::Subscribe({this, onProgress});
    EventHub<LotteryArchivedEventManaged>::Subscribe({this, &LotteryMenu::OnLotteryArchived});
    // The link belongs to no single lottery, so the menu's own id is passed and only IsActive
    // decides.
    EventHub<FilimoLinkUpdatedEvent>::Subscribe({this, [=, this](const auto&) { follow(m_LotteryId); }});
    RedrawOnSync(this, &LotteryMenu::UpdateView);
    LotteryManager::Instance()->OnTimeChanged.Add({this, &LotteryMenu::UpdateTimer});
}

// On the first showing, Started is still false and Init begins the visit. Later, Init clears the
// flag if it comes before the next OnUpdate, so that a visit isn't begun twice.
void LotteryMenu::OnEnabled() { m_IsStale = Started(); }

void LotteryMenu::OnDisabled() { Analytics::DesignEvent("Menu:Lottery:Closed"); }

/// Begins a visit if the menu was shown again without `Init`.
void LotteryMenu::OnUpdate()
{
    if (std::exchange(m_IsStale, false)) BeginVisit();
}

void LotteryMenu::Init(int lotteryId)
{
    m_IsStale = false;
    // For the same lottery, the drawn score is kept, so chances won since the last visit are
    // counted up.
    if (std::exchange(m_LotteryId, lotteryId) != lotteryId) m_Chances->Reset();
    BeginVisit();
}

void LotteryMenu::BeginVisit()
{
    Analytics::DesignEvent("Menu:Lottery:Opened");
    if (m_LotteryId == OnlyHistory) {
        ShowHistory(LotteryHistoryList::Nothing, false);
        if (!Started()) m_MenuAnimator->Play(NormalIntro);
        return;
    }
    // Takes back what OpenRedeemMenu set, now that the player has returned.
    PersistInMemory = false;
    // Also removes a highlight left from an earlier visit.
    m_History->Update();
    ShowEntryPage();
}

void LotteryMenu::ShowEntryPage()
{
    // The history's return button leads here as well. If the menu was opened for the history
    // alone, there is no lottery to go back to, and it closes without an error in the log.
    const auto archived = LotteryManager::Instance()->FindArchived(m_LotteryId);
    if (Lottery()) {
        m_MenuState->SetPage(PAGE_MAIN, Started());
        UpdateView();
        if (!Started()) m_MenuAnimator->Play(NormalIntro);
    } else if (LotteryManager::CanShowLotteryWinners(archived.get())) {
        ShowWinners(*archived);
    } else {
        if (!archived && m_LotteryId != OnlyHistory)
            Log::Error(QStringLiteral("Lottery with id: %1 not found").arg(m_LotteryId));
        Close();
    }
}

// A lottery that isn't over

/// Updates the history, and a lottery that isn't over. Winners never change.
void LotteryMenu::UpdateView()
{
    // A lottery that vanishes during the exit animation would otherwise call Close on a menu that
    // is already going.
    if (IsLeaving()) return;
    m_History->UpdateRows();
    const auto lottery = Lottery();
    if (!lottery) {
        // An archived lottery keeps its winners on screen; only one that is found nowhere closes
        // the menu.
        if (m_LotteryId != OnlyHistory && !LotteryManager::Instance()->FindArchived(m_LotteryId)) Close();
        return;
    }

    // Remembers the subscription as it is drawn now. UpdateTimer compares with it, and as it is
    // set before the call below, the two methods don't call each other endlessly.
    m_IsFilimoActive = UserSession::IsFilimoSubActive();
    const LotteryModel::InfoModel& info = *lottery->Info;
    const EStatus status = lottery->Status;
    const bool isActive = status == EStatus::Active;
    const bool isFinished = status == EStatus::Finished;
    // Must run before UpdatePartnerState, which replaces some of these texts.
    UpdateTexts(*lottery);
    m_MainPageState->SetPage(isActive     ? QStringLiteral("Active")
                             : isFinished ? QStringLiteral("Finished")
                                          : QStringLiteral("InTheQueue"),
                             false);
    if (IsPartners() && !isFinished)
        UpdatePartnerState(isActive);
    else
        m_BottomActionState->SetPage(int(isActive));
    UpdateChances(*lottery);

    // A time is ignored while the status is None. A finished lottery without one counts as 0
    // seconds, so UpdateTimer shows the text for a finished countdown instead of clearing it.
    const auto next = status == EStatus::None ? std::nullopt : info.Next;
    m_ShowsTime = next || isFinished || info.Chance.value_or(0) > 0;
    if (next || isFinished)
        UpdateTimer(m_LotteryId, std::chrono::seconds(next.value_or(0)));
    else
        ShowTime({}, 0);
    emit changed();
}

void LotteryMenu::UpdateTexts(const LotteryModel& lottery)
{
    const LotteryModel::InfoModel& info = *lottery.Info;
    // With the status None, general texts and a fallback banner stand in for the lottery's own.
    const bool isUnknown = lottery.Status == EStatus::None;
    m_Title = isUnknown ? Translate(QStringLiteral("lbl_lottery_title")) : info.Title;
    m_Description = isUnknown ? Translate(QStringLiteral("lbl_lottery_desc")) : info.Desc.trimmed();
    m_Banner = isUnknown ? QStringLiteral("lottery-banner-fallback.png") : info.Banner;
    m_Waiting = Translate(StringIds::Lottery::WaitingForStart);
    m_Summary = info.Summary;
}

/// The lottery is only for those whose subscription runs.
void LotteryMenu::UpdatePartnerState(bool isActive)
{
    namespace Id = StringIds::Lottery;
    // The link is checked first, since the player has to connect the account before renewing can
    // help. With both in place, m_Summary keeps the lottery's own text.
    if (!UserSession::IsFilimoLinked()) {
        m_BottomActionState->SetPage(QStringLiteral("LinkButton"));
        m_Waiting = Translate(Id::WaitingForStartFilimoNotConnected);
        m_Summary = Translate(Id::RunningFilimoNotConnected);
    } else if (!m_IsFilimoActive) {
        m_BottomActionState->SetPage(QStringLiteral("RenewButton"));
        m_Waiting = Translate(Id::WaitingForStartFilimoExpired);
        m_Summary = Translate(Id::RunningFilimoExpired);
    } else {
        m_BottomActionState->SetPage(isActive ? QStringLiteral("RedeemMenuButton")
                                              : QStringLiteral("ActiveSubWaiting"));
        m_Waiting = Translate(Id::WaitingForStartFilimoConnected);
    }
}

void LotteryMenu::UpdateChances(const LotteryModel& lottery)
{
    const bool isActive = lottery.Status == EStatus::Active;
    const bool hasChance = lottery.Info->Chance.value_or(0) > 0;
    // A finished lottery shows the group only if the player has a chance in it, an active one even
    // with 0 chances. The ghost is for a linked player without a subscription, while a partner's
    // lottery runs.
    const bool isShown = isActive || (lottery.Status == EStatus::Finished && hasChance);
    m_ChanceGroupState->SetPage(int(isShown), false);
    if (isShown)
        m_Chances->Show(*lottery.Info,
                        isActive && IsPartners() && UserSession::IsFilimoLinked() && !m_IsFilimoActive);
    if (!hasChance) m_Chances->ShowNone();
}

bool LotteryMenu::IsPartners() const
{
    const auto lottery = Lottery();
    return lottery && lottery->Info->Type == LotteryType::CrossPromotionFilimo;
}

void LotteryMenu::UpdateTimer(int lotteryId, TimeSpan left)
{
    if (lotteryId != m_LotteryId || !IsActive()) return;
    ShowTime(LotteryCountdown(left), int(TotalSeconds(left)));
    // Each tick also notices a subscription that has ended or begun since the last drawing, so
    // that buttons and texts change without an event.
    if (IsPartners() && m_IsFilimoActive != UserSession::IsFilimoSubActive()) UpdateView();
}

void LotteryMenu::ShowTime(const QString& time, int secondsLeft)
{
    m_Time = time;
    m_SecondsLeft = secondsLeft;
    emit timeChanged();
}

// The winners

void LotteryMenu::ShowWinners()
{
    if (const auto lottery = LotteryManager::Instance()->FindArchived(m_LotteryId)) ShowWinners(*lottery);
}

void LotteryMenu::ShowWinners(ArchiveItem& lottery)
{
    m_Title = lottery.Content.Title;
    emit changed();
    const auto& winners = lottery.Content.Winners;
    // The player's own win is shown once, at the first look at this lottery. Later visits, and
    // players who haven't won, get the top winners.
    const auto player = std::ranges::find_if(
        winners, [](const auto& winner) { return LotteryWinnerView::IsPlayer(*winner); });
    if (!lottery.Content.IsSeen && player != winners.end())
        ShowOwnWin(**player);
    else
        ShowTopWinners(lottery.Content);
    // Has to follow the choice above, which reads IsSeen. It also keeps OnLotteryArchived from
    // showing the same winners again.
    LotteryManager::UpdateArchiveItemAsSeen(lottery);
}

void LotteryMenu::ShowOwnWin(const LotteryHistoryItem::Winner& winner)
{
    m_OwnWin->Show(winner);
    m_MenuState->SetPage(PAGE_WON, false);
    m_MenuAnimator->Play(QStringLiteral("WinnerIntro"));
}

void LotteryMenu::ShowTopWinners(const LotteryHistoryItem& lottery)
{
    // The number of views is fixed by the layout: with 3 views, 2 winners hide the third, and of 5
    // winners the last two are left out.
    for (std::size_t i = 0; i < std::size_t(m_TopWinnerViews.size()); ++i) {
        LotteryWinnerView* const view = m_TopWinnerViews[qsizetype(i)];
        SetActive(view, i < lottery.Winners.size());
        if (i < lottery.Winners.size()) view->Show(*lottery.Winners[i]);
    }
    const auto showPage = [this] { m_MenuState->SetPage(PAGE_TOP_WINNERS, false); };
    // A menu that is already on screen needs no entry of its own, so the intro plays at once and
    // the page follows at the end of the frame.
    if (Started()) {
        m_MenuAnimator->Play(TopWinnersIntro);
        DeferredCall::EndOfFrame(this, {this, showPage});
        return;
    }
    // Keeps the page empty until the menu itself has appeared.
    m_MenuState->SetPage(NoPage, false);
    const auto reveal = [this, showPage] {
        // The player may have gone back during the wait. Playing the intro then would replace the
        // exit animation, and IsLeaving would turn false too early.
        if (IsLeaving()) return;
        showPage();
        m_MenuAnimator->Play(TopWinnersIntro);
    };
    // The menu itself appears in the first 0.3 of the intro's 1.4 seconds.
    DeferredCall::WaitForAnimation(this, m_MenuAnimator, {this, reveal}, NormalIntro, {}, 0.214);
}

// The other pages

void LotteryMenu::ShowHistory(int highlightedLottery, bool animate)
{
    Analytics::DesignEvent("Menu:Lottery:History:Opened");
    // Creates the rows before the scrolling looks for one. With Nothing, no row is found and the
    // list stays where it is.
    m_History->Update(highlightedLottery);
    m_MenuState->SetPage(PAGE_HISTORY, animate);
    DeferredCall::SkipFrames(this, 2, {this, [=, this] { m_History->ScrollTo(highlightedLottery); }});
}

void LotteryMenu::ShowDesc()
{
    Analytics::DesignEvent("Menu:Lottery:Info");
    m_MenuState->SetPage(PAGE_DESC, true);
}

void LotteryMenu::OpenRedeemMenu()
{
    // Keeps the menu, so that chances from redeemed cards are counted up when the player comes back.
    PersistInMemory = true;
    VipRoadMenu::Open(true)->OpenRedeemPage();
}

void LotteryMenu::OpenLinkFilimoPopup() { FireAndForget(LinkFilimoPopup::Open()); }

void LotteryMenu::OpenFilimoURL() { PartnerSites::OpenFilimo(); }

// The way out

void LotteryMenu::OnReturnButtonClick()
{
    const QString page = m_MenuState->CurrentPageName();
    // On its way in or out, the menu has no page.
    if (page != PAGE_HISTORY && page != PAGE_DESC) return BackPressed();
    if (page == PAGE_HISTORY) Analytics::DesignEvent("Menu:Lottery:History:Closed");
    // Chooses the page afresh, because the lottery may have moved to the archive while the other
    // page was open.
    ShowEntryPage();
}

// No flag is kept: as soon as another animation plays, the menu no longer counts as leaving.
bool LotteryMenu::IsLeaving() const { return m_MenuAnimator->CurrentState() == NormalOutro; }

static bool BelongsToShow() { return RemoteConfig::FeatureFlag::IsOlvexShowEnabled(); }

/// The menu behind is visible during the exit animation.
static void ShowMenuBehind()
{
    Menu* const menu =
        BelongsToShow() ? static_cast<Menu*>(OlvexShowHubMenu::Instance()) : HomeMenu::Instance();
    // If that menu doesn't exist, the exit animation simply runs with nothing prepared behind it.
    if (!menu) return;
    SetActive(menu, true);
    menu->setScale(1);
    menu->FadeIn();
}

void LotteryMenu::OnBackPressedCustomCode()
{
    // A second press during the exit would start the animation and the input block over again.
    if (IsLeaving()) return;
    ShowMenuBehind();
    // The main page stays visible on the way out, while any other page is taken away.
    if (m_MenuState->CurrentPageName() != PAGE_MAIN) m_MenuState->SetPage(NoPage, true);
    // Has to play before the routine starts, because the routine ends as soon as IsLeaving is
    // false.
    m_MenuAnimator->Play(NormalOutro);
    StartRoutine(BlockUntilGone());
}

/// Blocks all input until the exit animation has ended.
Routine LotteryMenu::BlockUntilGone()
{
    // Lives in the routine, so the input is blocked for as long as the routine waits.
    const InteractionBlock block;
    co_await FrameUntil([this] { return !IsLeaving(); });
}

void LotteryMenu::Close()
{
    // Goes back to the menu the lotteries belong to. From the home menu, the list is opened again
    // on top.
    if (BelongsToShow()) {
        OlvexShowHubMenu::Open(false);
    } else {
        HomeMenu::Open(false);
        LotteryListPopup::Open();
    }
}

// What the server tells meanwhile

void LotteryMenu::OnLotteryArchived(const LotteryArchivedEventManaged& event)
{
    if (event.HistoryItem.Content.Id != m_LotteryId) return;
    // Happens even while the menu is hidden. It stops a running count, since the chances are of no
    // more use once the winners are known.
    m_Chances->Reset();
    // The server may push a lottery whose winners the menu has fetched and shown already.
    if (IsActive() && !IsLeaving() && !event.HistoryItem.Content.IsSeen) ShowWinners();
}

}
