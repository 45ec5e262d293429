/*
 * Runs the list helpers, the observable list, the ordered map and the small value types on short
 * inputs with known results. The one global state used is the shared random generator, which its
 * test seeds first. In the list and map tests each call builds on those above it, so a step put in
 * between changes what follows.
 */
#include "CollectionHelper.h"
#include "ObservableList.h"
#include "OrderedMap.h"
#include "SpanHelper.h"
#include "UNullable.h"
#include "UnorderedPair.h"

#include <gmock/gmock.h>

#include <numeric>

namespace OlvexApp {

using testing::ElementsAre;
using testing::Pair;

TEST(CollectionHelper, SearchesFromTheFront)
{
    const std::vector<int> list{5, 7, 5, 7};
    const auto is7 = [](int item) { return item == 7; };
    EXPECT_EQ(CollectionHelper::FindIndex(list, is7), 1);
    // The search may start at an index and still gives a position in the whole list, here 3; the
    // start 4, just past the end, finds nothing instead of failing.
    EXPECT_EQ(CollectionHelper::FindIndex(list, 2, is7), 3);
    EXPECT_EQ(CollectionHelper::FindIndex(list, 4, is7), -1);
    EXPECT_EQ(CollectionHelper::Find(list, is7), &list[1]);
    EXPECT_EQ(CollectionHelper::IndexOf(list, 6), -1);
    EXPECT_EQ(CollectionHelper::FirstOrDefault(
                  list, [](int item) { return item > 7; }, 9),
              9);
    // A comparer result of zero makes a pair: 5 - 5 at 0 and 2 comes before 7 - 7 at 1 and 3.
    EXPECT_EQ(CollectionHelper::FindMatchingPairs(list, std::minus<int>()), std::pair(0, 2));
    EXPECT_EQ(CollectionHelper::FindMatchingPairs(std::vector{5, 7}, std::minus<int>()), std::nullopt);

    const std::vector<UTuple<char, int>> pairs{{'A', 1}, {'B', 2}, {'B', 3}};
    EXPECT_EQ(CollectionHelper::FirstValueOrDefault(pairs, [](char key) { return key == 'B'; }), 2);
    EXPECT_EQ(CollectionHelper::FirstValueOrDefault(
                  pairs, [](char key) { return key == 'C'; }, std::negate<int>()),
              0);
}

TEST(CollectionHelper, WritesWhatAListHolds)
{
    EXPECT_EQ(CollectionHelper::ToStringItems(std::vector<QString>{"a", {}, "c"}), "[a, null, c]");
    EXPECT_EQ(CollectionHelper::ToStringItems(std::vector<UTuple<int, bool>>{{3, true}}), "[(3, True)]");
    EXPECT_EQ(CollectionHelper::ToStringItems(std::vector<double>{0.5, 1234567.5}), "[0.5, 1234567.5]");
    EXPECT_EQ(CollectionHelper::ToStringItems(std::vector<int>()), "[]");
}

TEST(CollectionHelper, EveryDrawComesFromTheSharedGenerator)
{
    std::vector<int> list{0, 1, 2, 3, 4};
    SharedRandom().seed(7);
    QRandomGenerator sameDraws(7);

    // An empty list must give 0 without a draw, or sameDraws would be one step behind from here
    // on.
    EXPECT_EQ(CollectionHelper::RandomElement(std::vector<int>()), 0);
    EXPECT_EQ(CollectionHelper::RandomElement(list), sameDraws.bounded(5));
    SpanHelper::Shuffle(std::span(list).first(1));
    SpanHelper::Shuffle(std::span(list));
    std::vector<int> expected{0, 1, 2, 3, 4};
    // Repeats the shuffle by hand: from the last place down, i swaps with a place from 0 to i, so
    // five elements cost four draws and the span of one above costs none.
    for (int i = 4; i > 0; --i) std::swap(expected[sameDraws.bounded(i + 1)], expected[i]);
    EXPECT_EQ(list, expected);
    EXPECT_EQ(SharedRandom(), sameDraws);
}

TEST(SpanHelper, DividesIntoPartsOfNearlyEqualSize)
{
    std::vector<int> list(10);
    std::iota(list.begin(), list.end(), 0);
    const auto divide = [&](int count, int parts) {
        std::vector<std::pair<int, int>> beginsAndSizes;
        SpanHelper::Divide(std::span(list).first(count), parts, [&](int index, std::span<const int> part) {
            EXPECT_EQ(index, int(beginsAndSizes.size()));
            beginsAndSizes.emplace_back(part.empty() ? 0 : part[0], part.size());
        });
        return beginsAndSizes;
    };
    EXPECT_THAT(divide(10, 3), ElementsAre(Pair(0, 4), Pair(4, 3), Pair(7, 3)));
    // As many parts as elements gives one call with everything, even for 0 and 0, while 5 elements
    // in 0 parts give no call.
    EXPECT_THAT(divide(5, 5), ElementsAre(Pair(0, 5)));
    EXPECT_THAT(divide(0, 0), ElementsAre(Pair(0, 0)));
    EXPECT_THAT(divide(5, 0), ElementsAre());
}

TEST(ObservableList, TellsEveryChangeAfterItWasMade)
{
    using Type = EObservableListChangeType;
    ObservableList<int> list({7, 8});
    std::vector<std::tuple<Type, int, int, int>> seen;
    list.ListChanged.Add([&](const ObservableList<int>& sender, const NotifyListChangedEventArgs<int>& args) {
        // Item and collection size share one number: AddRange reports an item of 0 and three
        // elements, which makes 3. The sender's count shows that the list has already changed.
        seen.emplace_back(args.Type, args.Index, args.Item + args.Collection.size(), sender.Count());
    });
    list.Set(0, 7);
    list.Set(0, 8);
    list.Add(9);
    list.AddRange({8, 8, 8});
    list.Insert(1, 5);
    EXPECT_TRUE(list.Remove(8));
    EXPECT_FALSE(list.Remove(77));
    list.RemoveAt(0);
    EXPECT_THROW(list.RemoveAt(5), ArgumentOutOfRangeException);
    EXPECT_THROW(list.Insert(6, 1), ArgumentOutOfRangeException);
    list.Clear();
    // Clearing an empty list is still told, unlike setting the value that is there already.
    list.Clear();
    EXPECT_THAT(seen, ElementsAre(std::tuple(Type::Replace, 0, 8, 2), std::tuple(Type::Add, 2, 9, 3),
                                  std::tuple(Type::AddRange, 3, 3, 6), std::tuple(Type::Insert, 1, 5, 7),
                                  std::tuple(Type::Remove, 0, 8, 6), std::tuple(Type::Remove, 0, 5, 5),
                                  std::tuple(Type::Clear, 0, 0, 0), std::tuple(Type::Clear, 0, 0, 0)));
}

TEST(OrderedMap, IsWalkedInTheOrderInWhichItsKeysCame)
{
    // The second c replaces the value 1 by 4 but keeps the place of the first.
    OrderedMap<QString, int> map{{"c", 1}, {"a", 2}, {"b", 3}, {"c", 4}};
    EXPECT_THAT(map, ElementsAre(Pair("c", 4), Pair("a", 2), Pair("b", 3)));
    EXPECT_TRUE(map.erase("c"));
    EXPECT_FALSE(map.erase("c"));
    // An erased key comes back at the end; b, which stayed, keeps its place.
    map["c"] = 5;
    map["b"] = 6;
    EXPECT_THAT(map, ElementsAre(Pair("a", 2), Pair("b", 6), Pair("c", 5)));
    EXPECT_EQ(map.Find("d"), nullptr);
}

TEST(ValueTypes, CompareByTheirFields)
{
    const UTuple<int, QString> tuple{3, "x"};
    EXPECT_EQ((std::make_from_tuple<UTuple<int, QString>>(std::tuple<int, QString>(tuple))), tuple);
    EXPECT_EQ(qHash(tuple), qHash(UTuple<int, QString>{3, "x"}));
    EXPECT_LT((UTuple<int, int>{1, 9}), (UTuple<int, int>{2, 0}));
    EXPECT_LT((UTuple<int, int>{1, 1}), (UTuple<int, int>{1, 2}));

    EXPECT_EQ((UnorderedPair<int>{1, 2}), (UnorderedPair<int>{2, 1}));
    // Pairs that are equal in either order must share a hash, or a hash container would miss them.
    EXPECT_EQ(qHash(UnorderedPair<int>{1, 2}), qHash(UnorderedPair<int>{2, 1}));
    EXPECT_FALSE((UnorderedPair<int>{1, 2}) == (UnorderedPair<int>{2, 2}));

    EXPECT_EQ(UNullable<int>(std::optional(0)).Value(), 0);
    EXPECT_EQ(UNullable<int>(std::nullopt).GetValueOrDefault(4), 4);
    EXPECT_THROW(UNullable<int>().Value(), InvalidOperationException);
}

}
