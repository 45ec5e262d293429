/*
 * Feeds the shelf of card packs changed data, touches and wheel turns, at home and in the shop,
 * and checks how its tiles look and which tier it rests on. Copies of the player's packs go into
 * `UpdateView`, and `Shown` then sums up the tiles in a string. Tiers run from right to left, so
 * with two tiers `HorizontalPosition` is 1 at tier 0 and 0 at tier 1. `Shelf` searches the current
 * menu at each call, so it finds another shelf once the shop is open.
 */
#include "PackTest.h"

#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Packs/CardSetInspectPopup.h"
#include "Collection/Packs/CardSetView.h"
#include "LoadingPictures.h"
#include "LogLines.h"
#include "Networking/RemoteConfig.h"
#include "Offers/ShopMenu.h"
#include "Wheel.h"

using namespace testing;

namespace OlvexApp {

using Packs = std::vector<std::shared_ptr<CardSetDtoExtended>>;

class PackShelfTest : public PackTest
{
protected:
    static CardSetView* Shelf() { return FindComponent<CardSetView>(UIManager::Instance()->CurrentMenu()); }

    /// A letter for each pack: normal, completed, locked, or promoted. Then the active tier.
    static std::string Shown()
    {
        std::string shown;
        for (const CardSetItemView* const tile : Shelf()->CardSetItemViews()) {
            // A hidden parent ends the string, but a hidden tile under a visible parent keeps its
            // place as '-'. So a tier of two packs before a locked tier reads "pn-lll".
            if (!tile->parentItem()->isVisible()) break;
            const auto* const states = tile->property("stateSelector").value<PageSelector*>();
            const bool isPromoted = tile->property("promoteFx").value<QQuickItem*>()->isVisible();
            const std::string state = states->GetCurrentPageTransform()->objectName().toLower().toStdString();
            shown += !tile->isVisible() ? '-' : isPromoted ? 'p' : state[0];
        }
        return shown + " at " + std::to_string(Shelf()->ActiveTierIndex());
    }

    /// The player's packs, free to be changed.
    Packs CopiedPacks() const
    {
        Packs packs;
        // Copies the objects and not just the pointers, or a change to `IsUnlocked` would reach
        // the player's own packs and the next case.
        for (const auto& pack : m_Player->Economy->CardSets)
            packs.push_back(std::make_shared<CardSetDtoExtended>(*pack));
        return packs;
    }
    static void Own(CardSetDtoExtended& pack, int count)
    {
        // Marks the first `count` cards of the map as owned and the rest as not. The counter may
        // drop below zero: with 3, the cards get true, true, true, false, false and so on.
        for (const auto& [card, isOwned] : OrderedMap(pack.CardsOwnershipStatus))
            pack.CardsOwnershipStatus[card] = count-- > 0;
    }
    void LoadTargets(const QString& targets)
    {
        // The targets travel as a string inside the config's JSON, so targets that are no JSON
        // still leave a valid response. It must be planned before `Load` asks for it.
        const OrderedMap<QString, QString> items{{"card-set-promote-targets", targets}};
        Server.Plan(
            {.Path = "/api/v1/server/config", .Body = "{\"items\":" + JsonHelper::Serialize(items) + '}'});
        ResultOf(RemoteConfig::Load());
    }
};

TEST_F(PackShelfTest, ShowsTheNextTierAndPromotesOnePack)
{
    const QString targets = R"({"1":[10,10,10],"2":[10,10,10],"3":[10]})";
    const auto unlock = [](std::size_t count) {
        // Captures by copy, as `count` is gone once `unlock` returns. Packs past the count are
        // locked explicitly, whatever state the player had them in.
        return [=](Packs& packs) {
            for (std::size_t i = 0; i < packs.size(); ++i) packs[i]->IsUnlocked = i < count;
        };
    };
    // With a target of 10, a pack with 12 cards is completed, one with 8 is promoted and one with
    // 3 stays normal: "cpn". The locked tier after it is shown too, hence "lll". With five packs
    // unlocked the shelf stays at tier 0, because the second tier still has a locked one; with
    // nine it moves on to tier 2.
    const struct
    {
        const char* Name;
        std::function<void(Packs&)> Change;
        QString Targets;
        const char* Shown;
    } cases[]{
        {"none is unlocked", unlock(0), targets, "lll at 0"},
        {"all are unlocked", unlock(9), targets, "nnnnnnpnn at 2"},
        {"a tier with one locked pack", unlock(5), targets, "pnnnnl at 0"},
        {"12, 8 and 3 cards of 10",
         [](Packs& packs) { Own(*packs[0], 12), Own(*packs[1], 8), Own(*packs[2], 3); }, targets,
         "cpnlll at 0"},
        {"targets that are no JSON", unlock(3), "10, 10, 10", "nnnlll at 0"},
        {"nothing is for sale", &Packs::clear, targets, " at 0"},
        {"two packs in a tier", [](Packs& packs) { packs.erase(packs.begin() + 2); }, targets, "pn-lll at 0"},
    };
    for (const auto& [name, change, ofServer, shown] : cases) {
        SCOPED_TRACE(name);
        LoadTargets(ofServer);
        Packs packs = CopiedPacks();
        change(packs);
        const LogLines log;
        Shelf()->UpdateView(packs);
        StepFor(0.1);
        EXPECT_EQ(Shown(), shown);
        EXPECT_FALSE(packs.empty() && Shelf()->property("tierLockGroup").value<QQuickItem*>()->isVisible());
        const auto errors = log.Get().filter("Error deserializing promotion targets").size();
        EXPECT_EQ(errors, ofServer == targets ? 0 : 1);
    }
    Packs packs = CopiedPacks();
    // The second tier starts at index 3. With that pack unlocked, the tier's text has to name
    // level 7 of the next one; the first tier's text is empty.
    packs[3]->IsUnlocked = true;
    packs[4]->UnlockLevel = 7;
    Shelf()->UpdateView(packs);
    EXPECT_EQ(Shelf()->property("tierLockTexts").toStringList(),
              QStringList({"", Translate("lbl_cardset_tier_locked").replace("{VALUE}", "7")}));
}

TEST_F(PackShelfTest, NamesAPackThatHasNoTexts)
{
    CardSetDtoExtended pack = Pack();
    pack.SetIndex = 9;
    EXPECT_EQ(PackFace::Of(pack).Name, "پک کارت");
    EXPECT_EQ(PackFace::Of(pack).Description, "");
}

TEST_F(PackShelfTest, LeavesATierThatIsNoLongerForSale)
{
    Packs packs = CopiedPacks();
    for (std::size_t i = 0; i < packs.size(); ++i) packs[i]->IsUnlocked = i < 3;
    Shelf()->UpdateView(packs);
    StepFor(0.1);
    Shelf()->GoToTierIndex(1);
    // Takes away the second tier while the shelf stands on it. Index 1 then has no packs, so the
    // update must lead back to 0.
    packs.resize(3);
    Shelf()->UpdateView(packs);
    StepFor(0.1);
    EXPECT_EQ(Shelf()->ActiveTierIndex(), 0);
    EXPECT_FALSE(Shelf()->property("tierLockGroup").value<QQuickItem*>()->isVisible());
}

TEST_F(PackShelfTest, ReturnsToTheLatestTier)
{
    Packs packs = CopiedPacks();
    for (std::size_t i = 0; i < 6; ++i) packs[i]->IsUnlocked = true;
    Shelf()->UpdateView(packs);
    // Hides the shelf first, so that it has to find its tier anew when shown. Six unlocked packs
    // fill tiers 0 and 1, hence 1.
    for (const bool isShown : {false, true}) SetActive(Shelf()->parentItem(), isShown);
    Frames::Step(0.05);
    EXPECT_EQ(Shelf()->ActiveTierIndex(), 1);
    EXPECT_DOUBLE_EQ(Shelf()->property("headerAnimator").value<Animator*>()->property("place").toDouble(),
                     0.5);
}

TEST_F(PackShelfTest, StaysAtItsTierWhenTheScreenGetsWider)
{
    for (const double width : {1500, 1080}) {
        StartedGame::Window().contentItem()->setWidth(width);
        TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
        EXPECT_EQ(Shelf()->HorizontalPosition(), 1) << width;
    }
}

TEST_F(PackShelfTest, TurnsToTheNextTierWhenItHasGoneFarEnough)
{
    const CardSetView* const shelf = Shelf();
    TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
    const auto placeOf = [&](qsizetype tile) {
        return TransformHelper::WorldPosition(shelf->CardSetItemViews()[tile]).x();
    };
    // The second tier lies to the left of the first, which is why a drag to the right leads to the
    // next tier.
    EXPECT_EQ(placeOf(0) - placeOf(3), 815);

    // Each drag starts from the tier that the one before it left. After a rest, 240 of the 815
    // between tiers (29%) springs back and 250 (31%) turns, in both directions. Without a rest, 30
    // is enough.
    const struct
    {
        double Way;
        bool Rests;
        int Tier;
    } drags[]{{240, true, 0},  {250, true, 1}, {-240, true, 1},
              {-250, true, 0}, {30, false, 1}, {-30, false, 0}};
    for (const auto& [way, rests, tier] : drags) {
        SCOPED_TRACE(way);
        const QPointF start = TransformHelper::WorldPosition(shelf);
        m_Fingers.Press(0, start);
        m_Fingers.Move(0, start + QPointF(way * 2 / 3, 0));
        m_Fingers.Move(0, start + QPointF(way, 0));
        // Holding the finger still before the lift takes away its speed, so that distance alone
        // decides.
        const QDeadlineTimer rest(150);
        if (rests) WaitUntil([&] { return rest.hasExpired(); });
        m_Fingers.Lift(0, start + QPointF(way, 0));
        EXPECT_EQ(shelf->ActiveTierIndex(), tier);
        StepFor(0.5);
        EXPECT_EQ(shelf->HorizontalPosition(), 1 - tier);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }
}

TEST_F(PackShelfTest, RestsOnItsTierWhereverTwoFingersSendIt)
{
    CardSetView* const shelf = Shelf();
    TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
    const QPointF start = TransformHelper::WorldPosition(shelf);
    const QPointF way(300, 0);
    for (const int finger : {0, 1}) m_Fingers.Press(finger, start);
    for (const int finger : {0, 1}) m_Fingers.Move(finger, start + way);
    for (const int finger : {0, 1}) m_Fingers.Lift(finger, start + way);
    // Both fingers went 300, which is enough to turn to tier 1. This later call must win over the
    // movement they started.
    shelf->GoToTierIndex(0);
    StepFor(0.5);
    EXPECT_EQ(shelf->HorizontalPosition(), 1);
}

TEST_F(PackShelfTest, StandsAtItsTierInTheFirstFrameOfTheShop)
{
    ShopMenu::Open(true);
    Frames::Step(0.03);
    EXPECT_EQ(Shelf()->HorizontalPosition(), 1);
}

TEST_F(PackShelfTest, LetsTheShopScroll)
{
    const ShopMenu* const shop = ShopMenu::Open(false);
    StepFor(0.5);
    TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
    ScrollView* const list = shop->GetScrollView();
    list->Content()->setHeight(3000);
    const QPointF middle = TransformHelper::WorldPosition(Shelf());
    for (const QPointF start : {middle, {100, middle.y()}, {980, middle.y()}}) {
        SCOPED_TRACE(start.x());
        // Position 1 is the top of the list, so the content starts at y = 0 and five moves of 40
        // bring it to -200.
        list->SetVerticalPosition(1);
        m_Fingers.Press(0, start);
        for (int step = 1; step <= 5; ++step) m_Fingers.Move(0, start - QPointF(0, 40 * step));
        // A window's frame shifts the first touch a little.
        EXPECT_NEAR(list->Content()->y(), -200, 2);
        m_Fingers.Lift(0, start - QPointF(0, 200));
        StepFor(0.5);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }
}

TEST_F(PackShelfTest, IsMovedFromEitherEdgeOfTheScreen)
{
    for (const bool isInShop : {false, true}) {
        SCOPED_TRACE(isInShop ? "in the shop" : "at home");
        if (isInShop) ShopMenu::Open(false);
        StepFor(0.5);
        TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
        const double height = TransformHelper::WorldPosition(Shelf()).y();
        for (const auto& [start, way, tier] : {std::tuple(100, 300, 1), {980, -300, 0}}) {
            const QPointF place(start, height);
            m_Fingers.Press(0, place);
            for (const double share : {0.3, 0.6, 1.0}) m_Fingers.Move(0, place + QPointF(share * way, 0));
            m_Fingers.Lift(0, place + QPointF(way, 0));
            EXPECT_EQ(Shelf()->ActiveTierIndex(), tier) << start;
            StepFor(0.5);
        }
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }
}

TEST_F(PackShelfTest, TurnsWithTheWheel)
{
    Wheel wheel(StartedGame::Window());
    const auto turn = [&](double x, QPoint angle) {
        TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
        wheel.Turn({x, TransformHelper::WorldPosition(Shelf()).y()}, angle);
        StepFor(0.5);
        return 1 - Shelf()->HorizontalPosition();
    };
    for (const double x : {540, 100}) {
        EXPECT_EQ(turn(x, {0, -120}), 1) << x;
        EXPECT_EQ(Shelf()->ActiveTierIndex(), 1);
        EXPECT_EQ(turn(x, {0, -120}), 1) << "there are only two tiers";
        EXPECT_EQ(turn(x, {0, 120}), 0);
    }
    // In the shop, a vertical turn belongs to the list, which moves by 120 while the packs stay at
    // tier 1. A sideways turn moves the packs and leaves the list at 0.
    const ScrollView* const shop = ShopMenu::Open(false)->GetScrollView();
    StepFor(0.5);
    shop->Content()->setHeight(3000);
    EXPECT_EQ(turn(540, {120, 0}), 1) << "the packs follow the fingers";
    EXPECT_EQ(shop->Content()->y(), 0);
    EXPECT_EQ(turn(540, {0, -120}), 1);
    EXPECT_EQ(shop->Content()->y(), -120);
}

TEST_F(PackShelfTest, LeavesWithHome)
{
    StartedGame::Window().resize(1080, 1920);
    QQuickItem* const home = UIManager::Instance()->CurrentMenu();
    // A picture that arrived between the two grabs below would make them differ without the
    // shelf's doing.
    WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
    QQuickItem* const shelf = Shelf()->parentItem()->parentItem();
    Shelf()->GoToTierIndex(1);
    UIManager::Instance()->SetMenu("NewDeckBuilderMenu", true);
    const auto place = [=] { return home->mapRectToScene(home->boundingRect()).toRect(); };
    PlayUntil([=] { return std::abs(place().x()) > 300; });
    ASSERT_TRUE(home->isVisible());
    const QRect screen(0, 0, 1080, 1920);
    // The strip that home has left free, less 3 pixels. With home at x = -400, `right()` is 679,
    // so the strip starts at 682 and is 1080 - 680 - 3 = 397 wide. If home leaves to the right,
    // the strip starts at 0.
    const int edge = place().x() < 0 ? place().right() + 3 : 0;
    const QRect beyond(edge, 0, 1080 - place().intersected(screen).width() - 3, 1920);
    ASSERT_GT(beyond.width(), 200);
    const QImage with = StartedGame::Window().grabWindow();
    shelf->setOpacity(0);
    const QImage without = StartedGame::Window().grabWindow();
    EXPECT_NE(with, without);
    EXPECT_EQ(with.copy(beyond), without.copy(beyond));
}

TEST_F(PackShelfTest, ShowsAllThatAPackMayHold)
{
    CardSetDtoExtended pack = Pack();
    // Loops over a separate map, since erasing from the one being walked would invalidate the
    // loop's iterator. Without premium cards, no title may appear for them.
    for (const auto& [card, isOwned] : OrderedMap(pack.CardsOwnershipStatus))
        if (DigitalCard::Get(card)->Rarity() == EDigitalCardRarity::Premium)
            pack.CardsOwnershipStatus.erase(card);
    CardSetInspectPopup::Open(pack);
    StepFor(0.5);

    auto* const contents = FindComponent<CardSetContentsView>(Popup<CardSetInspectPopup>());
    std::map<int, bool> cards;
    std::map<int, int> titles;
    const DigitalCardItem* last = nullptr;
    // `VisibleItems` gives the rows at one scroll position, so the list is walked from top to
    // bottom. Rows met twice just overwrite their own key, and `last` ends as a card that is still
    // in view for the tap.
    for (int tenths = 10; tenths >= 0; --tenths) {
        contents->SetVerticalPosition(tenths / 10.0);
        Frames::Step(0.05);
        for (const auto& [index, row] : contents->VisibleItems()) {
            const auto* const cells = row->property("collection").value<DigitalCardCollectionView*>();
            const int rarity = row->property("rarity").toInt();
            if (!cells) titles[index] = rarity;
            for (int i = 0; cells && i < cells->Count(); ++i) {
                last = (*cells)[i];
                cards[last->CardID()] = last->property("obtained").toBool();
                EXPECT_EQ(int(DigitalCard::Get(last->CardID())->Rarity()), rarity);
            }
        }
    }
    const auto& expected = pack.CardsOwnershipStatus;
    EXPECT_EQ(cards, std::map(expected.begin(), expected.end()));
    // The rarer ones come first.
    EXPECT_THAT(titles, ElementsAre(Pair(0, 1), Pair(Gt(1), 0)));

    Tap(last);
    EXPECT_TRUE(Popup<DigitalCardInspectPopup>());
}

TEST(CardSetContentsViewTest, RoundsChancesToTheEvenNeighbour)
{
    CardSetDTO pack;
    // The rates add up to 8, so the shares are 12.5 and 87.5. Halves go to the even neighbour,
    // which gives 12 and 88, together 100; rounding halves up would give 13 and 88. A missing
    // rarity gives 0, and so does a pack without rates.
    pack.SelectionRates = {{EDigitalCardRarity::Basic, 1}, {EDigitalCardRarity::Advance, 7}};
    EXPECT_EQ(CardSetContentsView::GetChance(pack, EDigitalCardRarity::Basic), 12);
    EXPECT_EQ(CardSetContentsView::GetChance(pack, EDigitalCardRarity::Advance), 88);
    EXPECT_EQ(CardSetContentsView::GetChance(pack, EDigitalCardRarity::Premium), 0);
    EXPECT_EQ(CardSetContentsView::GetChance({}, EDigitalCardRarity::Basic), 0);
}

}
