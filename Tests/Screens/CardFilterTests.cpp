/*
 * Checks the filter and the order of a card collection, first as plain logic and then through
 * their popups. The logic tests ask ShouldBeFiltered about single cards, for names as people type
 * them and for masks of chosen options. The popup tests tap options, confirm, and compare what the
 * callback receives and what is reported as an event. Each option is one bit of its mask, which
 * the expected numbers rely on.
 */
#include "Collection/Filter/DigitalCardFilterPopup.h"
#include "Collection/Filter/DigitalCardSortPopup.h"
#include "PictureTest.h"
#include "PlayerTest.h"
#include "Widgets/ChildObjects.h"

using namespace testing;

namespace OlvexApp {

static DigitalCard Named(const char* name)
{
    DigitalCard card{.RarityInternal = 1, .Name = name, .PersonalAttribute = EPersonalAttrib::Control};
    // Called by hand, as this card isn't read from any data that would cause the call.
    card.OnDeserialized();
    return card;
}

TEST(CardFilterTest, FindsNamesAsTheyAreTyped)
{
    const DigitalCard card = Named("آرمان قاف‌نشین");
    const auto finds = [&card](const char* name) {
        DigitalCardFilter filter = DigitalCardFilter::Default;
        filter.SetName(name);
        return !filter.ShouldBeFiltered(card);
    };
    // These all find the card: blanks alone ask for nothing, a plain alef stands for the one with
    // madda, and an Arabic yeh for the Persian one. The joiner in the last name may be typed, left
    // out or replaced by a blank. A search may skip a word or start inside one.
    for (const char* const name :
         {"", "  ", "ارمان", "آرمان نشین", "قاف نشین", "قافنشین", "قاف‌نشین", "مان قا", "نشين"})
        EXPECT_TRUE(finds(name)) << name;
    // These don't: the parts have to come in the order of the name, and a bracket that the name
    // lacks can't be found.
    for (const char* const name : {"نشین آرمان", "(", "آرمان (", "رضا"}) EXPECT_FALSE(finds(name)) << name;

    DigitalCardFilter latin = DigitalCardFilter::Default;
    // Capitals and the dots of the Ü make no difference.
    latin.SetName("MÜLLER (");
    EXPECT_FALSE(latin.ShouldBeFiltered(Named("Muller (jr.)"))) << "a bracket is searched for as it stands";
    // The blanks count as one, which leaves the parts b, o and t. The name has them in this order.
    latin.SetName("b" + QString(15, ' ') + "o t");
    EXPECT_FALSE(latin.ShouldBeFiltered(Named("bastian kowalczyk jr. bo thomsen"))) << "blanks are one blank";
}

TEST(CardFilterTest, AdmitsWhatWasChosen)
{
    // The card made here has the lowest rarity and the attribute Control, so bit 0 of both masks
    // has to be set for it to pass.
    const auto admits = [](int rarities, int attributes, int energies, int energy) {
        DigitalCard card = Named("Libero");
        card.Energy = energy;
        DigitalCardFilter filter;
        filter.RarityMask = rarities;
        filter.PersonalAttribMask = attributes;
        filter.EnergyMask = energies;
        return !filter.ShouldBeFiltered(card);
    };
    EXPECT_TRUE(admits(7, 31, 127, 9));
    EXPECT_TRUE(admits(1, 1, 64, 9));
    // Bit 6, worth 64, stands for an energy of 6 and more: 6 and 9 pass, 5 doesn't.
    EXPECT_TRUE(admits(1, 1, 64, 6));
    EXPECT_FALSE(admits(7, 31, 64, 5));
    // 63 has bits 0 to 5 only, so a card with energy 9 is left out.
    EXPECT_FALSE(admits(7, 31, 63, 9));
    // 6 lacks bit 0 of the rarities, and 30 below lacks bit 0 of the attributes.
    EXPECT_FALSE(admits(6, 31, 127, 0));
    EXPECT_FALSE(admits(7, 30, 127, 0));
}

class CardFilterPopupTest : public PlayerTest
{
protected:
    /// A tap on an option of a popup's group.
    static void Choose(QQuickItem* popup, const char* group, int option)
    {
        const auto* const choices = popup->property(group).value<OptionGroup*>();
        const auto* const content = choices->property("content").value<QQuickItem*>();
        // The option is the position among the group's children, counted from 0.
        qobject_cast<BaseButton*>(ChildObjects(content)[std::size_t(option)])->Press();
    }
    // Hides the Press of the base class, which is why the tests write PlayerTest::Press for
    // buttons that are no properties of the popup.
    static void Press(QQuickItem* popup, const char* button)
    {
        popup->property(button).value<BaseButton*>()->Press();
    }
};

TEST_F(CardFilterPopupTest, HandsOutWhatWasConfirmed)
{
    std::vector<DigitalCardFilter> applied;
    const auto open = [&] {
        // Each opening starts from the filter confirmed last, as the game would do it.
        DigitalCardFilterPopup::Open(applied.empty() ? DigitalCardFilter::Default : applied.back(),
                                     [&](DigitalCardFilter filter) { applied.push_back(filter); });
        return Popup<DigitalCardFilterPopup>();
    };
    DigitalCardFilterPopup* popup = open();
    popup->property("nameInput").value<InputField*>()->SetText("قاف");
    Choose(popup, "energyOptionGroup", 0);
    Choose(popup, "paOptionGroup", 4);
    Choose(popup, "rarityOptionGroup", 1);
    Press(popup, "confirmButton");
    ASSERT_EQ(applied.size(), 1u);
    EXPECT_EQ(applied[0].Name(), "قاف");
    // At first all options are chosen, and a tap takes one out: 127 - 1 = 126 for option 0, 31 -
    // 16 = 15 for option 4, and 7 - 2 = 5 for option 1.
    EXPECT_EQ(applied[0].EnergyMask, 126);
    EXPECT_EQ(applied[0].PersonalAttribMask, 15);
    EXPECT_EQ(applied[0].RarityMask, 5);
    for (const char* const event :
         {"Filter:Opened", "Filter:Confirmed", "FilterOption:Energy:1 1",
          "FilterOption:PersonalAttribute:Leadership 1", "FilterOption:Rarity:Advanced 1"})
        EXPECT_TRUE(IsReported(QStringLiteral("Menu:Deck:") + event)) << event;

    popup = open();
    // A reset changes only what the popup shows. Closing it hands out nothing, while confirming it
    // below hands out the default.
    PlayerTest::Press(popup, "ResetButton");
    PlayerTest::Press(popup, "CloseButton");
    EXPECT_EQ(applied.size(), 1u) << "closed without a word";
    popup = open();
    PlayerTest::Press(popup, "ResetButton");
    Press(popup, "confirmButton");
    EXPECT_EQ(applied.back(), DigitalCardFilter::Default);
}

TEST_F(CardFilterPopupTest, AsksForAnOrder)
{
    DigitalCardSort sort{ESortOrder::Ascending, EDigitalCardSortBy::Energy};
    DigitalCardSortPopup::Open(sort, [&](DigitalCardSort chosen) { sort = chosen; });
    Choose(Popup<DigitalCardSortPopup>(), "sortByOptionGroup", 4);
    Press(Popup<DigitalCardSortPopup>(), "confirmButton");
    // Only the field to sort by was tapped, so the order stays ascending.
    EXPECT_EQ(sort, (DigitalCardSort{ESortOrder::Ascending, EDigitalCardSortBy::Defense}));
    EXPECT_TRUE(IsReported("Menu:Deck:SortOption:Defense 1"));

    DigitalCardSortPopup::Open(sort, [&](DigitalCardSort chosen) { sort = chosen; });
    // The sort is no longer the default by now, so the reset has something to undo.
    PlayerTest::Press(Popup<DigitalCardSortPopup>(), "ResetButton");
    Press(Popup<DigitalCardSortPopup>(), "confirmButton");
    EXPECT_EQ(sort, DigitalCardSort::Default);
}

TEST_P(PictureTest, CardFilter)
{
    OpenHome();
    DigitalCardFilterPopup::Open(DigitalCardFilter::Default, {});
    Take("card-filter");
    // Popups pile up, so the old one is removed before the next picture is taken.
    UIManager::Instance()->ClearPopupStack();

    DigitalCardFilter filter;
    filter.SetName("آرمان قاف‌نشین");
    // A mask of 4 leaves one rarity, 3 the first two attributes, and 96 = 32 + 64 the two highest
    // energies.
    filter.RarityMask = 4;
    filter.PersonalAttribMask = 3;
    filter.EnergyMask = 96;
    DigitalCardFilterPopup::Open(filter, {});
    Take("card-filter-narrow");
    UIManager::Instance()->ClearPopupStack();

    DigitalCardSortPopup::Open({ESortOrder::Descending, EDigitalCardSortBy::Attack}, {});
    Take("card-sort");
}

}
