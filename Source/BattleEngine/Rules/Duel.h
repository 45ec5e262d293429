#pragma once

#include "Contracts/BoardEvents.h"
#include "Contracts/ModeratorRequests.h"

#include <memory>
#include <vector>

namespace BattleEngine {

class DeployedCard;
class Player;
class TheBall;

/// One side of a duel.
struct Dueler
{
    explicit Dueler(BattleEngine::Player& player);

    /// A drawn card helps when a card that the side has on the field shares its attributes.
    bool TryAddCardAssist(const CardInfoDto& card);

    BattleEngine::Player& Player;
    std::vector<PersonalAttribute> ActivePersonalAttributes;
    std::shared_ptr<DeployedCard> MainCard;
    int Force = 0;
};

/// The card with the ball against the cards that face it. The moderator decides who wins by the forces that
/// are added up here, so a change here changes who wins. A battle takes the winner and the drawn cards from
/// the request.
class Duel
{
public:
    Duel(const DuelRequestDto& request, const TheBall& theBall, Player& attacker, Player& defender);

    const Dueler& AttackerDueler() const { return m_Attacker; }
    BattleEngine::DuelResult DuelResult() const { return m_DuelResult; }

    DuelCompletedEventData ToDuelEventFullReport() const;

private:
    void FaceTheCarrier(const std::shared_ptr<DeployedCard>& carrier);
    void DrawSkillFlipCards(const DuelRequestDto& request);
    void DrawOneCard(Dueler& dueler, const ActiveCardDto& card);

    int m_DuelRoundNumber;
    Dueler m_Attacker;
    Dueler m_Defender;
    std::shared_ptr<DeployedCard> m_GoalKeeperCard;
    std::vector<DuelSkillFlipDrawnCard> m_DuelSkillFlipDrawnCards;
    BattleEngine::DuelResult m_DuelResult;
    BattleEngine::DuelConclusionReason m_DuelConclusionReason;
};

}
