#include "Home/Landing/LandingChain.h"

#include "Battle/BattleEngineHelper.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyBar.h"
#include "Economy/IRewardPopups.h"
#include "Economy/ResourceAnimationSettings.h"
#include "EventHub.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Lottery/LotteryMenu.h"
#include "FrameWait.h"
#include "Home/Landing/BattleStartUserState.h"
#include "Home/Landing/WaitForTurn.h"
#include "Home/Rating/RateUsPopup.h"
#include "JsonHelper.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchmakingSync.h"
#include "Messages/Messenger.h"
#include "Networking/RemoteConfig.h"
#include "Offers/OfferHelper.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/LevelUpPopup.h"
#include "Progression/Pages/RewardsPagePopup.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"
#include "TutorialFlags.h"

namespace OlvexApp {

using ELobbyRoom = BattleStreamState::ELobbyRoom;

static const QString HomeMenuName = QStringLiteral("HomeMenu");

void LandingService::Init()
{
    EventHub<UserLoginEvent>::Subscribe({this, &LandingService::OnUserLogin});
    EventHub<UserLogoutEvent>::Subscribe({this, &LandingService::OnUserLogout});
    EventHub<MatchStartEvent>::Subscribe(&BattleStartUserState::OnMatchStart);
}

void LandingChain::ReturnFromBattle(bool animate, std::optional<MatchResultData> data)
{
    const bool isDraft = data && data->MatchType == ELobbyRoom::Draft;
    if (s_Current) s_Current->m_BattleResult = std::move(data);
    SoundManager::Instance()->PlayMusicSolo(SoundManager::GeneralMusic);
    UIManager::Instance()->SetMenu(isDraft ? QStringLiteral("DraftEventMenu") : HomeMenuName, animate);
}

/// Ends with the manager, since that is its first argument.
static Task<> WaitForScreen(UIManager& manager)
{
    co_await manager.WaitForLoadingTransition();
    co_await FrameUntil([&] { return !manager.ChangingMenu(); });
    co_await NextFrame(2);
}

Task<> LandingChain::OpenLandingMenuFeedbacks(QPointer<Menu> landing, QVector3D battleRewardSource,
                                              Handler<> additionalFeedback)
{
    try {
        const auto outcome = co_await HandleLastBattleResult(landing, battleRewardSource);
        co_await ShowNews({landing, outcome});
    } catch (const Exception&) {
        // A friend who waits is asked about all the same.
        Log::CurrentException();
    }
    if (co_await WaitForTurn(landing)) additionalFeedback();
}

// What the battle has brought

static ResourceAmounts RewardsOf(const MatchRewardDTO& reward)
{
    ResourceAmounts rewards;
    for (const auto& item : reward.Items) {
        if (!IsResource(item->ResourceType)) {
            Log::Error(
                QStringLiteral("A battle has brought the unknown resource %1.").arg(int(item->ResourceType)));
        } else if (item->Amount + item->VipAmount > 0) {
            rewards[item->ResourceType] = item->Amount + item->VipAmount;
        }
    }
    return rewards;
}

Task<std::optional<EMatchResult>> LandingChain::HandleLastBattleResult(QPointer<Menu> landing,
                                                                       QVector3D source)
{
    const auto data = std::exchange(m_BattleResult, {});
    if (!data) co_return std::nullopt;
    // The server's wallet already has the rewards, ours only once they are shown: don't compare them until
    // then.
    const auto hold = m_Player->Economy->HoldWallet();
    const std::shared_ptr<const WalletDTO> wallet = m_Player->Economy->Wallet;
    co_await WaitForScreen(*UIManager::Instance());
    if (const auto prediction = ReadRewardPrediction(data->Result, data->IsPlayerA)) {
        const auto& scores = data->Result.ScoreboardDto;
        const bool hasGoals = scores.PlayerStatsDtoA.Goals + scores.PlayerStatsDtoB.Goals > 0;
        ResourceAmounts rewards;
        if (hasGoals && prediction->Reward && !prediction->Reward->Items.empty()) {
            rewards = RewardsOf(*prediction->Reward);
            m_Player->BattleRewardSummary->RewardableBattleInThisCycle =
                prediction->Reward->RemainingRewardableBattle;
        }
        if (data->MatchType != ELobbyRoom::Draft) co_await ShowTrophies(landing, *data, *prediction);
        const auto pay = [=, economy = m_Player->Economy](const Handler<>& arrived) {
            // A gift may have come first. A wallet that was fetched for it has the rewards already.
            const bool isPaid = economy->Wallet != wallet;
            EconomyBar::Instance()->UpdateForOptimisticReward(rewards, source, isPaid, arrived);
        };
        // Until they are shown, the client refreshes no data.
        if (co_await WaitForTurn(landing, true))
            co_await ShowRewards(pay);
        else
            pay({});
    }
    co_await data->FetchProfileStats;
    const auto isOpen = [landing] {
        const UIManager* const manager = UIManager::Instance();
        return manager && manager->CurrentMenu() == landing;
    };
    EventHub<BattleResultFeedbackFinishedEvent>::Publish({isOpen});
    co_return BattleEngineHelper::MatchResult(data->Result, data->IsPlayerA);
}

Task<> LandingChain::ShowTrophies(QPointer<Menu> landing, MatchResultData data,
                                  MatchRewardPredictionDTO prediction)
{
    const EMatchResult outcome = BattleEngineHelper::MatchResult(data.Result, data.IsPlayerA);
    const int trophies = TrophiesAfter(prediction, outcome);
    if (trophies == prediction.CurrentTrophy) co_return;
    if (LeadsToNewArena(prediction, outcome, *m_Player->Economy->TrophyRoad)) {
        const int before = m_NewArena ? m_NewArena->TrophiesBefore : prediction.CurrentTrophy;
        m_NewArena = {before, trophies};
        if (co_await WaitForTurn(landing)) co_await ShowNewArena({landing});
    }
    co_await data.FetchTrophyRoad;
    // The road may still have to be loaded, but the player sees the trophies now.
    if (m_Player->IsStale(ESyncedEntry::TrophyRoad))
        m_Player->Economy->TrophyRoad->UserCurrentScore = trophies;
}

Task<> LandingChain::ShowRewards(std::function<void(const Handler<>& arrived)> pay)
{
    const ResourceAnimationSettings& settings = ResourceAnimationSettings::Singleton();
    const InteractionBlock block;
    co_await FrameSeconds(settings.battleRewardAnimDelayBefore);
    const auto hasArrived = std::make_shared<bool>(false);
    pay([hasArrived] { *hasArrived = true; });
    co_await FrameUntil([hasArrived] { return *hasArrived; });
    co_await FrameSeconds(settings.battleRewardAnimDelayAfter);
}

// Announcements

Task<> LandingChain::ShowNews(Landing landing)
{
    static constexpr std::array steps{
        &LandingChain::PromoteAfterLosses, &LandingChain::ShowNewArena,    &LandingChain::ShowNewLevel,
        &LandingChain::ShowTrophyRoad,     &LandingChain::ShowReleaseNote, &LandingChain::ShowRewardPages,
        &LandingChain::ShowMessages,       &LandingChain::ShowPrize,       &LandingChain::ShowWonLottery,
        &LandingChain::AskForRating,       &LandingChain::PromoteOffer,    &LandingChain::ShowFullChest};
    if (!UIManager::Instance()) co_return;
    co_await WaitForScreen(*UIManager::Instance());
    for (const auto step : steps)
        if (!co_await WaitForTurn(landing.Screen) || co_await (this->*step)(landing)) co_return;
}

Task<bool> LandingChain::ShowNewArena(Landing)
{
    if (const auto arena = std::exchange(m_NewArena, {}))
        co_await IRewardPopups::Get().ShowArenaLevelUp(arena->TrophiesBefore, arena->Trophies);
    co_return false;
}

Task<> LandingChain::ShowLevelUp(int level)
{
    // If another level comes meanwhile, only that one is celebrated.
    m_NewLevel = level;
    // Not with `WaitForTurn`: a gift page stays open until this function has ended.
    co_await FrameUntil([] {
        const UIManager& manager = *UIManager::Instance();
        return !manager.IsPopupOpen<CardSetOpeningPopup>() && !manager.IsPopupOpen<LevelUpPopup>();
    });
    // The button that has brought the level reacts again only after this function.
    if (MatchmakingSync::MayMatchBegin() || MatchmakingSync::IsMatchShown() || TutorialFlags::Running)
        FireAndForget(CelebrateInTurn());
    else
        co_await ShowNewLevel({});
}

/// If the player leaves this screen first, the next landing celebrates the level.
Task<> LandingChain::CelebrateInTurn()
{
    if (co_await WaitForTurn(UIManager::Instance()->CurrentMenu(), true)) co_await ShowNewLevel({});
}

Task<bool> LandingChain::ShowNewLevel(Landing)
{
    if (const auto level = std::exchange(m_NewLevel, {})) co_await LevelUpPopup::Open(*level);
    co_return false;
}

Task<bool> LandingChain::ShowTrophyRoad(Landing landing)
{
    UserEconomy& economy = *m_Player->Economy;
    const int score = economy.GetTrophyLastClaimableRewardScore();
    if (landing.Outcome != EMatchResult::Self || score <= economy.TrophyLastSeenClaimableRewardScore)
        co_return false;
    {
        const InteractionBlock block;
        co_await FrameSeconds(1);
    }
    economy.TrophyLastSeenClaimableRewardScore = score;
    UIManager::Instance()->SetMenu(QStringLiteral("TrophyRoadMenu"), true);
    co_return true;
}

Task<bool> LandingChain::ShowReleaseNote(Landing)
{
    const QString note = Storage::UserPref::GetString(m_Player->PrefsId(), Storage::PATCH_NOTE_CONTENT);
    if (note.trimmed().isEmpty()) co_return false;
    Storage::UserPref::SetString(m_Player->PrefsId(), Storage::PATCH_NOTE_CONTENT, {});
    co_await DialogPopup::Info(StringHelper::Translate(QStringLiteral("lbl_release_note")), note);
    co_return false;
}

Task<bool> LandingChain::ShowRewardPages(Landing landing)
{
    co_return !co_await RewardsPagePopup::TryOpenRewardPages(landing.Screen);
}

Task<bool> LandingChain::ShowMessages(Landing landing)
{
    co_await Messenger::HandleInformativeMessages(m_Player->Economy->TrophyRoad->UserCurrentScore,
                                                  [=] { return WaitForTurn(landing.Screen); });
    co_return false;
}

Task<bool> LandingChain::ShowPrize(Landing landing)
{
    co_return RemoteConfig::FeatureFlag::IsOlvexShowEnabled() &&
        co_await OlvexShowHubMenu::TryOpenEventWinner(landing.Screen);
}

Task<bool> LandingChain::ShowWonLottery(Landing)
{
    int lottery = -1;
    if (!RemoteConfig::FeatureFlag::IsLotteryEnabled() ||
        !LotteryManager::Instance()->TryGetWonAnnouncementLottery(lottery))
        co_return false;
    LotteryMenu::Open(lottery, true);
    co_return true;
}

Task<bool> LandingChain::AskForRating(Landing landing)
{
    co_return RateUsPopup::ShouldShow(landing.Outcome == EMatchResult::Self) && !co_await RateUsPopup::Open();
}

/// The game has shown offers by itself since its start.
static bool s_HasPromotedOffer = false;

static bool TryPromoteOffers()
{
    const bool isPromoted = OfferHelper::TryPromoteOffers();
    s_HasPromotedOffer |= isPromoted;
    return isPromoted;
}

static bool MayHaveOffers(const Menu& screen)
{
    return screen.objectName() == HomeMenuName && RemoteConfig::FeatureFlag::IsOfferEnabled();
}

/// From the second loss on. Once offers were shown, the count begins again.
Task<bool> LandingChain::PromoteAfterLosses(Landing landing)
{
    const bool hasLost = landing.Outcome == EMatchResult::Opponent && MayHaveOffers(*landing.Screen);
    if (hasLost && ++m_OfferPromotionLoseCounter > 1 && TryPromoteOffers()) m_OfferPromotionLoseCounter = 0;
    co_return false;
}

Task<bool> LandingChain::PromoteOffer(Landing landing)
{
    co_return MayHaveOffers(*landing.Screen) && !s_HasPromotedOffer && TryPromoteOffers();
}

Task<bool> LandingChain::ShowFullChest(Landing landing)
{
    return IdleRewardPopup::OpenWhenFull(landing.Screen);
}

}
