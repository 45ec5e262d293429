#pragma once

#include "Economy/RoadDTO.h"
#include "Economy/WalletDTO.h"

#include <QUuid>

namespace OlvexApp {

struct MatchStartEvent;

/// The player's wallet and trophies when a battle began. After a restart in the middle of the battle, they
/// are shown again until its end: the rewards are shown only then.
struct BattleStartUserState
{
    QUuid MatchId;
    std::shared_ptr<WalletDTO> Wallet;
    std::shared_ptr<RoadDTO<TrophyLevelDTO>> TrophyRoad;

    /// Remembers it for a new battle, and applies it to one that was under way.
    static void OnMatchStart(const MatchStartEvent& battle);
};
BOOST_DESCRIBE_STRUCT(BattleStartUserState, (), (MatchId, Wallet, TrophyRoad))

}
