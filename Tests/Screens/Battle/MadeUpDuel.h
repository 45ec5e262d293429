/*
 * Builds the data of a finished duel by hand, so that a test can publish it without playing one.
 * LostAttack reads both players' ids from the battle view and fills the two sides with cards from
 * Fighter and Drawn. A battle has to be open and a catalogue loaded before it is called.
 */
#pragma once

#include "Battle/BattleMenu.h"
#include "Cards/DigitalCard.h"
#include "Contracts/BoardEvents.h"

namespace OlvexApp::MadeUpDuel {

using namespace BattleEngine;

inline DeployedCardDto Fighter(int id, int attack, int defence)
{
    const auto& catalogue = *DigitalCard::CurrentCatalogue;
    auto info = std::make_shared<CardInfoDto>();
    // Takes the first card there is, so the catalogue must not be empty.
    info->DigitalCardId = catalogue.begin()->first;
    return {id, info, SlotId::ACF1, attack, defence, false};
}
inline DuelSkillFlipDrawnCard Drawn(int player, int assist)
{
    auto info = std::make_shared<CardInfoDto>(*Fighter(0, 0, 0).CardInfoDto);
    info->AssistValue = assist;
    info->PersonalAttribute = PersonalAttribute::Speed;
    // An assist of 3 gives the card id 93 and one of 2 gives 92, well apart from the fighters' ids
    // 1 to 3.
    return {player, {90 + assist, CardZone::SkillFlipDrawn, info}, true};
}

/// An attack of 7 meets a defence of 5 and a boosted goalkeeper behind it.
inline DuelCompletedEventData LostAttack()
{
    const int me = BattleMenu::Instance()->BattleView()->Player()->PlayerId();
    const int other = BattleMenu::Instance()->BattleView()->Opponent()->PlayerId();
    DuelCompletedEventData duel;
    duel.AttackerPlayerId = me;
    duel.DefenderPlayerId = other;
    duel.AttackerMainCard = Fighter(1, 7, 1);
    duel.DefenderMainCard = Fighter(2, 2, 5);
    duel.DefenderGoalkeeperCard = Fighter(3, 0, 4);
    duel.AttackerPersonalAttributes = {PersonalAttribute::Speed};
    duel.DefenderPersonalAttributes = {PersonalAttribute::Speed, PersonalAttribute::Power};
    duel.OrderedSkillFlipDrawnCards = {Drawn(me, 3), Drawn(other, 2)};
    duel.DuelResult = DuelResult::DefenderWonDuel;
    duel.DuelConclusionReason = DuelConclusionReason::SkillFlipHasConcluded;
    return duel;
}

}
