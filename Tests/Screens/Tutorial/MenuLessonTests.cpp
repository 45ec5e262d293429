#include "AppFlow/NewUserPopup.h"
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "Home/HomeMenu.h"
#include "Home/Matchmaking/MatchMakingMenu.h"
#include "LogLines.h"
#include "Manager/MenuRest.h"
#include "Offers/ShopMenu.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Realtime/AppChannel.h"
#include "Tutorial/Menus/AccountTutSteps.h"
#include "Tutorial/TutorialTest.h"
#include "Widgets/NavigationBar.h"

using namespace testing;

namespace OlvexApp {

static const QString Deck = QStringLiteral("tutorial_scenario_deck");
static const QString MatchIsWon = QStringLiteral("tutorial_scenario_first_match:End");
static constexpr int Scorer = 80;

/// The lesson behind the first match, on the real menus.
class MenuLessonTest : public TutorialTest
{
protected:
    static std::set<int> CardsOf(const UserProfile& player)
    {
        std::set<int> cards;
        for (const auto& card : player.Library()) cards.insert(card->Id);
        return cards;
    }
    static std::set<int> TeamOf(const UserProfile& player)
    {
        const auto& cards = player.ActiveDeckPreset()->Cards;
        return {cards.begin(), cards.end()};
    }
    static UserProfile& Copy() { return *UserProfile::Current(); }
    static int ShownGold() { return EconomyBar::Instance()->State()->Wallet->Gold; }
    static BaseButton* Tab(int index)
    {
        return FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar)->Buttons()[index];
    }

    /// The coach points into the deck builder.
    static bool IsAmongCards()
    {
        const NewDeckBuilderMenu* const menu = NewDeckBuilderMenu::Instance();
        return menu && menu == UIManager::Instance()->CurrentMenu() && Manager().CurrentRun() && OpenHole();
    }

    /// Follows the coach until something has come true.
    template <class Condition>
    void FollowUntil(Condition condition)
    {
        const auto isOver = [&] {
            if (condition()) return true;
            if (Manager().CurrentRun()) Obey();
            return false;
        };
        PlayUntil(isOver);
    }
    void FollowTo(const QString& step)
    {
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
    FollowUntil([=] { return Copy().Economy->Wallet->Gold == gold + 500; });
    FollowUntil([] { return Popup<CardSetPurchasePopup>(); });
    EXPECT_EQ(Popup<CardSetPurchasePopup>()->property("goldPrice"), 500);
    EXPECT_EQ(Popup<CardSetPurchasePopup>()->property("tokenPrice"), 0);

    FollowTo("End");
    EXPECT_EQ(Menu(), "NewDeckBuilderMenu");
    EXPECT_EQ(CardsOf(Copy()), CardsOf(*m_Player));
    EXPECT_EQ(TeamOf(Copy()), TeamOf(*m_Player));
    EXPECT_EQ(*Copy().Economy->Wallet, *m_Player->Economy->Wallet);
    EXPECT_EQ(ShownGold(), gold);

    // Nobody waits for the server's word.
    Server.PlanCall({.Hub = "/ws", .Times = 100, .DelayMilliseconds = 60'000});
    PlayUntil([] { return OpenHole().has_value(); });
    Tap(*OpenHole());
    PlayFor(0.1);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_EQ(UserProfile::Current(), m_Player);
    Server.ForgetPlans();
    PlayUntil([] { return Popup<NewUserPopup>(); });
    EXPECT_FALSE(HomeMenu::Instance()->BattleButton()->OnClickThrottle.IsEmpty());
    EXPECT_TRUE(NewDeckBuilderMenu::Instance()) << "the first visit waits for nothing";
    // Whoever waits for an answer keeps the player.
    m_Player->AppChannel->Dispose();
}

TEST_F(MenuLessonTest, GoesOnBehindTheOpenedPack)
{
    Save(TutorialManager::ProgressKey, Deck + ":Pack");
    Start();
    EXPECT_EQ(Menu(), "HomeMenu");
    PlayUntil([] { return OpenHole().has_value(); });
    EXPECT_EQ(*OpenHole(), Tab(1)->mapToScene(Tab(1)->boundingRect().center()));
    Tap(*OpenHole());
    PlayUntil(&IsAmongCards);
    const auto* const library = NewDeckBuilderMenu::Instance()->LibraryGridView();
    EXPECT_EQ(library->Count(), 20);
    EXPECT_EQ((*library)[0]->CardID, Scorer);
    const QQuickItem* const cell = library->CellOf(*(*library)[0]);
    EXPECT_EQ(*OpenHole(), cell->mapToScene(cell->boundingRect().center()));
    EXPECT_EQ(TeamOf(Copy()).count(DeckPreset::EmptySlot), 1u);
}

TEST_F(MenuLessonTest, LetsWhoeverKnowsSuchGamesSkipIt)
{
    const QUrl home = Manager().property("postTutorial").toUrl();
    const QByteArray end = "NoOpStep { stepName: 'End'; checkpoint: true }";
    Learn({Write("Battle",
                 end + "ShowSkipOfferDialogueMenuTutStep { messageStringId: 'msg_tutorial_skip_offer' }"),
           Write("Battle2", end)},
          home);
    Start();
    PlayUntil([] { return IsActiveSelf(Overlay().SkipOfferDialogue); });
    Overlay().OnSkipOfferResult(true);
    PlayUntil([] { return Popup<NewUserPopup>(); });
    EXPECT_TRUE(IsReported("Battle:Skip:Skipped"));
    EXPECT_EQ(UserProfile::Current(), m_Player);
    FollowUntil([] { return !TutorialFlags::Running; });
    EXPECT_FALSE(ResultOf(Manager().TryStartTutorial()));
}

TEST_F(MenuLessonTest, LeavesTheAccountOfWhoeverReplaysItAlone)
{
    std::vector<int> cards;
    for (int card = 1; card <= 60; ++card) cards.push_back(card);
    Server.Give({.UserId = m_Player->Id(), .Cards = cards});
    ResultOf(m_Player->UpdateLibrary());
    ResultOf(m_Player->DeckPresets()[0]->Clear());
    const auto library = CardsOf(*m_Player);
    const int gold = m_Player->Economy->Wallet->Gold;

    TutorialFlags::ReplayScenario(Deck);
    FollowUntil(&IsAmongCards);
    EXPECT_TRUE(ResultOf(Copy().ActiveDeckPreset()->RemoveCard(73)));
    EXPECT_TRUE(ResultOf(Copy().SetActiveDeckPreset(3)));
    // The game is killed, and begins anew.
    for (const bool isRestarted : {false, true}) {
        SCOPED_TRACE(isRestarted);
        if (isRestarted) m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        EXPECT_EQ(CardsOf(*m_Player), library);
        EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold);
        EXPECT_EQ(m_Player->ActiveDeckPreset()->DeckId, 0);
        EXPECT_EQ(m_Player->ActiveDeckPreset()->Cards, DeckPreset::CreateEmptyDeck());
    }
}

TEST_F(MenuLessonTest, SetsTheClubAndItsChest)
{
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
    std::vector<int> deck = DeckPreset::CreateEmptyDeck();
    deck[0] = 73;
    deck[1] = 17;
    EXPECT_EQ(Copy().ActiveDeckPreset()->Cards, deck);
    EXPECT_EQ(Copy().Library().size(), 3u);
    EXPECT_GT(Copy().GetLibraryObtainedDate(17, {}), Copy().GetLibraryObtainedDate(80, {}));
    const auto statusAt = [&](int score) {
        for (const auto& reward : economy.TrophyRoad->Rewards)
            if (reward->Score == score) return reward->Status;
        return ERewardStatus::Invalid;
    };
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

    struct Change
    {
        int Trophies, Now, Best;
    };
    for (const auto& [trophies, now, best] : {Change{30, 130, 150}, Change{-10, 120, 150}}) {
        ChangeResourcesTutStep step;
        step.RoadsXpChanges["Trophy"] = trophies;
        step.Perform();
        EXPECT_EQ(economy.TrophyRoad->UserCurrentScore, now);
        EXPECT_EQ(economy.TrophyRoad->UserMaximumScore, best);
    }
    using namespace std::chrono_literals;
    for (const auto& [minutes, left] : {std::pair<int, TimeSpan>(90, 6h + 29min + 59s), {600, 0s}}) {
        SetIdleRewardAmountsMenuTutStep step;
        step.Ticks = minutes;
        step.Resources["Gold"] = QVariantMap{{"amount", 12.5}, {"rate", 2}};
        step.Perform();
        EXPECT_EQ(economy.IdleReward->RemainingTicks, left);
        EXPECT_EQ(economy.IdleReward->ClaimableAmount[EResourceType::Gold], 12.5);
    }
}

/// What the lesson doesn't use.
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
        PlayFor(1);
        EXPECT_EQ(Step(), step) << "only the tap counts";
        TapOn(button());
    }
    PlayUntil([] { return Step() == "Offer"; });
    EXPECT_EQ(UIManager::Instance()->MenuStack().size(), 1u);
    Overlay().OnSkipOfferResult(false);
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    PlayUntil([] { return Step() == "End"; });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_EQ(Copy().Economy->Wallet->Gold, gold);

    // Whoever comes back waits for none of it.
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
    Learn({Write("Battle", steps + "AddCardToDeckMenuTutStep { cardId: 7000 }" + end)}, Write("After", end));
    const LogLines log;
    Start();
    PlayUntil([] { return Step() == "Gone"; });
    EXPECT_EQ(log.Get().filter("TutorialManager: Step").size(), 8);
    PlayUntil([] { return !TutorialFlags::Running; });
    EXPECT_EQ(log.Get().filter("7000").size(), 1) << "nobody has such a card";
    EXPECT_EQ(Saved(TutorialManager::ProgressKey), "");
}

}
