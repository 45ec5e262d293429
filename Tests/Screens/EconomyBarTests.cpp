/*
 * Checks that the economy bar and the player's wallet end at the same amounts, whatever happens
 * while rewards are still flying. A reward or payment changes the wallet ahead of the server,
 * while the number on the bar follows with the animation. The tests therefore compare Shown, which
 * reads the bar's state, with Wallet, which reads the player's data, and let time pass in between.
 * Others plan the server's answers to see when the wallet is compared with it, and the last ones
 * measure the layout, the level steps and the signs for points.
 */
#include "Economy/EconomyBar.h"

#include "LatinDigits.h"
#include "Layout/TransformHelper.h"
#include "LogLines.h"
#include "Networking/RestAPI/Roads.h"
#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

static const QString WalletPath = "/api/v1/economy/wallet";
static const QVector3D Somewhere(300, 1200, 0);

class EconomyBarTest : public PlayerTest
{
protected:
    // Lets the start at home come to rest, so that its animations don't mix with those of a test.
    EconomyBarTest() { StepFor(3); }

    // The number that the bar has counted to, which may lag behind the wallet.
    static int Shown(EScoreElement element) { return EconomyBar::Instance()->State()->GetScore(element); }
    WalletDTO& Wallet() { return *m_Player->Economy->Wallet; }

    EconomyBar& Bar = *EconomyBar::Instance();
};

TEST_F(EconomyBarTest, EndsAtTheWalletWhenThePlayerPaysWhileCoinsFly)
{
    const int before = Wallet().Gold;
    // Starts from an empty record, so that requests made on the way home don't count at the end.
    Server.Reset();
    Bar.UpdateForOptimisticReward({{EResourceType::Gold, 10}}, Somewhere, false);
    StepFor(0.1);
    EXPECT_EQ(Shown(EScoreElement::Gold), before) << "the coins are still on their way";
    Bar.UpdateForOptimisticPayment({{EResourceType::Gold, 30}}, Somewhere);
    StepFor(10);
    // 10 earned and 30 paid make 20 less, no matter that the payment came before the coins had
    // landed.
    EXPECT_EQ(Wallet().Gold, before - 20);
    EXPECT_EQ(Shown(EScoreElement::Gold), before - 20);
    EXPECT_TRUE(Server.Requests(WalletPath).empty()) << "the payment makes the server's answer old";
}

TEST_F(EconomyBarTest, BelievesTheServer)
{
    // No value is not the same as 0: the server's zero below must be noticed as a difference.
    Wallet().TokenA.reset();
    // A copy, so the reward that is added to the wallet later leaves it as it was.
    WalletDTO truth = Wallet();
    truth.TokenA = 0;
    Server.Plan({.Path = WalletPath, .Body = JsonHelper::SerializeUTF8(truth)});
    const LogLines log;
    Bar.UpdateForOptimisticReward({{EResourceType::Gold, 7}}, Somewhere, false);
    // The reward is in the wallet as soon as the call returns, before the server's answer has been
    // compared.
    EXPECT_EQ(Wallet().Gold, truth.Gold + 7);
    EXPECT_EQ(Dialog()->Title(), Translate("title_wallet_mismatch"));
    // The server has 7 gold less than the wallet with its reward, hence -7. TokenA is listed
    // because one side has 0 and the other no value.
    EXPECT_TRUE(log.Get().join('\n').contains("mismatch!!: Gold: -7, TokenA: 1"));
    EXPECT_EQ(Wallet(), truth);
    EXPECT_EQ(Shown(EScoreElement::Gold), truth.Gold);
}

TEST_F(EconomyBarTest, SaysNothingOfWhatHasComeWithoutALine)
{
    const int gold = Wallet().Gold;
    // The server adds the gold by itself, so the game has no reward of its own that would explain
    // it.
    Server.Give({.UserId = m_Player->Id(), .Resources = {{EResourceType::Gold, 40}}});
    Server.DropClients("/ws");
    // Without the line, the wallet counts as stale. A difference is then expected news, and is
    // taken over without the dialog about a mismatch.
    WaitUntil([this] { return m_Player->IsStale(ESyncedEntry::Wallet); });
    Bar.CompareWallet();
    WaitUntil([=, this] { return Wallet().Gold == gold + 40; });
    EXPECT_TRUE(m_Player->IsStale(ESyncedEntry::Wallet)) << "The line was back too soon.";
    StepFor(1);
    EXPECT_EQ(Shown(EScoreElement::Gold), gold + 40);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(EconomyBarTest, ChecksNothingWhenTheServerHasRefusedTheClaim)
{
    Server.Reset();
    // Must be planned before the claim is sent, or the claim would succeed.
    Server.Plan({.Path = "/api/v1/roads/claim-reward", .Status = 503});
    FireAndForget(RestAPI::Roads::ClaimReward(ERoadType::Trophy, 1));
    Bar.UpdateForOptimisticReward({{EResourceType::Gold, 7}}, Somewhere, false);
    EXPECT_EQ(Dialog()->Text(), Translate("err_service_unavailable"));
    StepFor(10);
    // The failed claim has already been reported, so a comparison would only bring a second
    // message about the same reward.
    EXPECT_TRUE(Server.Requests(WalletPath).empty());
}

TEST_F(EconomyBarTest, DoesNotCountOnToAnOldNumber)
{
    const int before = Wallet().Gold;
    Bar.UpdateForOptimisticReward({{EResourceType::Gold, 100}}, Somewhere, false);
    while (Shown(EScoreElement::Gold) == before) Frames::Step(0.05);
    // The bar disappears in the middle of counting from the old amount to 100 more. The payment
    // then sets a new goal of 70 more, and the rest of the old count must not overwrite it.
    SetActive(UIManager::Instance()->EconomyBar, false);
    Bar.UpdateForOptimisticPayment({{EResourceType::Gold, 30}}, Somewhere);
    StepFor(3);
    EXPECT_EQ(Shown(EScoreElement::Gold), before + 70);
}

TEST_F(EconomyBarTest, TakesNewValuesAtOnceWhileNobodySeesIt)
{
    SetActive(UIManager::Instance()->EconomyBar, false);
    bool hasArrived = false;
    Bar.UpdateForOptimisticReward({{EResourceType::Gem, 5}}, Somewhere, false, [&] { hasArrived = true; });
    // No frame has been stepped, so the callback must have run within the call itself.
    EXPECT_TRUE(hasArrived);
    EXPECT_EQ(Shown(EScoreElement::Gem), Wallet().Gem);
}

TEST_F(EconomyBarTest, LetsTheCallerGoOnAfterAFailure)
{
    bool hasArrived = false;
    // The number is forced into the enum to make the update fail. The callback still has to run,
    // since a caller may be waiting for it before going on.
    Bar.UpdateForOptimisticReward({{EResourceType(99), 1}}, Somewhere, false, [&] { hasArrived = true; });
    EXPECT_TRUE(hasArrived);
}

TEST_F(EconomyBarTest, HasRoomForLargeAmounts)
{
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    using enum EScoreElement;
    // Shows the amount and returns the place of its text in the scene, so that elements with
    // different parents can be compared.
    const auto place = [this](EScoreElement type, int amount) {
        ScoreElement* const element = Bar.GetElement(type);
        element->ShowValue(amount);
        return element->Value->mapRectToScene(element->Value->boundingRect());
    };
    for (const bool areAllUnlocked : {false, true}) {
        SCOPED_TRACE(areAllUnlocked);
        Bar.GetElement(TokenA)->setScale(1);
        // The bool becomes a scale of 0 or 1, and a scale of 0 means that a token is still locked.
        for (const EScoreElement token : {TokenB, TokenC}) Bar.GetElement(token)->setScale(areAllUnlocked);
        // The new scales change how much room there is, and without this the old places would be
        // measured.
        TransformHelper::ForceRebuildAllLayoutsImmediate(&Bar);
        double end = 1080;
        // Goes from the right edge to the left. Each text must end before the left end of the one
        // before it, starting with the screen's width of 1080.
        for (const EScoreElement type : {Gold, Gem, TokenA, TokenB, TokenC}) {
            if (Bar.GetElement(type)->scale() == 0) continue;
            SCOPED_TRACE(int(type));
            const double middle = place(type, 999).center().y();
            const QRectF large = place(type, 54'321);
            // Large amounts may be drawn differently, but must stay on the same line as 999,
            // within a pixel.
            EXPECT_NEAR(large.center().y(), middle, 1);
            EXPECT_LT(large.right(), end);
            end = large.left();
        }
    }
}

TEST_F(EconomyBarTest, ShowsEachLevelOnTheWayAndTheTokenThatItUnlocks)
{
    const auto road = std::make_shared<RoadDTO<UserLevelDTO>>();
    for (const auto& [start, end] : {std::pair(0, 100), std::pair(100, 250), std::pair(250, 1000)}) {
        const auto level = road->Levels.emplace_back(std::make_shared<UserLevelDTO>());
        // The size after adding, so the levels are numbered from 1.
        level->No = int(road->Levels.size());
        level->StartScore = start;
        level->EndScore = end;
    }
    road->UserCurrentScore = 80;
    road->UserLevel = 1;
    const auto settings = std::make_shared<EconomySettingsDTO>();
    settings->TokenAUnlockLevel = 3;
    const UserEconomy& own = *m_Player->Economy;
    const auto economy = UserEconomy::Mock(own.Wallet, road, own.TrophyRoad, own.VipRoad);
    // The bar gets the same road object that the test keeps, so later changes to its score reach
    // the bar without another Init.
    Bar.Init(own.Wallet, road, own.VipRoad, own.TrophyRoad, settings, economy);
    const ScoreElement* const token = Bar.GetElement(EScoreElement::TokenA);
    EXPECT_EQ(token->scale(), 0);

    QStringList levels;
    Bar.State()->RoadLevelChanged.Add([&](EScoreElement, int level) {
        // The plus records whether the token was visible at the very moment when the level
        // changed.
        levels += QString::number(level) + (token->scale() > 0 ? "+" : "");
    });
    // From 80 to 260 the score passes the ends of two levels, at 100 and 250. Both must be
    // announced, although the road itself goes from 1 to 3 at once.
    road->UserCurrentScore = 260;
    road->UserLevel = 3;
    Bar.UpdateRoadView(Somewhere);
    StepFor(8);
    // The token unlocks at level 3, so it is still hidden at 2 and visible by the time 3 is
    // announced.
    EXPECT_THAT(levels, ElementsAre("2", "3+"));
}

TEST_F(EconomyBarTest, PointsCoverNeitherPopupsNorOtherScreens)
{
    const auto win = [this](int points) {
        Bar.OnOlvexShowScore(EOlvexShowEventType::WorldCupWeekly, points);
    };
    const auto shown = [] {
        QStringList points;
        // Finds the signs by their type, since the overlay may hold other items too. Digits are
        // made Latin, so that the texts don't depend on the language.
        for (const QQuickItem* const item : UIManager::Instance()->OverlayRoot->childItems())
            if (item->property("type") == "WorldCup")
                points << LatinDigits(item->property("text").toString()) +
                              (item->opacity() < 1 ? " fades" : "");
        return points.join(' ');
    };
    const auto readFor = [&](double seconds) {
        IdleRewardPopup::Open();
        StepFor(seconds);
        // While the popup is open, points have to wait instead of lying on top of it.
        EXPECT_EQ(shown(), "");
        UIManager::Instance()->ClearPopupStack();
        StepFor(0.5);
    };
    win(10);
    // Comes while the first points are still due, so the two must appear one after the other, not
    // together.
    win(3);
    StepFor(0.1);
    readFor(1);
    EXPECT_EQ(shown(), "+10");
    StepFor(2.5);
    EXPECT_EQ(shown(), "+3");
    UIManager::Instance()->SetMenu("ShopMenu", true);
    StepFor(0.1);
    // Leaving home ends the sign early: it fades after 0.1 seconds and is gone 0.15 seconds later.
    EXPECT_EQ(shown(), "+3 fades");
    StepFor(0.15);
    EXPECT_EQ(shown(), "");

    StepFor(1);
    win(7);
    // Waiting has a limit. Points held back for one second still appear, but after 40 seconds they
    // are dropped.
    readFor(40);
    EXPECT_EQ(shown(), "") << "nobody knows any more what they are for";
}

TEST_F(EconomyBarTest, PointsLieAboveTheBarOfTheTrophies)
{
    for (const int height : {1920, 2400}) {
        StartedGame::Window().contentItem()->setSize({1080, double(height)});
        Bar.OnOlvexShowScore(EOlvexShowEventType::WorldCupWeekly, 5);
        StepFor(1);
        // The newest item of the overlay is the sign, as long as nothing else is added there after
        // it.
        const QQuickItem* const sign = UIManager::Instance()->OverlayRoot->childItems().last();
        const QQuickItem* const progress = Part(UIManager::Instance()->CurrentMenu(), "ProgressGroup");
        const auto placeOf = [](const QQuickItem* item) {
            return item->mapRectToScene(item->boundingRect());
        };
        // Scene coordinates grow downwards, so a smaller bottom means that the sign ends above the
        // bar.
        EXPECT_LT(placeOf(sign->childItems().first()).bottom(), placeOf(progress).top());
        // Gives the sign time to go, so that the next height is measured with a new one.
        StepFor(3);
    }
}

}
