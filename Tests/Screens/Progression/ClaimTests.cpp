/*
 * Drives the reward popups as a player would, with taps and keys, against a test server, and
 * checks what they show and when they go. For card rewards, the fixture has the server grant a
 * page, claims one of its items, and follows the card popup through an early tap to the tap that
 * dismisses it. A claim is a task that stays open while its popups are up, so a test keeps the
 * task, works through the popups and only then asks for the result. Other tests open a popup
 * directly and read its properties.
 */
#include "Cards/TaggedText.h"
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Home/Landing/LandingChain.h"
#include "LogLines.h"
#include "LoudnessMeter.h"
#include "Messages/Messenger.h"
#include "Progression/Claims/InstantRewardPopup.h"
#include "Progression/Claims/SeasonalResetPopup.h"
#include "Progression/Claims/SingleCardRewardPopup.h"
#include "Progression/Claims/WonPrizePopup.h"
#include "Progression/LevelUpPopup.h"
#include "ThumbTest.h"

#include <QKeyEvent>
#include <QQmlListReference>

using namespace testing;

namespace OlvexApp {

class ClaimTest : public ThumbTest
{
protected:
    /// A page with these cards, as the server grants it.
    std::shared_ptr<RewardsPageDTO> GrantCards(const std::vector<int>& cards) const
    {
        RewardsPageDTO page;
        for (const int card : cards) {
            page.Items.push_back(std::make_shared<RewardsPageDTO::RewardItem>());
            page.Items.back()->Type = ERewardType::SingleCard;
            page.Items.back()->Amount = 1;
            // The card number goes into the payload as a JSON string: card 96 becomes
            // {"cardId":"96"}.
            page.Items.back()->Payload = RawJson("{\"cardId\":\"" + QByteArray::number(card) + "\"}");
        }
        // This is a reference to the player's own list, so the wait below sees it grow. The old
        // size must be read before the server gives the page, or a quick arrival would go
        // unnoticed.
        const auto& pages = m_Player->Economy->RewardsPages;
        const auto known = pages.size();
        Server.Give({.UserId = m_Player->Id(), .RewardPages = {page}});
        WaitUntil([&] { return pages.size() > known; });
        return pages.back();
    }

    // Copies the item's id, type, amount and payload into the form that the claim expects. The
    // index counts from 0 and must lie within the page. The task is returned unfinished, because
    // the caller has to handle the popups before it can end.
    Task<> Claim(const std::shared_ptr<RewardsPageDTO>& page, int item) const
    {
        const auto& given = *page->Items[std::size_t(item)];
        const RewardDTO reward{
            .Id = given.Id, .Type = given.Type, .Amount = given.Amount, .Payload = given.Payload};
        return m_Player->Economy->ClaimRewardsPageReward(page, std::make_shared<RewardDTO>(reward), {});
    }

    /// Taps too early, and then waits until the card has appeared.
    void LookAtCard(int card, bool isNew)
    {
        // The claim opens the popup some time after it was started, so it can't be expected at
        // once.
        WaitUntil([] { return Popup<SingleCardRewardPopup>(); });
        auto* const popup = Popup<SingleCardRewardPopup>();
        auto* const cell = popup->property("cardItem").value<DigitalCardItem*>();
        EXPECT_EQ(cell->CardID(), card);
        Tap(popup);
        EXPECT_EQ(Popup<SingleCardRewardPopup>(), popup) << "it is still coming";
        StepFor(1);
        // The cell marks a card that the player had before, which is the opposite of a new one.
        EXPECT_EQ(cell->property("obtained").toBool(), !isNew);
        Tap(popup);
    }
};

TEST_F(ClaimTest, ShowsCardsAndWhatFollowsOneAfterTheOther)
{
    const int owned = m_Player->Library().front()->Id;
    const auto page = GrantCards({96, owned});
    // The score is raised before the claim, so that a level-up is already due when the first card
    // has been looked at.
    Server.Give({.UserId = m_Player->Id(), .Scores = {{ERoadType::Level, 100}}});
    ResultOf(m_Player->Economy->FetchLevelRoad());

    const Task<> first = Claim(page, 0);
    LookAtCard(96, true);
    WaitUntil([] { return Popup<LevelUpPopup>(); });
    EXPECT_FALSE(Popup<SingleCardRewardPopup>());
    // The claim covers the level-up popup as well, and ends only after its button is tapped.
    EXPECT_FALSE(first.IsDone());
    auto* const next = Popup<LevelUpPopup>()->property("continueButton").value<QQuickItem*>();
    // The button appears later than the popup, and a tap needs it to be visible.
    WaitUntil([=] { return next->isVisible(); });
    Tap(next);
    ResultOf(first);

    const int gold = m_Player->Economy->Wallet->Gold;
    const Task<> second = Claim(page, 1);
    LookAtCard(owned, false);
    ResultOf(second);
    EXPECT_GT(m_Player->Economy->Wallet->Gold, gold) << "The player has the card already.";
    // The wallet has the coins already, but the bar at the top still shows the old amount, so the
    // two must differ here.
    EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gold), gold) << "The coins still fly.";
    ExpectEqualWallets();
}

/// A gift's card leaves at a tap on its description. A card that the player has enlarged stays.
TEST_F(ClaimTest, GoesOnAtATapOnTheDescription)
{
    // Both popups contain the same kind of info panel, so one helper serves for both. It taps a
    // tab first, because that must close neither of them.
    const auto tapOnTab = [this](QQuickItem* popup) {
        const QQmlListReference tabs(FindComponent<DigitalCardInfoUI>(popup), "tabItems");
        Tap(qobject_cast<QQuickItem*>(tabs.at(DigitalCardInfoUI::TabIndex_Pa)));
    };
    (void)SingleCardRewardPopup::Open(96, true);
    // Long enough for the card to have appeared. An earlier tap would leave the popup open for the
    // wrong reason.
    StepFor(1.1);
    tapOnTab(Popup<SingleCardRewardPopup>());
    ASSERT_TRUE(Popup<SingleCardRewardPopup>());
    Tap(FindComponent<TaggedText>(Popup<SingleCardRewardPopup>()));
    EXPECT_FALSE(Popup<SingleCardRewardPopup>());

    DigitalCardInspectPopup::OpenSimple(96);
    StepFor(0.5);
    tapOnTab(Popup<DigitalCardInspectPopup>());
    Tap(FindComponent<TaggedText>(Popup<DigitalCardInspectPopup>()));
    EXPECT_TRUE(Popup<DigitalCardInspectPopup>());
}

TEST_F(ClaimTest, GoesOnWithoutAMouse)
{
    (void)SingleCardRewardPopup::Open(96, true);
    StepFor(1.1);
    const auto press = [](int key) {
        QKeyEvent event(QEvent::KeyPress, key, {});
        QCoreApplication::sendEvent(&StartedGame::Window(), &event);
    };
    // Tab must bring the focus to the close button, since Return then acts on whatever has the
    // focus.
    press(Qt::Key_Tab);
    EXPECT_EQ(StartedGame::Window().activeFocusItem(),
              Popup<SingleCardRewardPopup>()->property("closeButton").value<QQuickItem*>());
    press(Qt::Key_Return);
    StepFor(1);
    EXPECT_FALSE(Popup<SingleCardRewardPopup>());
}

TEST_F(ClaimTest, IsHeardWhenTheCardShowsItsFace)
{
    // The probe exists before the popup opens. It measures at the moment when the face becomes
    // visible, and the sound must rise by at least 6 there.
    SoundProbe probe;
    (void)SingleCardRewardPopup::Open(96, true);
    const auto* const face = Popup<SingleCardRewardPopup>()->property("cardItem").value<QQuickItem*>();
    EXPECT_GE(probe.RiseWhen([=] { return face->isVisible(); }), 6);
}

TEST_F(ClaimTest, ShowsACardThatTheCatalogueLacks)
{
    // The recording has to start before the popup opens, as the message is expected right after
    // that, without a wait.
    const LogLines log;
    const Task<bool> end = SingleCardRewardPopup::Open(4711, true);
    EXPECT_FALSE(
        Popup<SingleCardRewardPopup>()->property("digitalCardInfoUI").value<QQuickItem*>()->isVisible());
    EXPECT_TRUE(log.Get().contains("[SingleCardRewardPopup] There is no card 4711."));
    // Clearing the popups away ends the task at once, with false. A popup left through its own
    // button gives true, as the next test shows.
    UIManager::Instance()->ClearPopupStack();
    EXPECT_FALSE(end.Result());
}

TEST_F(ClaimTest, ShowsWhatSomeHoursBring)
{
    // 150 minutes are two and a half hours, and the popup names only the 2 full ones. The resource
    // with amount 0 is left out, and gold comes before gems although it was given last.
    const Task<bool> end = InstantRewardPopup::Open(
        150, {{EResourceType::Gem, 2}, {EResourceType::TokenB, 0}, {EResourceType::Gold, 90}});
    auto* const popup = Popup<InstantRewardPopup>();
    EXPECT_EQ(popup->property("duration").toString(), "2 ساعت");
    QStringList shown;
    for (SimpleRewardView* const view : popup->property("rewards").value<ResourceRewards*>()->Items())
        if (view->isVisible()) shown << view->Name() + ' ' + view->Amount();
    EXPECT_THAT(shown, ElementsAre("سکه x90", "الماس x2"));
    StepFor(0.5);
    Tap(Part(popup, "ClaimButton"));
    EXPECT_TRUE(ResultOf(end));
}

TEST_F(ClaimTest, TellsOfANewSeasonUntilThePlayerHasSeenIt)
{
    constexpr int SeasonReset = int(EMessageContentType::SeasonReset);
    Server.Write(m_Player->Id(), SeasonReset, R"({"minimumScore": 0})");
    // Kept outside the lambda, because the task is still running when the lambda returns with the
    // popup open.
    Task<> news;
    const auto comesAfterLogin = [&] {
        m_Player->Logout(ELogoutFlags::None);
        // The welcome screen would sign in, too.
        Open("");
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        news = Messenger::HandleInformativeMessages(0);
        // Either the popup opens or the messages are done without one. Waiting for both outcomes
        // keeps the last call, where nothing comes, from hanging.
        WaitUntil([&] { return Popup<SeasonalResetPopup>() || news.IsDone(); });
        return !news.IsDone();
    };
    ASSERT_TRUE(comesAfterLogin());
    // Clearing the popup away doesn't count as having seen it, so the message comes again after
    // the next login. Only the button puts an end to it.
    UIManager::Instance()->ClearPopupStack();
    ASSERT_TRUE(comesAfterLogin());
    StepFor(0.5);
    Tap(Part(Popup<SeasonalResetPopup>(), "ContinueButton"));
    EXPECT_FALSE(comesAfterLogin());
}

TEST_F(ClaimTest, NamesAWinner)
{
    // The last description is a default-made QString, which is null, and that is the case without
    // a description.
    const struct
    {
        QString Description;
        bool IsShown;
    } cases[]{{"دمت گرم!", true}, {"", true}, {{}, false}};
    for (const auto& [description, isShown] : cases) {
        WonPrizePopup::Open({.Prize = "دوچرخه", .RealName = "سارا"}, description);
        EXPECT_EQ(Popup<WonPrizePopup>()->property("hasDescription").toBool(), isShown);
        StepFor(0.5);
        Tap(Part(Popup<WonPrizePopup>(), "ContinueButton"));
        EXPECT_FALSE(Popup<WonPrizePopup>());
    }
}

}
