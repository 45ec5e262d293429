#pragma once

#include "Battle/BattleMenu.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "PlayedGame.h"

namespace OlvexApp {

/// Seven cards: a hand holds no more.
inline std::vector<BattleEngine::CardDto> FullHand()
{
    std::vector<BattleEngine::CardDto> cards;
    for (const auto& card : UserProfile::Current()->Library()) {
        if (cards.size() == 7) break;
        auto info = std::make_shared<BattleEngine::CardInfoDto>();
        info->DigitalCardId = card->Id;
        cards.push_back({100 + int(cards.size()), BattleEngine::CardZone::InHand, info});
    }
    return cards;
}

/// Fourteen cards on the pitch and seven in each hand.
inline BattleView& OpenFullBoard(PlayedGame& game)
{
    OpenHome(game);
    game.Server.PlayWithoutWaits({.Seed = 7});
    FireAndForget(
        MatchMakingMenu::RequestMatch([] { return UserProfile::Current()->BattleMakerChannel->Request(); }));
    game.DrawUntil(
        [] { return BattleMenu::Instance() && BattleMenu::Instance()->BattleView()->TurnTimeout(); });

    BattleView& board = *BattleMenu::Instance()->BattleView();
    const std::vector<BattleEngine::CardDto> cards = FullHand();
    std::vector<BattleEngine::DeployedCardDto> deployed;
    for (const BattleEngine::CardDto& card : cards) {
        const int number = int(deployed.size());
        deployed.push_back({200 + number, card.CardInfoDto, BattleEngine::SlotId(number + 1), 3, 4, false});
    }
    board.SetFieldCards(true, deployed, true);
    board.SetFieldCards(false, deployed, false);
    board.SelfHand->SyncHand(cards, false, {});
    board.OpponentHand->SyncHand(7, false, {});
    return board;
}

/// Leaves the battle, which goes on without the player. Signs in a new player, because the old one could only
/// return to the same match.
inline void LeaveBattle(PlayedGame& game)
{
    game.Manager->SetMenu("HomeMenu", false);
    UserProfile::Current()->Logout(ELogoutFlags::None);
    OpenHomeOfANewcomer(game);
}

/// Opens a duel between cards of the full board.
inline void OpenDuel(BattleView& board)
{
    const std::vector<DigitalCardView*> own = board.GroundCards(true);
    const auto fighter = [&](int number) {
        return BattleEngine::DeployedCardDto{number, own[std::size_t(number)]->CardInfo(), {}, 5, 5, false};
    };
    BattleEngine::DuelCompletedEventData duel;
    duel.AttackerPlayerId = board.Player()->PlayerId();
    duel.AttackerMainCard = fighter(0);
    duel.DefenderMainCard = fighter(1);
    duel.DefenderGoalkeeperCard = fighter(2);
    duel.OrderedSkillFlipDrawnCards = {{duel.AttackerPlayerId, fighter(3), true}};
    BattleSkillFlipPopup::Open(duel, &board, {own, board.GroundCards(false)}, {});
}

}
