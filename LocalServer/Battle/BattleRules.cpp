/*
 * Sets up a battle and decides its rounds, duels and end, all as plain data that the caller has to
 * apply. The seeds drawn in the constructor fix both shuffles and the toss, and they go into the
 * round starts as well. Within a round, the duel comes first: `EndRound` reads its outcome, and
 * `NextAttacker` needs both. Only the settings and the seeds are kept between calls, so the caller
 * passes in the round, the players, the position and the scoreboard each time.
 */
#include "Battle/BattleRules.h"

#include "Catalogue/Catalogue.h"
#include "Rules/Random.h"

using namespace BattleEngine;

namespace LocalServer {

BattleSettingsDto BattleRules::DefaultSettings()
{
    return {.DeckSize = Catalogue::DeckSize,
            .BackRowAttackPenalty = -2,
            .GoalsToWin = 3,
            .MaxRounds = 10,
            .AttackerFirstRoundDrawCount = 3,
            .DefenderFirstRoundDrawCount = 4,
            .OtherRoundsDrawCount = 1,
            .FirstRoundAttackerEnergy = 4,
            .FirstRoundDefenderEnergy = 6,
            .OtherRoundsEnergyRefill = 2,
            .TurnTimeoutSeconds = 30,
            .FastTurnTimeoutSeconds = 12,
            .JoinedLockWaitSeconds = 20,
            .TurnTimeoutBufferSeconds = 2,
            .FastTurnTimeoutBufferSeconds = 2,
            .FastTurnNoActionTimeoutSeconds = 1,
            .ClientWaitTimes = {.InitialTossTime = 8,
                                .DuelWaitTimes = {.NoDuelBannerTime = 2,
                                                  // The client needs 4.3 seconds, and a slow phone opens the
                                                  // duel late.
                                                  .InitialTime = 5,
                                                  .GoalkeeperCardTime = 2,
                                                  .SkillFlipCardTime = 2},
                                .RoundEndTime = 2,
                                .GoalScoreTime = 4}};
}

static constexpr int HandCapacity = 7;
// The least number of turns in a skill flip, counted over both sides: one for the attacker and one
// for the defender, even if their forces differ from the start.
static constexpr int SkillFlipCards = 2;
static constexpr int YellowCardsForARedOne = 2;

BattleRules::BattleRules(BattleSettingsDto settings, const std::function<int()>& generateSeed)
    : m_Settings(settings),
      m_Seeds(SeedPoolDto::Create(generateSeed, settings.MaxRounds))
{}

// The set-up

/// Cards are numbered after the shuffle: an id tells nothing about its card.
static PlayerReconnectDto Seat(const Contestant& contestant, TeamId team, int shuffleSeed, int firstCardId)
{
    PlayerReconnectDto player;
    player.PlayerId = contestant.PlayerId;
    player.PlayerTeamId = team;
    player.IsMine = true;
    player.PlayerName = contestant.Name;
    player.Trophy = contestant.Trophy;
    player.Avatar = contestant.Avatar;
    player.BattleRewardPrediction = contestant.RewardPrediction;

    // The names are references into `player`, so filling `deck` fills the player's own deck. The
    // field, the discarded cards and the skill flip stay as they were created.
    auto& [deck, hand, field, discarded, skillFlip] = player.PlayerCardSetsReconnectDto;
    for (const int card : contestant.Deck)
        deck.Cards.push_back({0, CardZone::InDeck, Catalogue::BattleInfo(card)});
    ShuffleList(deck.Cards, shuffleSeed);
    for (CardDto& card : deck.Cards) card.CardId = firstCardId++;
    hand.Capacity = HandCapacity;
    return player;
}

// Both contestants need at least one card, because the toss reads a card of each deck. The seeds
// don't change between calls, so a second call shuffles with the same ones and only the battle's
// id is new.
BattleReconnectDto BattleRules::Deal(const Contestant& a, const Contestant& b) const
{
    BattleReconnectDto start;
    start.BattleId = QUuid::createUuid();
    start.PlayerIdA = a.PlayerId;
    start.PlayerIdB = b.PlayerId;
    start.BattleVersions = {{}, a.ClientVersion, b.ClientVersion};
    start.BattleSettingsDto = m_Settings;
    start.CurrentFlowDto = {BattleFlowPhase::InitialToss, 1, {}};
    start.ScoreboardDto.PlayerStatsDtoA.PlayerId = a.PlayerId;
    start.ScoreboardDto.PlayerStatsDtoB.PlayerId = b.PlayerId;
    start.GeneralReconnectDto = {BoardPosition::MiddleCircle, Battle::BallIdleCarrierId, 0};
    start.PlayerReconnectDtoA = Seat(a, TeamId::A, m_Seeds.InitialShuffleSeedA, 1);
    // B's ids go on where A's end, which keeps each id unique in the battle. If A has 12 cards,
    // they are numbered 1 to 12, and B's begin at 13.
    start.PlayerReconnectDtoB = Seat(b, TeamId::B, m_Seeds.InitialShuffleSeedB, int(a.Deck.size()) + 1);

    // The toss reads the decks, so both seats have to be filled before it.
    start.InitialTossDto = Toss(start.PlayerReconnectDtoA, start.PlayerReconnectDtoB);
    const bool isAFirst = start.InitialTossDto.FirstPlayerId == a.PlayerId;
    start.PlayerReconnectDtoA.IsAttacker = isAFirst;
    start.PlayerReconnectDtoB.IsAttacker = !isAFirst;
    // The clients get this state, so it doesn't contain the seeds: they would betray the opponent's cards.
    return start;
}

/// Each side shows a card; the higher assist attacks first. Equal cards are followed by the next ones, and
/// equal decks let A begin.
InitialTossDto BattleRules::Toss(const PlayerReconnectDto& a, const PlayerReconnectDto& b) const
{
    // These are copies: the toss shuffles them with seeds of its own, while the order in which the
    // decks will be drawn stays as it was dealt.
    auto cardsA = a.PlayerCardSetsReconnectDto.DeckCards.Cards;
    auto cardsB = b.PlayerCardSetsReconnectDto.DeckCards.Cards;
    ShuffleList(cardsA, m_Seeds.InitialTossSeedA);
    ShuffleList(cardsB, m_Seeds.InitialTossSeedB);

    const auto assist = [](const CardDto& card) { return card.CardInfoDto->AssistValue; };
    std::size_t toss = 0;
    // Stops at the last card that both decks have, so `toss` is a valid index for both. With
    // assists 2, 5 against 2, 3 the first cards are equal, `toss` becomes 1, and A begins with 5
    // against 3.
    while (toss + 1 < std::min(cardsA.size(), cardsB.size()) && assist(cardsA[toss]) == assist(cardsB[toss]))
        ++toss;

    // Their ids would let the opponent recognise them later.
    cardsA[toss].CardId = cardsB[toss].CardId = 0;
    const bool isAFirst = assist(cardsA[toss]) >= assist(cardsB[toss]);
    return {cardsA[toss], cardsB[toss], isAFirst ? a.PlayerId : b.PlayerId,
            isAFirst ? b.PlayerId : a.PlayerId};
}

// Rounds

/// A goalkeeper may only be deployed while the ball is in the penalty area of their own team.
static bool HasGkRights(TeamId defender, BoardPosition position)
{
    return position ==
           (defender == TeamId::A ? BoardPosition::PenaltyAreaGoalA : BoardPosition::PenaltyAreaGoalB);
}

// With the default settings, the attacker gets 3 cards and 4 energy in round 1, the defender 4
// cards and 6 energy. In each later round both get 1 card and 2 energy. Rounds count from 1, so
// round 1 takes the seeds at index 0.
RoundStartRequestDto BattleRules::StartRound(int round, const Player& attacker, BoardPosition position) const
{
    const Player& defender = attacker.Opponent();
    const bool isFirst = round == 1;
    const auto drawn = [&](int inFirstRound) {
        return isFirst ? inFirstRound : m_Settings.OtherRoundsDrawCount;
    };
    const auto energy = [&](int inFirstRound) {
        return isFirst ? inFirstRound : m_Settings.OtherRoundsEnergyRefill;
    };
    return {round,
            PlayerRoundStartDto::Attacker(attacker.PlayerId(), m_Seeds.AttackerRoundSeeds.at(round - 1),
                                          energy(m_Settings.FirstRoundAttackerEnergy),
                                          drawn(m_Settings.AttackerFirstRoundDrawCount)),
            PlayerRoundStartDto::Defender(defender.PlayerId(), m_Seeds.DefenderRoundSeeds.at(round - 1),
                                          HasGkRights(defender.PlayerTeamId(), position),
                                          energy(m_Settings.FirstRoundDefenderEnergy),
                                          drawn(m_Settings.DefenderFirstRoundDrawCount))};
}

/// A goal is followed by an attack of the side that conceded it; otherwise the duel's winner attacks.
int BattleRules::NextAttacker(const DuelRequestDto& duel, const RoundEndRequestDto& roundEnd)
{
    // If player 7 attacks and beats player 9 without a goal, 7 attacks again. After a goal, or
    // after a duel that 9 has won, it is 9's turn to attack.
    const bool staysOnTheBall = duel.DuelResult == DuelResult::AttackerWonDuel && !roundEnd.IsGoalScored;
    return staysOnTheBall ? duel.AttackerPlayerId : duel.DefenderPlayerId;
}

RoundEndRequestDto BattleRules::EndRound(const DuelRequestDto& duel, BoardPosition position)
{
    RoundEndRequestDto end;
    end.RoundNumber = duel.DuelRoundNumber;
    end.IsGoalScored = position == BoardPosition::GoalA || position == BoardPosition::GoalB;
    end.DefenderClaimedTheBall = duel.DuelResult == DuelResult::DefenderWonDuel;
    end.RoundDefenderPlayerId = duel.DefenderPlayerId;
    // There is no such card if the attacker had no ball, if nobody stood in the way, or if the
    // goalkeeper defended alone.
    if (duel.DefenderCardId) end.RoundDefenderCardId = duel.DefenderCardId;
    return end;
}

// Duels

namespace {

/// One side turns over cards from the top of its deck. Those that suit its cards on the field help it.
struct SkillFlip
{
    SkillFlip(Player& player, int force) : Side(player) { Side.Force = force; }

    // The deck itself is not changed by a flip. The number of drawn cards serves as the position
    // in it, so this has to be true before each call of `Draw`.
    bool CanDraw() const { return Drawn.size() < Side.Player.Deck().Cards().size(); }
    void Draw()
    {
        // The top of a deck is the end of its list: of 10 cards, the first draw takes index 9 and
        // the second index 8.
        const CardDto& card = *(Side.Player.Deck().Cards().rbegin() + Drawn.size());
        Side.TryAddCardAssist(*card.CardInfoDto);
        Drawn.push_back({{card.CardId, CardZone::SkillFlipDrawn, card.CardInfoDto}});
    }

    Dueler Side;
    std::vector<ActiveCardDto> Drawn{};
};

}

/// An attacker without the ball loses. Without a defender in the way, the attacker wins. Otherwise each side
/// draws a card, the attacker first, and then both go on in turns until one of them is stronger. If both
/// decks are empty and the forces are equal, the defender wins.
DuelRequestDto BattleRules::DecideDuel(int round, Player& attacker) const
{
    Player& defender = attacker.Opponent();
    const auto& waits = m_Settings.ClientWaitTimes.DuelWaitTimes;
    DuelRequestDto duel;
    duel.DuelRoundNumber = round;
    duel.AttackerPlayerId = attacker.PlayerId();
    duel.DefenderPlayerId = defender.PlayerId();
    // The wait for the two early returns below, where no cards are flipped. A real duel replaces
    // it at the end.
    duel.DuelWaitTime = waits.NoDuelBannerTime;

    const auto carrier = attacker.FieldCards().FindBallCarrier();
    if (!carrier) {
        duel.DuelResult = DuelResult::DefenderWonDuel;
        duel.DuelConclusionReason = DuelConclusionReason::AttackerHasNoBall;
        return duel;
    }
    const auto lineUp = Duel({}, *carrier->TheBall(), attacker, defender).ToDuelEventFullReport();
    duel.AttackerCardId = carrier->CardId();
    if (lineUp.DefenderMainCard) duel.DefenderCardId = lineUp.DefenderMainCard->CardId;
    if (lineUp.DefenderGoalkeeperCard) duel.GoalkeeperCardId = lineUp.DefenderGoalkeeperCard->CardId;
    // A goalkeeper alone is enough for a duel; the attacker wins at once only if both cards are
    // missing.
    if (!lineUp.DefenderMainCard && !lineUp.DefenderGoalkeeperCard) {
        duel.DuelResult = DuelResult::AttackerWonDuel;
        duel.DuelConclusionReason = DuelConclusionReason::DefenderHasNoCard;
        return duel;
    }

    SkillFlip attack(attacker, lineUp.AttackerFinalForce);
    SkillFlip defence(defender, lineUp.DefenderFinalForce);
    const auto isDecided = [&] { return attack.Side.Force != defence.Side.Force; };
    int turns = 0;
    // Each side gets its first turn even if the forces differ already. A turn also counts when its
    // side has no cards left, so the other side can go on drawing; this is what makes the loop
    // end. If the forces are equal after two turns and the attacker's third card helps, the flip
    // stops with two cards against one.
    while ((turns < SkillFlipCards || !isDecided()) && (attack.CanDraw() || defence.CanDraw())) {
        SkillFlip& next = turns++ % 2 == 0 ? attack : defence;
        if (next.CanDraw()) next.Draw();
    }
    duel.DuelResult =
        attack.Side.Force > defence.Side.Force ? DuelResult::AttackerWonDuel : DuelResult::DefenderWonDuel;
    // Equal forces can only remain when neither side can draw any more, so an undecided flip means
    // that both decks are used up.
    duel.DuelConclusionReason =
        isDecided() ? DuelConclusionReason::SkillFlipHasConcluded : DuelConclusionReason::BothDecksAreEmpty;
    duel.AttackerSkillFlipCards = attack.Drawn;
    duel.DefenderSkillFlipCards = defence.Drawn;
    // With the default settings, a duel with a goalkeeper and three flipped cards takes 5 + 2 + 3
    // * 2 = 13 seconds.
    duel.DuelWaitTime = waits.InitialTime + (lineUp.DefenderGoalkeeperCard ? waits.GoalkeeperCardTime : 0) +
                        float(attack.Drawn.size() + defence.Drawn.size()) * waits.SkillFlipCardTime;
    return duel;
}

// The end

static BattleResultType WinnerOf(int a, int b)
{
    if (a == b) return BattleResultType::DrawnBattle;
    return a > b ? BattleResultType::PlayerAWins : BattleResultType::PlayerBWins;
}

// The order of the checks matters: a second yellow card loses the battle even for a side that has
// enough goals, and goals are looked at before the number of rounds.
BattleResultDto BattleRules::ResultAfter(int rounds, const ScoreboardDto& scoreboard) const
{
    const auto& [a, b] = scoreboard;
    // The arguments are swapped because fewer cards win. With 2 yellow cards for A and none for B,
    // `WinnerOf(0, 2)` lets B win; with 2 each, the battle is drawn.
    if (std::max(a.YellowCards, b.YellowCards) >= YellowCardsForARedOne)
        return BattleResultDto::EndedByRedCard(WinnerOf(b.YellowCards, a.YellowCards));
    if (std::max(a.Goals, b.Goals) >= m_Settings.GoalsToWin)
        return BattleResultDto::EndedByMaxGoals(WinnerOf(a.Goals, b.Goals));
    if (rounds >= m_Settings.MaxRounds) return BattleResultDto::EndedByMaxRounds(WinnerOf(a.Goals, b.Goals));
    return BattleResultDto::NotYetEnded();
}

}
