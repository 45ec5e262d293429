/*
 * Brings the battle screens to chosen moments and takes a picture of each, with some checks of
 * what can be read and touched. A scene class plays real turns up to a calm point, and can then
 * hold a card, hold the ball or open the inspection of a card. Popups such as the duel, the intro
 * and the end are opened directly with made-up data instead. Each test opens the home menu first,
 * and the scene settles between pictures where a running effect would spill into the next one.
 */
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleTest.h"
#include "Battle/BattleTransition.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/Effects/AbilityEffect.h"
#include "Battle/Effects/AbilityTriggerFeedbackLib.h"
#include "Battle/Effects/BattleTargetedAbilityFeedback.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Battle/MadeUpDuel.h"
#include "Console/DebugConsoleCommands.h"
#include "EnumNames.h"
#include "Layout/TransformHelper.h"
#include "PictureTest.h"
#include "Widgets/ScrollView.h"

#include <QTextBlock>
#include <QTextDocument>
#include <private/qquicktext_p.h>

using namespace testing;

namespace OlvexApp {

/// How high the lines of each text are on the screen.
static void Measure(const QQuickItem* item, QHash<QString, double>& words)
{
    // The children of a hidden item are not visible either, so the whole branch is left out.
    if (!item->isVisible()) return;
    const auto* const text = qobject_cast<const QQuickText*>(item);
    if (text && !text->text().isEmpty()) {
        const double line = text->contentHeight() / text->lineCount();
        // Two points one line apart are mapped to the scene, so the scaling and tilt of the
        // parents are part of the length. Two lines of 80 in total give 40 for a line, and under a
        // scale of 0.5 that is 20 on the screen.
        const double height = QLineF(text->mapToScene({0, 0}), text->mapToScene({0, line})).length();
        double& known = words[text->property("originalText").toString()];
        // The same text can stand in several places, and the largest of them counts.
        known = std::max(known, height);
    }
    for (const QQuickItem* const child : item->childItems()) Measure(child, words);
}

// Plays a match far enough for a picture and holds it there. The methods that hold or look at
// something act on the cards lying there at that moment, so they belong after PlayTurns or
// JoinMatch.
class BattleScene : public BattlePlayer
{
public:
    /// Both sides have played for some rounds.
    void PlayTurns(int count, unsigned seed = 7)
    {
        JoinMatch(seed);
        for (int turn = 0; turn < count; ++turn) {
            PlayUntil([] { return Board().IsMyTurn(); });
            Settle();
            // The condition does the work: it acts until nothing is left to do or the turn is
            // over.
            while (Board().IsMyTurn() && Act()) {
            }
            // Asks for the end of the turn at each check, so a request that was not taken is made
            // again.
            const auto hasEnded = [this] {
                EndTurn();
                return !Board().IsMyTurn();
            };
            PlayUntil(hasEnded);
        }
        // A fast turn of the player's is ended as soon as it is seen. The pictures therefore start
        // in a normal turn, with the board at rest.
        const auto isToPosition = [this] {
            if (Board().IsMyTurn() && Board().IsFastTurn) EndTurn();
            return Board().IsMyTurn() && !Board().IsFastTurn;
        };
        PlayUntil(isToPosition);
        Settle();
    }

    /// Holds a card over the first and the last slot that would take it, and calls `take` at both.
    template <class Take>
    void HoldACard(Take take)
    {
        for (const BattleCard* const card : Board().SelfHand->Cards()) {
            const auto places = Me()->GetDeployableSlotIds(card->InstanceId);
            if (places.empty()) continue;
            Press(PlaceInHand(card->InstanceId));
            MoveTo(PlaceOf(SlotAt(places.front())));
            take("battle-drag");
            MoveTo(PlaceOf(SlotAt(places.back())));
            take("battle-drag-back");
            // Leaves after the first card that has a place to go, so both pictures are taken once.
            // If no card in the hand can be placed, nothing is taken.
            return LetGo();
        }
    }

    /// Holds the ball over a card that can take it.
    void HoldTheBall()
    {
        Press(SceneAt(Board().Ground->Ball->Spot()->Position()));
        // There has to be a card that can receive the ball, so a pass must be possible before this
        // is called; BattleTurns plays up to one first.
        MoveTo(PlaceOf(Board().GetBattleCard(true, Me()->GetPossibleBallReceiverCardIds().front())->Slot));
    }

    /// Numbers are large enough on the farthest card, and the middle of each own slot can be touched.
    static void ExpectToReadAndReachAll()
    {
        // Lengths on the screen are divided by the scale of the board, so the limit of 34 does not
        // depend on the size of the window.
        const double sharpness = TransformHelper::WorldScale(&Board());
        for (const bool self : {true, false}) {
            for (const DigitalCardView* const card : Board().GroundCards(self)) {
                for (const QQuickItem* const number :
                     {card->GetAttackStatText(), card->GetDefenseStatObj()}) {
                    const double size = number->property("font").value<QFont>().pixelSize();
                    const QLineF line(number->mapToScene({0, 0}), number->mapToScene({0, size}));
                    EXPECT_GE(line.length() / sharpness, 34);
                }
            }
        }
        for (BattleSlot* const slot : Board().Ground->Slots(true)) {
            // The first item that is hit gets the touch. It may be the slot or the card lying in
            // it, while anything else in front would keep the player from reaching the slot.
            PointerItem* const hit = PointerHits(slot, PlaceOf(slot)).front();
            EXPECT_TRUE(hit == slot || hit == slot->Card()) << int(slot->SlotID());
        }
    }

    static void ExpectNoWordsHalfAsLargeAs(const QString& largest)
    {
        QHash<QString, double> words;
        Measure(UIManager::Instance()->UIRoot, words);
        // Taking the largest text out keeps it from being compared with itself. If it is not on
        // the screen its height is 0 and the check fails. A banner of 90 passes only while the
        // other texts stay below 45, and there must be at least one other text.
        const double height = words.take(largest);
        EXPECT_GT(height, 2 * std::ranges::max(words));
    }

    /// Shows an ability of the player's middle forward, which hits the card in front of it.
    void ShowAbility(BattleEngine::FunctionType function)
    {
        const auto feedback = AbilityTriggerFeedbackLib::SelectFunctionVfx(function);
        auto* const effect =
            AbilityEffect::Make(feedback, *Board().Ground->Slots(true)[1]->Spot(), Board().TweenOwner);
        for (BattleTargetedAbilityFeedback* const part : effect->Feedbacks())
            part->MoveToTarget(Board().Ground->Slots(false)[1]->Spot()->Position());
    }

    /// Shows the use button with a price, as if the card had an ability to use.
    static void ShowPrice()
    {
        BattleCardInspect* const glass = Board().CardInspect;
        SetActive(glass->property("useButton").value<BaseButton*>(), true);
        glass->setProperty("energyCost", "3");
    }

    void LookAt(bool self)
    {
        // Taps the first slot of that side that holds a card, and does nothing if the side is
        // empty.
        for (BattleSlot* const slot : Board().Ground->Slots(self)) {
            if (slot->Card()) return Tap(PlaceOf(slot));
        }
    }
};

TEST_P(PictureTest, Battle)
{
    OpenHome();
    BattleScene player;
    player.PlayTurns(4);
    Take("battle");
    player.ExpectToReadAndReachAll();
    player.HoldACard([this](const char* moment) { Take(moment); });
    BattleScene::Settle();
    player.LookAt(true);
    Take("battle-inspect");

    // The console shows the board in columns from left to right, also between Persian lines.
    auto* const console =
        Instantiate(QUrl(GlobalData::Get().Templates.DebugConsole), UIManager::Instance()->OverlayRoot);
    Log::Trace("سهراب");
    DebugConsoleCommands::Run("battle");
    Log::Trace("سهراب");
    Draw("battle-words");

    const auto* const log = console->findChild<ScrollView*>()->findChild<QQuickText*>();
    // The log's text is laid out a second time with the same font and width, because a text
    // document can be asked where each character stands.
    QTextDocument words;
    words.setDefaultFont(log->font());
    words.setTextWidth(log->width());
    words.setHtml(log->text());
    ASSERT_GT(words.size().height(), 0) << "asked for its size, it places its lines";
    const QString text = words.toPlainText();
    // Gives the horizontal place of a slot's name where it was printed last. The position in the
    // whole text is turned into one within its block, and the line then tells its x. With text in
    // both directions the order of characters alone would not tell what stands further left.
    const auto leftOf = [&](const char* slot) {
        const int place = int(text.lastIndexOf(QLatin1String(slot)));
        const QTextBlock line = words.findBlock(place);
        const int column = place - line.position();
        return line.layout()->lineForTextPosition(column).cursorToX(column);
    };
    // The first two checks want the three columns in order from left to right, the other three
    // want slots of one column to begin at exactly the same x.
    EXPECT_LT(leftOf("ALF0"), leftOf("ACF1"));
    EXPECT_LT(leftOf("ACF1"), leftOf("ARF2"));
    EXPECT_EQ(leftOf("ALF0"), leftOf("ALB3"));
    EXPECT_EQ(leftOf("ACF1"), leftOf("BCB4"));
    EXPECT_EQ(leftOf("ARF2"), leftOf("BRF2"));
}

/// Whose turn it is, and what the ball can reach.
TEST_P(PictureTest, BattleTurns)
{
    OpenHome();
    BattleScene player;
    constexpr unsigned matchWithAnEarlyPass = 16;
    player.PlayTurns(2, matchWithAnEarlyPass);
    player.Board().UI->ShowTurn(BattleDisplays::OpponentTurn);
    Take("battle-waits");

    for (const bool self : {true, false}) player.Board().UI->Of(self).UpdateDrawPile(9, -4);
    player.Board().UI->ShowFailure(Longest("digicard_trigger_fail"), true);
    Draw("battle-change", 0.4);
    Take("battle-failure");
    player.Board().UI->ShowFailure(Longest("digicard_trigger_fail"), false);
    Take("battle-failure-of-opponent");
    player.Board().UI->Self->UpdateYellowCards(1);
    player.Board().UI->ShowFailure(Translate("msg_yellow_card"), true);
    Take("battle-yellow-card");
    // The displays above were set by hand, so the player's own turn is put back before the match
    // is played on.
    player.Board().UI->ShowTurn(BattleDisplays::OwnTurn);
    player.PlayUntilPass();
    BattleScene::Settle();
    Take("battle-ball");
    player.HoldTheBall();
    Take("battle-pass");
    player.LetGo();
    BattleScene::Settle();
    player.LookAt(true);
    player.ShowPrice();
    Take("battle-price");
}

TEST_P(PictureTest, FullHand)
{
    OpenHome();
    BattleScene player;
    player.JoinMatch();
    // The id is kept before the hand is emptied, since the card it names is the pattern for the
    // seven cards below.
    const int known = player.Board().SelfHand->Cards().front()->InstanceId;
    player.Board().SelfHand->SyncHand({}, false, {});
    player.Board().UI->ShowTurn(BattleDisplays::BeforeFirstTurn);
    StepFor(3);
    Take("battle-without-opponent");
    player.Board().UI->ShowTurn(BattleDisplays::OwnTurn);
    BattleEngine::CardDto card = *player.Me()->GetNonDeployedCardDto(known);
    BattleEngine::CardInfoDto info = *card.CardInfoDto;
    // A long Persian name shows whether it fits on the card. The seven copies share this info, so
    // it is set once.
    info.FootballerMetaDataDto.DisplayName = "عبدالرضا جهانبخش‌نیا";
    card.CardInfoDto = std::make_shared<const BattleEngine::CardInfoDto>(info);
    std::vector<BattleEngine::CardDto> hand(7, card);
    // The copies would otherwise share one id, and the hand could not tell them apart. They get
    // 1000 to 1006.
    for (int i = 0; i < 7; ++i) hand[i].CardId = 1000 + i;
    player.Board().SelfHand->SyncHand(hand, false, {});
    Take("battle-hand");
}

TEST_P(PictureTest, Goal)
{
    OpenHome();
    BattleScene player;
    player.PlayTurns(2);
    for (const bool self : {true, false}) {
        // Loads what appears during the shot first: game time goes on while `Draw` waits for pictures.
        SetActive(player.Board().UI->CameraFlashVFX, true);
        // Waits here so that the flash, made active just before, is loaded and cannot delay the
        // pictures of the shot.
        WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
        player.Board().SetGoal(self, {});
        const QString whose = self ? "goal" : "goal-of-opponent";
        Draw(whose + "-shot", 1.6);
        Draw(whose, 1.2);
        const QString words = Translate(self ? "lbl_you_scored_goal" : "lbl_they_scored_goal");
        player.ExpectNoWordsHalfAsLargeAs(words);
        // The celebration is over before the banner has gone.
        PlayUntil([] { return !BattleScene::Board().NoInteraction(); });
        player.ExpectNoWordsHalfAsLargeAs(words);
        BattleScene::Settle();
    }
}

TEST_P(PictureTest, Duel)
{
    OpenHome();
    BattleScene player;
    player.PlayTurns(3);
    BattleView* const board = BattleMenu::Instance()->BattleView();
    BattleSkillFlipPopup::Open(MadeUpDuel::LostAttack(), board,
                               {board->GroundCards(true), board->GroundCards(false)}, {});
    for (const char* const moment : {"clash", "goalkeeper", "draw", "force", "verdict"}) {
        // Not with `Take`: the duel's cards overlap on purpose.
        Draw(QStringLiteral("duel-") + moment);
    }
    UIManager::Instance()->ClearPopupStack();
    auto defence = MadeUpDuel::LostAttack();
    // With the two players swapped, the same duel is seen from the other side, and the player
    // defends.
    std::swap(defence.AttackerPlayerId, defence.DefenderPlayerId);
    BattleSkillFlipPopup::Open(defence, board, {board->GroundCards(true), board->GroundCards(false)}, {});
    Draw("duel-defence", 3);
}

TEST_P(PictureTest, BattleTransition)
{
    OpenHome();
    for (const auto& [moment, seconds] : {std::pair("closing", 0.2), std::pair("closed", 0.55)}) {
        BattleTransition::Apply({}, {});
        Draw(QStringLiteral("transition-") + moment, seconds);
        // Forty steps of 0.05 are two seconds, which lets this transition run out before the next
        // one begins.
        for (int i = 0; i < 40; ++i) Frames::Step(0.05);
    }
}

/// Takes a picture in the middle of each effect.
TEST_P(PictureTest, Effects)
{
    OpenHome();
    BattleScene player;
    player.PlayTurns(3);
    // The list comes from the enum itself, so a function that is added to it gets a picture
    // without a change here.
    for (const auto& [name, function] : EnumMembers<BattleEngine::FunctionType>()) {
        player.ShowAbility(BattleEngine::FunctionType(function));
        Draw("effect-" + QString(name), 0.35);
        BattleScene::Settle();
    }
}

TEST_P(PictureTest, BattleIntro)
{
    OpenHome();
    const auto card = MadeUpDuel::Drawn(1, 3).DrawnCard;
    // One name has twenty letters and the other is short, so the picture shows both extremes side
    // by side.
    BattleIntroPopup::Open(
        {.Self = {QString(20, u'م'), "", 1234, card}, .Opponent = {"سهراب", "", 1190, card}});
    Draw("intro-tunnel", 0.3);
    for (const char* const moment : {"faces", "cards", "kick-off"})
        Draw(QStringLiteral("intro-") + moment, 1.3);
}

TEST_P(PictureTest, BattleEnd)
{
    OpenHome();
    const int scorer = DigitalCard::CurrentCatalogue->begin()->first;
    BattleEndPopup::Args args;
    auto start = std::make_shared<BattleEngine::BattleReconnectDto>();
    start->PlayerReconnectDtoA.PlayerName = QString(20, u'م');
    start->PlayerReconnectDtoB.PlayerName = "سهراب";
    start->PlayerReconnectDtoA.Trophy = 1234;
    args.StartData = start;
    // Both sides get the same prediction, so the popup finds rewards whichever side the player is
    // on in the loop below.
    args.ResultData.BattleRewardPredictionA = args.ResultData.BattleRewardPredictionB = RawJson(
        R"({"reward":{"items":[{"resourceType":2,"amount":900,"vipAmount":50}]},"winingTrophy":30,"lossingTrophy":-12,
            "olvexShowScore":{"weekly":10,"seasonal":10,"worldCupWeekly":10,"worldCupSeasonal":10}})");
    // These are references into the arguments, so changing the goals further down also changes
    // what the next popup is given.
    auto& [a, b] = args.ResultData.ScoreboardDto;
    a.Goals = 3;
    a.GoalScorerCardIds = {scorer, scorer, scorer};
    b.Goals = 1;
    b.GoalScorerCardIds = {scorer};
    using enum BattleEngine::BattleResultType;
    for (const bool isPlayerA : {true, false}) {
        args.IsPlayerA = isPlayerA;
        // Side A wins in both passes. Only the player's side changes, which makes the first
        // picture a win and the second a defeat.
        args.ResultData.BattleResultDto = BattleEngine::BattleResultDto::EndedByRedCard(PlayerAWins);
        BattleEndPopup::Open(args);
        Take(isPlayerA ? "end-won" : "end-lost");
    }
    a.Goals = b.Goals = 0;
    // The scorers go together with the goals, or a draw without goals would still name who scored.
    a.GoalScorerCardIds = b.GoalScorerCardIds = {};
    args.ResultData.BattleResultDto = {true, DrawnBattle, BattleEngine::BattleEndReason::PlayerSurrendered};
    BattleEndPopup::Open(args);
    Take("end-draw");
}

}
