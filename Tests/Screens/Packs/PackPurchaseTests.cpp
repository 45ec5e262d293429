/*
 * Buys packs from a test server and checks that the player, the wallet and the next screen end up
 * as they should. Give prepares the server and reloads the client's wallet, Buy opens the pack,
 * and Leave or Finish goes through the opening popup. Tests that compare wallets share
 * m_WalletRequests: it has to be set after Give and before the purchase, because
 * ExpectThatAllWalletsAgree waits for a request beyond that count. Several tests delay or spoil an
 * answer of the server to fix the order in which news arrives.
 */
#include "PackTest.h"

#include "Badges/BadgeManager.h"
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "Economy/EconomyEvents.h"
#include "Economy/ScoreParticleObject.h"
#include "EventHub.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Economy.h"
#include "Progression/LevelUpPopup.h"

using namespace testing;

namespace OlvexApp {

class PackPurchaseTest : public PackTest
{
protected:
    /// Gives the player resources, on the server and in the client. `cards` come out of the next pack.
    void Give(std::vector<int> cards, OrderedMap<EResourceType, int> resources = {})
    {
        Server.Give(
            {.UserId = m_Player->Id(), .Resources = std::move(resources), .NextCards = std::move(cards)});
        // The server has to change first, since the client's wallet is loaded from it.
        ResultOf(m_Player->Economy->ResetWallet());
    }
    std::vector<int> NewCards(std::size_t count, int pack = 1) const
    {
        std::vector<int> cards;
        // Ownership is read at the time of the call, so a list made before a purchase may name
        // cards that are owned after it. If the pack has too few new cards, the list is shorter
        // than asked for.
        for (const auto& [card, isOwned] : Pack(pack).CardsOwnershipStatus)
            if (!isOwned && cards.size() < count) cards.push_back(card);
        return cards;
    }
    std::vector<int> OwnedCards(std::size_t count) const
    {
        std::vector<int> cards;
        for (const auto& card : m_Player->Library())
            if (cards.size() < count) cards.push_back(card->Id);
        return cards;
    }

    void Buy(const char* button, bool byGem = false)
    {
        auto* const purchase = CardSetPurchasePopup::Open(1, byGem);
        StepFor(0.5);
        Tap(Button(purchase, button));
        // The popup opens before the cards are known, so a test that needs them has to wait for
        // them itself.
        PlayUntil([] { return Popup<CardSetOpeningPopup>(); });
    }
    /// Skips to the page with all cards, and taps its button.
    void Leave()
    {
        auto* const opening = Popup<CardSetOpeningPopup>();
        // Either the cards are still being turned or the last page has already come. Only in the
        // first case is there something to skip.
        PlayUntil([=] { return opening->SkipButton()->isVisible() || Collection(opening)->isVisible(); });
        if (opening->SkipButton()->isVisible()) Tap(opening->SkipButton());
        StepFor(0.5);
        Tap(Button(opening, "continueButton"));
    }
    void Finish()
    {
        Leave();
        // Waiting for the popup to go keeps the next step from tapping on a page that still fades.
        PlayUntil([] { return !Popup<CardSetOpeningPopup>(); });
    }

    /// Waits for the client's own comparison, and for all rewards that still fly into the bar.
    void ExpectThatAllWalletsAgree()
    {
        PlayUntil([this] { return Server.Requests("/api/v1/economy/wallet").size() > m_WalletRequests; });
        // Twenty steps of a quarter make five seconds of game time.
        for (int i = 0; i < 20; ++i) Frames::Step(0.25);
        const WalletDTO server = *ResultOf(RestAPI::Economy::Wallet());
        // Three accounts have to match: the client's wallet, the server's, and the scores that the
        // bar shows.
        EXPECT_EQ(*m_Player->Economy->Wallet, server);
        const auto bar = EconomyBar::Instance()->State();
        EXPECT_EQ(bar->GetScore(EScoreElement::Gold), server.Gold);
        EXPECT_EQ(bar->GetScore(EScoreElement::Gem), server.Gem);
        EXPECT_EQ(bar->GetScore(EScoreElement::TokenA), server.TokenA);
        EXPECT_FALSE(UIManager::Instance()->IsPopupOpen<DialogPopup>()) << "they differed";
    }

    std::size_t m_WalletRequests = 0;
};

/// The first minute of a new player.
TEST_F(PackPurchaseTest, LeadsFromThePromotedPackToTheNewCards)
{
    // Taken before the purchase, so that the new cards can be told from the old ones at the end.
    const auto known = m_Player->Library();
    const auto tiles = FindComponent<CardSetView>(UIManager::Instance()->CurrentMenu())->CardSetItemViews();
    const auto promoted = std::ranges::find_if(tiles, [](const CardSetItemView* tile) {
        return tile->property("promoteFx").value<QQuickItem*>()->isVisible();
    });
    ASSERT_NE(promoted, tiles.end());
    Tap(*promoted);
    StepFor(0.5);
    Tap(Popup<CardSetPurchasePopup>()->PurchaseByTokenButton());
    PlayUntil([] { return Popup<CardSetOpeningPopup>(); });
    // The client takes the price off as soon as the popup is open, from 1000 to 500, before any
    // card is turned.
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, 500);
    const auto isLoss = [](const QQuickItem* item) { return item->property("originalText") == "-500"; };
    const auto loss = [&] { return FindBreadthFirst(UIManager::Instance()->UIRoot, isLoss); };
    PlayUntil(loss);
    // Hanging in the bar rather than in the menu is what keeps the loss above the popup.
    EXPECT_TRUE(EconomyBar::Instance()->isAncestorOf(loss())) << "it floats over the falling pack";
    EXPECT_EQ(TurnOver(Popup<CardSetOpeningPopup>()), "0012");
    Finish();
    PlayUntil([] { return Menu() == "NewDeckBuilderMenu"; });

    std::vector<QString> news;
    for (const auto& card : m_Player->Library())
        if (!std::ranges::count(known, card)) news.push_back(QString::number(card->Id));
    // Without this, an empty list would match an empty set of badges, and the next check would
    // pass for nothing.
    EXPECT_THAT(news, Not(IsEmpty()));
    EXPECT_THAT(BadgeManager::Instance()->GetAllInScope(NewDeckBuilderMenu::BADGE_SCOPE),
                UnorderedElementsAreArray(news));
}

TEST_F(PackPurchaseTest, LeavesTheSameWalletEverywhere)
{
    // Where the player lands afterwards: back at the purchase window, at the celebration of a
    // level, or at the decks.
    enum EEnd
    {
        Shelf,
        NewLevel,
        Decks
    };
    // The card lists of all cases are worked out before the first purchase. Five packs of 4 cards
    // need 20 of them.
    const struct
    {
        const char* Name;
        const char* Button;
        std::vector<int> Cards;
        EEnd End;
    } cases[]{{"repeats only", "purchaseByTokenButton", OwnedCards(4), Shelf},
              {"five packs", "purchaseByGemMultipleButton", OwnedCards(20), Shelf},
              {"a new card", "purchaseByGemButton", {OwnedCards(1)[0], NewCards(1)[0]}, Decks},
              {"a new level", "purchaseByTokenButton", NewCards(12, 2), NewLevel},
              {"after it", "purchaseByTokenButton", OwnedCards(4), Shelf}};
    for (const auto& [name, button, cards, end] : cases) {
        SCOPED_TRACE(name);
        Give(cards, {{EResourceType::Gold, 500}, {EResourceType::TokenA, 10}, {EResourceType::Gem, 200}});
        // Counted after Give, whose own loading of the wallet must not pass for the comparison
        // that follows the purchase.
        m_WalletRequests = Server.Requests("/api/v1/economy/wallet").size();
        Buy(button, QByteArray(button).contains("Gem"));
        Finish();
        // The celebration is awaited and cleared away, so that it doesn't stand over the next
        // case.
        if (end == NewLevel) {
            PlayUntil([] { return Popup<LevelUpPopup>(); });
            UIManager::Instance()->ClearPopupStack();
        }
        if (end == Decks) PlayUntil([] { return Menu() == "NewDeckBuilderMenu"; });
        ExpectThatAllWalletsAgree();
        // Only a purchase without new cards leads back to the window in which it was made.
        EXPECT_EQ(Popup<CardSetPurchasePopup>() != nullptr, end == Shelf);
        UIManager::Instance()->ClearPopupStack();
        // Each case starts from the home menu, even if the last one ended at the decks.
        UIManager::Instance()->SetMenu("HomeMenu", false);
    }
}

/// The window in which the player has bought the pack is still open below.
TEST_F(PackPurchaseTest, HidesItsWindowUntilTheNextScreenHasCome)
{
    StartedGame::Window().resize(1080, 1920);
    QQmlComponent red(&StartedGame::Engine());
    // A window filled with red can be found in a picture by its colour alone.
    red.setData("import QtQuick\nRectangle { anchors.fill: parent; color: 'red' }", {});
    for (const bool bringsLevel : {false, true}) {
        SCOPED_TRACE(bringsLevel ? "a new level" : "a new card");
        Give(bringsLevel ? NewCards(12, 2) : NewCards(1),
             {{EResourceType::Gold, 500}, {EResourceType::TokenA, 10}});
        // The next screen opens only once the server has told what follows from the new cards.
        bool isTold = false;
        // Both subscriptions are handed this object. It is declared after isTold, so it is
        // destroyed before the flag to which their lambdas write.
        const QObject life;
        // The new road is news enough when just a card is new. When a level is due, only the
        // change of level counts.
        EventHub<DataUpdatedEvent<std::shared_ptr<RoadDTO<UserLevelDTO>>>>::Subscribe(
            {&life, [&](const auto&) { isTold |= !bringsLevel; }});
        EventHub<RoadLevelChangedEvent>::Subscribe({&life, [&](const auto&) { isTold = true; }});
        Buy("purchaseByTokenButton");
        // It is laid over the purchase window only after the purchase, when the button below it is
        // no longer needed.
        Instantiate(&red, Popup<CardSetPurchasePopup>());
        // Waiting before leaving keeps the server's delay out of the frames that are looked at.
        PlayUntil([&] { return isTold; });
        Leave();
        // Thirty frames at 60 a second film the half second in which one screen gives way to the
        // next.
        for (int frame = 0; frame < 30; ++frame) {
            Frames::Step(1. / 60);
            QCoreApplication::processEvents();
            const QImage picture = StartedGame::Window().grabWindow();
            // Scaled to a single pixel, the picture becomes its mean colour. If red shines through
            // anywhere to a notable extent, its part rises above that of green.
            const QColor mean =
                picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixelColor(0, 0);
            EXPECT_LE(mean.red(), mean.green()) << "the window shows in frame " << frame;
        }
        PlayUntil([=] { return bringsLevel ? !!Popup<LevelUpPopup>() : Menu() == "NewDeckBuilderMenu"; });
    }
}

/// Films the foot of the screen, where the open pack stands. Behind the popup, all is black.
TEST_F(PackPurchaseTest, IsDarkAtFirstAndItsLightFadesSlowly)
{
    // The part of the picture cut out below, rows 1600 to 1920, needs just this size.
    StartedGame::Window().resize(1080, 1920);
    auto* const purchase = CardSetPurchasePopup::Open(1, false);
    StepFor(0.5);
    QQmlComponent black(&StartedGame::Engine());
    black.setData("import QtQuick\nRectangle { anchors.fill: parent; color: 'black' }", {});
    Instantiate(&black, purchase);
    Tap(purchase->PurchaseByTokenButton());
    PlayUntil([] { return Popup<CardSetOpeningPopup>(); });
    // Gives the mean grey of the foot, from 0 for black to 255 for white.
    const auto brightness = [] {
        const QImage foot = StartedGame::Window().grabWindow().copy(0, 1600, 1080, 320);
        return qGray(foot.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
    };
    // Each picture follows a step of one frame, so 0.25 seconds make about 15 of them.
    const auto film = [=](double seconds) {
        std::vector<int> pictures;
        for (double time = 0; time < seconds; time += 1. / 60) {
            Frames::Step(1. / 60);
            pictures.push_back(brightness());
        }
        return pictures;
    };
    EXPECT_THAT(film(0.25), Each(Le(15))) << "the stadium shines through";

    auto* const opening = Popup<CardSetOpeningPopup>();
    PlayUntil([=] { return opening->SkipButton()->isVisible(); });
    StepFor(1);
    // Measured before the skip, as the full light from which the fading starts.
    const int lit = brightness();
    Tap(opening->SkipButton());
    std::vector<int> pictures = film(0.05);
    // Players who tap fast leave while it still fades.
    Tap(Button(opening, "continueButton"));
    std::ranges::copy(film(0.3), std::back_inserter(pictures));
    int last = lit;
    // A picture may be darker than the one before by less than a fifth of the full light. With 100
    // at first and 80 in the last picture, the next has to be above 60. A brighter one passes as
    // well.
    for (const int picture : pictures) EXPECT_GT(picture, std::exchange(last, picture) - lit / 5);
}

TEST_F(PackPurchaseTest, GoesOnWithoutItsPopup)
{
    // One card is a repeat and brings a refund, the other is new, so both consequences of a
    // purchase can be followed.
    Give({OwnedCards(1)[0], NewCards(1)[0]});
    m_WalletRequests = Server.Requests("/api/v1/economy/wallet").size();
    // The list of owned cards comes late enough for the popup to be closed before the new card is
    // known.
    Server.Plan({.Path = "/api/v1/digitalcards/user-owned", .DelayMilliseconds = 1500});
    const std::size_t cards = m_Player->Library().size();
    Buy("purchaseByTokenButton");
    // A count of 2 shows that the answer to the purchase has come. Closing earlier would test
    // something else.
    PlayUntil([] { return Popup<CardSetOpeningPopup>()->property("cardCount").toInt() == 2; });
    Popup<CardSetOpeningPopup>()->Close();
    m_Fingers.Tap(0, {540, 1900});
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    // The new card isn't in the library yet, so the rest has to happen without the popup.
    EXPECT_EQ(m_Player->Library().size(), cards);
    // The server has paid the refund already.
    m_Player->Economy->ClaimIdleReward({});
    ExpectThatAllWalletsAgree();
    EXPECT_EQ(m_Player->Library().size(), cards + 1);
    // A player who closed the popup stays where they are and isn't led to the decks.
    EXPECT_EQ(Menu(), "HomeMenu");
}

/// On a slow line, the player buys the next pack before the new level road has come.
TEST_F(PackPurchaseTest, CelebratesALevelOnceAndAboveNoPack)
{
    UserEconomy& economy = *m_Player->Economy;
    bool hasNewLevel = false;
    const QObject life;
    EventHub<RoadLevelChangedEvent>::Subscribe({&life, [&](const RoadLevelChangedEvent& event) {
                                                    hasNewLevel |= event.RoadType == ERoadType::Level;
                                                }});
    const auto experience = [&](int card) {
        // The experience depends on the rarity of the card, and the settings must have an entry
        // for it.
        return *economy.Settings->ExperienceFallback.Find(DigitalCard::Get(card)->Rarity());
    };
    const auto buy = [&](int card) {
        Server.Give({.UserId = m_Player->Id(), .NextCards = {card, OwnedCards(1)[0]}});
        // The task is handed back while it still runs, so that a second purchase can begin before
        // the first one ends.
        const Task<bool> purchase = economy.BuyCardSet(economy.CardSets[0], false, true, {});
        PlayUntil([] { return Popup<CardSetOpeningPopup>()->property("cardCount").toInt() == 2; });
        return purchase;
    };
    for (const bool isFirstEnough : {true, false}) {
        SCOPED_TRACE(isFirstEnough ? "the first pack brings the level" : "both packs together bring it");
        // Chosen anew in each round, since the cards of the round before are owned by now.
        const std::vector<int> cards = NewCards(2);
        const RoadDTO<UserLevelDTO>& road = *economy.LevelRoad;
        // Kept as a number, because the road itself moves on with the purchases.
        const int level = road.UserLevel + 1;
        const int missing = experience(cards[0]) + (isFirstEnough ? 0 : experience(cards[1]));
        // The score is put just so far below the next level. If that starts at 500 and each card
        // brings 30, the player begins at 470 when the first pack is to be enough, and at 440 when
        // it takes both.
        const int score = road.Levels[std::size_t(road.UserLevel)]->StartScore - missing;
        Server.Give(
            {.UserId = m_Player->Id(), .Scores = {{ERoadType::Level, score - road.UserCurrentScore}}});
        Give({}, {{EResourceType::Gem, 200}});
        // The client has to know the new score before the purchase, or it would reckon from the
        // old one.
        ResultOf(economy.FetchLevelRoad());
        m_WalletRequests = Server.Requests("/api/v1/economy/wallet").size();
        // The flag may still be set from the round before, and the wait below would then end at
        // once.
        hasNewLevel = false;

        for (const char* const path : {"/api/v1/digitalcards/user-owned", "/api/v1/roads/level"})
            Server.Plan({.Path = path, .DelayMilliseconds = 300});
        const Task<bool> first = buy(cards[0]);
        // The first popup is closed while the cards and the level road are still on their way.
        Popup<CardSetOpeningPopup>()->Close();
        const Task<bool> second = buy(cards[1]);
        PlayUntil([&] { return hasNewLevel; });
        StepFor(1);
        // The level is known by now, but its celebration has to wait until the second pack is
        // closed.
        EXPECT_FALSE(Popup<LevelUpPopup>()) << "above a pack";
        Popup<CardSetOpeningPopup>()->Close();

        std::vector<int> celebrated;
        // Polled until both purchases are done. It closes each celebration that it finds, since
        // they can't go on otherwise, and notes its level, so one shown twice would be in the list
        // twice.
        const auto areOver = [&] {
            if (auto* const popup = Popup<LevelUpPopup>()) {
                const bool isCrossed = FindComponent<ScoreParticleObject>(UIManager::Instance()->OverlayRoot);
                EXPECT_FALSE(isFirstEnough && isCrossed) << "the second pack's refund flies across it";
                celebrated.push_back(popup->property("level").toInt());
                popup->Close();
            }
            return first.IsDone() && second.IsDone();
        };
        PlayUntil(areOver);
        // Exactly one celebration is allowed, and it has to be for the level just above the old
        // one.
        EXPECT_THAT(celebrated, ElementsAre(level));
        ExpectThatAllWalletsAgree();
    }
}

TEST_F(PackPurchaseTest, LetsThePlayerGoOnToAMatch)
{
    // The gold is just enough.
    Give(NewCards(1), {{EResourceType::Gold, Pack().GoldCost - m_Player->Economy->Wallet->Gold}});
    Buy("purchaseByTokenButton");
    Finish();
    PlayUntil([] { return UIManager::Instance()->PopupCount() == 0; });
    // The delayed answer leaves time to see that the menu doesn't change before the server has
    // agreed.
    Server.PlanCall({.Hub = "/battle", .Method = "Request", .DelayMilliseconds = 300});
    Tap(Find("battleButton"));
    StepFor(1);
    EXPECT_EQ(Menu(), "HomeMenu") << "the server still thinks about it";
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    // A second later, nothing that remains of the purchase may have led the player away from the
    // search.
    StepFor(1);
    EXPECT_EQ(Menu(), "MatchMakingMenu");
    // The search is ended here, so that it doesn't run on after the test.
    GameTest::Press("cancelButton");
    PlayUntil([] { return Menu() != "MatchMakingMenu"; });
}

TEST_F(PackPurchaseTest, SellsNothingOnCredit)
{
    auto* const byGem = CardSetPurchasePopup::Open(1, true);
    // Several packs together cost four times as much as one, so a single gem less has to be
    // refused.
    EXPECT_EQ(byGem->property("gemMultiplePrice").toInt(), Pack().GemCost * 4);
    // Only the client's wallet is changed, so the refusal has to come from the client. The last
    // check confirms that no purchase was sent.
    m_Player->Economy->Wallet->Gem = Pack().GemCost * 4 - 1;
    Tap(Button(byGem, "purchaseByGemMultipleButton"));
    EXPECT_EQ(Dialog()->Title(), Translate("cardset_insufficient_balance_dialogue_title"));
    UIManager::Instance()->ClearPopupStack();

    // A player who lacks gold or tokens is offered the shop.
    auto* const byToken = CardSetPurchasePopup::Open(1, false);
    m_Player->Economy->Wallet->TokenA = Pack().TokenCost - 1;
    Tap(byToken->PurchaseByTokenButton());
    EXPECT_EQ(Dialog()->Text(), Translate("msg_offer_buy_gem"));
    Answer(DialogPopup::Yes);
    PlayUntil([] { return Menu() == "ShopMenu"; });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_THAT(Server.Requests("/api/v1/cardset/purchase"), IsEmpty());
}

TEST_F(PackPurchaseTest, ForgetsNothingWhenTheAnswerIsBroken)
{
    // A number stands where a list of cards is expected, so the answer can't be read.
    Server.Plan({.Path = "/api/v1/cardset/purchase", .Body = "{\"cards\": 5}"});
    Buy("purchaseByTokenButton");
    EXPECT_THAT(Dialog()->Text().toStdString(), StartsWith(Translate("err_unknown").toStdString()));
    PlayUntil([] { return !Popup<CardSetOpeningPopup>(); });
    // The price was taken off at once and has to come back, to the same amount that the server
    // reports.
    PlayUntil([this] { return m_Player->Economy->Wallet->Gold == 1000; });
    EXPECT_EQ(*m_Player->Economy->Wallet, *ResultOf(RestAPI::Economy::Wallet()));
    UIManager::Instance()->ClearPopupStack();

    // Only one answer was planned, so this purchase gets a real one and shows that the failure
    // left nothing blocked.
    Buy("purchaseByTokenButton");
    Finish();
    PlayUntil([] { return Menu() == "NewDeckBuilderMenu"; });
}

TEST_F(PackPurchaseTest, CelebratesANewLevel)
{
    for (const bool isCleared : {false, true}) {
        const Task<> celebration = LevelUpPopup::Open(Pack(4).UnlockLevel);
        const auto* const popup = Popup<LevelUpPopup>();
        const auto* const next = popup->property("continueButton").value<QQuickItem*>();
        // A step of no length shows the popup in its very first frame.
        Frames::Step(0);
        EXPECT_EQ(popup->opacity(), 0) << "its title lies across the last screen";
        // The intro takes a second.
        std::vector<int> shown;
        std::vector<bool> isOver;
        StepFor(1.1);
        // The looks come at 1.1, 1.6, 2.1 and 2.6 seconds. The rewards appear one by one, and the
        // button only after the third. When the popup is to be cleared away, a single look is
        // enough.
        for (int i = 0; i < (isCleared ? 1 : 4); ++i) {
            shown.push_back(0);
            // Each visible reward adds one, so the sum is the number shown at this moment.
            for (QQuickItem* const reward :
                 popup->property("unlockedRewardRow").value<QQuickItem*>()->childItems())
                shown.back() += static_cast<LevelUpUnlockedReward*>(reward)->VisualsRoot->isVisible();
            isOver.push_back(next->isVisible());
            StepFor(0.5);
        }
        if (isCleared) {
            EXPECT_FALSE(IsMusicPlaying());
            UIManager::Instance()->ClearPopupStack();
        } else {
            EXPECT_THAT(shown, ElementsAre(1, 2, 3, 3));
            EXPECT_THAT(isOver, ElementsAre(false, false, false, true));
            Tap(next);
            StepFor(0.5);
        }
        // Whether the player goes on or the stack is cleared, the task has to end and the music
        // has to return.
        EXPECT_TRUE(celebration.IsDone());
        EXPECT_TRUE(IsMusicPlaying());
    }
}

}
