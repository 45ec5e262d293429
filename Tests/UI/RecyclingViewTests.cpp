/*
 * Tests a scrolling list that creates rows just for what is in sight and reuses them. TestList
 * supplies the texts, ids, sizes and templates that the list asks for and counts the binds. The
 * fixture builds it in a view of 500 by 1000 and offers Place, Seen and Objects to compare where
 * the list is, what the player reads and how many row objects exist. Vertical positions run from 1
 * at the top to 0 at the end. Most expected numbers follow from row heights, spacing and that view
 * height, so changing one of these means working them out again.
 */
#include "Lists/RecyclingCollectionView.h"

#include "Wheel.h"
#include "WidgetTest.h"

#include <private/qquicktext_p.h>

using namespace testing;

namespace OlvexApp {

using Row = QQuickText;

/// Each row shows its text.
class TestList : public RecyclingCollectionView<Row>
{
public:
    using RecyclingCollectionView::RecyclingCollectionView;

    void Fill(int count, bool keepsEnd = false)
    {
        // The texts must be complete before ResetItems, because binding a row reads its text by
        // index.
        Texts.clear();
        for (int i = 0; i < count; ++i) Texts.push_back(QString::number(i));
        ResetItems(count, keepsEnd);
    }

    // Zero means that the size is not known beforehand; the height then comes from the row's own
    // template.
    double SizeOf(int index) const override { return Size ? Size(index) : 0; }
    QQmlComponent* TemplateOf(int index) const override
    {
        // With a second template set, rows 0, 3, 6 and so on use it.
        return OtherTemplate && index % 3 == 0 ? OtherTemplate : RecyclingCollectionView::TemplateOf(index);
    }
    void UpdateViewsHolder(const ViewHolder& holder) override
    {
        ++Binds;
        holder.View->setText(Texts.at(holder.ItemIndex));
    }

    // Ids, if given, needs an entry for every index that Fill announces. Without it the index is
    // the identity.
    std::int64_t IdOf(int index) const override { return Ids.isEmpty() ? index : Ids.at(index); }

    QStringList Texts;
    QList<int> Ids;
    std::function<double(int)> Size;
    QQmlComponent* OtherTemplate = nullptr;
    int Binds = 0;
};

class RecyclingViewTest : public WidgetTest
{
protected:
    // The row must be a Text, as Seen casts every child to one without a check. The list points to
    // the fixture's one RowTemplate, so a second call would change the template under the first
    // list.
    TestList* MakeList(const QByteArray& row)
    {
        RowTemplate.setData("import QtQuick\nimport Olvex.UI\n" + row, {});
        auto* const list = AddComponent<TestList>(&Root);
        list->setSize({500, 1000});
        list->setProperty("itemTemplate", QVariant::fromValue(&RowTemplate));
        Frames::Step(0);
        return list;
    }

    /// Moves a finger there in a tenth of a second, and lifts it.
    void Flick(double from, double to)
    {
        // The finger lifts right after its last move, with no rest, so the list keeps the speed.
        // From 200 to 800 that is 60 pixels in each hundredth of a second.
        Fingers.Press(0, {250, from});
        for (int i = 1; i <= 10; ++i) {
            Fingers.Move(0, {250, from + (to - from) * i / 10});
            Frames::Step(0.01);
        }
        Fingers.Lift(0, {250, to});
    }

    // The distance scrolled from the top; it is negative while the list is pulled beyond its top.
    static double Place(const ScrollView* list) { return -list->Content()->y(); }
    // Counts hidden spare rows too, so a bound on it shows that rows are reused.
    static int Objects(const TestList* list) { return int(list->Content()->childItems().size()); }
    /// What the player reads, from the top.
    static QStringList Seen(const TestList* list)
    {
        QMap<double, QString> texts;
        for (QQuickItem* const row : list->Content()->childItems()) {
            const double top = row->y() - Place(list);
            // The key sorts by height first and, within one line, from right to left, as the grid
            // puts its first cell on the right. Cells at x 333, 167 and 0 in the top line get the
            // keys -333, -167 and 0. Two rows on the same spot would share a key and show up as
            // one.
            if (row->isVisible() && top + row->height() > 0 && top < list->height())
                texts[top * 10'000 - row->x()] = static_cast<Row*>(row)->text();
        }
        return texts.values();
    }

    QQmlComponent RowTemplate{&Engine};
};

TEST_F(RecyclingViewTest, FindsEveryRowExactly)
{
    TestList* const list = MakeList("Text {}");
    list->setProperty("spacing", 20);
    // Item 500 starts at 50 * 300 + 450 * 100 + 500 * 20 = 70,000, and the whole content is
    // 120,000 + 999 * 20 = 139,980 high. That leaves 69,980 below its top, and 69,680 below its
    // bottom.
    list->Size = [](int index) { return index % 10 == 0 ? 300 : 100; };
    list->Fill(1000);
    EXPECT_EQ(list->GetItemToContentEndInset(500), 69'980);
    EXPECT_EQ(list->GetItemToContentEndInset(500, 1), 69'680);

    // The middle of item 500 is at 70,150. Bringing it to the middle of the view takes off 500,
    // which gives 69,650, whatever the length of a frame.
    for (const double seconds : {0.05, 0.016}) {
        list->SetVerticalPosition(1);
        list->SmoothScrollToBySpeed(500, 40'000, 0.5, 0.5);
        StepFrames(int(15 / seconds), seconds);
        EXPECT_FALSE(list->IsUserAnimationRunning());
        EXPECT_EQ(Place(list), 69'650);
    }
    EXPECT_LE(Objects(list), 15);

    // Item 3 starts at 560 and should stand a tenth of the view, 100, below the top, hence 460.
    // After three frames of 0.1 seconds the 0.35 are not over; the fourth must land exactly and
    // not overshoot.
    list->SmoothScrollTo(3, 0.35, 0.1);
    StepFrames(3, 0.1);
    EXPECT_GT(Place(list), 460);
    Frames::Step(0.1);
    EXPECT_EQ(Place(list), 460);
    EXPECT_EQ(Seen(list).first(), "2");
    EXPECT_EQ(list->VisibleItems().front().ItemIndex, 2);
    EXPECT_EQ(list->VisibleItems().front().View->text(), "2");
    const QStringList seen = Seen(list);
    // Padding added above moves the place by the same 400, so that the rows in sight do not jump.
    list->SetTopPadding(400);
    EXPECT_EQ(Place(list), 860);
    EXPECT_EQ(Seen(list), seen);

    list->SmoothScrollToBySpeed(999, 40'000);
    StepFrames(100, 0.05);
    EXPECT_EQ(list->VerticalPosition(), 0) << "it goes no further than the end";
    EXPECT_FALSE(list->IsUserAnimationRunning());

    // An index just outside the range is ignored and leaves the list where it is.
    for (const int nowhere : {-1, 1000}) {
        list->SmoothScrollTo(nowhere, 0.1);
        StepFrames(3, 0.05);
        EXPECT_EQ(list->VerticalPosition(), 0);
    }
}

TEST_F(RecyclingViewTest, LetsAFingerTakeOver)
{
    TestList* const list = MakeList("Text { height: 100 }");
    list->Fill(1000);
    list->SmoothScrollToBySpeed(500, 1000);
    StepFrames(10, 0.01);
    Fingers.Press(0, {250, 500});
    Fingers.Move(0, {250, 400});
    const double held = Place(list);
    StepFrames(10, 0.01);
    // A scroll asked for while a finger holds the list must not move it, even one that would be
    // over in a single frame.
    list->SmoothScrollTo(500, 0.01);
    StepFrames(10, 0.01);
    EXPECT_EQ(Place(list), held);
    Fingers.Lift(0, {250, 400});
}

TEST_F(RecyclingViewTest, LetsTheWheelTakeOver)
{
    TestList* const list = MakeList("Text { height: 100 }");
    list->Fill(1000);
    list->SmoothScrollToBySpeed(500, 1000);
    StepFrames(10, 0.01);
    const double place = Place(list);
    Wheel(Window).Turn({250, 500}, {0, -120});
    StepFrames(10, 0.01);
    // One notch moves 120, and the scroll under way has to end there: at 1000 a second it would
    // add about 100 more in these ten frames.
    EXPECT_EQ(Place(list), place + 120);
}

TEST_F(RecyclingViewTest, LetsAFingerTapOnlyTheItemThatItHasPressed)
{
    TestList* const list = MakeList(R"(
        Text { height: 100; BaseButton { width: 500; height: 100; onClicked: parent.color = "red" } })");
    list->Ids = {5, 6, 7};
    list->Fill(3);
    const auto tapDuring = [&](const auto& change) {
        Frames::Step(1);
        // The finger goes down on the first row, the items change under it, and it lifts at the
        // same spot. Whether the tap counts depends on the id of the item then in that place.
        Fingers.Press(0, {250, 50});
        change();
        Fingers.Lift(0, {250, 50});
        auto* const row = list->VisibleItems().front().View;
        const bool isTapped = row->color() == QColor("red");
        row->setColor("black");
        return isTapped;
    };
    EXPECT_TRUE(tapDuring([&] { list->RebindItems(); })) << "the same item has something new to show";
    const auto bringOther = [&] {
        // The first place now belongs to id 6, while the finger had pressed id 5.
        list->Ids = {6, 7, 5};
        list->Fill(3);
    };
    EXPECT_FALSE(tapDuring(bringOther));
}

TEST_F(RecyclingViewTest, GlidesOnOverRowsThatFindTheirHeights)
{
    TestList* const list = MakeList(R"(
        Text {
            Column { id: column; Rectangle { width: 10; height: 100 + 37 * (Number(parent.parent.text) % 5) } }
            height: column.implicitHeight
        })");
    list->setProperty("defaultItemSize", 60);
    SetActive(list, false);
    list->Fill(1000);
    list->ForceSetNormalizedPosition(0);
    SetActive(list, true);
    EXPECT_EQ(Seen(list).last(), "999");
    EXPECT_EQ(list->VerticalPosition(), 0);
    list->ForceSetNormalizedPosition(0.5);
    StepFrames(10, 0.01);
    EXPECT_EQ(list->VerticalPosition(), 0.5);
    list->ForceSetNormalizedPosition(0);
    StepFrames(3, 0.01);
    EXPECT_EQ(Seen(list).last(), "999");

    Flick(200, 800);
    double lastWay = 0;
    for (int i = 0; i < 60; ++i) {
        const auto seen = list->VisibleItems();
        const Row* const row = seen.front().View;
        const QString text = row->text();
        const double before = row->mapToItem(list, QPointF()).y();
        Frames::Step(0.01);
        ASSERT_EQ(row->text(), text);
        // Follows one row on the screen instead of the content's position, since that may jump
        // when a height is corrected. What the player sees must move evenly, within 2 pixels from
        // one frame to the next.
        const double way = row->mapToItem(list, QPointF()).y() - before;
        EXPECT_GT(way, 0);
        // The first frame has no earlier way to compare with.
        if (i > 0) {
            EXPECT_NEAR(way, lastWay, 2) << "frame " << i;
        }
        lastWay = way;
    }
}

TEST_F(RecyclingViewTest, GlidesOnWhenItsItemsChange)
{
    TestList* const list = MakeList("Text { height: 100 }");
    list->Fill(1000);
    Flick(800, 200);
    const auto step = [list] {
        const double before = Place(list);
        Frames::Step(0.01);
        return Place(list) - before;
    };
    const double way = step();
    EXPECT_GT(way, 30);
    // One more item keeps the glide at its speed. Three items need 300 of the 1000 pixels, so the
    // list returns to its top and the glide ends.
    list->Fill(1001);
    EXPECT_NEAR(step(), way, 2);
    list->Fill(3);
    EXPECT_EQ(Place(list), 0);
    EXPECT_EQ(step(), 0) << "all of it is in sight";
}

TEST_F(RecyclingViewTest, StaysAtItsTopWhenItsItemsChangeBeyondIt)
{
    TestList* const list = MakeList("Text { height: 100 }");
    list->Fill(1000);
    Flick(200, 800);
    StepFrames(10, 0.01);
    // The flick pulled the list beyond its top. New items arriving in that state must not stop it
    // from coming back.
    EXPECT_LT(Place(list), -10);
    list->Fill(1001);
    StepFrames(100, 0.01);
    EXPECT_EQ(Place(list), 0);
}

TEST_F(RecyclingViewTest, ShowsEachCellItsOwn)
{
    TestList* const grid = MakeList("Text {}");
    grid->setProperty("columns", 3);
    grid->setProperty("aspectRatio", 1.5);
    SetActive(grid, false);
    grid->Fill(5000);
    // A hidden list creates no rows; they come when it is shown.
    EXPECT_EQ(Objects(grid), 0);
    SetActive(grid, true);
    Frames::Step(0);
    EXPECT_EQ(Seen(grid).first(3), QStringList({"0", "1", "2"}));
    EXPECT_EQ(grid->VisibleItems().front().View->x(), 1000 / 3.0) << "the first one stands on the right";
    // A cell is 500 / 3 wide and 1.5 times as high, 250, so four lines of three fill the view.
    EXPECT_EQ(Seen(grid).size(), 12);

    grid->SetVerticalPosition(0.5);
    grid->Fill(3);
    EXPECT_EQ(Seen(grid), QStringList({"0", "1", "2"}));
    EXPECT_EQ(Place(grid), 0);
    grid->Fill(5000);
    EXPECT_EQ(Seen(grid).size(), 12);
    EXPECT_EQ(Seen(grid).last(), "11");
}

/// Changes heights, size and number of rows, and scrolls, in random order.
TEST_F(RecyclingViewTest, LeavesNoGapAndNoRowTwice)
{
    TestList* const list = MakeList("Text { height: 30 + 41 * (Number(text) % 7) }");
    list->setProperty("spacing", 5);
    list->setProperty("bottomPadding", 60);
    // A fixed seed repeats the same steps, so the step number in a failure's trace leads back to
    // it.
    std::srand(7);
    const auto random = [](int below) { return std::rand() % below; };
    for (int step = 0; step < 2000; ++step) {
        switch (random(8)) {
        case 0: list->Fill(random(300), random(2)); break;
        case 1: list->setProperty("keptItems", random(20)); break;
        case 2: list->SetTopPadding(random(300)); break;
        case 3: list->setSize({300.0 + random(200), 500.0 + random(900)}); break;
        case 4: list->RebindItems(); break;
        case 5: list->SetVerticalPosition(random(5) / 4.0); break;
        default: list->Content()->setY(list->Content()->y() + random(1400) - 700);
        }
        // Mostly the checks run straight after the change, so the rows must fit without waiting
        // for a frame. Now and then five seconds let a movement end first.
        if (random(3) == 0) StepFrames(100, 0.05);
        SCOPED_TRACE(step);
        double end = Place(list);
        int next = -1;
        for (const auto& [index, row] : list->VisibleItems()) {
            ASSERT_EQ(row->text(), QString::number(index));
            ASSERT_EQ(row->height(), 30 + 41 * (index % 7));
            if (next < 0) {
                // The first row is item 0 or begins no lower than the spacing below the view's
                // top; otherwise a gap would show above it.
                ASSERT_TRUE(index == 0 || row->y() - 5 <= end + 1e-6);
            } else {
                ASSERT_EQ(index, next);
                ASSERT_NEAR(row->y(), end + 5, 1e-6);
            }
            next = index + 1;
            end = row->y() + row->height();
        }
        const double top = Place(list), bottom = top + list->height();
        if (next < 0) {
            // No row at all is right when there are no items, or when the view is pulled beyond
            // the top or stands in the 60 pixels of bottom padding.
            ASSERT_TRUE(list->ItemCount() == 0 || top < 0 || top > list->Content()->height() - 60);
        } else {
            ASSERT_TRUE(next == list->ItemCount() || end + 5 >= bottom - 1e-6);
        }
    }
}

TEST_F(RecyclingViewTest, LetsTabFollowTheRows)
{
    TestList* const list = MakeList("Text { height: 100 }");
    list->Fill(100);
    // The 3000 is three times the view's height, so no row in sight stays; the negative ways bring
    // rows back in at the top.
    for (const double way : {250, 400, -300, 3000, -500}) {
        list->Content()->setY(list->Content()->y() - way);
        // The keyboard's focus takes the children one after the other.
        QStringList rows;
        for (const QQuickItem* const row : list->Content()->childItems())
            if (row->isVisible()) rows << static_cast<const Row*>(row)->text();
        // Reused rows have to be put in order among the children, and spare ones hidden, for the
        // two lists to match.
        EXPECT_EQ(rows, Seen(list));
    }
}

TEST_F(RecyclingViewTest, UsesARowOnlyForItsOwnKind)
{
    QQmlComponent heading(&Engine);
    heading.setData("import QtQuick\nText { objectName: 'Heading'; height: 150 }", {});
    TestList* const list = MakeList("Text { height: 50 }");
    list->OtherTemplate = &heading;
    list->Fill(300);
    for (const double position : {1.0, 0.7, 0.1, 0.4, 0.0}) {
        list->SetVerticalPosition(position);
        for (const auto& [index, row] : list->VisibleItems())
            EXPECT_EQ(row->objectName(), index % 3 == 0 ? "Heading" : "") << index;
    }
    // Three rows take 150 + 50 + 50 = 250, so about twelve fill the view; the rest of the bound is
    // for spares of both kinds.
    EXPECT_LE(Objects(list), 20);
}

TEST_F(RecyclingViewTest, KeepsWhatComesBack)
{
    TestList* const list = MakeList("Text { height: 100 }");
    list->setProperty("keptItems", 20);
    list->Fill(110);
    list->SetVerticalPosition(0.9);
    // 110 rows leave 10,000 to scroll, so 0.9 is 1000 down: rows 0 to 9 and then 10 to 19 were
    // bound. Going back binds nothing, as the first ten were kept.
    EXPECT_EQ(list->Binds, 20);
    list->SetVerticalPosition(1);
    EXPECT_EQ(list->Binds, 20);
    list->Texts[3] = "three";
    // Row 10 is out of sight but kept. The rebind must reach it too, or it would come back with
    // its old text.
    list->Texts[10] = "ten";
    list->RebindItems();
    EXPECT_EQ(Seen(list)[3], "three");
    EXPECT_EQ(Place(list), 0);
    list->SetVerticalPosition(0.9);
    EXPECT_TRUE(Seen(list).contains("ten"));
}

TEST_F(RecyclingViewTest, ShowsHowFarItHasGone)
{
    TestList* const list = MakeList("Text { height: 100 }");
    QQmlComponent barTemplate(&Engine);
    barTemplate.setData("import Olvex.UI\nScrollBar {}", {});
    const QQuickItem* const bar = Instantiate(&barTemplate, list);
    list->Fill(50);
    EXPECT_EQ(bar->y(), 0);
    list->SetVerticalPosition(0.25);
    // The content is five times the view, so the bar is 200 high and has 800 to travel; position
    // 0.25 is three quarters of the way down.
    EXPECT_EQ(bar->y(), 600);
    list->Fill(5);
    EXPECT_EQ(bar->opacity(), 0);
}

}
