/*
 * Runs tutorial steps one at a time, written as QML text, on the real menus, and compares two ways
 * to run them: played with frames and taps, and performed at once as when skipping to a
 * checkpoint. Tables of `Case` rows go to `PlayAndPerform`, which for both ways resets the screen
 * and the player's state, plays the preparing steps, checks that the expected result is still
 * missing, runs the step and checks again. The rows share the numbers set by `BeginAnew`, so a
 * change there moves the expected values in the tables. Two further tests look at badges and at
 * dragging.
 */
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "Home/HomeMenu.h"
#include "Layout/MiscHelper.h"
#include "Manager/UIManager.h"
#include "Offers/ShopMenu.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Tutorial/TutorialTest.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

/// Tries each menu step by itself, on the real menus.
class MenuStepTest : public TutorialTest
{
protected:
    // These texts serve both as steps under test and as preparation for other rows, so a change to
    // one reaches several rows.
    static constexpr auto Home = "OpenHomeMenuTutStep {}";
    static constexpr auto Setup = "SetupMenuForTutorialMenuTutStep { beginner: true }";
    static constexpr auto Shop = "OpenShopMenuTutStep {}";
    static constexpr auto Purchase = "OpenCardPackPurchaseMenuTutStep { cardSetIndex: 2; payByGem: true }";
    static constexpr auto Deck = "OpenDeckBuilderMenuTutStep { disableScroll: true }";
    static constexpr auto Inspect = "OpenCardInspectMenuTutStep { cardId: 80 }";
    static constexpr auto Income = "OpenIdleRewardPopupMenuTutStep {}";
    // Played in the order Win, Lose, WinMore from 100 trophies, the score goes 120, 100, 130. The
    // best score that the table expects is 150, since gains add up (100 + 20 + 30) and a loss
    // takes nothing off.
    static constexpr auto Win = "ChangeResourcesTutStep { roadsXpChanges: ({ Trophy: 20 }) }";
    static constexpr auto Lose = "ChangeResourcesTutStep { roadsXpChanges: ({ Trophy: -20 }) }";
    static constexpr auto WinMore = "ChangeResourcesTutStep { roadsXpChanges: ({ Trophy: 30 }) }";

    // The rows use designated initializers, so they have to name the fields in the order declared
    // here. A field left out stays empty: nothing is prepared, nothing is tapped or no result is
    // asked for.
    struct Case
    {
        /// In QML, as in a scenario.
        const char* Step;
        /// The steps that are played before it.
        std::vector<const char*> Before{};
        /// What the player has to tap while the step is played.
        std::function<const QQuickItem*()> Button{};
        /// True after the step, and false before it. Without it, the step opens and closes no screens.
        std::function<bool()> Result{};
        /// The result also comes true when the step is only performed.
        bool IsPerformed = true;
    };

    /// A scenario that only waits.
    MenuStepTest()
    {
        // The long delay keeps the scenario resting on this one step, so that it doesn't get in
        // the way of the steps the tests make themselves.
        const QByteArray end = "NoOpStep { stepName: 'End'; checkpoint: true; delayAfter: 100000 }";
        Learn({Write("Menus", end)}, Write("After", end));
        Start();
    }

    // The caller owns the step, which outlives the component it was created from. The text must be
    // valid QML for a step: `create()` returns null on an error, the cast checks nothing, and
    // callers use the result at once.
    static std::unique_ptr<TutorialStep> Make(const QByteArray& step)
    {
        QQmlComponent document(&StartedGame::Engine());
        // With the import put in front, the rows need to hold nothing but the step itself.
        document.setData("import Olvex.Screens\n" + step, {});
        return std::unique_ptr<TutorialStep>(static_cast<TutorialStep*>(document.create()));
    }

    /// Opens a new home screen. The club has 18 cards, all of them in its deck, and another one, the scorer.
    static void BeginAnew()
    {
        UIManager& manager = *UIManager::Instance();
        // Earlier steps may have left popups, menus, a changed navigation bar or a blocked overlay
        // behind. They are cleared before the home screen opens, so each run starts alike.
        manager.ClearPopupStack();
        manager.DestroyAllMenus();
        TutorialUI::RestoreNavigationBar();
        SetActive(Overlay().InteractionBlock, false);
        HomeMenu::Open(false);
        PlayFor(0.1);
        // The results count on these values: 1000 gold becomes 1030 or 970, and 19 cards become
        // 21. The script turns each number into a pair of card and whether it is in the deck; card
        // 80 is added with false, so that a step can still put it there.
        Make(R"(
            InitStateMenuTutStep {
                walletValues: ({ Gold: 1000 })
                roadsXp: ({ Trophy: 100, Level: 0 })
                cardsToInDeck: [73, 74, 75, 76, 77, 78, 79, 82, 84, 85, 86, 87, 90, 91, 92, 93, 94, 95]
                    .map(card => [card, true]).concat([[80, false]])
            }
        )")
            ->PerformToEnd();
    }

    // Plays one row as a player would see it. If the row has a button, the step has to be still
    // waiting after half a second, which shows that the tap ends it and not time.
    void Play(const Case& one)
    {
        const auto step = Make(one.Step);
        // The step is declared before its task, so it is destroyed after it and stays alive as
        // long as the task runs.
        const Task<> end = step->PlayToEnd();
        if (one.Button) {
            PlayFor(0.5);
            EXPECT_FALSE(end.IsDone()) << "only the tap counts";
        }
        // Asked again and again by `PlayUntil`. The button is looked up anew each time and may be
        // null while its screen is still opening; then nothing is tapped and the next call tries
        // again.
        const auto isOver = [&] {
            if (end.IsDone()) return true;
            if (const QQuickItem* const button = one.Button ? one.Button() : nullptr) TapOn(button);
            return false;
        };
        PlayUntil(isOver);
        end.Result();
        // A screen may still be on its way when the step ends, so this waits for the result
        // instead of looking once.
        if (one.Result) PlayUntil(one.Result);
    }
    static void Perform(const Case& one)
    {
        // The flag is global. It is set for this one step and taken back right after, or the steps
        // of the next run would be skipped as well.
        TutorialFlags::SkippingToCheckpoint = true;
        Make(one.Step)->PerformToEnd();
        TutorialFlags::SkippingToCheckpoint = false;
    }

    // Runs each row twice, each time from a new home screen, so that neither run sees what the
    // other has left.
    void PlayAndPerform(const std::vector<Case>& cases)
    {
        for (const Case& one : cases) {
            for (const bool isPlayed : {true, false}) {
                // Puts the step and the way it was run into the message of any failure below, as
                // the rows share the same checks.
                SCOPED_TRACE(std::string(one.Step) + (isPlayed ? ", played" : ", performed"));
                BeginAnew();
                for (const char* const before : one.Before) ResultOf(Make(before)->PlayToEnd());
                // Taken after the preparation, so that the comparison below covers what the step
                // itself opens or closes.
                const QStringList screens = Screens();
                // A result that is true beforehand would let a step pass that does nothing.
                EXPECT_FALSE(one.Result && one.Result());
                isPlayed ? Play(one) : Perform(one);
                if (one.Result) {
                    // A played step has to reach its result. A performed one has to match
                    // `IsPerformed`: with false, the result must stay away, as for the idle reward
                    // popup, which a skipped step doesn't open.
                    EXPECT_EQ(one.Result(), isPlayed || one.IsPerformed);
                } else {
                    EXPECT_EQ(Screens(), screens);
                }
            }
        }
    }

    // What the player sees

    /// The menu, and what is open above it.
    static QStringList Screens()
    {
        QStringList names{Menu()};
        // The type needs its namespace here, because plain `Popup` names the function template
        // that the checks below call.
        for (const auto* const popup :
             UIManager::Instance()->FindPopups([](OlvexApp::Popup*) { return true; }))
            names << popup->objectName();
        return names;
    }
    // Keeps the pointer and not a copy of the text, so pass a string literal.
    static std::function<bool()> IsAt(const char* menu)
    {
        return [menu] { return Menu() == menu; };
    }
    template <class T>
    static bool IsOpen()
    {
        return Popup<T>();
    }
    template <class T>
    static bool IsClosed()
    {
        return !Popup<T>();
    }
    /// True if a badge is visible.
    static bool SeesNews()
    {
        // The light of an item starts at 1 for a badge and 0 for anything else, and is multiplied
        // by the opacity and scale of the item and its ancestors. A badge at full opacity inside a
        // parent of opacity 0 gives 1 * 0 = 0 and doesn't count as seen.
        bool isSeen = false;
        const auto look = [&](const QQuickItem* item) {
            double light = QByteArray(item->metaObject()->className()).startsWith("BadgeDot");
            for (; item; item = item->parentItem()) light *= item->opacity() * item->scale();
            isSeen |= light > 0;
        };
        MiscHelper::ForeachComponent<QQuickItem>(UIManager::Instance(), look);
        return isSeen;
    }
    // Serves as a result, where a found item counts as true, and as the button to tap.
    static const QQuickItem* Gift() { return FindByName(HomeMenu::Instance(), u"TutorialCardSet"); }
    static bool LeadsEverywhere()
    {
        return !FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar)->InTutorial;
    }
    static bool CostsGoldAlone()
    {
        // The check for the popup comes first because this is also asked before the step, when
        // none is open.
        const auto* const popup = Popup<CardSetPurchasePopup>();
        return popup && popup->property("goldPrice") == 500 && popup->property("tokenPrice") == 0;
    }
    /// True if this card is highlighted in the panel beside the library. It is in sight only after scrolling.
    static bool IsMarked()
    {
        FindElementArgs place;
        place.ElementType = FindElementArgs::FindElementType::MenuDeckCard;
        place.DeckCardId = 94;
        const QQuickItem* const strip = place.Find();
        const auto* const panel = NewDeckBuilderMenu::Instance()->DeckInfo()->ScrollView();
        // The centre of the strip is mapped into the panel's own coordinates, which `contains`
        // expects. A strip that is scrolled away has its centre outside the panel.
        const bool isInSight = panel->contains(panel->mapFromItem(strip, strip->boundingRect().center()));
        return isInSight && FindDescendant(const_cast<QQuickItem*>(strip), u"@Highlight")->isVisible();
    }

    // What the copy has

    static const UserEconomy& Economy() { return *Copy().Economy; }
    static std::function<bool()> HasGold(int gold)
    {
        return [gold] { return Economy().Wallet->Gold == gold; };
    }
    static std::function<bool()> HasTrophies(int now, int best)
    {
        return [=] {
            const IRoadDTO& road = *Economy().TrophyRoad;
            return road.UserCurrentScore == now && road.UserMaximumScore == best;
        };
    }
    // The table expects 90 ticks to leave 6:29:59, and 600 ticks to leave zero rather than a
    // negative time.
    static std::function<bool()> HasTimeLeft(TimeSpan time)
    {
        return [time] { return Economy().IdleReward->RemainingTicks == time; };
    }
    static bool HasIncome()
    {
        // The row for this result first sets both numbers to 0, so that 12.5 and 2 can come from
        // nothing but the step under test.
        IdleRewardDTO& reward = *Economy().IdleReward;
        return reward.ClaimableAmount[EResourceType::Gold] == 12.5 &&
               reward.Rates.ArenaRate[EResourceType::Gold] == 2;
    }
    /// Card 80 was in the library already, and keeps its date.
    static bool HasTwoNewCards()
    {
        const auto date = [](int card) { return Copy().GetLibraryObtainedDate(card, {}); };
        // Of the cards 80, 83 and 17, two are new: 19 + 2 = 21. The dates must differ strictly, in
        // the order in which the step lists the cards.
        return Copy().Library().size() == 21 && date(17) > date(83) && date(83) > date(80);
    }
    static bool HasScorerInDeck() { return Copy().ActiveDeckPreset()->Contains(80); }

    // What the player taps

    static const QQuickItem* Battle() { return HomeMenu::Instance()->BattleButton(); }
    static const QQuickItem* Chest() { return FindComponent<IdleRewardIndicator>(HomeMenu::Instance()); }
    // This and `Price` use the popup without checking for it, so their rows open it in `Before`.
    static const QQuickItem* Claim() { return Popup<IdleRewardPopup>()->ClaimButton(); }
    static const QQuickItem* Price() { return Popup<CardSetPurchasePopup>()->PurchaseByTokenButton(); }
    static const QQuickItem* Pack()
    {
        // Index 1 has to agree with `cardSetIndex: 1` in the row that taps this pack.
        return FindComponent<CardSetView>(ShopMenu::Instance())->CardSetItemViews()[1];
    }
    static const QQuickItem* CellOfScorer()
    {
        const auto& library = *NewDeckBuilderMenu::Instance()->LibraryGridView();
        return library.CellOf(*library.GetItem(80));
    }
    static const QQuickItem* No() { return FindByName(Overlay().SkipOfferDialogue, u"No"); }
};

// Rows with a button but no result also prove that the tap is kept from its usual effect: after
// the battle button is tapped, the list of screens must be what it was. The row for the deck
// button is different, for there the tap does lead to the deck builder.
TEST_F(MenuStepTest, ArePlayedAndPerformedAtHome)
{
    // The wallet rows start from 1000 gold: a change of 30 gives 1030, and the same 30 with
    // `walletPayment: true` is taken off, giving 970.
    PlayAndPerform({
        {.Step = Home, .Before = {Shop}, .Result = IsAt("HomeMenu")},
        {.Step = Setup, .Result = &Gift},
        {.Step = "RestoreNormalNavBarMenuTutStep {}", .Before = {Setup}, .Result = &LeadsEverywhere},
        {.Step = "WaitForMenuChangeFinishTutStep {}",
         .Before = {Shop},
         .Result = &UIManager::IsMenuAtRest,
         .IsPerformed = false},
        {.Step = "CloseMenusExceptCurrentMenuTutStep {}",
         .Before = {Shop},
         .Result = [] { return UIManager::Instance()->MenuStack().size() == 1; }},
        {.Step = "WaitForBattleButtonMenuTutStep {}", .Button = &Battle},
        {.Step = "WaitForDeckNavButtonMenuTutStep { navButtonIndex: 1 }",
         .Button = [] { return Tab(1); },
         .Result = IsAt("NewDeckBuilderMenu"),
         .IsPerformed = false},
        {.Step = "WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.BattleButton }",
         .Button = &Battle},
        {.Step = "WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.NavButton; "
                 "navType: WaitForButtonClickMenuTutStep.Gallery }",
         .Before = {Setup},
         .Button = [] { return Tab(3); }},
        {.Step = "WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.HomeIdleReward }",
         .Button = &Chest},
        {.Step = "WaitForButtonClickMenuTutStep { type: WaitForButtonClickMenuTutStep.IdleRewardClaim }",
         .Before = {Income},
         .Button = &Claim},
        {.Step = "OpenNewUserPopupMenuTutStep {}", .Button = &WayOn},
        {.Step = "ShowSkipOfferDialogueMenuTutStep { messageStringId: 'msg_tutorial_skip_offer' }",
         .Button = &No},
        {.Step = "OpenMatchMakeMenuTutStep { triggerOutroDelay: 1 }",
         .Result = IsAt("MatchMakingMenu"),
         .IsPerformed = false},

        {.Step = "ChangeResourcesTutStep { walletChanges: ({ Gold: 30, Gem: -3 }) }",
         .Result = HasGold(1030)},
        {.Step = "ChangeResourcesTutStep { walletChanges: ({ Gold: 30 }); walletPayment: true }",
         .Result = HasGold(970)},
        {.Step = WinMore, .Before = {Win, Lose}, .Result = HasTrophies(130, 150)},
        {.Step = "ChangeResourcesTutStep { roadsXpChanges: ({ Trophy: -10 }) }",
         .Before = {Win, Lose, WinMore},
         .Result = HasTrophies(120, 150)},
        {.Step = Income, .Result = &IsOpen<IdleRewardPopup>, .IsPerformed = false},
        {.Step = "OpenIdleRewardPopupMenuTutStep { close: true }",
         .Before = {Income},
         .Result = &IsClosed<IdleRewardPopup>,
         .IsPerformed = false},
        {.Step = "SetIdleRewardAmountsMenuTutStep { resources: ({ Gold: { amount: 12.5, rate: 2 } }) }",
         .Before = {"SetIdleRewardAmountsMenuTutStep { resources: ({ Gold: { amount: 0, rate: 0 } }) }"},
         .Result = &HasIncome},
        {.Step = "SetIdleRewardAmountsMenuTutStep { ticks: 90 }", .Result = HasTimeLeft(6h + 29min + 59s)},
        {.Step = "SetIdleRewardAmountsMenuTutStep { ticks: 600 }", .Result = HasTimeLeft(0s)},
    });
}

// The step that inspects card 80 has two rows. In the second one the popup is open already, and
// without a result the row demands that the list of screens stays the same, so no second popup may
// open above the first.
TEST_F(MenuStepTest, ArePlayedAndPerformedWithCards)
{
    // The row that preloads the deck builder depends on `BeginAnew` having destroyed the menus, or
    // the instance would exist before the step.
    PlayAndPerform({
        {.Step = "WaitForHomeCardPackClickTutStep {}", .Before = {Setup}, .Button = &Gift},
        {.Step = Purchase, .Result = &CostsGoldAlone, .IsPerformed = false},
        {.Step = "WaitForCardPackPurchaseClaimTutStep { closeOnClick: true }",
         .Before = {Purchase},
         .Button = &Price,
         .Result = &IsClosed<CardSetPurchasePopup>,
         .IsPerformed = false},
        {.Step = "OpenCardPackClaimResultTutStep { cards: [83, 80]; disableSkipButton: true }",
         .Button = &WayOn},
        {.Step = "AddCardsToLibraryMenuTutStep { cardIds: [80, 83, 17] }", .Result = &HasTwoNewCards},
        {.Step = Shop, .Result = IsAt("ShopMenu")},
        {.Step = "WaitForShopCardPackClickTutStep { cardSetIndex: 1 }", .Before = {Shop}, .Button = &Pack},

        {.Step = "PreloadDeckBuilderMenuTutStep {}",
         .Result = [] { return NewDeckBuilderMenu::Instance() != nullptr; },
         .IsPerformed = false},
        {.Step = Deck, .Result = IsAt("NewDeckBuilderMenu")},
        {.Step = "WaitForDeckCardClickMenuTutStep { cardId: 80 }", .Before = {Deck}, .Button = &CellOfScorer},
        {.Step = Inspect, .Before = {Deck}, .Result = &IsOpen<DigitalCardInspectPopup>},
        {.Step = Inspect, .Before = {Deck, Inspect}},
        {.Step = "WaitForCardInspectAcceptMenuTutStep {}", .Before = {Deck, Inspect}, .Button = &WayOn},
        {.Step = "CloseCardInspectMenuTutStep {}",
         .Before = {Deck, Inspect},
         .Result = &IsClosed<DigitalCardInspectPopup>},
        {.Step = "AddCardToDeckMenuTutStep { cardId: 80 }", .Before = {Deck}, .Result = &HasScorerInDeck},
        {.Step = "HighlightDeckCardMenuTutStep { cardId: 94; highlight: true }",
         .Before = {Deck},
         .Result = &IsMarked,
         .IsPerformed = false},
    });
}

TEST_F(MenuStepTest, HideWhatNewcomersDontNeed)
{
    PlayFor(2);
    // Shows that `SeesNews` can find a badge at all; otherwise the last check would also pass with
    // a search that finds nothing.
    EXPECT_TRUE(SeesNews());
    // The home screen is still opening while `Setup` runs.
    for (const char* const step : {Shop, Home, Setup}) ResultOf(Make(step)->PlayToEnd());
    // Leaves time for badges to appear after the steps are done.
    PlayFor(2);
    EXPECT_FALSE(SeesNews());
}

TEST_F(MenuStepTest, KeepTheirScreensStill)
{
    BeginAnew();
    // Drags from the middle of the view in five moves, for a way of -200 at -40, -80 and so on,
    // and expects the content to stay where it was.
    const auto drag = [](const ScrollView* view, QPointF way) {
        const QPointF place = view->Content()->mapToScene({});
        const QPointF middle = view->mapToScene(view->boundingRect().center());
        Touches finger(StartedGame::Window());
        finger.Press(0, middle);
        for (const double share : {0.2, 0.4, 0.6, 0.8, 1.0}) finger.Move(0, middle + share * way);
        // Checked while the finger is still down, since a view that moves could have slid back
        // after the release.
        EXPECT_EQ(view->Content()->mapToScene({}), place) << view->metaObject()->className();
        finger.Lift(0, middle + way);
    };
    Make(Shop)->PerformToEnd();
    // The screen has to be at rest first, or its opening would move the content as well.
    PlayFor(1);
    drag(FindComponent<CardSetView>(ShopMenu::Instance()), {-200, 0});
    Make(Deck)->PerformToEnd();
    PlayFor(1);
    // The library is dragged upwards and the card sets sideways.
    drag(NewDeckBuilderMenu::Instance()->LibraryGridView(), {0, -200});
}

}
