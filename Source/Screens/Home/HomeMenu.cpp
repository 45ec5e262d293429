#include "Home/HomeMenu.h"

#include "Analytics/Analytics.h"
#include "AppFlow/AgePopup.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyExtensions.h"
#include "EventHub.h"
#include "Events/DraftEventViewModel.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Home/Landing/LandingChain.h"
#include "Home/Landing/WaitForTurn.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RemoteConfig.h"
#include "Progression/Roads/LevelName.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Sound/SoundManager.h"
#include "Storage/RemoteSave.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;
using EStatus = MatchMakeRequestResult::EMatchRequestStatus;

// The `DialogType` of the question about a friend's challenge, and of the news that it is over.

static QString QuestionAbout(int friendId) { return "FriendlyMatchRequest" + QString::number(friendId); }
static QString NewsAbout(int friendId) { return "FriendlyMatchEnd" + QString::number(friendId); }

/// False if there is none.
static bool CloseDialog(const QString& type)
{
    const auto dialogs = UIManager::Instance()->FindPopups([&](Popup* popup) {
        const auto* const dialog = dynamic_cast<DialogPopup*>(popup);
        return dialog && dialog->DialogType() == type;
    });
    for (Popup* const dialog : dialogs) dialog->Close();
    return !dialogs.empty();
}

void HomeMenu::OnCreated()
{
    m_BattleButton->OnClickThrottle.Add(this, &HomeMenu::Battle);
    const auto update = [this](const auto&) { emit changed(); };
    EventHub<AvatarChangedEvent>::Subscribe({this, update});
    EventHub<UsernameChangedEvent>::Subscribe({this, update});
    EventHub<RoadLevelChangedEvent>::Subscribe({this, update});
    EventHub<RewardClaimedEvent>::Subscribe({this, update});
    RedrawOnSync(this, &HomeMenu::Draw);
    EventHub<FilimoLinkUpdatedEvent>::Subscribe({this, [this](const auto&) { UpdateEventButtons(); }});
    EventHub<FriendlyMatchRequestedEvent>::Subscribe({this, &HomeMenu::OnFriendlyMatchRequested});
    EventHub<FriendlyMatchCancelledEvent>::Subscribe({this, &HomeMenu::OnFriendlyMatchCancelled});
    EventHub<FriendlyMatchTimeOutEvent>::Subscribe({this, &HomeMenu::OnFriendlyMatchTimedOut});
    RemoteSave::TrySavePendings(UserSession::LoginEnd());
}

void HomeMenu::GoTo(const QString& screen, bool animate)
{
    if (screen.endsWith(QLatin1String("Popup"))) {
        UIManager::Instance()->OpenPopup(screen);
    } else {
        UIManager::Instance()->SetMenu(screen, animate);
    }
}

void HomeMenu::OnStarted()
{
    Analytics::DesignEvent("HomeOpened");
    EconomyBar::Instance()->SetScoreElement(m_TrophyRoadPreview->GetScoreElement());
    m_TrophyRoadPreview->Init(EconomyBar::Instance()->State());
    // The home screen appears while the stadium of the loading screen disappears.
    if (!TransitionAnimator) return;
    TransitionAnimator->SetSpeed(0);
    const auto comeIn = [this] { TransitionAnimator->SetSpeed(1); };
    UIManager::Instance()->CallOnLoadingTransitionTime({this, comeIn}, 0.9);
}

void HomeMenu::UpdateView()
{
    SoundManager::Instance()->PlayMusicSolo(SoundManager::GeneralMusic);
    Draw();
    const auto landing = LandingChain::Current();
    if (!landing) return;
    const auto askAgain = [this] { TryShowFriendlyMatchRequest(); };
    FireAndForget(landing->OpenLandingMenuFeedbacks(
        this, QVector3D(TransformHelper::WorldPosition(m_BattleButton)), {this, askAgain}));
}

void HomeMenu::Draw()
{
    if (const auto player = UserProfile::Current()) m_Player = player;
    SetActive(m_AgeButton,
              !GlobalData::Get().FeatureFlags.DisableAgeProvinceButton && !m_Player->UserInfo.HasAgeProvince);
    UpdateEventButtons();
    emit changed();
}

void HomeMenu::UpdateEventButtons()
{
    using Flag = RemoteConfig::FeatureFlag;
    const auto draft = m_Player->Economy->DraftEventViewModel;
    const bool hasDraft = draft && draft->EventData;
    const auto contests = m_Player->Economy->OlvexShowEventViewModel;
    const bool hasCampaign = contests && contests->HasActivePromotion();
    SetActive(m_DraftEventButton, !Flag::IsOlvexShowEnabled() && hasDraft);
    SetActive(m_OlvexShowButton, Flag::IsOlvexShowEnabled() && contests);
    SetActive(m_PromotionButton, Flag::IsPromotionEnabled() && hasCampaign);
    SetActive(m_LotteryButton, !Flag::IsPromotionEnabled() && Flag::IsLotteryEnabled());
}

void HomeMenu::ShowHiddenButtons()
{
    for (BaseButton* const button : {m_ScenarioButton, m_SpectateButton, m_DigiKalaButton})
        SetActive(button, true);
}

QString HomeMenu::UserLevelName() const { return LevelName(m_Player->Economy->LevelRoad->UserLevel); }

bool HomeMenu::HasClaimableReward() const
{
    return EconomyExtensions::HasClaimableReward(*m_Player->Economy->LevelRoad);
}

bool HomeMenu::HasVipReward() const
{
    return EconomyExtensions::HasClaimableReward(*m_Player->Economy->VipRoad);
}

void HomeMenu::OpenAgePopup()
{
    AgePopup::Open({this, [this] { SetActive(m_AgeButton, false); }});
}

// Matches

Task<> HomeMenu::Battle(BaseButton*)
{
    if (m_Player->BattleRewardSummary->RewardableBattleInThisCycle <= 0) {
        const auto answer =
            co_await DialogPopup::YesOrNo(Translate(QStringLiteral("battle_has_no_reward_prompt_title")),
                                          Translate(QStringLiteral("battle_has_no_reward_prompt_content")));
        if (answer != DialogPopup::Yes) co_return;
    }
    co_await RequestBattle();
}

Task<> HomeMenu::RequestBattle()
{
    const auto player = UserProfile::Current();
    const int deck = player->ActiveDeckPreset()->DeckId + 1;
    const auto report = [deck](const MatchMakeRequestResult& result) {
        QString event;
        if (result.Status == EStatus::Success) event = QStringLiteral("Start");
        if (result.Status == EStatus::InvalidDeck) event = QStringLiteral("IncompleteDeck");
        if (result.Status == EStatus::Rejoin) event = QStringLiteral("Rejoin");
        if (!event.isEmpty())
            Analytics::DesignEvent(QStringLiteral("Matchmaking:Normal:%1:%2").arg(event).arg(deck));
    };
    co_await MatchMakingMenu::RequestMatch([player] { return player->BattleMakerChannel->Request(); },
                                           report);
}

// Challenges

bool HomeMenu::TryShowFriendlyMatchRequest()
{
    const std::vector<int> challengers = m_Player->BattleMakerChannel->Challengers();
    for (const int friendId : challengers)
        if (!m_Challengers.contains(friendId)) FireAndForget(AskAboutFriendlyMatch(friendId));
    return !challengers.empty();
}

void HomeMenu::OnFriendlyMatchRequested(const FriendlyMatchRequestedEvent& event)
{
    CloseDialog(NewsAbout(event.Id));
    if (!m_Challengers.contains(event.Id)) FireAndForget(AskAboutFriendlyMatch(event.Id));
}

Task<> HomeMenu::AskAboutFriendlyMatch(int friendId)
{
    m_Challengers.insert(friendId);
    const auto channel = m_Player->BattleMakerChannel;
    std::optional<DialogPopup::EButtons> answer;
    // A question that is closed without an answer comes again if the friend still waits: a challenge may
    // follow right after one that was cancelled.
    while (!answer) {
        const bool isTurn = co_await WaitForTurn(this, true);
        // A player who has left the home screen, or follows a lesson, is asked on the next landing.
        if (!isTurn || !channel->HasChallenger(friendId)) {
            m_Challengers.erase(friendId);
            co_return;
        }
        const QString text = Translate(QStringLiteral("msg_friendly_match_requested"))
                                 .replace("{0}", m_Player->GetFriendName(friendId));
        answer = co_await DialogPopup::YesOrNo(Translate(QStringLiteral("title_friendly_match_requested")),
                                               text, {}, QuestionAbout(friendId));
    }
    m_Challengers.erase(friendId);
    // The player may have said yes to another friend, who comes first.
    if (answer == DialogPopup::Yes && !MatchMakingMenu::IsRequesting()) {
        const auto result = co_await MatchMakingMenu::RequestMatch(
            [=] { return channel->AcceptFriendlyMatch(friendId); }, {}, friendId);
        // After a lost connection, the friend may still wait. But a server that has failed may fail again.
        const bool isConnected = channel->State() == RealtimeChannel::EState::Connected;
        if (!result && !isConnected) TryShowFriendlyMatchRequest();
    } else {
        channel->DeclineFriendlyMatch(friendId);
    }
}

void HomeMenu::OnFriendlyMatchCancelled(const FriendlyMatchCancelledEvent& event)
{
    WithdrawFriendlyMatch(event.Id, QStringLiteral("title_friendly_match_cancelled"),
                          QStringLiteral("msg_friendly_match_cancelled"));
}

void HomeMenu::OnFriendlyMatchTimedOut(const FriendlyMatchTimeOutEvent& event)
{
    WithdrawFriendlyMatch(event.Id, QStringLiteral("title_friendly_match_timeout"),
                          QStringLiteral("msg_friendly_match_timeout"));
}

/// Closes only the question about this friend.
void HomeMenu::WithdrawFriendlyMatch(int friendId, const QString& titleId, const QString& textId)
{
    if (CloseDialog(QuestionAbout(friendId)))
        DialogPopup::Info(Translate(titleId), Translate(textId), {}, NewsAbout(friendId));
}

}
