/*
 * Checks the way of a code from the field to the server, through the reveal and on to the VIP
 * road, including refusals, lost answers and broken connections. Most tests plan the server's
 * answer, redeem a code and then look at the dialog, the field, the badges or the page that
 * follows. Some use a real unused code from the server's list instead. The last group opens
 * reveals directly, to check their length, their cards, skipping and what happens when they are
 * cleared away.
 */
#include "Badges/BadgeManager.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "Catalogue/Printed/PrintedCodes.h"
#include "Economy/EconomyBar.h"
#include "LogLines.h"
#include "PhysicalCards/RedeemTest.h"
#include "Widgets/TextClearButton.h"

#include <QRegularExpression>

using namespace testing;

namespace OlvexApp {

TEST_F(RedeemTest, RefusesWithAReasonAndKeepsTheCode)
{
    const QString good = "ABCDEFGHKL", invalid = Translate("err_redeem_invalid"),
                  claimed = Translate("err_redeem_claimed");
    struct Case
    {
        QString Code;
        PlannedAnswer Answer{};
        QString Dialog;
        // False where the client must refuse the code by itself, without a request.
        bool IsAsked = true;
    };
    // Nine and fifteen letters are refused at once, while ten and twenty-five go to the server.
    // Statuses 2 and 3 in the body lead to the same text, and an HTTP status of 400 reads like an
    // invalid code.
    for (const Case& one : std::initializer_list<Case>{
             {"ABCDEFGHK", {}, invalid, false},
             {"ABCDEFGHKLMNPRST", {}, invalid, false},
             {good, {.Body = R"({"status": 1})"}, invalid},
             {good, {.Body = R"({"status": 2})"}, claimed},
             {QString(25, 'W'), {.Body = R"({"status": 3})"}, claimed},
             {good, {.Status = 400}, invalid},
             {good, {.Status = 500}, Translate("err_server")},
         }) {
        SCOPED_TRACE(one.Code.toStdString());
        // Forgets the requests of the case before, so that the count below is 1 or 0 for this case
        // alone.
        Server.Reset();
        PlannedAnswer answer = one.Answer;
        answer.Path = "/api/v1/cards/redeem";
        if (one.IsAsked) Server.Plan(answer);
        Redeem(one.Code);
        EXPECT_EQ(Dialog()->Text(), one.Dialog);
        Answer(DialogPopup::Confirm);
        WaitUntilDone();
        EXPECT_EQ(Server.Requests(answer.Path).size(), one.IsAsked);
        EXPECT_EQ(Field()->Text(), one.Code);
    }
}

TEST_F(RedeemTest, TakesWhatPlayersType)
{
    Type("abcdefghk۱23");
    // The capitals are checked after the focus is gone. The Persian digit has become a plain 1 by
    // then, both in the field and in the text input inside it.
    m_Page->property("redeemField").value<InputField*>()->GiveUpFocus();
    EXPECT_EQ(Field()->Text(), "ABCDEFGHK123");
    EXPECT_EQ(Field()->findChild<QQuickTextInput*>()->text(), "ABCDEFGHK123");
    // Of 40 letters 25 are kept. They are still small, because the field hasn't given up its focus
    // this time.
    Type(QString(40, 'x'));
    EXPECT_EQ(Field()->Text(), QString(25, 'x'));
}

TEST_F(RedeemTest, SendsTheCodeWhenThePlayerPressesEnter)
{
    StartedGame::Window().resize(1080, 1920);
    Server.Plan({.Path = "/api/v1/cards/redeem", .Body = R"({"status": 1})"});
    // The blank in front must not keep the code from being sent.
    Type(" abcdefghkl");
    // The key goes to the window rather than to the text input, so it takes the way of a real key
    // to whatever has the focus.
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, {});
    QCoreApplication::sendEvent(&StartedGame::Window(), &enter);
    EXPECT_EQ(Dialog()->Text(), Translate("err_redeem_invalid"));
    EXPECT_EQ(Server.Requests("/api/v1/cards/redeem").size(), 1);
}

TEST_F(RedeemTest, ClearsAWrongCodeWithOneTap)
{
    Redeem("ABCDEFGHK");
    Answer(DialogPopup::Confirm);
    WaitUntilDone();
    StepFor(0.5);
    // Typing lifts the field above the keyboard. The same place before and after shows that
    // clearing doesn't lift it again.
    const QPointF placeBefore = Field()->mapToScene({});
    Tap(FindComponent<TextClearButton>(Field())->Host());
    EXPECT_EQ(Field()->Text(), "");
    StepFor(0.5);
    EXPECT_EQ(Field()->mapToScene({}), placeBefore);
}

TEST_F(RedeemTest, ShowsTheFirstCardsOfAnAlbumAndTheRoadThatTheyOpen)
{
    // The server's page lists some unused codes.
    const QString page = QString::fromUtf8(Server.Send("GET", "/codes").Body);
    const QString code = QRegularExpression("\\b[A-Z]{10}\\b").match(page).captured();
    Redeem(code);
    RedeemPopup* const reveal = Reveal();
    // The field is emptied as soon as the reveal is up, and a first reveal can't be skipped.
    EXPECT_EQ(Field()->Text(), "");
    EXPECT_FALSE(reveal->SkipButton()->isVisible());
    // The badges are counted while the reveal is still open, so they don't depend on the player
    // watching it.
    WaitUntil([] { return BadgeManager::Count("album") > 0; });
    EXPECT_EQ(std::size_t(BadgeManager::Count("album")), m_Player->Album().size());
    Watch();
    // The celebration is awaited and closed here by hand, since WaitUntilDone would close it
    // unseen. The page moves on to the road after that.
    WaitUntil([] { return Popup<VipLevelUpPopup>(); });
    Popup<VipLevelUpPopup>()->Close();
    WaitUntil([] { return !VipRoadMenu::Instance()->IsRedeemPage(); });
    WaitUntil([] { return EconomyBar::Instance()->State()->GetScore(EScoreElement::Vip) > 0; });
}

TEST_F(RedeemTest, LeadsToARewardOnce)
{
    // VIP 1 is reached at 10 points. The next reward waits at 30, and the next level at 50.
    Server.Give({.UserId = m_Player->Id(), .Scores = {{ERoadType::Vip, 15}}});
    ResultOf(m_Player->Economy->FetchVipRoad());
    // Rewards that are claimable at 15 points count as seen, so that just a newly reached one can
    // lead away from the page.
    m_Player->Economy->VipLastSeenClaimableRewardScore = m_Player->Economy->GetVipLastClaimableRewardScore();
    // From 15 points, the Advanced card has to bring at least 15 more to reach the reward at 30.
    // The Basic card that follows must lead nowhere.
    for (const bool leads : {true, false}) {
        PlanCards({CardOf(leads ? ECardRarity::Advanced : ECardRarity::Basic)});
        Redeem("ABCDEFGHKL");
        Watch();
        // The blocker is up from the end of the reveal until the page moves. The second look, 0.8
        // seconds later, shows that it neither flickers off nor comes up late for the Basic card.
        EXPECT_EQ(UIManager::Instance()->InteractionBlocker->isVisible(), leads);
        StepFor(0.8);
        EXPECT_EQ(UIManager::Instance()->InteractionBlocker->isVisible(), leads);
        WaitUntilDone();
        if (!leads) continue;
        WaitUntil([] { return !VipRoadMenu::Instance()->IsRedeemPage(); });
        VipRoadMenu::Instance()->OpenRedeemPage();
        WaitUntil([] { return VipRoadMenu::Instance()->IsRedeemPage(); });
    }
    // Leaves time for a late move, which would otherwise go unnoticed.
    StepFor(0.5);
    EXPECT_TRUE(VipRoadMenu::Instance()->IsRedeemPage());
    EXPECT_FALSE(Popup<VipLevelUpPopup>());
}

TEST_F(RedeemTest, GivesALostAnswerAgainAndLeadsNowhereMeanwhile)
{
    const QString page = QString::fromUtf8(Server.Send("GET", "/codes").Body);
    const QString code = QRegularExpression("\\b[A-Z]{10}\\b").match(page).captured();
    // The answer comes half a second late and breaks off, while the server has already redeemed
    // the code.
    Server.Plan({.Path = "/api/v1/cards/redeem", .DelayMilliseconds = 500, .BreakAfter = 10});
    Redeem(code);
    // Back and a tap near the top come while the request is under way, and neither may leave the
    // menu.
    VipRoadMenu::Instance()->BackPressed();
    m_Fingers.Tap(0, {900, 60});
    StepFor(0.4);
    EXPECT_EQ(Menu(), "VipRoadMenu");
    EXPECT_EQ(Dialog()->Text(), Translate("err_connection"));
    Answer(DialogPopup::Confirm);
    WaitUntilDone();
    EXPECT_EQ(Field()->Text(), code);
    // The new level reaches the client although the answer was lost, which proves that the server
    // took the code.
    WaitUntil([this] { return m_Player->Economy->VipRoad->UserLevel > 1; });
    // The same player sends the same code again and gets the reveal, not the refusal for a claimed
    // code.
    Tap("redeemButton");
    Watch();
    WaitUntil([] { return Popup<VipLevelUpPopup>(); });
    WaitUntilDone();
}

TEST_F(RedeemTest, SaysAtOnceThatThereIsNoLine)
{
    using enum RealtimeChannel::EState;
    const auto waitFor = [this](RealtimeChannel::EState state) {
        WaitUntil([=, this] { return m_Player->BattleMakerChannel->State() == state; });
    };
    // The server has no time to say whether there is a match.
    Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .DelayMilliseconds = 60'000});
    // The planned delay applies to the next call, so the client is made to connect again.
    Server.DropClients("/battle");
    // Right after the drop the state may still be Connected, so waiting for Connected alone could
    // end too early.
    waitFor(Reconnecting);
    waitFor(Connected);
    StepFor(0.2);
    Server.CutConnections();
    waitFor(Reconnecting);
    const double begin = Frames::Time();
    Redeem("ABCDEFGHKL");
    EXPECT_EQ(Dialog()->Text(), Translate("err_connection"));
    // The time includes typing the code, and the dialog must still come within two seconds rather
    // than after a long wait for the channel.
    EXPECT_LT(Frames::Time() - begin, 2);
    // The server is shared with what runs next, so its connections are given back.
    Server.RestoreConnections();
}

TEST_F(RedeemTest, SpendsNoCodeOnTheWayOut)
{
    Type("ABCDEFGHKL");
    VipRoadMenu::Instance()->BackPressed();
    // The page is on its way out but its button can still be tapped, and that tap must send
    // nothing.
    StepFor(0.1);
    Tap("redeemButton");
    StepFor(1);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_THAT(Server.Requests("/api/v1/cards/redeem"), IsEmpty());
    EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
}

TEST_F(RedeemTest, NeverSaysThatACodeIsWrongWhichBroughtACard)
{
    PlanCards({CardOf(ECardRarity::Basic)});
    // Nine refusals in a row make the album fail even if it is asked for again.
    Server.Plan({.Path = "/api/v1/cards/album", .Times = 9, .Status = 400});
    Redeem("ABCDEFGHKL");
    // The code itself was accepted, so a failing album must bring another text. The badge counts
    // the card nonetheless.
    EXPECT_NE(Dialog()->Text(), Translate("err_redeem_invalid"));
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    EXPECT_EQ(BadgeManager::Count("album"), 1) << "it is in the album after the next login";
    WaitUntilDone();
}

TEST_F(RedeemTest, ShowsACardThatIsNewerThanTheClient)
{
    // Neither the catalogue nor the client knows its rarity.
    PlanAnswer(R"({"status": 0, "type": 0, "cardId": "X26Z9999"})");
    Server.Plan({.Path = "/api/v1/cards/album", .Body = R"({"items": {"X26Z9999": 1}})"});
    // 15 points pass the 10 that VIP 1 needs, so the celebration must come even after an unknown
    // card.
    Server.Give({.UserId = m_Player->Id(), .Scores = {{ERoadType::Vip, 15}}});
    // Created before the redeeming, so that it catches the line that names the unknown card.
    const LogLines log;
    Redeem("ABCDEFGHKL");
    Watch();
    EXPECT_TRUE(log.Get().join(' ').contains("X26Z9999"));
    WaitUntil([] { return Popup<VipLevelUpPopup>(); });
    WaitUntilDone();
}

TEST_F(RedeemTest, AsksForAnAccountFirst)
{
    // The page was opened with a number, so it has to be left and opened again to ask for an
    // account.
    m_Player->UserInfo.PhoneNumber.clear();
    VipRoadMenu::Instance()->OpenPage(VipRoadMenu::AboutPageIndex);
    StepFor(0.5);
    VipRoadMenu::Instance()->OpenRedeemPage();
    StepFor(0.5);
    EXPECT_EQ(m_Page->property("registerationSelector").value<PageSelector*>()->CurrentPageName(), "SignUp");
    // One opening comes from the fixture and one from this test.
    EXPECT_EQ(m_Reports->Lines().count("event Menu:Album:VIP:CardRedeem:Opened"), 2);
    Tap("SignUpButton");
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
}

// The reveals

TEST_F(RedeemTest, EveryRevealEndsWithATap)
{
    const auto rules = AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    const QStringList names = rules->GetAllRedeemAnimationNames();
    EXPECT_EQ(names.size(), 8);
    const auto& card = m_Player->Cards().begin()->second;
    for (const QString& name : names) {
        SCOPED_TRACE(name.toStdString());
        const Task<bool> end = RedeemPopup::Open(SingleCardRedeem{card}, name);
        // No tap is offered after 2.9 seconds, but one must be after 2.9 + 3.2 = 6.1, so each show
        // has to end between the two.
        StepFor(2.9);
        EXPECT_FALSE(Reveal()->UserTap()->isVisible());
        StepFor(3.2);
        Tap(Reveal()->UserTap());
        EXPECT_TRUE(ResultOf(end));
    }
    // An unknown name finds no show, and the task must still finish without a tap.
    ResultOf(RedeemPopup::Open(SingleCardRedeem{card}, "a show that isn't in the bundle"));
}

TEST_F(RedeemTest, AsManyBacksFlyUpAsThePackHasCards)
{
    const auto rules = AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    std::set<QString> packs;
    for (const auto& [code, worth] : LocalServer::Catalogue::PrintedCodes()) {
        using enum EMultiRedeemSubType;
        // A MagicTwin is left out because its cards aren't dealt as backs.
        const bool isDealt = worth.Type == ERedeemType::Multi && worth.SubType != MagicTwin;
        // Many codes can stand for one pack. The insert fails for a pack that was already seen, so
        // each is checked once.
        if (!isDealt || !packs.insert(worth.CardId).second) continue;
        const QString film = rules->GetMultiCardAnimationName(worth.SubType);
        EXPECT_EQ(RedeemFeedbackAssets::Load(film)->Look.Cards, int(worth.More.size()))
            << qPrintable(worth.CardId);
    }
    EXPECT_FALSE(packs.empty());
}

TEST_F(RedeemTest, ARevealIsSkippedFromTheSecondTimeOn)
{
    const auto showPack = [this] {
        MultiPackRedeem pack{.PackId = "X25P3101", .SubType = EMultiRedeemSubType::Club};
        // Eleven cards are put in, more than the nine that the reveal shows.
        for (const auto& [code, card] : m_Player->Cards())
            if (pack.InnerCards.size() < 11) pack.InnerCards.push_back(card);
        const Task<bool> end = RedeemPopup::Open(pack);
        StepFor(1);
        return end;
    };
    // What was seen is remembered for each player: player 1 can skip the second time, while the
    // same pack is new to player 2.
    for (const auto& [player, isKnown] : {std::pair(1, false), {1, true}, {2, false}}) {
        m_Player->UserInfo.ExternalUserId = unsigned(player);
        const Task<bool> end = showPack();
        RedeemPopup* const reveal = Reveal();
        EXPECT_EQ(reveal->SkipButton()->isVisible(), isKnown);
        if (isKnown) {
            Tap(reveal->SkipButton());
            StepFor(0.5);
            EXPECT_TRUE(reveal->UserTap()->isVisible());
            EXPECT_EQ(reveal->property("innerCards").toStringList().size(), 9);
            EXPECT_TRUE(reveal->property("physicalMulti").value<QQuickItem*>()->isVisible());
        }
        UIManager::Instance()->ClearPopupStack();
        // A reveal that is cleared away ends with false, where a tap ends it with true.
        EXPECT_FALSE(ResultOf(end));
    }
}

TEST_F(RedeemTest, GoesOnAfterARevealThatWasClearedAway)
{
    // The second round shows that the page takes another code after the first reveal was cleared
    // away.
    for (int i = 0; i < 2; ++i) {
        PlanCards({CardOf(ECardRarity::Basic, i)});
        Redeem("ABCDEFGHKL");
        Reveal();
        StepFor(0.5);
        UIManager::Instance()->ClearPopupStack();
        WaitUntilDone();
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }
}

}
