/*
 * Announces made-up engine events to the board of a running match and checks what the player gets
 * to see. The events don't come from the match itself, so a test can play any case in any order.
 * Most tests follow an event with a round number that the board has not shown before: once that
 * number is seen, the event in front of it has been dealt with. One test goes further and lets a
 * real engine use an ability of every function type, then compares the board with the engine's
 * state.
 */
#include "Battle/BattleSettings.h"
#include "Battle/BattleTest.h"
#include "Battle/MadeUpDuel.h"
#include "Contracts/AbilityEvents.h"
#include "Contracts/PlayerEvents.h"
#include "Rules/Battle.h"

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

// Joins a match before each test, so that the board is already playing when the first event is
// announced.
class BattlePlaybackTest : public BattleTest
{
protected:
    BattlePlaybackTest() { JoinMatch(); }

    /// Whether the board goes on to an event that comes after all others.
    static bool GoesOn()
    {
        // Shared by all calls, so that a round number is never announced twice: the first call
        // waits for 101, the next for 102. With a repeated number the check would hold before the
        // board had played anything.
        static int s_Round = 100;
        Announce(RoundStartedEventData{{}, ++s_Round});
        // Gives the board up to 400 frames of 0.05, which is 20 seconds of game time, before it
        // counts as stuck.
        for (int i = 0; i < 400 && Board().UI->Round->Numerator() != s_Round; ++i) Frames::Step(0.05);
        return Board().UI->Round->Numerator() == s_Round;
    }
};

/// The first cards are drawn the moment that the intro ends.
TEST_F(BattlePlaybackTest, BothDecksAreCountedFromTheFirstTurnOn)
{
    for (const bool self : {true, false}) {
        const QVariant number = Board().UI->Of(self).DrawPileAnimator->property("number");
        EXPECT_EQ(number.value<QQuickItem*>()->opacity(), 1) << self;
    }
}

/// Plays each event that the next one waits for: with something to show, and with a card or slot that the
/// board doesn't have.
TEST_F(BattlePlaybackTest, NoEventStopsTheBattle)
{
    const int me = Me()->PlayerId();
    const DeployedCardDto card = MadeUpDuel::Fighter(77, 3, 4);
    // The order matters, as all events share one board: card 77 is deployed to ACF1, moved to
    // ALB3, claims the ball there and is recalled from there. A label that ends in "Event" must
    // equal the enum name of its type, because the loop at the end searches for it. The other
    // labels are only for the failure message.
    const std::pair<const char*, std::function<void()>> events[] = {
        {"CardDeployedEvent",
         [&] {
             Announce(CardDeployedEventData{{me, QString()}, 77, card, SlotId::ACF1});
         }},
        {"deployed nowhere",
         [&] {
             Announce(CardDeployedEventData{{me, QString()}, 77, card, SlotId::None});
         }},
        {"CardMovedEvent",
         [&] {
             Announce(CardMovedEventData{{me, QString()}, 77, SlotId::ACF1, SlotId::ALB3});
         }},
        {"CardsSwappedEvent",
         [&] {
             Announce(CardsSwappedEventData{{me, QString()}, 0, 0, SlotId::ACF1, SlotId::ARB5});
         }},
        {"CardTriggerRaisedEvent",
         [&] {
             Announce(AbilityTriggerRaisedEventData{{me, QString(), 77}, TriggerType::OnMove, SlotId::ALB3});
         }},
        {"raised nowhere",
         [&] {
             Announce(AbilityTriggerRaisedEventData{{me, QString(), 77}, TriggerType::OnMove});
         }},
        {"BallClaimedEvent",
         [&] {
             Announce(BallClaimedEventData{{}, 0, 77, SlotId::ALB3, me});
         }},
        {"claimed by nobody",
         [&] {
             Announce(BallClaimedEventData{{}, 0, 78});
         }},
        {"BoardPositionUpdatedEvent",
         [&] {
             Announce(BoardPositionUpdatedEventData{{}, BoardPosition::GoalB});
         }},
        {"CardRecalledEvent",
         [&] {
             Announce(CardRecalledEventData{{me, QString()}, 77, SlotId::ALB3, 9});
         }},
        {"recalled from an empty slot",
         [&] {
             // The same event as before, but now card 77 has already left ALB3.
             Announce(CardRecalledEventData{{me, QString()}, 77, SlotId::ALB3, 9});
         }},
        {"PlayerDeckRevitalizedEvent",
         [&] {
             Announce(OnPlayerDeckRevitalizedEventData{{me, QString()}});
         }},
        {"GoalScoredEvent",
         [&] {
             Announce(GoalScoredEventData{{me, QString()}, 1});
         }},
        {"a second goal",
         [&] {
             Announce(GoalScoredEventData{{me, QString()}, 2});
         }},
        {"DuelCompletedEvent", [&] { Announce(MadeUpDuel::LostAttack()); }},
    };
    for (const auto& [name, announce] : events) {
        announce();
        // Checked after each event and not once at the end, so that a failure names the event that
        // blocks the queue.
        EXPECT_TRUE(GoesOn()) << name;
    }
    // Keeps the list complete: a type that gets perform settings but has no entry of its name
    // above fails here.
    for (const auto& [type, setting] : BattleSettings::Get().EventPerformSettings) {
        const QString name = EnumName(type);
        EXPECT_TRUE(std::ranges::any_of(events, [&](const auto& event) { return event.first == name; }))
            << name.toStdString();
    }
}

/// Gives a side two cards on the field, one of them exhausted, and some in each of its piles.
static void Equip(PlayerReconnectDto& player, int firstId)
{
    // One card info serves all cards of the side, so a test that wants to change a single card has
    // to give it a copy.
    const SharedCardInfo info = MadeUpDuel::Fighter(0, 0, 0).CardInfoDto;
    const auto pile = [&](CardZone zone) {
        std::vector<CardDto> cards;
        // Ids within a pile follow each other and piles of different zones start at least ten
        // apart. The two sides are kept apart by firstId, such as 1000 and 2000.
        for (int i = 0; i < 3; ++i) cards.push_back({firstId + 10 * int(zone) + i, zone, info});
        return cards;
    };
    auto& sets = player.PlayerCardSetsReconnectDto;
    sets.DeckCards.Cards = pile(CardZone::InDeck);
    sets.HandCards.Cards = pile(CardZone::InHand);
    sets.DiscardCards.Cards = pile(CardZone::Discarded);
    // Unlike the piles, which are replaced as a whole, the field is filled card by card and has to
    // be emptied first.
    sets.FieldCards.Cards.clear();
    for (const EMatchSlot slot : {EMatchSlot::TopLeft, EMatchSlot::TopMid}) {
        // The same two positions are used for both sides; the team decides which slots of the
        // field they are.
        const SlotId place = BattleEngineHelper::ToSlotId(slot, player.PlayerTeamId);
        sets.FieldCards.Cards.push_back({firstId + 20 + int(slot), info, place, 0, 0, false});
    }
    DeployedCardEffectsDto tired;
    tired.ExhaustedEffectDto.emplace(firstId, 1, 1);
    // Only the last card, at TopMid, is exhausted. The first one stays fresh, and the ability test
    // uses it.
    sets.FieldCards.Cards.back().DeployedCardEffectsDto = tired;
    player.Energy = 5;
}

/// Passes the engine's events on to the board while `IsOpen`.
struct Relay : IEventPublisher
{
    void PublishEvent(std::shared_ptr<IBattleEvent> event) override
    {
        // Events that come while the relay is closed are dropped, not kept for later.
        if (IsOpen) BattleEngineEventRelay().PublishEvent(event);
    }
    bool IsOpen = false;
};

// For each function type, and for each team as its target, a new engine starts from the same
// prepared state, one card uses its ability, and the board has to end up showing what the engine
// holds.
TEST_F(BattlePlaybackTest, ShowsWhateverAnAbilityChanges)
{
    const int me = Me()->PlayerId();
    // A copy, so that preparing the state leaves the board's own battle alone.
    BattleReconnectDto state = *Board().Battle->GetLocalBattleState();
    // It is the player's turn, as the card that is used below is the player's.
    state.CurrentFlowDto = {BattleFlowPhase::PlayerNormalTurnStart, 3, TurnInfo{me, 7, 30, {}, false, false}};
    state.GeneralReconnectDto.CurrentBallCarrierId = Battle::BallIdleCarrierId;
    PlayerReconnectDto& a = state.PlayerReconnectDtoA;
    PlayerReconnectDto& b = state.PlayerReconnectDtoB;
    Equip(a, 1000);
    Equip(b, 2000);
    // A reference into the state, not a copy: the ability given to this card in the loop is part
    // of the state that the next Battle is made from.
    DeployedCardDto& user = (a.PlayerId == me ? a : b).PlayerCardSetsReconnectDto.FieldCards.Cards.front();
    for (const auto& [name, function] : EnumMembers<FunctionType>()) {
        for (const bool isForOwnTeam : {true, false}) {
            // The info is shared with the other cards of the side, so the ability goes into a copy
            // that only this card points to.
            CardInfoDto info = *user.CardInfoDto;
            info.AbilityDto = {{TriggerType::OnUse, 0},
                               {FunctionType(function), {isForOwnTeam, Positional::All, {}, {}}, 2, 1}};
            user.CardInfoDto = std::make_shared<const CardInfoDto>(info);
            const auto relay = std::make_shared<Relay>();
            Battle battle(state, relay);
            // The board takes over the engine's state before the relay opens. From then on it
            // learns of changes through events alone, which is what the test is about.
            Board().ResetState(battle.ToFullStateDto());
            relay->IsOpen = true;
            EXPECT_TRUE(battle.TryUseCard(UseCardRequestDto(me, user.CardId)).Success);
            // Taken after the card was used: the engine has its result at once, while the board
            // needs frames to get there.
            const QStringList expected = Expected(battle.ToFullStateDto());
            // Stops as soon as the board matches, or after 200 frames of 0.05, which is 10
            // seconds.
            for (int i = 0; i < 200 && Shown() != expected; ++i) Frames::Step(0.05);
            EXPECT_EQ(Shown().join('\n').toStdString(), expected.join('\n').toStdString())
                << name << (isForOwnTeam ? " for the own team" : " for the other");
            // The numbers may be right while an event is still being shown, so the queue is
            // checked as well.
            EXPECT_TRUE(GoesOn());
        }
    }
}

TEST_F(BattlePlaybackTest, APlayersYellowCardIsAWarning)
{
    const int me = Me()->PlayerId(), opponent = Board().Opponent()->PlayerId();
    const QQuickItem* const strip = Board().UI->FailedAbilityAnimator->Host();
    // The opening of the battle may have shown a message there.
    PlayUntil([=] { return strip->opacity() == 0; });
    // The two cases without a warning come first, while the strip is still hidden. The warning
    // comes last, so that its text can be read after the loop.
    for (const auto& [name, player, mode, isWarning] :
         {std::tuple("the opponent's", opponent, BattleView::OnlineMatch, false),
          {"a spectator's", me, BattleView::Spectate, false},
          {"the player's", me, BattleView::OnlineMatch, true}}) {
        SCOPED_TRACE(name);
        Board().Mode = mode;
        Announce(PlayerReceivedYellowCardEventData{{player, QString()}, 1});
        EXPECT_TRUE(GoesOn());
        Frames::Step(0.3);
        EXPECT_EQ(strip->opacity(), isWarning ? 1 : 0);
    }
    EXPECT_EQ(strip->property("text").toString(), Translate("msg_yellow_card"));
}

/// The message is far from the card.
TEST_F(BattlePlaybackTest, AFailureIsBlueForThePlayersCardsAndRedForTheOpponents)
{
    const QQuickItem* const ground = Board().UI->FailedAbilityAnimator->Host()->childItems().front();
    // Takes the event by value, since it writes each player's id into it. The 0 in the calls below
    // is therefore never announced.
    const auto fail = [=]<class T>(T failure) {
        for (const auto& [player, isOwn] :
             {std::pair(Me()->PlayerId(), true), {Board().Opponent()->PlayerId(), false}}) {
            failure.PlayerId = player;
            Announce(failure);
            EXPECT_TRUE(GoesOn());
            const auto colour = ground->property("color").value<QColor>();
            // Compares blue with red and not with exact colours, so that shades can change without
            // breaking the test.
            EXPECT_EQ(colour.blue() > colour.red(), isOwn) << EnumName(failure.EventType).toStdString();
        }
    };
    fail(AbilityTriggerFailedEventData{{0, QString(), 77}});
    fail(AbilityFormationFailedEventData{{0, QString(), 77}, {}, {}, {}});
    fail(AbilityFunctionFailedEventData{{0, QString(), 77}, {}, {}});
    fail(TraitFailedEventData{{0, QString(), 77}});
}

// Such a turn is skipped without a wait, for either player, and leaves neither a button to press
// nor a running timer.
TEST_F(BattlePlaybackTest, ATurnWithoutAMoveIsNoTurn)
{
    for (const int player : {Me()->PlayerId(), Board().Opponent()->PlayerId()}) {
        Settle();
        const bool isFast = true, isNoAction = true;
        Announce(TurnStartedEventData{{player, isFast, 100, isNoAction}, 12, m_Player->ServerTime()});
        // The player's id serves as the round number, so the two passes look for different numbers
        // and the second can't succeed on what the first left behind.
        Announce(RoundStartedEventData{{}, player});
        // Two single frames instead of GoesOn, which would also accept a turn that is shown for
        // some seconds.
        Frames::Step(0.05);
        Frames::Step(0.05);
        EXPECT_EQ(Board().UI->Round->Numerator(), player) << "nothing is waited for";
        EXPECT_FALSE(Board().UI->EndTurnButton->IsInteractable());
        EXPECT_FALSE(Board().UI->Timer->isVisible());
    }
}

}
