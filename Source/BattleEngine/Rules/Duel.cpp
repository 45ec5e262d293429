/*
 * Carries out one duel for a request that already names the result and the reason for it. The
 * constructor does all the work: it finds the cards that face each other, adds up their forces and
 * then draws the skill-flip cards, whose assist values may raise them. The forces are only
 * reported and don't decide the result here. The report is built afterwards from what the duel has
 * gathered and from the current state of the players.
 */
#include "Rules/Duel.h"

#include "Rules/ListUtils.h"
#include "Rules/Player.h"
#include "Rules/SlotRelatives.h"
#include "Rules/TheBall.h"

#include <algorithm>

namespace BattleEngine {

namespace {

std::optional<DeployedCardDto> ToDto(const std::shared_ptr<DeployedCard>& card)
{
    return card ? std::optional(card->ToDto()) : std::nullopt;
}

std::optional<CardDto> CardOf(const std::shared_ptr<DeployedCard>& card)
{
    return card ? std::optional(card->ToNormalCard(CardZone::OnTheField)) : std::nullopt;
}

/// What a duel was like when its cards had been drawn.
struct DuelSummary
{
    // Holds copies instead of a reference to the player, so the text doesn't change when the
    // player's cards do.
    struct Side
    {
        int PlayerId;
        std::optional<CardDto> MainCard;
        std::vector<PersonalAttribute> Attributes;
        SkillFlipCards DrawnCards;
        int Force;

        explicit Side(const Dueler& dueler)
            : PlayerId(dueler.Player.PlayerId()),
              MainCard(CardOf(dueler.MainCard)),
              Attributes(dueler.ActivePersonalAttributes),
              DrawnCards(dueler.Player.SkillFlipCards()),
              Force(dueler.Force)
        {}
    };

    int RoundNumber;
    Side Attacker;
    Side Defender;
    std::optional<CardDto> GoalkeeperCard;
    DuelResult Result;
    DuelConclusionReason Reason;

    QString ToString() const;
};

QString DuelSummary::ToString() const
{
    using ListUtils::ListToString;
    using OlvexApp::ToText;
    const auto cardText = [](const std::optional<CardDto>& card) {
        return card ? card->ToString() : QStringLiteral("No Card");
    };
    // All arguments go in with one call, so a percent sign with a number inside a card's text
    // isn't taken for a placeholder. That call accepts only strings, hence the conversion of the
    // numbers.
    return QStringLiteral("Duel %1 is Completed:\r\nAttacker Player: %2\r\nDefender Player: %3\r\n"
                          "Attacker Card: \r\n\t%4\r\nAttacker Attributes: [%5]\r\n"
                          "Attacker Skill Flip Cards: [%6]\r\nDefender Card: \r\n\t%7\r\n"
                          "Defender Attributes: [%8]\r\nGoalkeeper Card: \r\n\t%9\r\n"
                          "Defender Skill Flip Cards: [%10]\r\nAttack Force: %11\r\nDefense Force: %12\r\n"
                          "Duel Result: %13\r\nDuel Conclusion Reason: %14")
        .arg(ToText(RoundNumber), ToText(Attacker.PlayerId), ToText(Defender.PlayerId),
             cardText(Attacker.MainCard), ListToString(Attacker.Attributes), Attacker.DrawnCards.ToString(),
             cardText(Defender.MainCard), ListToString(Defender.Attributes), cardText(GoalkeeperCard),
             Defender.DrawnCards.ToString(), ToText(Attacker.Force), ToText(Defender.Force), ToText(Result),
             ToText(Reason));
}

}

// The attributes are collected once, before any skill-flip card of this duel is drawn, and decide
// which of those cards help.
Dueler::Dueler(BattleEngine::Player& player)
    : Player(player),
      ActivePersonalAttributes(player.GetAllUniquePersonalAttributes())
{}

// Only a card whose attribute is among the active ones adds its assist value: a force of 3 and an
// assist of 2 give 5. Otherwise the force stays as it is.
bool Dueler::TryAddCardAssist(const CardInfoDto& card)
{
    const auto& active = ActivePersonalAttributes;
    if (std::find(active.begin(), active.end(), card.PersonalAttribute) == active.end()) return false;
    Force += card.AssistValue;
    return true;
}

Duel::Duel(const DuelRequestDto& request, const TheBall& theBall, Player& attacker, Player& defender)
    : m_DuelRoundNumber(request.DuelRoundNumber),
      m_Attacker(attacker),
      m_Defender(defender),
      m_DuelResult(request.DuelResult),
      m_DuelConclusionReason(request.DuelConclusionReason)
{
    // This must come before the draw, because it sets the attacker's force instead of adding to it
    // and would wipe out the assists. If nobody carries the ball, there are no main cards, and
    // only assists add force.
    if (theBall.Carrier()) FaceTheCarrier(theBall.Carrier());
    DrawSkillFlipCards(request);
}

void Duel::FaceTheCarrier(const std::shared_ptr<DeployedCard>& carrier)
{
    m_Attacker.MainCard = carrier;
    m_Attacker.Force = carrier->AttackForce();

    const Player& defender = m_Defender.Player;
    // The first card found in the order of the lane's slots becomes the defender. If all of them
    // are empty, there is no main defender.
    for (const int slot : SlotRelatives::SameLane(carrier->Slot()->SlotNumber())) {
        m_Defender.MainCard = defender.FindCardOnSlot(defender.PlayerBoard()[slot]);
        if (m_Defender.MainCard) break;
    }
    m_GoalKeeperCard = defender.FindCardOnSlot(defender.PlayerBoard().CK7());

    // Both defending cards count: forces of 3 and 4 add 7. A missing card adds nothing.
    for (const auto& card : {m_Defender.MainCard, m_GoalKeeperCard})
        if (card) m_Defender.Force += card->DefenseForce();
}

void Duel::DrawSkillFlipCards(const DuelRequestDto& request)
{
    const auto& attackerCards = request.AttackerSkillFlipCards;
    const auto& defenderCards = request.DefenderSkillFlipCards;
    // The sides take turns, attacker first, and the longer list goes on alone. Three attacker
    // cards and one defender card are drawn as attacker, defender, attacker, attacker. The report
    // keeps this order.
    for (std::size_t i = 0; i < std::max(attackerCards.size(), defenderCards.size()); ++i) {
        if (i < attackerCards.size()) DrawOneCard(m_Attacker, attackerCards[i]);
        if (i < defenderCards.size()) DrawOneCard(m_Defender, defenderCards[i]);
    }
}

void Duel::DrawOneCard(Dueler& dueler, const ActiveCardDto& card)
{
    const auto drawn = dueler.Player.PlayerDrawDeckCardToSkillFlip(card);
    // A card that couldn't be drawn adds no force and doesn't appear in the report.
    if (!drawn) return;
    const bool isEffective = dueler.TryAddCardAssist(*drawn->CardInfoDto);
    // A card that gave no assist is listed too, marked as not effective, since it has left the
    // deck all the same.
    m_DuelSkillFlipDrawnCards.push_back({dueler.Player.PlayerId(), *drawn, isEffective});
}

// Forces and drawn cards were fixed by the constructor, but card data and deck counts are read
// now. Build the report before anything else changes the cards or decks, or its parts won't fit
// together.
DuelCompletedEventData Duel::ToDuelEventFullReport() const
{
    DuelCompletedEventData report;
    report.DuelRoundNumber = m_DuelRoundNumber;
    report.AttackerPlayerId = m_Attacker.Player.PlayerId();
    report.DefenderPlayerId = m_Defender.Player.PlayerId();
    report.AttackerMainCard = ToDto(m_Attacker.MainCard);
    report.DefenderMainCard = ToDto(m_Defender.MainCard);
    report.DefenderGoalkeeperCard = ToDto(m_GoalKeeperCard);
    report.AttackerPersonalAttributes = m_Attacker.ActivePersonalAttributes;
    report.DefenderPersonalAttributes = m_Defender.ActivePersonalAttributes;
    report.OrderedSkillFlipDrawnCards = m_DuelSkillFlipDrawnCards;
    report.AttackerFinalDeckCardCount = m_Attacker.Player.Deck().Count();
    report.DefenderFinalDeckCardCount = m_Defender.Player.Deck().Count();
    report.DuelResult = m_DuelResult;
    report.DuelConclusionReason = m_DuelConclusionReason;
    report.AttackerFinalForce = m_Attacker.Force;
    report.DefenderFinalForce = m_Defender.Force;
    report.DuelCompleteSummary =
        Summary(DuelSummary{m_DuelRoundNumber, DuelSummary::Side(m_Attacker), DuelSummary::Side(m_Defender),
                            CardOf(m_GoalKeeperCard), m_DuelResult, m_DuelConclusionReason});
    return report;
}

}
