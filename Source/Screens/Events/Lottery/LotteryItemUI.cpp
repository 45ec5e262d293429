/*
 * Shows one lottery as a tile that follows its lottery by id. Init subscribes to the events, and
 * those with this id lead to UpdateView, which reads the lottery anew from the manager, first
 * among the current ones and then in the archive. It picks one page for the state and another for
 * the score. The countdown alone takes the shorter way through OnTimeChanged.
 */
#include "Events/Lottery/LotteryItemUI.h"

#include "EventHub.h"
#include "Events/Lottery/LotteryCountdown.h"
#include "Scene.h"

#include <cmath>

namespace OlvexApp {

// Names a page in both selectors, for the state and for the score.
static const QString Active = QStringLiteral("Active");
static const QString Result = QStringLiteral("Result");

LotteryItemUI* LotteryItemUI::Init(int lotteryId, int place, Handler<int> onClick)
{
    m_LotteryId = lotteryId;
    m_Place = place;
    OnClick.Add({this, [=, this](BaseButton*) { onClick(m_LotteryId); }});
    LotteryManager::Instance()->OnTimeChanged.Add({this, &LotteryItemUI::OnTimeChanged});
    const auto onState = [this](const auto& event) { Follow(event.Lottery->Info->Id); };
    const auto onProgress = [this](const auto& event) { Follow(event.LotteryId); };
    const auto onArchived = [this](const auto& event) { Follow(event.HistoryItem.Content.Id); };
    EventHub<LotteryStateUpdatedEventManaged>::Subscribe({this, onState});
    EventHub<LotteryProgressUpdatedEventManaged>::Subscribe({this, onProgress});
    EventHub<LotteryArchivedEventManaged>::Subscribe({this, onArchived});
    UpdateView();
    return this;
}

void LotteryItemUI::Follow(int lotteryId)
{
    if (lotteryId == m_LotteryId) UpdateView();
}

// A lottery with the status None gets the same page as an archived one.
static QString PageOf(LotteryModel::EStatus status)
{
    switch (status) {
    case LotteryModel::EStatus::InTheQueue: return QStringLiteral("Upcoming");
    case LotteryModel::EStatus::Active: return Active;
    case LotteryModel::EStatus::Finished: return QStringLiteral("Finished");
    case LotteryModel::EStatus::None: break;
    }
    return Result;
}

/// Empty when the tile shows no score.
static QString ScorePageOf(const LotteryModel* lottery, const QString& page)
{
    // Must come first: an archived lottery has the page Result and is passed as null, and the
    // lines below read from it.
    if (page == Result) return {};
    const bool isPartners = lottery->Info->Type == LotteryType::CrossPromotionFilimo;
    if (isPartners && !UserSession::IsFilimoLinked()) return QStringLiteral("FilimoNoLink");
    // A missing link or subscription outranks the chances, even in a running lottery. A partner's
    // lottery that hasn't started shows "FilimoActive" while the player has no chance; another one
    // shows no score then.
    if (isPartners && !UserSession::IsFilimoSubActive()) return QStringLiteral("FilimoNoSub");
    if (page == Active || lottery->Info->Chance.value_or(0) > 0) return Active;
    return isPartners ? QStringLiteral("FilimoActive") : QString();
}

void LotteryItemUI::UpdateView()
{
    const auto lottery = LotteryManager::Instance()->Find(m_LotteryId);
    const auto archived = lottery ? nullptr : LotteryManager::Instance()->FindArchived(m_LotteryId);
    if (!lottery && !archived) {
        Log::Error(QStringLiteral("[LotteryItemUI] Lottery %1 not found in active or archived lotteries.")
                       .arg(m_LotteryId));
        // The list popup drops a tile that is gone at its next update.
        return Destroy(this);
    }
    const QString page = lottery ? PageOf(lottery->Status) : Result;
    m_Glows = (lottery ? lottery->Info->Type : archived->Content.Type) == LotteryType::CrossPromotionFilimo;
    m_Title = lottery ? lottery->Info->Title : archived->Content.Title;
    if (lottery && lottery->Info->Next) m_Time = LotteryCountdown(std::chrono::seconds(*lottery->Info->Next));
    // Only a new page restarts the timers; a mere change of the chances leaves them running.
    if (std::exchange(m_Page, page) != page) {
        m_LotteryState->SetPage(page);
        // The start point is a fraction of the animation: place 3 starts at 0.45, and place 8 at
        // 0.2, since 1.2 wraps round.
        for (Animator* const timer : m_TimerAnimators)
            if (timer->IsActive()) timer->Play(QStringLiteral("Timer_Active"), std::fmod(0.15 * m_Place, 1));
    }
    const QString score = ScorePageOf(lottery.get(), page);
    SetActive(m_ScoreState, !score.isEmpty());
    if (!score.isEmpty()) m_ScoreState->SetPage(score);
    if (score == Active) m_Chance = QString::number(lottery->Info->Chance.value_or(0));
    emit changed();
}

void LotteryItemUI::OnTimeChanged(int lotteryId, TimeSpan left)
{
    if (lotteryId != m_LotteryId) return;
    m_Time = LotteryCountdown(left);
    emit changed();
}

}
