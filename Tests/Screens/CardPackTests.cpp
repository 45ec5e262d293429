/*
 * Plays through buying and opening card packs, and the level-up popup, by stepping frames,
 * pressing buttons and reading QML properties by name. Tests of the opening either hand it an
 * answer through a task source or let the test server reply to a purchase. One helper makes cards
 * with predictable ids, another turns them over and writes down what was seen, so that whole
 * openings compare as short strings.
 */
#include "Collection/Packs/CardSetInspectPopup.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "Networking/RestAPI/Economy.h"
#include "PlayerTest.h"
#include "Progression/LevelUpPopup.h"

using namespace testing;

namespace OlvexApp {

class CardPackTest : public PlayerTest
{
protected:
    static void StepFor(double seconds)
    {
        // Pending Qt events are handled after each slice, so that work posted to the event loop
        // keeps pace with the frames.
        for (double time = 0; time < seconds; time += 0.05) {
            Frames::Step(0.05);
            QCoreApplication::processEvents();
        }
    }

    // Ids run from 1 to `count`, and the second field is true for ids divisible by four. Cards(7,
    // 3) sets it for id 4 alone. The tests compare it with `obtained`.
    static CardPacksClaimDTO Cards(int count, int perPack)
    {
        CardPacksClaimDTO result{.Experience = 10, .CardsPerPack = perPack, .TokenType = EResourceType::TokenA};
        for (int id = 1; id <= count; ++id) result.Cards.push_back({id, id % 4 == 0, {}});
        return result;
    }

    // Ids count from 1 and the list from 0, so Pack(4) reads index 3. An id of 0 would wrap round
    // to a huge index. The result is a copy, so changing its fields leaves the player's pack as it
    // is.
    CardSetDtoExtended Pack(int id = 1) const { return *m_Player->Economy->CardSets[std::size_t(id - 1)]; }

    static Animator* Part(CardSetOpeningPopup* popup, const char* name)
    {
        return popup->property(name).value<Animator*>();
    }
    static BaseButton* Button(QQuickItem* popup, const char* name)
    {
        return popup->property(name).value<BaseButton*>();
    }

    /// Turns over all cards, and tells how great each moment was. "|" stands for another pack.
    static std::string TurnOver(CardSetOpeningPopup* popup)
    {
        Animator* const motion = Part(popup, "packAnimator");
        BaseButton* const next = Button(popup, "nextCardButton");
        const auto* const collection = popup->property("collectionViewRoot").value<QQuickItem*>();
        std::string moments;
        // 2000 rounds of 0.05 seconds are 100 seconds of game time. The limit ends the loop if the
        // collection never appears.
        for (int i = 0; i < 2000 && !collection->isVisible(); ++i) {
            // Comparing the state before and after the step notes "Enter" once, when it begins,
            // and not in each frame it lasts.
            const QString before = motion->CurrentState();
            StepFor(0.05);
            if (motion->CurrentState() == "Enter" && before != "Enter" && !moments.empty()) moments += '|';
            if (!next->IsInteractable()) continue;
            // Has to be read before the press, which moves the opening on.
            moments += std::to_string(motion->property("states").toInt());
            next->Press();
        }
        return moments;
    }
};

TEST_F(CardPackTest, TurnsOverOneCardAfterTheOther)
{
    // Seven cards in packs of three make two groups of three digits. The seventh fills no pack and
    // is seen in the collection alone. With zero cards per pack nothing is turned over, yet the
    // collection still holds the three cards.
    const struct
    {
        int Cards;
        int PerPack;
        const char* Moments;
    } cases[]{{10, 5, "00012|00012"}, {7, 3, "012|012"}, {2, 1, "2|2"}, {3, 0, ""}};
    for (const auto& [cards, perPack, moments] : cases) {
        SCOPED_TRACE(cards);
        TaskSource<CardPacksClaimDTO> answer;
        answer.SetResult(Cards(cards, perPack));
        const Task<> opening = CardSetOpeningPopup::OpenAsync(Pack(), answer.GetTask());
        auto* const popup = Popup<CardSetOpeningPopup>();
        EXPECT_EQ(TurnOver(popup), moments);
        EXPECT_FALSE(popup->property("waitingSign").value<QQuickItem*>()->isVisible());
        const auto* const collection = popup->property("collectionView").value<DigitalCardCollectionView*>();
        ASSERT_EQ(collection->Count(), cards);
        for (DigitalCardItem* const cell : collection->Items())
            EXPECT_EQ(cell->property("obtained").toBool(), cell->CardID() % 4 == 0);
        EXPECT_FALSE(opening.IsDone());
        Button(popup, "continueButton")->Press();
        StepFor(1);
        EXPECT_TRUE(opening.IsDone());
    }
}

TEST_F(CardPackTest, WaitsForALateAnswerAndEndsWithoutOne)
{
    // The answer fails in the first round. In the second it never comes, and the popups are
    // cleared instead. Both must end the task, or code that awaits it would hang.
    for (const bool isCleared : {false, true}) {
        const TaskSource<CardPacksClaimDTO> answer;
        const Task<> opening = CardSetOpeningPopup::OpenAsync(Pack(), answer.GetTask());
        const auto* const sign = Popup<CardSetOpeningPopup>()->property("waitingSign").value<QQuickItem*>();
        while (!sign->isVisible()) Frames::Step(0.05);
        if (isCleared) {
            UIManager::Instance()->ClearPopupStack();
        } else {
            answer.SetError(Exception("The line is broken."));
            WaitUntil([&] { return opening.IsDone(); });
        }
        EXPECT_TRUE(opening.IsDone());
    }
}

TEST_F(CardPackTest, ShowsAllCardsToWhoeverSkips)
{
    TaskSource<CardPacksClaimDTO> answer;
    answer.SetResult(Cards(20, 4));
    (void)CardSetOpeningPopup::OpenAsync(Pack(), answer.GetTask());
    auto* const popup = Popup<CardSetOpeningPopup>();
    while (!popup->SkipButton()->isVisible()) Frames::Step(0.05);
    popup->SkipButton()->Press();
    StepFor(0.3);
    EXPECT_EQ(popup->property("collectionView").value<DigitalCardCollectionView*>()->Count(), 20);
}

TEST_F(CardPackTest, OpensAPackThatWasPaidFor)
{
    const int gold = m_Player->Economy->Wallet->Gold;
    auto* const purchase = CardSetPurchasePopup::Open(1, false);
    StepFor(0.4);
    purchase->PurchaseByTokenButton()->Press();
    WaitUntil([] { return Popup<CardSetOpeningPopup>(); });
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold - Pack().GoldCost);
    auto* const opening = Popup<CardSetOpeningPopup>();
    // The popup can open before its cards are known, so turning them over starts only when
    // `nextRarity` is no longer negative.
    WaitUntil([=] { return opening->property("nextRarity").toInt() >= 0; });
    EXPECT_EQ(TurnOver(opening), "0012");
    Button(opening, "continueButton")->Press();
    WaitUntil([] { return Menu() == "NewDeckBuilderMenu"; });
    // Whatever was paid back has arrived.
    StepFor(5);
    const auto server = ResultOf(RestAPI::Economy::Wallet());
    EXPECT_EQ(*m_Player->Economy->Wallet, *server);
}

TEST_F(CardPackTest, ReturnsToTheLatestTier)
{
    const auto packs = m_Player->Economy->CardSets;
    // Indexes 3 to 5 are ids 4 to 6. The packs are changed through their pointers, and the event
    // then announces the new state.
    for (int i = 3; i < 6; ++i) packs[std::size_t(i)]->IsUnlocked = true;
    EventHub<DataUpdatedEvent<std::vector<std::shared_ptr<CardSetDtoExtended>>>>::Publish(packs);
    auto* const shelf = FindComponent<CardSetView>(UIManager::Instance()->CurrentMenu());
    SetActive(shelf->parentItem(), false);
    SetActive(shelf->parentItem(), true);
    Frames::Step(0.05);
    EXPECT_DOUBLE_EQ(shelf->property("headerAnimator").value<Animator*>()->property("place").toDouble(), 0.5);
}

TEST_F(CardPackTest, SellsNothingOnCredit)
{
    auto* const purchase = CardSetPurchasePopup::Open(1, true);
    // The wallet is lowered to one gem too few after the popup has opened, so the check must use
    // the balance at the moment of the press.
    m_Player->Economy->Wallet->Gem = Pack().GemCost - 1;
    purchase->PurchaseByGemButton()->Press();
    EXPECT_EQ(Dialog()->Title(), Translate("cardset_insufficient_balance_dialogue_title"));
    EXPECT_THAT(Server.Requests("/api/v1/cardset/purchase"), IsEmpty());
}

TEST_F(CardPackTest, TellsPlainlyWhenTheAnswerIsBroken)
{
    // This is valid JSON, but `cards` is a number instead of a list, so the reply arrives and
    // fails only when it is read.
    Server.Plan({.Path = "/api/v1/cardset/purchase", .Body = "{\"cards\": 5}"});
    CardSetPurchasePopup::Open(1, false)->PurchaseByTokenButton()->Press();
    DialogPopup* const dialog = Dialog();
    EXPECT_THAT(dialog->Text().toStdString(), StartsWith(Translate("err_unknown").toStdString()));
    WaitUntil([] { return !Popup<CardSetOpeningPopup>(); });
}

TEST_F(CardPackTest, CelebratesANewLevel)
{
    const int level = Pack(4).UnlockLevel;
    const Task<> celebration = LevelUpPopup::Open(level);
    auto* const popup = Popup<LevelUpPopup>();
    const auto* const row = popup->property("unlockedRewardRow").value<QQuickItem*>();
    const auto* const next = popup->property("continueButton").value<QQuickItem*>();
    // Counts rewards by their inner visuals, since hidden rewards are children of the row too. The
    // cast is unchecked, so the row may hold nothing but LevelUpUnlockedReward items.
    const auto shown = [&] {
        int count = 0;
        for (QQuickItem* const reward : row->childItems())
            count += static_cast<LevelUpUnlockedReward*>(reward)->VisualsRoot->isVisible();
        return count;
    };
    // The rewards appear one by one: one after 1.1 seconds, two after 1.6 and three after 2.6. The
    // continue button must not show before the third.
    StepFor(1.1);
    EXPECT_EQ(shown(), 1);
    StepFor(0.5);
    EXPECT_EQ(shown(), 2);
    EXPECT_FALSE(next->isVisible());
    StepFor(1);
    EXPECT_EQ(shown(), 3);
    EXPECT_TRUE(next->isVisible());
    UIManager::Instance()->ClearPopupStack();
    EXPECT_TRUE(celebration.IsDone());
}

TEST(CardSetRarityViewTest, RoundsChancesToTheEvenNeighbour)
{
    CardSetDTO pack;
    pack.SelectionRates = {{EDigitalCardRarity::Basic, 1}, {EDigitalCardRarity::Advance, 7}};
    // The rates add up to 8, so the chances are 12.5 and 87.5 percent. Halves go to the even
    // neighbour, which gives 12 and 88, together 100. Rounding halves up would give 13 and 88.
    EXPECT_EQ(CardSetRarityView::GetChance(pack, EDigitalCardRarity::Basic), 12);
    EXPECT_EQ(CardSetRarityView::GetChance(pack, EDigitalCardRarity::Advance), 88);
    EXPECT_EQ(CardSetRarityView::GetChance(pack, EDigitalCardRarity::Premium), 0);
    // Without rates the sum is zero, and the chance must still come out as 0.
    EXPECT_EQ(CardSetRarityView::GetChance({}, EDigitalCardRarity::Basic), 0);
}

}
