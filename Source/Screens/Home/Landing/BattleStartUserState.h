#pragma once

#include "Economy/RoadDTO.h"
#include "Economy/WalletDTO.h"

#include <QUuid>

namespace OlvexApp {

struct MatchStartEvent;

/// What the player had when a battle began. Who returns to the battle after a restart sees it again until the
/// end: the battle's rewards come then.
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
