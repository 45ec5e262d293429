#include "Events/Draft/DraftEventMenu.h"

#include "Analytics/Analytics.h"
#include "App.h"
#include "Collection/Draft/DraftRewardInfoPopup.h"
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyBar.h"
#include "Economy/RewardLib.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Home/HomeMenu.h"
#include "Home/Landing/LandingChain.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RemoteConfig.h"
#include "Scene.h"
#include "Settings/Assets.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using namespace std::chrono_literals;
using StringHelper::Translate;
using StringHelper::TranslateTemplate;

void DraftEventMenu::OnCreated()
{
    m_PayButton->OnClickThrottle.Add(this, &DraftEventMenu::PayDraftCost);
    m_PlayButton->OnClickThrottle.Add(this, &DraftEventMenu::PlayBattle);
    m_TabState->ActiveStateChanged.Add({this, &DraftEventMenu::OnTabChanged});
    for (DigitalCardItem* const star : m_Stars) {
        const auto inspect = [star](BaseButton*) {
            DigitalCardInspectPopup::OpenSimple(star->CardID(), 0, star);
        };
        star->Button()->OnClick.Add({this, inspect});
    }
    App::OnEachSecond.Add({this, &DraftEventMenu::LiveUpdate});
    if (m_VM) m_VM->OnUpdated.Add({this, &DraftEventMenu::UpdateView});
    RedrawOnSync(this, &DraftEventMenu::UpdateView);
}

void DraftEventMenu::OnStarted()
{
    if (!HasEvent()) {
        Log::Error("[Draft] No Draft Event Data");
        OnBackPressedCustomCode();
        return;
    }
    Analytics::DesignEvent("Draft:Menu:Open");
    BeginVisit();
}

void DraftEventMenu::OnEnabled()
{
    if (Started()) BeginVisit();
}

/// Runs several times: the menu is kept during a search and a match.
void DraftEventMenu::BeginVisit()
{
    if (!m_IsSummary) m_TabState->SetActiveObject(0);
    UpdateView();
    if (const auto landing = LandingChain::Current())
        FireAndForget(
            landing->OpenLandingMenuFeedbacks(this, QVector3D(TransformHelper::WorldPosition(m_PlayButton))));
}

void DraftEventMenu::LiveUpdate(int)
{
    if (!Started() || !IsActive() || IsSubmitting()) return;
    HasEvent() ? UpdateState() : OnBackPressedCustomCode();
}

void DraftEventMenu::OnBackPressedCustomCode()
{
    if (RemoteConfig::FeatureFlag::IsOlvexShowEnabled())
        OlvexShowHubMenu::Open(true);
    else
        HomeMenu::Open(true);
}

// What is shown

void DraftEventMenu::ResetMenu()
{
    if (!HasEvent()) return;
    m_PrevMenuState.clear();
    m_IsSummary = false;
    m_Standing->Reset();
    m_DeckView->Close();
    m_TabState->SetActiveObject(0);
    UpdateView();
}

/// Shows cards that the player can get. Once the player has a deck, shows its rarest ones.
void DraftEventMenu::ShowStars()
{
    std::vector<int> cards = m_VM->EventData->OlvexShowCards;
    const bool hasDeck = Status() == EDraftDeckStatus::Active || Status() == EDraftDeckStatus::Expired;
    if (hasDeck && m_VM->Deck) {
        const auto rarityOf = [](int id) {
            const auto card = DigitalCard::Get(id);
            return card ? int(card->Rarity()) : 0;
        };
        cards = m_VM->Deck->Cards;
        std::ranges::stable_sort(cards, std::greater(), rarityOf);
        cards.resize(std::min(cards.size(), std::size_t(m_Stars.size())));
    }
    for (int i = 0; i < m_Stars.size() && !cards.empty(); ++i) {
        const int card = cards[std::size_t(i) * cards.size() / std::size_t(m_Stars.size())];
        if (m_Stars[i]->CardID() != card) m_Stars[i]->SetCard(card);
    }
}

void DraftEventMenu::UpdateView()
{
    if (!HasEvent() || IsSubmitting()) return;
    UpdateState();
    if (m_TabState->ActiveIndex() == LeaderboardTabIndex) ShowLeaderboard(false);
    if (m_DeckView->IsActive()) OpenDeckView();
}

/// Updates what changes as time passes.
void DraftEventMenu::UpdateState()
{
    const DraftEvent& event = *m_VM->EventData;
    if (std::exchange(m_EventId, event.Id) != event.Id) return ResetMenu();
    if (IsActive()) m_Standing->Show(m_VM->UserData->Leaderboard);
    if (event.Status == EDraftEventStatus::Summary || m_Player->ServerTime() >= event.SummaryStartTime + 2s)
        return ShowSummary();

    UpdateTime();
    ShowStars();
    const QString state = StateNow();
    // A player who is still drafting may finish the deck.
    const bool keepsDrafting =
        m_PrevMenuState == "Draft" && state == "Finished" && Status() == EDraftDeckStatus::Payed;
    if (!state.isEmpty() && !keepsDrafting) ShowState(state);
    emit changed();
}

void DraftEventMenu::ShowState(const QString& state)
{
    m_MenuState->SetPage(state, false);
    if (state == "Active") UpdateActiveState();
    if (state == m_PrevMenuState) {
        if (state == "Draft") m_Drafting->FollowDeck();
        return;
    }
    if (state == "Draft") {
        m_TabState->SetActiveObject(0);
        if (!m_Drafting) MakePicks();
        if (!m_Drafting->UpdateDraftingState(m_VM)) return;
    }
    m_PrevMenuState = state;
}

void DraftEventMenu::MakePicks()
{
    m_Drafting = Instantiate<DraftingArea>(QUrl("qrc:/qt/qml/Olvex/Screens/DraftPicks.qml"), m_PicksRoot);
    m_Drafting->OnSubmitted.Add({this, &DraftEventMenu::UpdateView});
    m_Drafting->OnRejected.Add({this, &DraftEventMenu::ResetMenu});
    m_Drafting->OnDeckWanted.Add({this, &DraftEventMenu::OpenDeckView});
}

/// Empty for an unknown status.
QString DraftEventMenu::StateNow() const
{
    const DraftEvent& event = *m_VM->EventData;
    if (event.Status == EDraftEventStatus::InQueue) return QStringLiteral("PreStart");
    const DateTime lockDown = std::min(event.BattleLockDownTime, event.DraftLockDownTime);
    const auto until = [this](DateTime limit, const char* before, const char* after) {
        return QString::fromLatin1(m_Player->ServerTime() < limit ? before : after);
    };
    switch (Status()) {
    case EDraftDeckStatus::Payed: return until(lockDown, "Draft", "Finished");
    case EDraftDeckStatus::Active: return until(event.BattleLockDownTime, "Active", "Finished");
    case EDraftDeckStatus::Idle: return until(lockDown, "Idle", "IdleFinished");
    case EDraftDeckStatus::Expired: return until(lockDown, "Active", "Finished");
    }
    return {};
}

void DraftEventMenu::ShowSummary()
{
    m_IsSummary = true;
    m_PrevMenuState.clear();
    m_TabState->SetActiveObject(LeaderboardTabIndex);
    emit changed();
}

void DraftEventMenu::UpdateTime()
{
    const DraftEvent& event = *m_VM->EventData;
    const bool isQueued = event.Status == EDraftEventStatus::InQueue;
    m_TimeLabel =
        Translate(isQueued ? StringIds::Draft::TimerLabelPreStart : StringIds::Draft::TimerLabelRunning);
    const TimeSpan left = (isQueued ? event.StartTime : event.SummaryStartTime) - m_Player->ServerTime();
    m_Time = left > 0s ? StringHelper::TranslateTimeSpanWithNames(left, 2) : QStringLiteral("-");
}

QUrl DraftEventMenu::CostIcon() const
{
    const auto* const info =
        HasEvent() ? RewardLib::Get().GetRewardInfo(m_VM->EventData->DraftCostType) : nullptr;
    return info ? Assets::Url(info->Icon) : QUrl();
}

void DraftEventMenu::UpdateActiveState()
{
    const DraftUserState& state = *m_VM->UserData->State;
    const DraftEvent& event = *m_VM->EventData;
    const bool canPlay = state.PlayCount < event.PlayCountLimit;
    const bool canLose = state.LostCount < event.LossCountLimit;
    namespace Id = StringIds::Draft;
    m_ActiveState->SetPage(
        Status() == EDraftDeckStatus::Active ? QStringLiteral("Normal") : QStringLiteral("Expired"), false);
    m_Caption = Translate(!canPlay   ? Id::ActiveStateCaptionRoundMaxed
                          : !canLose ? Id::ActiveStateCaptionLostMaxed
                                     : Id::ActiveStateCaption);
    const auto count = [](const QString& id, int number, int limit) {
        return TranslateTemplate(id,
                                 {{"{NUM1}", QString::number(number)}, {"{NUM2}", QString::number(limit)}});
    };
    m_PlayCount = canLose || !canPlay ? count(canPlay ? Id::PlayCount : Id::PlayCountMaxed, state.PlayCount,
                                              event.PlayCountLimit)
                                      : QString();
    m_LostCount =
        canPlay ? count(canLose ? Id::LostCount : Id::LostCountMaxed, state.LostCount, event.LossCountLimit)
                : QString();
}

// The table

void DraftEventMenu::OnTabChanged(int tabIndex)
{
    if (tabIndex == LeaderboardTabIndex) ShowLeaderboard(true);
}

void DraftEventMenu::ShowLeaderboard(bool isAnother)
{
    if (!HasEvent()) return;
    LeaderboardView::Entries rows;
    if (const auto& table = m_VM->Leaderboard)
        rows.assign(table->TopPlayerScores.begin(), table->TopPlayerScores.end());
    m_LeaderboardView->Init(std::move(rows), isAnother);
    auto& before = m_Standing->PlaceBeforeClimb;
    if (before && m_LeaderboardView->ShowClimb(before->Rank)) before.reset();
}

void DraftEventMenu::OpenRewardInfo() { DraftRewardInfoPopup::Open(); }

// What the player does

Task<> DraftEventMenu::PayDraftCost(BaseButton*)
{
    if (!HasEvent()) co_return;
    const EResourceType resource = m_VM->EventData->DraftCostType;
    const int cost = m_VM->EventData->DraftCost;
    if (m_Player->Economy->Wallet->GetAmount(resource) < cost) {
        DialogPopup::Info(Translate(QStringLiteral("not_enough_resources_title")),
                          Translate(QStringLiteral("not_enough_resources_content")));
        Analytics::DesignEvent("Draft:Enter:Fail");
        co_return;
    }
    EconomyBar::Instance()->UpdateForOptimisticPayment(
        {{resource, cost}}, QVector3D(TransformHelper::WorldPosition(m_PayButton)));
    co_await m_VM->PayDraftCost();
    // The player is in the table now.
    m_VM->MarkTableStale();
    Analytics::DesignEvent("Draft:Enter:Success");
}

Task<> DraftEventMenu::PlayBattle(BaseButton*)
{
    const auto report = [](const MatchMakeRequestResult& result) {
        if (result.Status == MatchMakeRequestResult::EMatchRequestStatus::Success)
            Analytics::DesignEvent("Draft:Matchmake:Started");
    };
    co_await MatchMakingMenu::RequestMatch(
        [channel = m_Player->BattleMakerChannel] { return channel->RequestDraftMatch(); }, report);
}

}
