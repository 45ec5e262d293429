/*
 * Plays the popup that turns over the cards of a claimed pack, and checks its order, its sounds,
 * its pictures and what remains after it. A test makes a result with Cards and hands it over
 * through Answer as a task that needs no server, or keeps a TaskSource to decide itself when the
 * answer comes. It then finds the popup, taps its buttons and steps through time. Game time and
 * loading differ, so states that depend on loading are awaited rather than stepped to.
 */
#include "PackTest.h"

#include "LogLines.h"
#include "LoudnessMeter.h"
#include "Widgets/RemotePicture.h"

using namespace testing;

namespace OlvexApp {

class PackOpeningTest : public PackTest
{
protected:
    /// The player owns every fourth card already.
    static CardPacksClaimDTO Cards(int count, int perPack)
    {
        CardPacksClaimDTO result{.RefundedToken = 120,
                                 .Experience = 10,
                                 .CardsPerPack = perPack,
                                 .TokenType = EResourceType::TokenA};
        // Of ten cards, 4 and 8 are marked as owned. ExpectAllCards checks the same rule, so both
        // have to change together.
        for (int id = 1; id <= count; ++id) result.Cards.push_back({id, id % 4 == 0, {}});
        return result;
    }
    static Task<CardPacksClaimDTO> Answer(CardPacksClaimDTO result) { co_return result; }

    static bool IsShown(const CardSetOpeningPopup* popup, const char* name)
    {
        // The property must hold an item, since the pointer is used without a check.
        return popup->property(name).value<QQuickItem*>()->isVisible();
    }
    static void ExpectAllCards(const CardSetOpeningPopup* popup, int count)
    {
        StepFor(1.2);
        // A failed ASSERT leaves only this helper, and the calling test goes on after it.
        ASSERT_EQ(Collection(popup)->Count(), count);
        for (DigitalCardItem* const cell : Collection(popup)->Items())
            EXPECT_EQ(cell->property("obtained").toBool(), cell->CardID() % 4 == 0);
        // Cards refunds tokens but no gold, so only one of the two signs may be there.
        EXPECT_FALSE(IsShown(popup, "refundGold"));
        EXPECT_TRUE(IsShown(popup, "refundToken"));
    }

    static bool IsSilhouette(const QQuickItem* item)
    {
        // A hidden item ends the search in its branch, so a picture that loads unseen doesn't
        // count.
        if (!item->isVisible()) return false;
        const auto* const picture = qobject_cast<const RemotePicture*>(item);
        return (picture && picture->IsLoading()) || std::ranges::any_of(item->childItems(), &IsSilhouette);
    }
    void TurnOverWithoutSilhouettes(int count)
    {
        auto* const popup = Popup<CardSetOpeningPopup>();
        int seen = 0;
        // The check runs at every poll, not only before a tap, so a silhouette is also caught
        // while a card moves. With a count of 4, the fourth tap ends the wait.
        WaitUntil([&] {
            for (const char* const name : {"revealingCard", "revealingCardLast"})
                EXPECT_FALSE(IsSilhouette(popup->property(name).value<QQuickItem*>())) << seen;
            if (!Button(popup, "nextCardButton")->IsInteractable()) return false;
            Tap(Button(popup, "nextCardButton"));
            return ++seen == count;
        });
    }
};

TEST_F(PackOpeningTest, TurnsOverOneCardAfterTheOther)
{
    const struct
    {
        int Cards;
        int PerPack;
        const char* Moments;
    } cases[]{{10, 5, "00012|00012"}, {7, 3, "012|012"}, {2, 1, "2|2"}, {3, 0, ""}};
    // Each digit stands for a card that is turned over, and the bar parts two packs. Of 7 cards at
    // 3 a pack, the seventh isn't turned, and at 0 a pack none is, yet all have to be on the last
    // page.
    for (const auto& [cards, perPack, moments] : cases) {
        SCOPED_TRACE(moments);
        const Task<> opening = CardSetOpeningPopup::OpenAsync(Pack(), Answer(Cards(cards, perPack)));
        auto* const popup = Popup<CardSetOpeningPopup>();
        EXPECT_EQ(TurnOver(popup), moments);
        EXPECT_FALSE(IsActiveSelf(popup->property("waitingSign").value<QQuickItem*>()));
        ExpectAllCards(popup, cards);
        EXPECT_FALSE(opening.IsDone());
        Tap(Button(popup, "continueButton"));
        EXPECT_TRUE(Button(popup, "continueButton")->IsInteractable()) << "it is grey while it fades";
        // The page is fading by now, so a tap on a card must not open another popup above this
        // one.
        Tap((*Collection(popup))[0]);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
        StepFor(1);
        EXPECT_TRUE(opening.IsDone());
    }
}

TEST_F(PackOpeningTest, IsHeardWhenItIsSeen)
{
    // The sounds have to be there before the popup opens, or the probe would measure silence.
    ResultOf(DownloadSounds());
    SoundProbe probe;
    (void)CardSetOpeningPopup::OpenAsync(Pack(), Answer(Cards(6, 3)));
    auto* const popup = Popup<CardSetOpeningPopup>();
    const QObject* const stage = popup->property("packAnimator").value<Animator*>()->parent();
    const auto rise = [&](const char* movement, bool begins) {
        double value = stage->property(movement).toDouble();
        return probe.RiseWhen([&, movement, begins] {
            // Each poll stores the new value and compares it with the one before. Values of 0, 0
            // and 0.1 mark a beginning at the third, and 0.2 followed by 0 marks an end.
            const double before = std::exchange(value, stage->property(movement).toDouble());
            return begins ? before == 0 && value > 0 : before > 0 && value == 0;
        });
    };
    EXPECT_GE(rise("fall", false), 6);
    EXPECT_GE(rise("tear", true), 6);

    const auto goOn = [&] {
        while (!Button(popup, "nextCardButton")->IsInteractable()) probe.Watch(0.1);
        Tap(Button(popup, "nextCardButton"));
    };
    for (const char* const next : {"greater", "greatest"}) {
        goOn();
        EXPECT_GE(rise("burst", true), 6) << next;
    }
    // The third card was the last of its pack, so this tap lets the next pack fall.
    goOn();
    EXPECT_GE(rise("fall", false), 6) << "the second pack";
}

TEST_F(PackOpeningTest, StrikesNoCardThatIsSkipped)
{
    ResultOf(DownloadSounds());
    (void)CardSetOpeningPopup::OpenAsync(Pack(), Answer(Cards(6, 3)));
    auto* const popup = Popup<CardSetOpeningPopup>();
    // Two of the three cards are turned, so the third is still to come when the player skips.
    EXPECT_EQ(TurnOver(popup, 2), "01");
    SoundProbe probe;
    const auto greatness = [=] {
        return popup->property("packAnimator").value<Animator*>()->property("states").toInt();
    };
    while (greatness() < 2) probe.Watch(0.01);
    probe.Watch(0.8);
    // It has to be loud before the skip, or the silence afterwards would prove nothing.
    EXPECT_GT(probe.Loudness(0.1), -30);
    Tap(popup->SkipButton());
    probe.Watch(1);
    EXPECT_LT(probe.Loudness(0.2), -60);
}

TEST_F(PackOpeningTest, ShowsAllCardsToWhoeverSkips)
{
    (void)CardSetOpeningPopup::OpenAsync(Pack(), Answer(Cards(20, 4)));
    auto* const popup = Popup<CardSetOpeningPopup>();
    EXPECT_EQ(TurnOver(popup, 2), "00");
    // The music rests while cards are turned and is back on the page with all cards.
    EXPECT_FALSE(IsMusicPlaying());
    Tap(popup->SkipButton());
    ExpectAllCards(popup, 20);
    EXPECT_TRUE(IsMusicPlaying());
}

TEST_F(PackOpeningTest, TurnsOverACardThatNobodyKnows)
{
    // The log is opened before the popup, so that no line is missed. The card appears twice, once
    // turned over and once on the last page, but may be reported only once.
    const LogLines log;
    CardPacksClaimDTO result{.CardsPerPack = 1};
    result.Cards = {{9999, false, {}}};
    (void)CardSetOpeningPopup::OpenAsync(Pack(), Answer(result));
    auto* const popup = Popup<CardSetOpeningPopup>();
    EXPECT_EQ(TurnOver(popup), "2");
    StepFor(1);
    Tap((*Collection(popup))[0]);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    EXPECT_EQ(log.Get().filter("Nobody knows card 9999").size(), 1);
}

TEST_F(PackOpeningTest, LeavesNothingBehindWhenItIsClearedAway)
{
    // The popup is cleared away once while it still waits for an answer that never comes, and once
    // in the middle of the cards. Both times its task has to end and the music has to return.
    for (const bool isRevealing : {false, true}) {
        const TaskSource<CardPacksClaimDTO> never;
        const Task<> opening =
            CardSetOpeningPopup::OpenAsync(Pack(), isRevealing ? Answer(Cards(4, 4)) : never.GetTask());
        if (isRevealing) TurnOver(Popup<CardSetOpeningPopup>(), 2);
        StepFor(1.1);
        EXPECT_FALSE(IsMusicPlaying());
        UIManager::Instance()->ClearPopupStack();
        EXPECT_TRUE(opening.IsDone());
        EXPECT_TRUE(IsMusicPlaying());
    }
}

/// A sign that disappears at once can't be understood.
TEST_F(PackOpeningTest, ShowsTheWaitingSignLongEnough)
{
    struct Opening
    {
        double AnswerTime;
        TaskSource<CardPacksClaimDTO> Source{};
        CardSetOpeningPopup* Popup = nullptr;
        std::optional<double> SignTime{};
        std::optional<double> OutroTime{};

        // Runs at every poll: it notes when the sign appears, answers once AnswerTime has passed
        // since then, and notes when the outro begins. The check of IsDone keeps the result from
        // being set twice.
        void Follow()
        {
            const double now = Frames::RealTime();
            if (!SignTime && IsShown(Popup, "waitingSign")) SignTime = now;
            if (!SignTime || OutroTime) return;
            if (now - *SignTime >= AnswerTime && !Source.GetTask().IsDone()) Source.SetResult(Cards(4, 4));
            const auto* const sign = Popup->property("responseWaitingAnimator").value<Animator*>();
            if (sign->CurrentState() == "TTC_Outro") OutroTime = now - *SignTime;
        }
    };
    // The sign stays in real time, which a busy machine would spend between two frames.
    const HandClock clock;
    Opening early{1}, late{3};
    for (Opening* const one : {&early, &late}) {
        (void)CardSetOpeningPopup::OpenAsync(Pack(), one->Source.GetTask());
        // Both popups are open at the same time, so the one just opened is taken from the end of
        // the list.
        const auto popups = UIManager::Instance()->FindPopups([](const auto*) { return true; });
        one->Popup = dynamic_cast<CardSetOpeningPopup*>(popups.back());
    }
    PlayUntil([&] {
        early.Follow();
        late.Follow();
        return early.OutroTime && late.OutroTime;
    });
    constexpr double twoFrames = 0.1;
    // An answer after 1 second is held back until the sign has stood for 2.5. One after 3 seconds
    // lets it go at once.
    EXPECT_NEAR(*early.OutroTime, 2.5, twoFrames);
    EXPECT_NEAR(*late.OutroTime, 3, twoFrames);
}

/// The device has no pictures yet.
TEST_F(PackOpeningTest, ShowsNoSilhouettes)
{
    (void)CardSetOpeningPopup::OpenAsync(Pack(), Answer(Cards(4, 4)));
    TurnOverWithoutSilhouettes(4);
}

TEST_F(PackOpeningTest, ShowsTheSmallPictureUntilTheLargeOneIsThere)
{
    // A card that no other test has loaded.
    const auto& [id, card] = DigitalCard::CurrentCatalogue->end()[-1];
    // For more than two seconds only the small picture is there, and the card has to be shown with
    // it.
    Server.Plan({.Path = "/media/" + card->FigureMiniImageAddr(), .DelayMilliseconds = 800});
    Server.Plan({.Path = "/media/" + card->FigureImageAddr(), .DelayMilliseconds = 3000});
    CardPacksClaimDTO result = Cards(4, 4);
    // Only the first card has delayed pictures, so one card is turned.
    result.Cards.front().CardId = id;
    (void)CardSetOpeningPopup::OpenAsync(Pack(), Answer(result));
    TurnOverWithoutSilhouettes(1);
}

}
