/*
 * Makes matches that can be replayed. ScriptModerator deals two decks, plays on its own Battle and
 * sends each request through Take, which records and applies it. Apply turns a recorded step back
 * into the matching call on a battle. Start and Steps belong together: a replay has to begin from
 * Start and take the steps in order. The random choices all come from one Random, so the order in
 * which they are drawn decides the match.
 */
#pragma once

#include "Rules/Battle.h"
#include "Rules/PlayerPossibleActions.h"
#include "Rules/Random.h"

#include <algorithm>
#include <variant>

namespace BattleEngine {

/// One thing that happened in a match: a decision of the moderator or an action of a player.
using MatchStep =
    std::variant<UpdateFlowRequestDto, RoundStartRequestDto, DuelRequestDto, RoundEndRequestDto,
                 TurnTimeoutRequestDto, BattleFinishRequestDto, DeployCardRequestDto, PassTheBallRequestDto,
                 MoveCardRequestDto, UseCardRequestDto, EndTurnRequestDto>;

struct RecordedMatch
{
    BattleReconnectDto Start;
    std::vector<MatchStep> Steps;
};

/// False when the rules refuse it.
inline bool Apply(Battle& battle, const MatchStep& step)
{
    // A visitor with one overload for each kind of step, which std::visit needs in order to
    // compile. The comma operator drops what a moderator's decision returns and counts it as
    // accepted, while the player actions hand on the battle's own answer.
    struct Apply
    {
        Battle& On;
        bool operator()(const UpdateFlowRequestDto& request) { return On.UpdateFlow(request), true; }
        bool operator()(const RoundStartRequestDto& request) { return On.RoundStart(request), true; }
        bool operator()(const DuelRequestDto& request)
        {
            return On.PlayerCreateDuelSimulation(request), true;
        }
        bool operator()(const RoundEndRequestDto& request) { return On.RoundEnd(request), true; }
        bool operator()(const TurnTimeoutRequestDto& request)
        {
            return On.PlayerTimeoutCurrentPlayerTurnSimulation(request), true;
        }
        bool operator()(const BattleFinishRequestDto& request) { return On.FinishTheBattle(request), true; }
        bool operator()(const DeployCardRequestDto& request) { return On.TryDeployACard(request).Success; }
        bool operator()(const PassTheBallRequestDto& request) { return On.TryPassTheBall(request).Success; }
        bool operator()(const MoveCardRequestDto& request) { return On.TryMoveCard(request).Success; }
        bool operator()(const UseCardRequestDto& request) { return On.TryUseCard(request).Success; }
        bool operator()(const EndTurnRequestDto& request) { return On.TryEndPlayerTurn(request); }
    };
    return std::visit(Apply{battle}, step);
}

/// Runs a match of two players who choose their actions at random, and records every step. Their decks hold
/// every kind of card. The same seed gives the same match.
class ScriptModerator
{
public:
    struct NoSink : IEventPublisher
    {
        void PublishEvent(std::shared_ptr<IBattleEvent>) override {}
    };

    explicit ScriptModerator(int seed)
        : m_Random(seed),
          m_Match{Deal(), {}},
          m_Battle(std::make_shared<Battle>(m_Match.Start, std::make_shared<NoSink>()))
    {}

    // Meant for one call, since the match is moved out at the end. The loop counts in m_Round
    // itself because the requests built further down read it.
    RecordedMatch Play(int rounds)
    {
        for (m_Round = 1; m_Round <= rounds; ++m_Round) PlayRound();
        // Read before the last step, whose request carries the statistics of both players. The
        // result is given as a draw whatever the goals.
        const auto scoreboard = m_Battle->ToFullStateDto().ScoreboardDto;
        Take(BattleFinishRequestDto{BattleResultDto::EndedByMaxRounds(BattleResultType::DrawnBattle),
                                    scoreboard.PlayerStatsDtoA,
                                    scoreboard.PlayerStatsDtoB,
                                    {},
                                    {}});
        return std::move(m_Match);
    }

private:
    static constexpr int DeckSize = 20;

    // Builds a card from its number alone, without random draws, so equal numbers give equal
    // cards. Number 25, for example, costs 1 + 1 = 2 to deploy, attacks with 2 + 0 = 2, has
    // trigger 1 + 8 = 9 and function 1, and its ability has a duration of 1 + 1 = 2.
    static CardInfoDto Print(int number)
    {
        static constexpr TraitType Traits[] = {
            TraitType::None,       TraitType::Fast,
            TraitType::GoalKeeper, TraitType::Range,
            TraitType::LongBall,   TraitType::Fast | TraitType::LongMove,
            TraitType::Resilience, TraitType::Fast | TraitType::FootballGrabber};
        static constexpr FunctionType BadForOthers[] = {FunctionType::RemoveEnergy, FunctionType::Exhaust,
                                                        FunctionType::Stun};

        CardInfoDto info;
        info.DigitalCardId = 1000 + number;
        // The remainder is taken before the shift, so this sets one of five bits: number 7 gives 1
        // << 2 = 4.
        info.PersonalAttribute = static_cast<PersonalAttribute>(1 << number % 5);
        info.DeployEnergyCost = 1 + number % 3;
        info.AttackValue = 2 + number % 5;
        info.DefenseValue = 1 + number % 4;
        info.AssistValue = 1 + number % 2;
        info.TraitTypes = Traits[number % std::size(Traits)];
        info.FootballerMetaDataDto = {QStringLiteral("Player %1").arg(number), number % 3, 1, 1,
                                      CardRarity::Basic};

        const auto trigger = static_cast<TriggerType>(1 + number % 17);
        const auto function = static_cast<FunctionType>(number % 12);
        // Functions in the list aim away from the player's own team, all others at it.
        const bool targetsMyTeam = std::ranges::find(BadForOthers, function) == std::end(BadForOthers);
        const AbilityTargetingDto targeting{targetsMyTeam, static_cast<Positional>(number % 15), {}, {}};
        const auto duration = number % 2 ? std::optional(1 + number % 3) : std::nullopt;
        info.AbilityDto = {{trigger, 1}, {function, targeting, 1 + number % 3, duration}};
        return info;
    }

    PlayerReconnectDto DealTo(TeamId team)
    {
        PlayerReconnectDto player;
        player.PlayerId = team == TeamId::A ? 1 : 2;
        player.PlayerTeamId = team;
        player.IsMine = true;
        player.PlayerName = team == TeamId::A ? QStringLiteral("Sara") : QStringLiteral("Omid");
        player.IsAttacker = team == TeamId::A;
        player.PlayerCardSetsReconnectDto.HandCards.Capacity = 7;

        auto& deck = player.PlayerCardSetsReconnectDto.DeckCards.Cards;
        for (int i = 0; i < DeckSize; ++i) {
            // The 17 triggers and 12 functions have no common divisor, so the numbers 0 to 203
            // hold each pair of them exactly once.
            const int number = m_Random.Next(17 * 12);
            // Player 1 gets the ids 100 to 119 and player 2 the ids 200 to 219, so no id occurs
            // twice even when two cards have the same number.
            deck.push_back({player.PlayerId * 100 + i, CardZone::InDeck,
                            std::make_shared<const CardInfoDto>(Print(number))});
        }
        return player;
    }

    BattleReconnectDto Deal()
    {
        BattleReconnectDto start;
        start.BattleId = QUuid(QStringLiteral("0b5d2c1e-7c1f-4a55-9a55-3f2b8d6f0c11"));
        start.PlayerIdA = 1;
        start.PlayerIdB = 2;
        start.BattleSettingsDto.BackRowAttackPenalty = -1;
        start.ScoreboardDto.PlayerStatsDtoA.PlayerId = 1;
        start.ScoreboardDto.PlayerStatsDtoB.PlayerId = 2;
        start.GeneralReconnectDto = {BoardPosition::MiddleCircle, Battle::BallIdleCarrierId, 0};
        // Deck A, deck B and the seeds draw from m_Random in this order; another order would give
        // another match for the same seed.
        start.PlayerReconnectDtoA = DealTo(TeamId::A);
        start.PlayerReconnectDtoB = DealTo(TeamId::B);
        start.SeedPoolDto = SeedPoolDto::Create([this] { return m_Random.InternalSample(); }, 10);
        return start;
    }

    template <class Request>
    void Take(const Request& request)
    {
        // Recorded before it is applied and whatever the rules say, so Steps can hold refused
        // actions and a replay has to expect them.
        m_Match.Steps.emplace_back(request);
        Apply(*m_Battle, request);
    }

    void GoTo(BattleFlowPhase phase) { Take(UpdateFlowRequestDto{phase, m_Round, {}}); }

    void PlayRound()
    {
        // The ids are 1 and 2, so this is always the other player.
        const int defender = 3 - m_Attacker;
        GoTo(BattleFlowPhase::RoundStart);
        // Elements in braces are evaluated from left to right, so the attacker's sample is drawn
        // before the defender's.
        Take(RoundStartRequestDto{
            m_Round,
            PlayerRoundStartDto::Attacker(m_Attacker, m_Random.InternalSample(), 4, m_Round == 1 ? 5 : 2),
            PlayerRoundStartDto::Defender(defender, m_Random.InternalSample(), m_Round % 2 == 0, 4,
                                          m_Round == 1 ? 5 : 2)});

        for (const int player : {m_Attacker, defender})
            PlayTurn(player, BattleFlowPhase::PlayerNormalTurnStart);
        for (const int player : {m_Attacker, defender})
            PlayTurn(player, BattleFlowPhase::PlayerFastTurnStart);

        GoTo(BattleFlowPhase::DuelStart);
        // True for 1 and 2 but not for 0, so the attacker wins about two duels of three.
        const bool attackerWins = m_Random.Next(3) > 0;
        Take(DecideDuel(defender, attackerWins));
        GoTo(BattleFlowPhase::DuelResult);

        // Read after the duel has been applied, so it is the position that the duel left.
        const auto position = m_Battle->BoardPosition();
        const bool isGoal = position == BoardPosition::GoalA || position == BoardPosition::GoalB;
        GoTo(BattleFlowPhase::RoundEnd);
        Take(RoundEndRequestDto{m_Round, isGoal, false, !attackerWins, defender, {}});
        // The attacker keeps the role only after a won duel without a goal.
        if (isGoal || !attackerWins) m_Attacker = defender;
    }

    void PlayTurn(int playerId, BattleFlowPhase phase)
    {
        // The start time follows from the turn number and not from the clock, or two runs with one
        // seed would differ. The increment comes first, so the first turn is 1.
        const auto now = OlvexApp::DateTimeFromTicks(638'700'000'000'000'000 + ++m_Turn * 10'000'000LL);
        Take(UpdateFlowRequestDto{phase, m_Round, TurnInfo{playerId, m_Turn, 30, now, false, false}});

        const PlayerPossibleActions possible({m_Battle, &m_Battle->GetPlayer(playerId)});
        // At most four tries. The flow is asked before each one, so nothing more is tried once the
        // turn has stopped running.
        for (int i = 0; i < 4 && m_Battle->CurrentFlow().IsTurnRunning(); ++i) TakeAnAction(possible);

        // About one turn in eight ends by a timeout with a yellow card, the others by the player's
        // own request.
        if (m_Random.Next(8) == 0) {
            TurnTimeoutRequestDto timeout(playerId);
            timeout.ReceivedYellowCard = true;
            Take(timeout);
        } else {
            Take(EndTurnRequestDto(playerId, m_Turn));
        }
    }

    void TakeAnAction(const PlayerPossibleActions& possible)
    {
        const int me = possible.PlayerId();
        // 0 passes the ball, 1 moves a card and 2 uses one. With 3 or 4, or when the chosen kind
        // has nothing to offer, control goes on to the deployment below, which may also find
        // nothing and take no step.
        switch (m_Random.Next(5)) {
        case 0:
            if (const auto receiver = Pick(possible.GetPossibleBallReceiverCardIds()))
                return Take(PassTheBallRequestDto(me, *receiver));
            break;
        case 1:
            if (const auto card = Pick(possible.GetMovableCardIds()))
                if (const auto slot = Pick(possible.GetPossibleMoveDestinationSlotIds(*card)))
                    return Take(MoveCardRequestDto(me, *card, *slot));
            break;
        case 2:
            if (const auto card = Pick(possible.GetUsableCardIds()))
                return Take(UseCardRequestDto(me, *card));
            break;
        }
        if (const auto card = Pick(possible.GetDeployableCardIds()))
            if (const auto slot = Pick(possible.GetDeployableSlotIds(*card)))
                Take(DeployCardRequestDto(me, *card, *slot,
                                          possible.GetNonDeployedCardDto(*card)->CardInfoDto));
    }

    // An empty list gives nothing and draws no random number.
    template <class T>
    std::optional<T> Pick(const std::vector<T>& list)
    {
        return list.empty() ? std::nullopt
                            : std::optional(list[m_Random.Next(static_cast<int>(list.size()))]);
    }

    DuelRequestDto DecideDuel(int defender, bool attackerWins)
    {
        DuelRequestDto duel;
        duel.DuelRoundNumber = m_Round;
        duel.AttackerPlayerId = m_Attacker;
        duel.DefenderPlayerId = defender;
        duel.AttackerSkillFlipCards = TopCards(m_Attacker, 1 + m_Random.Next(2));
        duel.DefenderSkillFlipCards = TopCards(defender, 1 + m_Random.Next(2));
        duel.DuelResult = attackerWins ? DuelResult::AttackerWonDuel : DuelResult::DefenderWonDuel;
        duel.DuelConclusionReason = DuelConclusionReason::SkillFlipHasConcluded;
        return duel;
    }

    // The back of the deck counts as its top. The cards are copied and stay in the deck, and a
    // deck that is shorter than count gives fewer.
    std::vector<ActiveCardDto> TopCards(int playerId, int count) const
    {
        const auto& deck = m_Battle->GetPlayer(playerId).Deck().Cards();
        std::vector<ActiveCardDto> cards;
        for (auto card = deck.rbegin(); card != deck.rend() && count > 0; ++card, --count)
            cards.push_back({{card->CardId, CardZone::SkillFlipDrawn, card->CardInfoDto}});
        return cards;
    }

    // Has to stay above m_Match, and m_Match above m_Battle: dealing draws from m_Random, and the
    // battle is built from the dealt start state.
    Random m_Random;
    RecordedMatch m_Match;
    std::shared_ptr<Battle> m_Battle;
    int m_Attacker = 1;
    int m_Round = 0;
    int m_Turn = 0;
};

}
