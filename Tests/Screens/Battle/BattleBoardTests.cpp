/*
 * Drives the battle screen through matches on the test server and checks what the player hears,
 * sees and may do. Some tests join a match and then set the board by hand with made-up cards,
 * turns and goals, while others go from the home menu through a match to its result. Waiting is
 * done with conditions, and a few of these act as well as ask, by tapping a button or ending a
 * turn. A test joins a match before it touches the board, and lets animations settle where an
 * earlier one could be mistaken for the next.
 */
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/MadeUpDuel.h"
#include "Contracts/AbilityEvents.h"
#include "Economy/EconomyBar.h"
#include "EventHub.h"
#include "LoudnessMeter.h"
#include "Networking/RestAPI/Economy.h"
#include "Realtime/AppChannel.h"
#include "Sound/BundleSound.h"

using namespace testing;

namespace OlvexApp {

class BattleBoardTest : public BattleTest
{
protected:
    // Returns once the match is over. It first waits for a turn in which the match allows
    // surrendering, then confirms the dialog through its result instead of tapping its button.
    void Surrender()
    {
        PlayUntil([] { return Board().IsMyTurn() && Me()->GetCanSurrender(); });
        const auto isAsked = [this] {
            // The condition does the tapping itself, so a tap that opens nothing is repeated at
            // the next check. Once the dialog is open there is no further tap, which would land on
            // the dialog or behind it.
            if (!Popup<DialogPopup>()) TapOn(Board().UI->SurrenderButton);
            return Popup<DialogPopup>() != nullptr;
        };
        PlayUntil(isAsked);
        Popup<DialogPopup>()->CloseWithResult(DialogPopup::Yes);
        PlayUntil(&IsOver);
    }

    /// The player's goals, then the opponent's.
    static QString ScoreOf(const BattleEngine::ScoreboardDto& scores, bool isA)
    {
        const int a = scores.PlayerStatsDtoA.Goals;
        const int b = scores.PlayerStatsDtoB.Goals;
        // With 3 goals for A and 1 for B, this gives "3:1" when the player is A and "1:3" when the
        // player is B.
        return QStringLiteral("%1:%2").arg(isA ? a : b).arg(isA ? b : a);
    }
};

/// The stadium is never silent, so the probe measures how much louder each moment is.
TEST_F(BattleBoardTest, IsHeardWhenItIsSeen)
{
    ResultOf(DownloadSounds());
    JoinMatch();
    SoundProbe probe;
    // The match goes on in real time, so the board leaves it. The stadium's noise, which is louder in some
    // places, has played in real time until here, so it begins again.
    Board().EventQueue->Dispose();
    Board().BeginTurn({}, false);
    BundleSound(&SoundAssetBundle::BattleViewSounds, &BattleViewSounds::StadiumSound)->Play();
    const auto* const ball = Board().Ground->Ball;
    const auto flies = [=] { return ball->property("hasTrail").toBool(); };
    // A card that leaves its slot has the same parent.
    const auto isDust = [](const QQuickItem* item) { return !qobject_cast<const BattleCard*>(item); };
    const auto hasDust = [=] { return std::ranges::any_of(Board().TweenOwner->childItems(), isDust); };
    const auto card = MadeUpDuel::Fighter(77, 3, 4);
    // Both sides go through the same moments: the card's landing raises dust, the shot begins when
    // the ball gets its trail and ends when it loses it. Each moment has to be at least 6 louder
    // than what was heard before it.
    for (const bool self : {true, false}) {
        SCOPED_TRACE(self);
        Board().Ground->Slots(self).front()->SetCard(&card, true, Board().RoleOf(self), {});
        EXPECT_GE(probe.RiseWhen(hasDust), 6);
        probe.Watch(1);
        Board().SetGoal(self, {});
        EXPECT_GE(probe.RiseWhen(flies), 6);
        EXPECT_GE(probe.RiseWhen([=] { return !flies(); }), 6);
        probe.Watch(6);
    }

    Board().UI->ShowTime(0);
    Board().BeginTurn(BattleView::TurnInfo{Me()->PlayerId(), 9, 30, m_Player->ServerTime()}, false);
    EXPECT_FALSE(Board().UI->Timer->property("isUrgent").toBool()) << "its time has only begun";
    // The condition holds at once, so this measures the sound of the turn that has just begun. The
    // check above makes sure that it is not the sound of a timer running out.
    EXPECT_GE(probe.RiseWhen([] { return true; }), 6);
    Board().BeginTurn({}, false);

    probe.Watch(1);
    auto* const duel = BattleSkillFlipPopup::Open(MadeUpDuel::LostAttack(), &Board(), {}, {});
    // The duel's moments are read from its moving parts: one sound is due when the arena first
    // tilts, the next when the blocker has shrunk below 0.41 of its size.
    EXPECT_GE(probe.RiseWhen([=] { return Part(duel, "Arena")->rotation() != 0; }), 6);
    EXPECT_GE(probe.RiseWhen([=] { return Part(duel, "Blocker")->scale() < 0.41; }), 6);
    probe.Watch(1);
    UIManager::Instance()->ClearPopupStack();

    Board().SetEnd({}, BattleStreamState::ELobbyRoom::Mmr, {});
    EXPECT_GE(probe.RiseWhen(&IsOver), 6);
    probe.Watch(5);
    // Checked once, after the moments above have been heard, so that loudness is not bought with a
    // peak that reaches 1.
    EXPECT_LT(probe.Peak(), 1);
}

TEST_F(BattleBoardTest, ShowsNoTurnThatIsOver)
{
    JoinMatch();
    // The device's clock is wrong.
    UserSession::ServerTimeOffset = std::chrono::minutes(1);
    const auto turn = [] { return Board().UI->property("turn").toInt(); };
    // Begins a turn of 30 seconds as if it had started that long ago by the server's clock, and
    // returns what the display then says. At 31 seconds the turn has been over for one second, so
    // no turn may be shown; at 0 it is the player's own.
    const auto begin = [&](double secondsAgo) {
        const auto start = m_Player->ServerTime() - SecondsToTimeSpan(secondsAgo);
        Board().BeginTurn(BattleView::TurnInfo{Me()->PlayerId(), 9, 30, start}, false);
        return turn();
    };
    EXPECT_EQ(begin(31), BattleDisplays::NoTurn);
    EXPECT_EQ(begin(0), BattleDisplays::OwnTurn);
    Board().SetEnd({}, BattleStreamState::ELobbyRoom::Mmr, {});
    EXPECT_EQ(turn(), BattleDisplays::NoTurn) << "its clock would be heard later";
    // The offset belongs to the session type and outlives this test, so the minute has to be taken
    // back or later tests would run on a wrong clock.
    UserSession::ServerTimeOffset = {};
}

TEST_F(BattleBoardTest, EachTurnHasItsBanner)
{
    JoinMatch();
    Board().EventQueue->Dispose();
    // Tells whether announcing the turn starts the banner anew. Settling first lets an earlier
    // banner run to its end, so a normalized time below 0.5 just after a step of 0.05 can only
    // come from a fresh start.
    const auto isAnnounced = [&](int turn) {
        Settle();
        Board().BeginTurn(BattleView::TurnInfo{Me()->PlayerId(), turn, 30, m_Player->ServerTime()}, false);
        Board().AnnounceTurnChange({});
        Frames::Step(0.05);
        return Board().UI->Announcer->NormalizedTime() < 0.5;
    };
    EXPECT_TRUE(isAnnounced(101));
    EXPECT_FALSE(isAnnounced(101)) << "the battle was only loaded again";
    EXPECT_TRUE(isAnnounced(102));

    // Nobody has a card left, and no round has a duel.
    for (const int turn : {103, 104}) {
        // The turn change and the missing duel are announced with no frame between them. The
        // banner still has to be near its start one step later, in the second such turn as well as
        // in the first.
        Settle();
        const auto now = m_Player->ServerTime();
        Board().BeginTurn(BattleView::TurnInfo{Me()->PlayerId(), turn, 30, now, false, true}, false);
        Board().AnnounceTurnChange({});
        Board().Announce("No duel", {});
        Frames::Step(0.05);
        EXPECT_LT(Board().UI->Announcer->NormalizedTime(), 0.5) << turn;
    }
}

/// The server is newer than the client.
TEST_F(BattleBoardTest, ACardWithoutWordsCanBeLookedAt)
{
    using namespace BattleEngine;
    JoinMatch();
    BattleSlot* const slot = Board().Ground->Slots(true).front();
    // Puts a card with the given ability into the slot, inspects it and returns the description
    // shown. The card's info is held by a shared pointer, so a copy is changed and put in its
    // place, and the original stays as it was.
    const auto look = [&](int id, FunctionType ability) {
        DeployedCardDto card = MadeUpDuel::Fighter(id, 3, 4);
        const auto info = std::make_shared<CardInfoDto>(*card.CardInfoDto);
        info->AbilityDto = AbilityDto{{TriggerType::OnMove}, {ability, {}, 3}};
        card.CardInfoDto = info;
        slot->SetCard(&card, false, Board().RoleOf(true), {});
        Board().CardInspect->Inspect(slot->Card());
        return Board().CardInspect->property("description").toString();
    };
    EXPECT_NE(look(77, FunctionType::BoostAttack), "");
    // 99 is cast to the enum to play a function that the client has no words for. The description
    // is then empty, yet the inspection itself must still open, as the next check shows.
    EXPECT_EQ(look(78, FunctionType(99)), "");
    EXPECT_TRUE(Board().CardInspect->InspectCard());
    Board().SetEnd({}, BattleStreamState::ELobbyRoom::Mmr, {});
    EXPECT_FALSE(Board().CardInspect->IsActive()) << "its shade would darken the screen after the match";
}

TEST_F(BattleBoardTest, ACardLandsInTheColourOfItsFace)
{
    JoinMatch();
    BattleSlot* const slot = Board().Ground->Slots(true).front();
    for (const auto rarity : {EDigitalCardRarity::Premium, EDigitalCardRarity::Basic}) {
        const auto isOfRarity = [=](const auto& entry) { return entry.second->Rarity() == rarity; };
        // The match names no rarity.
        auto card = MadeUpDuel::Fighter(80 + int(rarity), 3, 4);
        const auto info = std::make_shared<BattleEngine::CardInfoDto>(*card.CardInfoDto);
        // The first catalogue card of the wanted rarity lends its id, and the slot has to find the
        // rarity through that id. The catalogue must hold a card of both rarities, since the
        // result of the search is used directly.
        info->DigitalCardId = std::ranges::find_if(*DigitalCard::CurrentCatalogue, isOfRarity)->first;
        card.CardInfoDto = info;
        slot->SetCard(&card, true, Board().RoleOf(true), {});
        EXPECT_EQ(slot->property("rarity"), int(rarity));
    }
}

/// Each card is an event of its own, and all of them are shown in one frame.
TEST_F(BattleBoardTest, AnAbilityIsAsLoudOnSevenCardsAsOnOne)
{
    JoinMatch();
    // Another test may have downloaded the stadium's noise.
    if (const auto stadium =
            BundleSound(&SoundAssetBundle::BattleViewSounds, &BattleViewSounds::StadiumSound))
        stadium->Stop();
    SoundProbe probe;
    // Announces the same ability for the given number of cards without a frame in between, then
    // listens for one second and returns how loud that second was.
    const auto loudnessOn = [&](int cards) {
        const int me = Me()->PlayerId();
        for (int i = 0; i < cards; ++i)
            Announce(BattleEngine::AbilityFunctionRanOnTargetEventData{
                {me, QString(), 77}, BattleEngine::FunctionType::BoostAttack, me});
        probe.Watch(1);
        return probe.Loudness(1);
    };
    const double onOne = loudnessOn(1);
    // Without this floor the comparison below would also pass if neither case made a sound.
    EXPECT_GT(onOne, -40);
    // Seven equal sounds played in step would add up to about 17 dB more than one, as 20 times
    // log10 of 7 is 16.9. An allowance of 1 therefore fails as soon as the sounds pile up.
    EXPECT_LE(loudnessOn(7), onOne + 1);
}

TEST_F(BattleBoardTest, FingersLeadThroughEachMatchAndHomeAgain)
{
    struct Match
    {
        const char* Name;
        bool Acts;
        bool IsOpponentIdle;
        bool Surrenders;
        BattleEndPopup::EResult Result;
    };
    // The win needs a player who acts against an idle opponent, the loss the reverse. In the third
    // match the player surrenders instead of playing the turns, so a loss is also reached against
    // an opponent who does nothing.
    for (const auto& [name, acts, isOpponentIdle, surrenders, result] :
         {Match{"won", true, true, false, BattleEndPopup::Won},
          Match{"lost", false, false, false, BattleEndPopup::Lost},
          Match{"surrendered", false, true, true, BattleEndPopup::Lost}}) {
        SCOPED_TRACE(name);
        Server.PlayWithoutWaits({.Seed = 7, .AreOpponentsIdle = isOpponentIdle});
        Settle();
        // After a win, a reward on the trophy road may wait.
        if (Menu() == "TrophyRoadMenu") UIManager::Instance()->CurrentMenu()->BackPressed();
        PlayUntil([] { return Menu() == "HomeMenu"; });
        Settle();
        TapOn(Find("battleButton"));
        PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
        surrenders ? Surrender() : PlayTurns(acts);

        // The result shows what the match has brought. Until then, no refresh may add it.
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::Wallet});
        Settle();
        const auto* const end = Popup<BattleEndPopup>();
        EXPECT_EQ(end->property("result").value<BattleEndPopup::EResult>(), result);
        const QVariantList players = end->property("players").toList();
        // The popup lists the player first, while the scoreboard is kept by team. The player's
        // team therefore decides in which order the expected goals are read.
        const bool isA = Me()->TeamId() == BattleEngine::TeamId::A;
        const QString score =
            players[0].toMap()["score"].toString() + ':' + players[1].toMap()["score"].toString();
        EXPECT_EQ(score, ScoreOf(Board().Battle->GetLocalBattleState()->ScoreboardDto, isA));
        if (surrenders) {
            // The surrender comes in the first turn that allows it and the opponent is idle, so
            // neither side has scored.
            EXPECT_EQ(score, "0:0");
        }

        TapOn(end->property("continueButton").value<BaseButton*>());
        PlayUntil([] { return Menu() == "HomeMenu"; });
        // Asks the server for its wallet at each check and compares the serialized forms, so a
        // difference in one serialized field is enough to keep waiting.
        const auto isPaid = [this] {
            return JsonHelper::Serialize(*m_Player->Economy->Wallet) ==
                   JsonHelper::Serialize(*ResultOf(RestAPI::Economy::Wallet()));
        };
        PlayUntil(isPaid);
        Settle();
        Settle();
        const EconomyBarState& bar = *EconomyBar::Instance()->State();
        EXPECT_EQ(bar.GetScore(EScoreElement::Gold), m_Player->Economy->Wallet->Gold);
        EXPECT_EQ(bar.GetScore(EScoreElement::Trophy),
                  ResultOf(m_Player->Economy->FetchTrophyRoad())->UserCurrentScore);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the wallets agree";
    }
}

TEST_F(BattleBoardTest, AMatchEndsAtTheWelcomeScreenWhenTheServerRests)
{
    JoinMatch();
    Server.Push("/ws", "OnStandByModeActivated");
    // The message arrives in the middle of a match and is only remembered there. The match can
    // still be ended in the usual way, and the continue button then leads to the welcome screen
    // instead of home.
    PlayUntil([this] { return m_Player->HadStandByDuringBattle; });
    Surrender();
    Settle();
    TapOn(Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>());
    PlayUntil([] { return Menu() == "WelcomeMenu"; });
}

TEST_F(BattleBoardTest, ASurrenderWaitsForTheNextTurn)
{
    const auto hasTurn = [] { return Me()->HasEndTurnPermission(); };
    const auto endTurn = [this] { FireAndForget(m_Player->BattleRunnerChannel()->EndTurn()); };
    // Each check ends the player's turn if there is one, because the match would otherwise wait
    // for the player and not reach the end of the round.
    const auto isBetweenRounds = [=] {
        if (hasTurn()) endTurn();
        const auto state = Board().Battle->GetLocalBattleState();
        return state->CurrentFlowDto.BattlePhase == BattleEngine::BattleFlowPhase::RoundEnd;
    };
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"in a turn", [=] { PlayUntil(hasTurn); }},
        {"between turns", [=] { PlayUntil(hasTurn), endTurn(); }},
        {"between rounds", [=] { PlayUntil(isBetweenRounds); }},
    };
    for (const auto& [name, waitForMoment] : moments) {
        SCOPED_TRACE(name);
        // The end of a round gets a length of one second here, so that there is time to catch it
        // and surrender in it.
        Server.PlayWithoutWaits({.RoundEnd = std::chrono::seconds(1), .Seed = 7});
        PlayUntil([] { return Menu() == "HomeMenu"; });
        Settle();
        GameTest::Press("battleButton");
        PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
        waitForMoment();
        // Surrendering is allowed at once only in the first of the three moments. The button is
        // pressed in the other two all the same, and the wish has to stay pending until the match
        // ends as lost.
        EXPECT_EQ(Me()->GetCanSurrender(), hasTurn());
        Board().UI->SurrenderButton->Press();
        Popup<DialogPopup>()->CloseWithResult(DialogPopup::Yes);
        Frames::Step(0);
        EXPECT_TRUE(Board().UI->IsSurrendering());
        PlayUntil(&IsOver);
        EXPECT_FALSE(Board().UI->IsSurrendering());
        EXPECT_EQ(Popup<BattleEndPopup>()->property("result").value<BattleEndPopup::EResult>(),
                  BattleEndPopup::Lost);
        Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>()->Press();
    }
}

TEST_F(BattleBoardTest, LightsEveryAbilityThatCanBeUsed)
{
    std::vector<int> deck = m_Player->ActiveDeckPreset()->Cards;
    std::vector<int> usable;
    for (const auto& [id, card] : m_Player->DigitalCards())
        if (card->HasAbility() && card->Abilities[0].Energy && !card->IsGoalKeeper()) usable.push_back(id);
    // Usable cards are taken out before they are put in front, so none is in the deck twice, and
    // the resize then drops the surplus at the end. With a deck of 8 that held 1 of 3 usable
    // cards, 7 remain, 10 stand there after the insert, and the last 2 go.
    std::erase_if(deck, [&](int card) { return std::ranges::count(usable, card) > 0; });
    deck.insert(deck.begin(), usable.begin(), usable.end());
    deck.resize(m_Player->ActiveDeckPreset()->Cards.size());
    Server.Give({.UserId = m_Player->Id(), .Cards = usable});
    ASSERT_TRUE(ResultOf(m_Player->AppChannel->Deck_SetCards(0, deck)));

    // Cards in a match have ids of their own, so the id is first translated to that of the digital
    // card, which is what the list of usable cards holds.
    const auto isUsable = [&](int card) {
        return std::ranges::count(usable, *Me()->GetDigitalCardId(card)) > 0;
    };
    JoinMatch();
    // Each pass plays a card with a usable ability if the hand has one that can be placed, and
    // ends the turn unless an ability can be used already. The loop leaves during the player's own
    // turn, so the lights can be checked there.
    for (;;) {
        PlayUntil([] { return Board().IsMyTurn() && Shown() == Expected(); });
        const std::vector<int> hand = Me()->GetDeployableCardIds();
        if (const auto card = std::ranges::find_if(hand, isUsable); card != hand.end()) {
            Drag(PlaceInHand(*card), PlaceOf(SlotAt(Me()->GetDeployableSlotIds(*card).front())));
            PlayUntil([] { return Shown() == Expected(); });
        }
        if (!Me()->GetUsableCardIds().empty()) break;
        EndTurn();
        PlayUntil([] { return !Board().IsMyTurn(); });
    }
    const auto isLit = [](int card) {
        return Board().GetBattleCard(true, card)->View()->OuterGlow()->isVisible();
    };
    // Waits instead of checking once, as the glow may follow some frames after the ability becomes
    // usable.
    PlayUntil([&] { return std::ranges::all_of(Me()->GetUsableCardIds(), isLit); });
}

TEST_F(BattleBoardTest, HasACaptureButtonOnceItDoesSomething)
{
    struct Photographer : Mortal
    {
        Task<> Take(BaseButton*)
        {
            ++Pictures;
            co_return;
        }
        int Pictures = 0;
    } photographer;
    JoinMatch();
    EXPECT_FALSE(Board().UI->CaptureButton->isVisible());
    Board().UI->SetCaptureFunc(&photographer, &Photographer::Take);
    TapOn(Board().UI->CaptureButton);
    EXPECT_EQ(photographer.Pictures, 1);
}

}
