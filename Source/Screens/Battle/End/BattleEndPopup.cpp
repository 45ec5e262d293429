/*
 * Turns the data of a finished battle into what the popup shows, seen from the local player's
 * side. Open hands its arguments to Setup, which works out the result, puts the local player first
 * and then runs the steps for analytics, sound, reason, statistics and rewards. Those steps depend
 * on m_Result and m_IsDraft, so both are set before them. QML learns of all the values through a
 * single signal at the end of Setup.
 */
#include "Battle/End/BattleEndPopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "App.h"
#include "Battle/BattleEngineHelper.h"
#include "Economy/RewardLib.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchResultData.h"
#include "Settings/Assets.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"

using namespace BattleEngine;

namespace OlvexApp {

using StringHelper::Translate;

BattleEndPopup* BattleEndPopup::Open(const Args& args)
{
    // When no popup opens, null is returned and the callback in args is not called, so the caller
    // has to go on by itself.
    auto* const popup = UIManager::Instance()->OpenPopup<BattleEndPopup>();
    if (popup) popup->Setup(args);
    return popup;
}

/// The next screen has its own music.
void BattleEndPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    // The tune is null if Setup has not run or no sound was found.
    if (m_Tune) m_Tune->Stop();
}

static QVariantMap Describe(const PlayerReconnectDto& player, const PlayerStatsDto& stats)
{
    QStringList scorers;
    for (const int id : stats.GoalScorerCardIds) {
        const auto card = DigitalCard::Get(id);
        // An unknown or nameless card still adds a line, so the list keeps one line per goal, and
        // a card that scored twice is listed twice.
        const bool isKnown = card && !card->Name.isEmpty();
        scorers << (isKnown ? card->Name : Translate(QStringLiteral("tut_unknown_battle_scorer_name")));
    }
    return {{"name", player.PlayerName},
            {"avatar", player.Avatar.isEmpty() ? QString() : "avatars/" + player.Avatar + ".png"},
            {"trophy", player.Trophy},
            {"score", stats.Goals},
            {"scorers", scorers.join('\n')}};
}

void BattleEndPopup::Setup(const Args& args)
{
    // The handler runs long after args may be gone, so it keeps its own copy of the callback.
    const auto goOn = [this, callback = args.Callback](BaseButton*) {
        callback();
        Close();
    };
    m_ContinueButton->OnClick.Add({this, goOn});

    const auto& [resultData, startData, isPlayerA, matchType, callback] = args;
    // The cast goes by number, and ShowRewards casts back to EMatchResult in the same way, so the
    // two enums must keep equal values.
    m_Result = EResult(BattleEngineHelper::MatchResult(resultData, isPlayerA));
    m_IsDraft = matchType == BattleStreamState::ELobbyRoom::Draft;
    const auto& [statsA, statsB] = resultData.ScoreboardDto;
    const PlayerStatsDto& self = isPlayerA ? statsA : statsB;
    const PlayerStatsDto& opponent = isPlayerA ? statsB : statsA;
    const auto& playerA = startData->PlayerReconnectDtoA;
    const auto& playerB = startData->PlayerReconnectDtoB;
    m_Players = {Describe(isPlayerA ? playerA : playerB, self),
                 Describe(isPlayerA ? playerB : playerA, opponent)};

    // A missing reason counts as a normal end by goals, for which ShowReason gives no text.
    const auto reason = resultData.BattleResultDto.EndReason.value_or(BattleEndReason::ReachedMaxGoals);
    SendAnalyticsEvents(reason, self.Goals, opponent.Goals);
    // A draw gets the sound of a win.
    m_Tune =
        BundleSound(&SoundAssetBundle::BattleEndPopupSounds,
                    m_Result == Lost ? &BattleEndPopupSounds::LoseSound : &BattleEndPopupSounds::WinSound);
    if (m_Tune) m_Tune->Play();
    ShowReason(reason);
    ShowStats(self, opponent);
    const auto prediction = ReadRewardPrediction(resultData, isPlayerA);
    if (prediction) ShowRewards(*prediction, self.Goals + opponent.Goals > 0);
    // The properties share this signal, so it must come after the last of them is written.
    emit filled();
    App::ReleaseMemory();
}

void BattleEndPopup::SendAnalyticsEvents(BattleEndReason reason, int ownGoals, int otherGoals) const
{
    // A loss sends no result event, but the buffered events are flushed in any case.
    if (m_Result != Lost) {
        const QString outcome = m_Result == Won ? QStringLiteral("Win") : QStringLiteral("Draw");
        // A red card or a surrender takes precedence over the score. Equal goals without either
        // can't explain the result, hence "Unknown".
        const QString how = reason == BattleEndReason::PlayerReceivedRedCard ? QStringLiteral("ByRedCard")
                            : reason == BattleEndReason::PlayerSurrendered   ? QStringLiteral("BySurrender")
                            : ownGoals == otherGoals                         ? QStringLiteral("Unknown")
                                                                             : QStringLiteral("ByScore");
        // The higher number comes first, whoever scored it: a win by surrender at 1 to 2 is sent
        // as "BattleResult:Win:BySurrender:2-1".
        const auto [low, high] = std::minmax(ownGoals, otherGoals);
        Analytics::DesignEvent(
            QStringLiteral("BattleResult:%1:%2:%3-%4").arg(outcome, how).arg(high).arg(low));
    }
    Analytics::FlushBufferedEvents();
}

void BattleEndPopup::ShowReason(BattleEndReason reason)
{
    m_IsRedCard = reason == BattleEndReason::PlayerReceivedRedCard;
    m_HasReason = m_IsRedCard || reason == BattleEndReason::PlayerSurrendered;
    // In a draw the flags are still set, but the text stays empty, as it would have to name one
    // side.
    if (!m_HasReason || m_Result == Draw) return;
    // The player with the red card, or the one who gave up, is taken to be the loser. A win by red
    // card thus uses "lbl_match_reason_redcard_opponent".
    const QString who = m_Result == Won ? QStringLiteral("opponent") : QStringLiteral("self");
    m_Reason = Translate((m_IsRedCard ? "lbl_match_reason_redcard_" : "lbl_match_reason_surrender_") + who);
}

void BattleEndPopup::ShowStats(const PlayerStatsDto& self, const PlayerStatsDto& opponent)
{
    // Swaps count as moves: 5 moves and 2 swaps are shown as 7.
    const auto moves = [](const PlayerStatsDto& stats) { return stats.CardMoves + stats.CardSwaps; };
    const auto add = [this](const char* label, int own, int other) {
        m_Stats << QVariantMap{{"label", Translate(label)}, {"self", own}, {"opponent", other}};
    };
    add("lbl_stat_opportunities", self.Opportunities, opponent.Opportunities);
    add("lbl_stat_clearances", self.ShotBlocks, opponent.ShotBlocks);
    add("lbl_stat_cards_Played", self.CardDeploys, opponent.CardDeploys);
    add("lbl_stat_cards_moved", moves(self), moves(opponent));
    add("lbl_stat_passes", self.BallPasses, opponent.BallPasses);
    add("lbl_stat_abilities_used", self.AbilityTriggers, opponent.AbilityTriggers);
}

void BattleEndPopup::ShowRewards(const MatchRewardPredictionDTO& prediction, bool hasGoals)
{
    const auto outcome = EMatchResult(m_Result);
    m_LeadsToNewArena =
        !m_IsDraft && LeadsToNewArena(prediction, outcome, *UserProfile::Current()->Economy->TrophyRoad);
    // The prediction holds totals, so the change is the difference: from 100 to 130 trophies shows
    // "+30". A draft takes the same path with another icon.
    AddReward(m_IsDraft ? "Pictures/Battle/Draft.svg" : "Pictures/Economy/Trophy.svg",
              TrophiesAfter(prediction, outcome) - prediction.CurrentTrophy);
    // Without goals there is nothing more.
    if (!hasGoals) return;
    if (const auto& show = prediction.OlvexShowScore) {
        // Only the larger of the two scores is shown, not their sum.
        AddReward("Pictures/Rewards/OlvexShowWeeklyScore.svg", std::max(show->Weekly, show->Seasonal));
        AddReward("Pictures/Rewards/WorldCupWeeklyScore.svg",
                  std::max(show->WorldCupSeasonal, show->WorldCupWeekly));
    }
    if (!prediction.Reward) return;
    for (const auto& item : prediction.Reward->Items) {
        const RewardLib::Item* const gold = RewardLib::Get().GetRewardInfo(EResourceType::Gold);
        // Items other than gold are passed over. The VIP share is added to the base amount, so 50
        // and 10 appear as "60", without a sign.
        if (item->ResourceType == EResourceType::Gold && gold)
            AddReward(gold->Icon, item->Amount + item->VipAmount, false);
    }
}

void BattleEndPopup::AddReward(const QString& icon, int amount, bool hasSign)
{
    // A zero would be an empty reward, so it gets no entry. A negative amount brings its own minus
    // sign.
    if (amount == 0) return;
    m_Rewards << QVariantMap{{"icon", Assets::Url(icon)},
                             {"amount", (hasSign && amount > 0 ? "+" : "") + QString::number(amount)}};
}

}
