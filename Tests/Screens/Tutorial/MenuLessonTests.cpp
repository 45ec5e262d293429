/*
 * Plays the lessons on the home menu, the card packs and the deck builder, with a test server that
 * can be told what to answer. A test saves a progress string of the form "scenario:step", starts
 * the tutorial there and taps where the coach points until a condition holds. Meanwhile the lesson
 * works on a copy of the profile, and many tests compare that copy with the player's own. Answers
 * for the login have to be planned before it, and the progress saved before the start. UI,
 * tutorial manager and server are shared by all helpers.
 */
#include "AppFlow/NewUserPopup.h"
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "Home/BurgerMenuButton.h"
#include "Home/HomeMenu.h"
#include "Layout/MiscHelper.h"
#include "LogLines.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Economy.h"
#include "Offers/ShopMenu.h"
#include "PointerHits.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Realtime/AppChannel.h"
#include "Tutorial/Debutant.h"
#include "Tutorial/Scenario/LessonCards.h"

using namespace testing;

namespace OlvexApp {

// Step names are appended to this after a colon. The end of the first match is the checkpoint from
// which the deck lesson begins.
static const QString Deck = QStringLiteral("tutorial_scenario_deck");
static const QString MatchIsWon = QStringLiteral("tutorial_scenario_first_match:End");
// Ids within the lessons' own set of cards. The team already has the defender when the lesson goes
// on behind the pack, while the scorer is added in the deck builder.
static constexpr int Scorer = 80, Defender = 83;

/// The lesson after the first match, on the real menus.
class MenuLessonTest : public TutorialTest
{
protected:
    static std::set<int> CardsOf(const UserProfile& player)
    {
        // A set makes comparisons independent of the order and of duplicates.
        std::set<int> cards;
        for (const auto& card : player.Library()) cards.insert(card->Id);
        return cards;
    }
    static std::set<int> TeamOf(const UserProfile& player)
    {
        // All empty slots melt into one entry here, so the size of this set doesn't tell how many
        // cards the deck has.
        const auto& cards = player.ActiveDeckPreset()->Cards;
        return {cards.begin(), cards.end()};
    }
    static int ShownGold() { return EconomyBar::Instance()->State()->Wallet->Gold; }

    /// The name of the front popup or, without one, of the menu.
    static QString Screen()
    {
        // The type is qualified because within the fixture the bare name Popup means the template
        // that finds an open popup. The filter accepts every popup, and the last one found is
        // taken as the front one.
        const auto popups = UIManager::Instance()->FindPopups([](OlvexApp::Popup*) { return true; });
        return popups.empty() ? Menu() : popups.back()->objectName();
    }
    static QPointF MiddleOf(const QQuickItem* item)
    {
        return item->mapToScene(item->boundingRect().center());
    }
    /// All buttons on the screen, also covered ones.
    static std::vector<const BaseButton*> ButtonsInSight()
    {
        std::vector<const BaseButton*> buttons;
        const auto look = [&](const BaseButton* button) {
            // The middle decides: a button that reaches into the window but has its middle at x =
            // -5 is left out.
            const bool isInSight = QRectF({}, StartedGame::Window().size()).contains(MiddleOf(button));
            if (isInSight) buttons.push_back(button);
        };
        MiscHelper::ForeachComponent<BaseButton>(UIManager::Instance(), look);
        return buttons;
    }
    static const BaseButton* ButtonAt(QPointF place)
    {
        // The first hit alone counts. If something else than a button lies there, the result is
        // null, even with a button underneath.
        const auto hits = PointerHits(UIManager::Instance(), place);
        return hits.empty() ? nullptr : dynamic_cast<BaseButton*>(hits.front());
    }

    /// The coach points into the deck builder.
    static bool IsAmongCards()
    {
        // The deck builder's instance can exist while another menu is shown, hence the comparison
        // with the current menu. The open hole tells that the coach has got as far as pointing
        // somewhere.
        const NewDeckBuilderMenu* const menu = NewDeckBuilderMenu::Instance();
        return menu && menu == UIManager::Instance()->CurrentMenu() && Manager().CurrentRun() && OpenHole();
    }

    /// Follows the coach until something has come true.
    template <class Condition>
    void FollowUntil(Condition condition)
    {
        const auto isOver = [&] {
            // The condition is asked before each tap, so no further tap follows once it holds.
            // Between two scenarios there is no run to obey, and the wait just goes on.
            if (condition()) return true;
            if (Manager().CurrentRun()) Obey();
            return false;
        };
        PlayUntil(isOver);
    }
    void FollowTo(const QString& step)
    {
        // Stops when the step has begun and before its own tap is made. After FollowTo("End"), the
        // step End is therefore still waiting.
        FollowUntil([&] { return Step() == step; });
    }
};

TEST_F(MenuLessonTest, GivesWhatTheAccountHasAnyway)
{
    const int gold = m_Player->Economy->Wallet->Gold;
    EXPECT_GE(gold, 1000);
    for (const auto& pack : m_Player->Economy->CardSets) EXPECT_GE(pack->GoldCost, 500);
    Save(TutorialManager::ProgressKey, MatchIsWon);
    Start();
    EXPECT_FALSE(CardsOf(Copy()).contains(Scorer));
    // The lesson gives 500 gold and then asks 500 for the pack. An account with 1000 gold goes up
    // to 1500 and is back at 1000 in the end, which is what the comparison of the wallets below
    // relies on.
    FollowUntil([=] { return Copy().Economy->Wallet->Gold == gold + 500; });
    FollowUntil([] { return Popup<CardSetPurchasePopup>(); });
    EXPECT_EQ(Popup<CardSetPurchasePopup>()->property("goldPrice"), 500);
    EXPECT_EQ(Popup<CardSetPurchasePopup>()->property("tokenPrice"), 0);

    FollowTo("End");
    EXPECT_EQ(Menu(), "NewDeckBuilderMenu");
    // Cards, team and wallet of the copy have to match the account before the lesson ends. Then
    // the change back to the real profile alters nothing that the player sees.
    EXPECT_EQ(CardsOf(Copy()), CardsOf(*m_Player));
    EXPECT_EQ(TeamOf(Copy()), TeamOf(*m_Player));
    EXPECT_EQ(*Copy().Economy->Wallet, *m_Player->Economy->Wallet);
    EXPECT_EQ(ShownGold(), gold);

    // The server's answers take a minute, and the lesson must not wait for them.
    Server.PlanCall({.Hub = "/ws", .Times = 100, .DelayMilliseconds = 60'000});
    PlayUntil([] { return OpenHole().has_value(); });
    Tap(*OpenHole());
    PlayFor(0.1);
    EXPECT_EQ(Menu(), "HomeMenu");
    // Compares pointers: the player's own profile is in use again, not a copy with equal contents.
    // This holds a tenth of a second after the tap, long before the delayed answers.
    EXPECT_EQ(UserProfile::Current(), m_Player);
    Server.ForgetPlans();
    PlayUntil([] { return Popup<NewUserPopup>(); });
    EXPECT_FALSE(HomeMenu::Instance()->BattleButton()->OnClickThrottle.IsEmpty());
    EXPECT_TRUE(NewDeckBuilderMenu::Instance()) << "the first visit waits for nothing";
    // A call that still waits for its answer would keep the profile alive.
    m_Player->AppChannel->Dispose();
}

TEST_F(MenuLessonTest, NeedsNeitherCardsNorPacksNorIncomeOfTheServer)
{
    // Of the lessons' ids, the server gives the even ones to other cards, and the odd ones to none.
    RestAPI::DigitalCards::InfoResp cards;
    // Doubling the ids makes them all even. The lessons' card 80 thus meets the server's former
    // card 40, and the lessons' card 83 meets nothing. Each card is copied first, so that the
    // profile's own cards keep their values.
    for (const auto& [id, card] : m_Player->DigitalCards()) {
        DigitalCard& other = *cards.Cards.emplace_back(std::make_shared<DigitalCard>(*card));
        other.Id = 2 * id;
        other.Attack = 1;
    }
    RestAPI::DigitalCards::LibraryResp library;
    for (const int card : CardsOf(*m_Player)) library.Items.push_back({2 * card, {}});
    Server.Plan({.Path = "/api/v1/digitalcards/info", .Body = JsonHelper::Serialize(cards)});
    Server.Plan(
        {.Path = "/api/v1/digitalcards/user-owned", .Times = 9, .Body = JsonHelper::Serialize(library)});
    Server.Plan({.Path = "/api/v1/cardset/info", .Times = 9, .Body = "[]"});
    Server.Plan({.Path = "/api/v1/idlerewards/info", .Times = 9, .Body = "null"});
    // The planned answers take effect with this login, so it has to come after them.
    LogIn();
    Open("HomeMenu");
    Save(TutorialManager::ProgressKey, "tutorial_scenario_first_match:SecondRound");
    Start();
    Debutant player;
    const auto hasTeam = [&] {
        // The right side is there for its effect: it lets the player make the next move, and "&&
        // false" keeps the condition unfulfilled whatever GoOn() returns.
        return Saved(TutorialManager::ProgressKey) == Deck + ":Deck" || (player.GoOn() && false);
    };
    PlayUntil(hasTeam);
    EXPECT_EQ(CardsOf(Copy()), CardsOf(*m_Player)) << "the player knows the team already";
    // The server's id for the scorer is 160 here, and its card has an attack of 1. While the
    // lesson runs, the lesson's values stand under that id, and leaving the tutorial has to bring
    // the server's back.
    EXPECT_EQ(DigitalCard::Get(2 * Scorer)->Attack, 7);
    Manager().ExitTutorial();
    EXPECT_EQ(DigitalCard::Get(2 * Scorer)->Attack, 1);
}

TEST_F(MenuLessonTest, GivesEachOfItsCardsAnIdAlsoInASmallCatalogue)
{
    // The server's only cards have the ids of the lessons' two goalkeepers, but one of them is a striker.
    const int own = 73, opponent = 17;
    RestAPI::DigitalCards::InfoResp cards;
    // Card 73 is a goalkeeper in the lessons but a forward on the server, so it can't keep its id
    // and has to take that of the one goalkeeper, 17.
    for (const auto& [id, post] :
         {std::pair(own, EDigitalCardPost::Forward), {opponent, EDigitalCardPost::Goalkeeper}})
        cards.Cards.push_back(std::make_shared<DigitalCard>(DigitalCard{.Id = id, .Post = post}));
    Server.Plan({.Path = "/api/v1/digitalcards/info", .Body = JsonHelper::Serialize(cards)});
    Server.Plan({.Path = "/api/v1/digitalcards/user-owned", .Times = 9, .Body = R"({"ids": []})"});
    LogIn();
    const LessonCards lessons(*m_Player);
    EXPECT_EQ(lessons.IdOf(own), opponent) << "a goalkeeper doesn't look like a striker";
    std::set<int> ids;
    // Since 73 has taken the id 17, the lessons' own 17 needs another. Four cards have to end with
    // four different ids although the catalogue has two, or two cards of the lesson would become
    // one.
    for (const int card : {own, 74, opponent, 18}) ids.insert(lessons.IdOf(card));
    EXPECT_EQ(ids.size(), 4u);
}

TEST_F(MenuLessonTest, LeavesTheStadiumDarkWhileTheLightMoves)
{
    // Looks at one point of the stadium, in window coordinates. It is dark when the dimmer is
    // fully opaque and no active hole lies over that point at this moment.
    const auto isStadiumDark = [] {
        const QPointF stadium(540, 600);
        const auto isLit = [=](const auto& hole) { return hole->IsActive && hole->Area.contains(stadium); };
        return Dimmer().opacity() == 1 && std::ranges::none_of(Dimmer().Holes(), isLit);
    };
    for (const QString& start : {MatchIsWon, QStringLiteral("tutorial_scenario_home:Name")}) {
        SCOPED_TRACE(start.toStdString());
        Save(TutorialManager::ProgressKey, start);
        Start();
        PlayUntil([] { return Overlay().Dialogue->TakesTap(); });
        Obey();
        int brightFrames = 0;
        const double end = Frames::Time() + 3;
        const auto isOver = [&] {
            // Counts in passing, as the condition is asked again and again while time goes by: a
            // bright frame adds 1 and a dark one 0.
            brightFrames += !isStadiumDark();
            return Frames::Time() > end;
        };
        PlayUntil(isOver);
        // Shows that the light has arrived somewhere. Without this, a lesson that opened no hole
        // at all would pass the next check too.
        EXPECT_TRUE(OpenHole());
        EXPECT_EQ(brightFrames, 0);
    }
}

TEST_F(MenuLessonTest, StaysDarkBetweenTheCoachAndTheNextScreen)
{
    const auto film = [&](QRect area, auto isOver) {
        const auto brightness = [=] {
            // Shrinking the area smoothly to a single pixel gives its mean colour, and qGray()
            // turns that into a number from 0 to 255.
            const QImage picture = StartedGame::Window().grabWindow().copy(area);
            return qGray(picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
        };
        PlayUntil([] { return OpenHole().has_value(); });
        // Lets the light come to rest first, since the brightness taken next is the measure for
        // all frames after the tap.
        PlayFor(1);
        const int dark = brightness();
        Tap(*OpenHole());
        // Steps the frames by hand to look at each one, for 120 / 60 = 2 seconds at most. If the
        // first picture measures 20, a frame may reach 23.
        for (int frame = 0; frame < 120 && !isOver(); ++frame) {
            Frames::Step(1. / 60);
            EXPECT_LE(brightness(), dark + 3) << frame;
        }
        EXPECT_TRUE(isOver());
    };
    const auto hasPack = [] {
        const auto* const pack = Popup<CardSetOpeningPopup>();
        // The popup exists before it is fully shown. Waiting for full opacity includes its fading
        // in among the filmed frames.
        return pack && pack->opacity() == 1;
    };
    Save(TutorialManager::ProgressKey, MatchIsWon);
    Start();
    PlayUntil([] { return Overlay().Dialogue->TakesTap(); });
    Obey();
    // The second area is the right half of the window from y = 405 down to 690, which leaves the
    // coach out of the measurement.
    const QRect screen(0, 0, 1080, 1920), besideTheCoach(540, 405, 540, 285);
    film(besideTheCoach, [] { return Popup<CardSetPurchasePopup>() && OpenHole(); });
    film(screen, hasPack);

    Save(TutorialManager::ProgressKey, "tutorial_scenario_home:Name");
    Start();
    FollowTo("End");
    film(screen, [] { return !TutorialFlags::Running; });
}

TEST_F(MenuLessonTest, GoesOnBehindTheOpenedPack)
{
    Save(TutorialManager::ProgressKey, Deck + ":Pack");
    Start();
    EXPECT_EQ(Menu(), "HomeMenu");
    PlayUntil([] { return OpenHole().has_value(); });
    // The hole has to be at the exact middle of the second tab, because pupils tap on the point
    // that OpenHole() returns.
    EXPECT_EQ(*OpenHole(), Tab(1)->mapToScene(Tab(1)->boundingRect().center()));
    EXPECT_TRUE(TeamOf(Copy()).contains(Defender)) << "only the scorer is added in the deck builder";
    Tap(*OpenHole());
    PlayUntil(&IsAmongCards);
    const auto* const library = NewDeckBuilderMenu::Instance()->LibraryGridView();
    EXPECT_EQ(library->Count(), 20);
    // The scorer comes first in the library, so the coach can point at a cell that needs no
    // scrolling to be seen.
    EXPECT_EQ((*library)[0]->CardID, Scorer);
    const QQuickItem* const cell = library->CellOf(*(*library)[0]);
    EXPECT_EQ(*OpenHole(), cell->mapToScene(cell->boundingRect().center()));
    // In a set the empty slot occurs at most once, so this says that at least one place is still
    // free for the scorer.
    EXPECT_EQ(TeamOf(Copy()).count(DeckPreset::EmptySlot), 1u);
}

TEST_F(MenuLessonTest, FindsAPlaceForTheScorerAlsoInSmallerDecks)
{
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"battle.deck-size": "12"}})"});
    // The planned config counts from here on, so the deck size of 12 has to be loaded before the
    // lesson starts and picks a place for the scorer.
    ResultOf(RemoteConfig::Load());
    Save(TutorialManager::ProgressKey, Deck + ":Pack");
    Start();
    FollowTo("End");
    EXPECT_TRUE(TeamOf(Copy()).contains(Scorer));
}

TEST_F(MenuLessonTest, LetsWhoeverKnowsSuchGamesSkipIt)
{
    Save(TutorialManager::ProgressKey, "tutorial_scenario_first_match:SecondRound");
    Start();
    Debutant player;
    PlayUntil([&] { return BattlePlayer::IsOver() || (player.GoOn() && false); });
    // The offer to skip comes after the match, and the player may have to go on for a while until
    // it appears.
    PlayUntil([&] { return IsActiveSelf(Overlay().SkipOfferDialogue) || (player.GoOn() && false); });
    PlayFor(0.5);
    TapOn(FindByName(Overlay().SkipOfferDialogue, u"Yes"));
    PlayUntil([] { return Popup<NewUserPopup>(); });
    EXPECT_TRUE(IsReported("tutorial_scenario_first_match:Skip:Skipped"));
    EXPECT_EQ(UserProfile::Current(), m_Player);
    FollowUntil([] { return !TutorialFlags::Running; });
    // Skipping is final: with the progress saved by then, another attempt finds nothing to start.
    EXPECT_FALSE(ResultOf(Manager().TryStartTutorial()));
}

TEST_F(MenuLessonTest, AsksForTheClubsNameUntilItIsSaved)
{
    Save(TutorialManager::ProgressKey, Deck + ":End");
    Start();
    PlayUntil([] { return Popup<NewUserPopup>(); });
    Server.Plan({.Path = "/api/v1/economy/wallet", .Status = 500});
    // The answer itself doesn't matter. The call is made because its failure with status 500
    // brings up the error dialog, which takes the place of the popup for the name.
    FireAndForget(RestAPI::Economy::Wallet());
    PlayUntil([] { return Popup<DialogPopup>(); });
    EXPECT_FALSE(Popup<NewUserPopup>());
    PlayFor(3);
    // The popup has vanished without a name being given, and that must not pass for an answer. The
    // step has to stand still as long as the dialog is open.
    EXPECT_EQ(Step(), "Name") << "nobody has answered";

    Answer(DialogPopup::Confirm);
    EXPECT_FALSE(TutorialFlags::Running);
    Open("");
    // Logging in anew stands for a restart of the app. The progress hasn't moved past the
    // question, so the popup has to come again.
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    Open("HomeMenu");
    Manager().Skip = false;
    Start();
    PlayUntil([] { return Popup<NewUserPopup>(); });
}

TEST_F(MenuLessonTest, LeavesTheAccountOfWhoeverReplaysItAlone)
{
    std::vector<int> cards;
    // The account gets the cards 1 to 60 and an empty deck, unlike anything the lesson sets up.
    // Whatever the lesson left behind would show in the comparisons below.
    for (int card = 1; card <= 60; ++card) cards.push_back(card);
    Server.Give({.UserId = m_Player->Id(), .Cards = cards});
    ResultOf(m_Player->UpdateLibrary());
    ResultOf(m_Player->DeckPresets()[0]->Clear());
    const auto library = CardsOf(*m_Player);
    const int gold = m_Player->Economy->Wallet->Gold;

    for (const bool isKilled : {false, true}) {
        SCOPED_TRACE(isKilled ? "killed in the middle" : "played to its end");
        TutorialFlags::ReplayScenario(Deck);
        FollowUntil(&IsAmongCards);
        // Both changes succeed, but on the copy. The account has to keep deck 0 as its active one
        // even though the lesson switched to 3.
        EXPECT_TRUE(ResultOf(Copy().ActiveDeckPreset()->RemoveCard(73)));
        EXPECT_TRUE(ResultOf(Copy().SetActiveDeckPreset(3)));
        // In the second round the lesson is left where it stands, so the checks run without any
        // tidying up at its end.
        if (!isKilled) FollowUntil([] { return !TutorialFlags::Running && HomeMenu::Instance(); });
        // Here, and on the server.
        for (const bool isLoadedAnew : {false, true}) {
            if (isLoadedAnew) m_Player = ResultOf(UserProfile::LoginAndLoadUser());
            EXPECT_EQ(CardsOf(*m_Player), library);
            EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold);
            EXPECT_EQ(m_Player->ActiveDeckPreset()->DeckId, 0);
            EXPECT_EQ(m_Player->ActiveDeckPreset()->Cards, DeckPreset::CreateEmptyDeck());
        }
    }
}

/// A second thumb taps on all that the coach doesn't show, whenever something has changed.
TEST_F(MenuLessonTest, LeavesNothingElseToTouch)
{
    Save(TutorialManager::ProgressKey, MatchIsWon);
    Start();
    Touches thumb(StartedGame::Window());
    const auto meddle = [&] {
        // The button under the wanted spot is spared, as the coach shows it. If no tap is wanted,
        // there is no such button and all in sight are tapped, covered ones included.
        const auto wanted = WantedTap();
        const BaseButton* const way = wanted ? ButtonAt(*wanted) : nullptr;
        for (const BaseButton* const button : ButtonsInSight())
            if (button != way) thumb.Tap(1, MiddleOf(button));
    };
    std::set<QString> screens;
    std::tuple<TutorialStep*, OlvexApp::Menu*, int> last;
    const auto isOver = [&] {
        if (!TutorialFlags::Running) return true;
        const UIManager& manager = *UIManager::Instance();
        if (!Manager().CurrentRun() || !manager.CurrentMenu()) return false;
        screens.insert(Menu());
        screens.insert(Screen());
        // Step, menu and number of popups together tell when the screen has changed. The popups
        // are needed because one can open or close within the same step. Comparing with the last
        // state makes the second thumb go round once per change and not at every call.
        const std::tuple now{CurrentStep(), manager.CurrentMenu(), manager.PopupCount()};
        if (std::exchange(last, now) != now) meddle();
        return false;
    };
    FollowUntil(isOver);
    // A set of strings is sorted, so the names have to be listed in alphabetical order. If a stray
    // tap led elsewhere, its screen would be an extra name here and fail the test.
    EXPECT_THAT(screens, ElementsAre("CardSetOpeningPopup", "CardSetPurchasePopup", "DigitalCardInspectPopup",
                                     "HomeMenu", "NewDeckBuilderMenu", "NewUserPopup"));
}

TEST_F(MenuLessonTest, EndsWhenTheFirstMatchBeginsByKeyOrWithASecondFinger)
{
    const auto pressKeys = [] {
        for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Return})
            for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
                // Tab moves the focus to a button and Return presses it. sendEvent() delivers at
                // once, so the events can live on the stack.
                QKeyEvent event(type, key, {});
                QCoreApplication::sendEvent(&StartedGame::Window(), &event);
            }
    };
    Touches hand(StartedGame::Window());
    const auto tapWhileAThumbRests = [&] {
        // Finger 0 stays down on purpose while finger 1 taps. It is lifted after the loop, so this
        // way to begin has to remain the last one in the list.
        hand.Press(0, {20, 900});
        hand.Tap(1, MiddleOf(HomeMenu::Instance()->BattleButton()));
    };
    for (const auto& begin : {std::function<void()>(pressKeys), {tapWhileAThumbRests}}) {
        Save(TutorialManager::ProgressKey, "tutorial_scenario_home:Name");
        Start();
        FollowTo("End");
        begin();
        PlayUntil([] { return Menu() == "MatchMakingMenu"; });
        EXPECT_FALSE(TutorialFlags::Running);
        GameTest::Press("cancelButton");
        PlayUntil([] { return Menu() == "HomeMenu"; });
    }
    hand.Lift(0, {20, 900});
}

TEST_F(MenuLessonTest, LeavesEveryWayFromHomeOpen)
{
    // With all that the server has to offer.
    ResultOf(RemoteConfig::Load());
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    Open("HomeMenu");
    Manager().Skip = false;
    Save(TutorialManager::ProgressKey, Deck + ":Deck");
    Start();
    FollowUntil([] { return Popup<NewUserPopup>(); });
    FollowTo("End");
    // Ends the lesson with a tap beside the battle button, so that no match begins.
    Tap({20, 900});
    PlayUntil([] { return !TutorialFlags::Running; });

    // Each way starts from the same state: no popup, the home menu opened and at rest. What an
    // earlier way left open would otherwise cover the next button.
    const auto comeHome = [] {
        UIManager::Instance()->ClearPopupStack();
        HomeMenu::Open(false);
        PlayUntil(&UIManager::IsMenuAtRest);
        PlayFor(0.5);
    };
    // These helpers return functions and not items. The button is looked up when it is needed,
    // because the home menu is opened anew before each way and an item found earlier might be
    // gone.
    const auto tab = [](int index) { return [index]() -> const QQuickItem* { return Tab(index); }; };
    const auto way = [](const char* button) {
        return [button]() -> const QQuickItem* { return Find(button); };
    };
    const auto pack = [](int index) {
        return [index]() -> const QQuickItem* {
            return FindComponent<CardSetView>(HomeMenu::Instance())->CardSetItemViews()[index];
        };
    };
    const auto plus = [](EScoreElement score) {
        return [score]() -> const QQuickItem* {
            return FindComponent<BaseButton>(EconomyBar::Instance()->GetElement(score));
        };
    };
    const auto chest = []() -> const QQuickItem* {
        return FindComponent<IdleRewardIndicator>(HomeMenu::Instance());
    };
    const auto burger = []() -> const QQuickItem* {
        return FindComponent<BaseButton>(FindComponent<BurgerMenuButton>(HomeMenu::Instance()));
    };
    struct Way
    {
        std::function<const QQuickItem*()> Button;
        const char* Screen;
    };
    // The order counts. The first burger entry opens the small menu for the three entries after
    // it, and the second closes it again. The battle button stands last, as its match has to be
    // cancelled before anything else can follow.
    const std::vector<Way> ways{
        {plus(EScoreElement::Gold), "ShopMenu"},
        {plus(EScoreElement::Vip), "VipRoadMenu"},
        {way("ProfileButton"), "LevelRoadProfileMenu"},
        {way("NewCardButton"), "VipRoadMenu"},
        {way("ageButton"), "AgePopup"},
        {way("academyButton"), "AcademyPopup"},
        {way("olvexShowButton"), "OlvexShowHubMenu"},
        {way("promotionButton"), "PromotionHubMenu"},
        {way("TrophyRoadButton"), "TrophyRoadMenu"},
        {chest, "IdleRewardPopup"},
        {pack(0), "CardSetPurchasePopup"},
        {pack(1), "CardSetPurchasePopup"},
        {pack(2), "CardSetPurchasePopup"},
        {tab(0), "ShopMenu"},
        {tab(1), "NewDeckBuilderMenu"},
        {tab(2), "HomeMenu"},
        {tab(3), "GalleryMenu"},
        {burger, "HomeMenu"},
        // In the small menu, which is open now.
        {way("NewsButton"), "NewsPopup"},
        {way("FriendsButton"), "FriendsPopup"},
        {way("SettingButton"), "SettingPopup"},
        {burger, "HomeMenu"},
        {way("battleButton"), "MatchMakingMenu"},
    };
    comeHome();
    for (const BaseButton* const button : ButtonsInSight()) {
        const auto leads = [button](const Way& way) { return way.Button() == button; };
        // Guards the list above: a button that is hit at its own middle has to be the start of one
        // of the ways. Covered buttons pass. A new button on the home menu therefore needs an
        // entry there.
        const bool isNamed = ButtonAt(MiddleOf(button)) != button || std::ranges::any_of(ways, leads);
        EXPECT_TRUE(isNamed) << MiddleOf(button).x() << ' ' << MiddleOf(button).y();
    }
    for (const auto& [button, goal] : ways) {
        comeHome();
        TapOn(button());
        const QDeadlineTimer patience(10'000);
        // Some ways lead to HomeMenu, which is shown already when the tap is made. Without this
        // pause they would pass before a wrong screen had time to open.
        PlayFor(0.5);
        PlayUntil([&, goal = goal] { return Screen() == goal || patience.hasExpired(); });
        // Gives up at the first way that fails after ten seconds of real time, for later ones
        // would start from an unknown screen.
        ASSERT_EQ(Screen().toStdString(), goal);
    }
    GameTest::Press("cancelButton");
    PlayUntil([] { return Menu() == "HomeMenu"; });

    // Nothing is left of the lesson's deck builder.
    TapOn(Tab(1));
    PlayFor(1);
    const NewDeckBuilderMenu& decks = *NewDeckBuilderMenu::Instance();
    // Outside the lesson, a tap on the first card opens its details. That and the full scale of
    // the two buttons show that the deck builder works as usual again.
    TapOn(decks.LibraryGridView()->CellOf(*(*decks.LibraryGridView())[0]));
    EXPECT_TRUE(Popup<DigitalCardInspectPopup>());
    UIManager::Instance()->ClearPopupStack();
    for (const QQuickItem* const button : {decks.SideBarMinimizeButton(), decks.DeckInfo()->MaximizeButton()})
        EXPECT_EQ(button->scale(), 1);
}

TEST_F(MenuLessonTest, SetsTheClubAndItsChest)
{
    // Puts the given steps in front of a last one that waits 1000 seconds. The lesson thus stays
    // at End, and the copy can be examined before it is dropped.
    const auto learn = [this](const QByteArray& steps) {
        Learn({Write("Battle", steps + "\nNoOpStep { stepName: 'End'; checkpoint: true; delayAfter: 1000 }")},
              Write("After", "NoOpStep { stepName: 'End'; checkpoint: true }"));
        Start();
        PlayUntil([] { return Step() == "End"; });
    };
    learn(R"(
        InitStateMenuTutStep {
            walletValues: ({ Gold: 70, TokenC: 3 })
            roadsXp: ({ Trophy: 120, Level: 0 })
            cardsToInDeck: [[73, true], [80, false], [17, true]]
        }
        ChangeResourcesTutStep { roadsXpChanges: ({ Trophy: -20 }); walletChanges: ({ Gold: -5, Gem: 2 }) }
    )");
    const UserEconomy& economy = *Copy().Economy;
    EXPECT_EQ(economy.Wallet->Gold, 70);
    EXPECT_EQ(economy.Wallet->TokenC, 3);
    EXPECT_EQ(economy.Wallet->Gem, m_Player->Economy->Wallet->Gem + 2);
    EXPECT_EQ(economy.IdleReward->ClaimableAmount[EResourceType::TokenC], 0);
    // The flag beside each card tells whether it goes into the deck. 73 and 17 fill the first two
    // slots without a gap, while 80 is in the library alone, which then holds three cards.
    std::vector<int> deck = DeckPreset::CreateEmptyDeck();
    deck[0] = 73;
    deck[1] = 17;
    EXPECT_EQ(Copy().ActiveDeckPreset()->Cards, deck);
    EXPECT_EQ(Copy().Library().size(), 3u);
    // The order of the list is also the order in which the cards were obtained, so 17 is newer
    // than 80.
    EXPECT_GT(Copy().GetLibraryObtainedDate(17, {}), Copy().GetLibraryObtainedDate(80, {}));
    const auto statusAt = [&](int score) {
        for (const auto& reward : economy.TrophyRoad->Rewards)
            if (reward->Score == score) return reward->Status;
        return ERewardStatus::Invalid;
    };
    // 120 trophies less 20 give a score of 100, while the maximum stays at 120. The rewards go by
    // the current score: the one at 80 can be claimed, the one at 120 is locked again.
    EXPECT_EQ(economy.TrophyRoad->UserCurrentScore, 100);
    EXPECT_EQ(economy.TrophyRoad->UserMaximumScore, 120);
    EXPECT_EQ(statusAt(80), ERewardStatus::Claimable);
    EXPECT_EQ(statusAt(120), ERewardStatus::Locked);

    // The player's own chest goes on filling, but this one is shown.
    const auto shownTime = [] {
        return FindComponent<IdleRewardIndicator>(HomeMenu::Instance())->property("time").toString();
    };
    PlayFor(61);
    EXPECT_EQ(shownTime(), "05 : 00");
}

/// Steps that the lesson doesn't use.
TEST_F(MenuLessonTest, OpensShopChestAndTheWayIntoAMatch)
{
    const QList lessons{Write("Menus", R"(
              SetupMenuForTutorialMenuTutStep { beginner: true }
              WaitForBattleButtonMenuTutStep { stepName: 'Battle' }
              WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.HomeIdleReward; stepName: 'Chest' }
              OpenIdleRewardPopupMenuTutStep {}
              WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.IdleRewardClaim; stepName: 'Claim' }
              OpenIdleRewardPopupMenuTutStep { close: true }
              WaitForDeckNavButtonMenuTutStep { navButtonIndex: 0; stepName: 'Tab' }
              OpenShopMenuTutStep {}
              WaitForMenuChangeFinishTutStep {}
              WaitForShopCardPackClickTutStep { cardSetIndex: 1; stepName: 'Pack' }
              CloseMenusExceptCurrentMenuTutStep {}
              RestoreNormalNavBarMenuTutStep {}
              ShowSkipOfferDialogueMenuTutStep { messageStringId: 'msg_tutorial_skip_offer'; stepName: 'Offer' }
              OpenMatchMakeMenuTutStep { triggerOutroDelay: 1 }
              NoOpStep { stepName: 'End'; checkpoint: true; delayAfter: 1000 }
          )")};
    const QUrl after = Write("After", "NoOpStep { stepName: 'End'; checkpoint: true }");
    Learn(lessons, after);
    // The buttons are given as functions because several of them, such as the claim button of the
    // popup or the packs in the shop, exist only once their step has been reached.
    const std::pair<QString, std::function<const QQuickItem*()>> taps[]{
        {"Battle", [] { return HomeMenu::Instance()->BattleButton(); }},
        {"Chest", [] { return FindComponent<IdleRewardIndicator>(HomeMenu::Instance()); }},
        {"Claim", [] { return Popup<IdleRewardPopup>()->ClaimButton(); }},
        {"Tab", [] { return Tab(0); }},
        {"Pack", [] { return FindComponent<CardSetView>(ShopMenu::Instance())->CardSetItemViews()[1]; }},
    };
    Start();
    const int gold = Copy().Economy->Wallet->Gold;
    for (const auto& [step, button] : taps) {
        PlayUntil([&, &step = step] { return Step() == step; });
        // A step that waits for a tap must not go on by itself, so a second passes before the step
        // is compared and the tap made.
        PlayFor(1);
        EXPECT_EQ(Step(), step) << "only the tap counts";
        TapOn(button());
    }
    PlayUntil([] { return Step() == "Offer"; });
    EXPECT_EQ(UIManager::Instance()->MenuStack().size(), 1u);
    // Declines the offer to skip, so the lesson goes on to the step that opens the matchmaking.
    Overlay().OnSkipOfferResult(false);
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    PlayUntil([] { return Step() == "End"; });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    // Chest and pack were tapped, but these steps merely wait for the taps. Without a step that
    // changes resources, the copy's gold stays as it was.
    EXPECT_EQ(Copy().Economy->Wallet->Gold, gold);

    // A player who comes back waits for none of these steps.
    Save(TutorialManager::ProgressKey, "Menus:Pack");
    Open("HomeMenu");
    Learn(lessons, after);
    Start();
    PlayUntil([] { return Step() == "Offer"; });
    EXPECT_EQ(Menu(), "ShopMenu");
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(MenuLessonTest, DoesWithoutWhatIsNotThere)
{
    // None of these steps finds its button, popup or card on the home menu, and the lesson must go
    // on all the same. The delay after Gone leaves time to read the log before the lesson ends.
    const QByteArray steps = R"(
        OpenIdleRewardPopupMenuTutStep { close: true }
        CloseCardInspectMenuTutStep {}
        WaitForCardInspectAcceptMenuTutStep {}
        WaitForCardPackPurchaseClaimTutStep {}
        WaitForShopCardPackClickTutStep {}
        WaitForDeckNavButtonMenuTutStep { navButtonIndex: 7 }
        WaitForDeckCardClickMenuTutStep { cardId: 80 }
        AddCardToDeckMenuTutStep { cardId: 80 }
        HighlightDeckCardMenuTutStep { cardId: 80; highlight: true }
        NoOpStep { stepName: 'Gone'; delayAfter: 1 }
    )";
    const QByteArray end = "NoOpStep { stepName: 'End'; checkpoint: true }";
    // The card that doesn't exist comes after Gone, so its message isn't among those counted
    // there.
    Learn({Write("Battle", steps + "AddCardToDeckMenuTutStep { cardId: 7000 }" + end)}, Write("After", end));
    const LogLines log;
    Start();
    PlayUntil([] { return Step() == "Gone"; });
    // Nine steps come before Gone, and eight lines are expected of them. The number has to be kept
    // in line with the list above.
    EXPECT_EQ(log.Get().filter("TutorialManager: Step").size(), 8);
    PlayUntil([] { return !TutorialFlags::Running; });
    EXPECT_EQ(log.Get().filter("7000").size(), 1) << "nobody has such a card";
    EXPECT_EQ(Saved(TutorialManager::ProgressKey), "");
}

}
