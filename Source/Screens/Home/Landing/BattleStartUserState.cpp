#include "Home/Landing/BattleStartUserState.h"

#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleRunnerChannel.h"
#include "Economy/EconomyBar.h"
#include "JsonHelper.h"

namespace OlvexApp {

static void Apply(const BattleStartUserState& state, UserEconomy& economy)
{
    EconomyBar::Instance()->OverrideState(state.Wallet, economy.LevelRoad, economy.VipRoad, state.TrophyRoad);
    economy.ResetWallet(state.Wallet);
    economy.TrophyRoad->UserCurrentScore = state.TrophyRoad->UserCurrentScore;
    economy.TrophyRoad->UserMaximumScore = state.TrophyRoad->UserMaximumScore;
    economy.TrophyRoad->UserLevel = state.TrophyRoad->UserLevel;
}

void BattleStartUserState::OnMatchStart(const MatchStartEvent& battle)
{
    const auto player = UserProfile::Current();
    if (!player) return;
    const QString key = Storage::BattleStartUserStateCache;
    const QUuid battleId = battle.InitData->BattleId;
    if (!BattleEngineHelper::IsReconnected(*battle.InitData)) {
        const BattleStartUserState state{battleId, player->Economy->Wallet, player->Economy->TrophyRoad};
        Storage::UserPref::SetString(player->PrefsId(), key, JsonHelper::Serialize(state));
        return;
    }

    const QString text = Storage::UserPref::GetString(player->PrefsId(), key);
    if (text.isEmpty()) return Log::Trace("[Economy] No cached user state is found.");
    try {
        const auto state = JsonHelper::Deserialize<BattleStartUserState>(text);
        if (state.MatchId != battleId)
            return Log::Trace(
                QStringLiteral(
                    "[Economy] Cached user state is for battle %1. current battle is %2. ignored cache.")
                    .arg(state.MatchId.toString(QUuid::WithoutBraces),
                         battleId.toString(QUuid::WithoutBraces)));
        if (!state.Wallet || !state.TrophyRoad) throw Exception(QStringLiteral("A part is missing."));
        Apply(state, *player->Economy);
        Log::Trace("[Economy] Cached user state before battle applied.");
    } catch (const Exception& failure) {
        Log::Error("[Economy] Cannot deserialize cached user state:\n" + failure.Message());
    }
}

}
