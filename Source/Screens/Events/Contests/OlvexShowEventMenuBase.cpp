#include "Events/Contests/OlvexShowEventMenuBase.h"

#include "App.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "Events/OutsideLinks.h"
#include "Manager/RedrawOnSync.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::TranslateTemplate;

static const QString Unknown = QStringLiteral("-");

void OlvexShowEventMenuBase::OnCreated()
{
    m_TabState->ActiveStateChanged.Add({this, &OlvexShowEventMenuBase::OnTabChanged});
    m_VM->OnUpdated.Add({this, &OlvexShowEventMenuBase::Follow});
    const auto follow = [this](const OlvexShowEventStatusChangeEvent& change) { Follow(change.EventId); };
    EventHub<OlvexShowEventStatusChangeEvent>::Subscribe({this, follow});
    RedrawOnSync(this, &OlvexShowEventMenuBase::UpdateView);
    App::OnEachSecond.Add({this, &OlvexShowEventMenuBase::LiveUpdate});
}

void OlvexShowEventMenuBase::Init(EventRecord event)
{
    m_Data = std::move(event);
    m_IsListNew = true;
    m_ShownScore = 0;
    OpenTab(LeaderboardTabIndex);
    UpdateView();
}

void OlvexShowEventMenuBase::OnEnabled()
{
    m_ShownScore = 0;
    UpdateView();
}

void OlvexShowEventMenuBase::Follow(int eventId)
{
    if (m_Data && m_Data->Id == eventId && IsActive()) UpdateView();
}

void OlvexShowEventMenuBase::LiveUpdate(int)
{
    if (!m_Data || !IsActive()) return;
    UpdateTime();
    emit changed();
}

void OlvexShowEventMenuBase::OpenWatchUrl() { OutsideLinks::Open(OutsideLinks::WatchVideo()); }
bool OlvexShowEventMenuBase::HasVideo() { return !OutsideLinks::WatchVideo().isEmpty(); }

// What is shown

std::shared_ptr<LeaderboardDto> OlvexShowEventMenuBase::Leaderboard() const
{
    const auto* const table = m_Data ? m_VM->Leaderboards.Find(m_Data->Id) : nullptr;
    return table ? *table : nullptr;
}

std::shared_ptr<EventWinnersDto> OlvexShowEventMenuBase::WinnerData() const
{
    const auto* const winners = m_Data ? m_VM->Winners.Find(m_Data->Id) : nullptr;
    return winners ? *winners : nullptr;
}

std::shared_ptr<EventWinnerItemDto> OlvexShowEventMenuBase::OwnPlace() const
{
    const auto& winners = WinnerData()->Winners;
    const auto own =
        std::ranges::find(winners, m_Player->Id(), [](const auto& winner) { return winner->UserId; });
    return own == winners.end() ? nullptr : *own;
}

QString OlvexShowEventMenuBase::StateNow() const
{
    using enum EOlvexShowEventStatus;
    const EOlvexShowEventStatus status = m_Data->Status;
    const bool hasWinners = WinnerData() != nullptr;
    if (status == InQueue || status == Running) return QStringLiteral("Running");
    if (status == Result && hasWinners)
        return OwnPlace() ? QStringLiteral("Winner") : QStringLiteral("NotWinner");
    if (hasWinners || (status != EOlvexShowEventStatus::End && status != Result)) return {};
    const auto table = Leaderboard();
    return table && table->UserEntry->Score > 0 ? QStringLiteral("Finished")
                                                : QStringLiteral("FinishedNoScore");
}

void OlvexShowEventMenuBase::UpdateView()
{
    if (!m_Data) return;
    const QString state = StateNow();
    if (state.isEmpty()) {
        Log::Error(QStringLiteral("[Show] Contest %1 can't have the status %2.")
                       .arg(m_Data->Id)
                       .arg(EnumName(m_Data->Status)));
        UIManager::Instance()->PopMenu(this, false);
        return;
    }
    m_State->SetPage(state, false);
    if (!IsRunning() && m_TabState->ActiveIndex() != LeaderboardTabIndex) OpenTab(LeaderboardTabIndex);
    m_Prize = state == "Winner" ? OwnPlace()->Prize : QString();
    UpdateTime();
    ShowGlow();
    if (m_TabState->ActiveIndex() == LeaderboardTabIndex) ShowPlaces();
    emit changed();
}

void OlvexShowEventMenuBase::UpdateTime()
{
    const TimeSpan left = m_Data->EndTime - m_Player->ServerTime();
    const bool isOver = m_Data->Status == EOlvexShowEventStatus::Result || left <= TimeSpan();
    m_Time = isOver ? QString() : StringHelper::TranslateTimeSpanWithNames(left, 2);
}

void OlvexShowEventMenuBase::ShowGlow()
{
    const auto table = Leaderboard();
    const int score = table ? table->UserEntry->Score : 0;
    const bool counts = m_Data->Status == EOlvexShowEventStatus::Running && score > 0;
    SetActive(m_ScoreGlow, counts);
    if (counts && std::exchange(m_ShownScore, score) < score)
        FindComponent<Animator>(m_ScoreGlow)->SetTrigger(QStringLiteral("Increase"));
}

void OlvexShowEventMenuBase::OnTabChanged(int tabIndex)
{
    m_IsListNew = true;
    if (m_Data && tabIndex == LeaderboardTabIndex) ShowPlaces();
}

void OlvexShowEventMenuBase::ShowPlaces()
{
    const auto winners = m_Data->Status == EOlvexShowEventStatus::Result ? WinnerData() : nullptr;
    const auto table = Leaderboard();
    SetActive(m_LeaderboardView, !winners);
    SetActive(m_WinnersView, winners != nullptr);
    const bool isNew = std::exchange(m_IsListNew, false);
    if (winners)
        m_WinnersView->Init(winners->Winners, isNew);
    else
        m_LeaderboardView->Init(table ? table->TopEntries : LeaderboardView::Entries(), isNew);
}

bool OlvexShowEventMenuBase::IsWeekly() const
{
    return m_Data && (m_Data->EventType == EOlvexShowEventType::Weekly ||
                      m_Data->EventType == EOlvexShowEventType::WorldCupWeekly);
}

QString OlvexShowEventMenuBase::ScoreText() const
{
    const auto table = Leaderboard();
    return table ? QString::number(table->UserEntry->Score) : Unknown;
}

QString OlvexShowEventMenuBase::RankText() const
{
    const auto table = Leaderboard();
    const bool hasRank = table && table->UserEntry->Rank > 0;
    return TranslateTemplate(StringIds::OlvexShow::UseRank,
                             {{"{NUM}", hasRank ? QString::number(table->UserEntry->Rank) : Unknown}});
}

QVariantList OlvexShowEventMenuBase::Actions() const
{
    QVariantList actions;
    if (!m_Data) return actions;
    for (const auto& [action, score] : m_VM->ScoreSetting) {
        const int points = score->Of(m_Data->EventType);
        if (points > 0 && CanShowScoreItem(action))
            actions << QVariantMap{{"action", EnumName(action)}, {"points", points}};
    }
    return actions;
}

/// The partner shop that sells these cards is only shown to players with a linked account.
bool OlvexShowEventMenu::CanShowScoreItem(EOlvexShowEventActions action) const
{
    return action != EOlvexShowEventActions::DigikalaCardRedeemed || UserSession::IsFilimoLinked();
}

}
