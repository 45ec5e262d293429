/*
 * Checks the popups that show a card enlarged, alone, in a list or within a draft's buckets, and
 * the popup of a draft's rewards. The fixture installs a catalogue of five plain cards, to which a
 * test may add more. Tests press the buttons to the previous and next card and describe what is
 * visible as short texts, such as the ways that are open or the tabs that are there. The picture
 * tests at the end use the game's own catalogue and draw the popups in their different modes.
 */
#include "Account/UserProfile.h"
#include "Cards/TaggedText.h"
#include "Collection/Draft/DraftRewardInfoGroupView.h"
#include "Collection/Draft/DraftRewardInfoPopup.h"
#include "Collection/Draft/DraftingBucketInspectPopup.h"
#include "Collection/Draft/DraftingCardInspectPopup.h"
#include "Events/DraftEventViewModel.h"
#include "PictureTest.h"
#include "PlayerTest.h"
#include "Widgets/ChildObjects.h"
#include "Widgets/SimpleRewardView.h"

#include <QQmlListReference>

using namespace BattleEngine;
using namespace testing;

namespace OlvexApp {

using Action = DigitalCardInspectPopup::ActionType;
using Inspected = std::pair<int, Action>;

// An ability that the game can put into words. The test of the tabs uses it as it stands, and once
// with a target that has no words.
static const Ability Boost{.Trigger = TriggerType::OnDeploy,
                           .Function = FunctionType::BoostAttack,
                           .Stat = 2,
                           .TargetSelf = true,
                           .SelfRelativeTarget = MyTeamRelative::Self};

class CardInspectTest : public GameTest
{
protected:
    CardInspectTest()
    {
        Open("");
        // The global pointer and the member share one catalogue, so cards added later are seen by
        // the popups at once.
        DigitalCard::CurrentCatalogue = m_Catalogue;
        for (int id = 1; id <= 5; ++id) Add({.Id = id, .PersonalAttribute = EPersonalAttrib::Speed});
    }
    ~CardInspectTest() override { DigitalCard::CurrentCatalogue = nullptr; }

    // A card with an id that is already there replaces the old one.
    void Add(const DigitalCard& card) { (*m_Catalogue)[card.Id] = std::make_shared<DigitalCard>(card); }

    /// The visible buttons: "<" leads to the previous card, ">" to the next one.
    static std::string Ways(const std::array<BaseButton*, 2>& buttons)
    {
        return std::string(buttons[0]->isVisible() ? "<" : "") + (buttons[1]->isVisible() ? ">" : "");
    }
    static std::string Ways(const DigitalCardInspectPopup* popup) { return Ways(popup->NavButtons()); }
    static bool Shows(const QQuickItem* popup, const char* part)
    {
        return popup->property(part).value<QQuickItem*>()->isVisible();
    }
    static std::string Place(const QQuickItem* popup)
    {
        // The place counts from 1: the last of five cards is 5/5.
        const auto* const place = popup->property("fraction").value<FractionUI*>();
        return std::to_string(place->Numerator()) + "/" + std::to_string(place->Denominator());
    }

    const std::shared_ptr<DigitalCard::Catalogue> m_Catalogue = std::make_shared<DigitalCard::Catalogue>();
};

TEST_F(CardInspectTest, ShowsACardAlone)
{
    DigitalCardInspectPopup::OpenSimple(3);
    const auto* const popup = UIManager::Instance()->GetPopup<DigitalCardInspectPopup>();
    EXPECT_EQ(Ways(popup), "");
    EXPECT_FALSE(Shows(popup, "modePanel"));
    EXPECT_FALSE(Shows(popup, "fraction"));
    // A tap beside the card closes the popup.
    popup->Backdrop()->Press();
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(CardInspectTest, GoesThroughAListAndActsOnTheCardInSight)
{
    std::vector<Inspected> accepted;
    const auto open = [&](int card) {
        // GetModeAndDescForCard overrules the mode given above it: card 4 is accepted as
        // ReplaceGK, though the popup was opened with Add. The other cards get Desc, which is a
        // message without a button.
        return DigitalCardInspectPopup::Open(
            {.Mode = Action::Add,
             .Info = {card},
             .List = {{1}, {2}, {3, true}, {4}, {5}},
             .GetModeAndDescForCard =
                 [](int id) { return std::pair(id == 4 ? Action::ReplaceGK : Action::Desc, QString()); },
             .OnAccept = [&](int id, Action mode) { accepted.emplace_back(id, mode); }});
    };
    DigitalCardInspectPopup* popup = open(5);
    // Opened at the end of the list, so there is no way forward.
    EXPECT_EQ(Ways(popup), "<");
    EXPECT_EQ(Place(popup), "5/5");
    popup->NavButtons()[0]->Press();
    EXPECT_EQ(Ways(popup), "<>");
    EXPECT_EQ(Place(popup), "4/5");
    // Only the buttons of the current mode are visible. Pressing them has to report the card in
    // sight, 4, and not the 5 that the popup was opened with, and has to close the popup.
    for (BaseButton* const button : popup->AcceptButtons())
        if (button->isVisible()) button->Press();
    EXPECT_THAT(accepted, ElementsAre(Inspected(4, Action::ReplaceGK)));
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);

    popup = open(2);
    popup->NavButtons()[0]->Press();
    // One step back from card 2 is the first card, so only the way forward is left.
    EXPECT_EQ(Ways(popup), ">");
    EXPECT_TRUE(Shows(popup, "modePanel")) << "a message alone";
    EXPECT_THAT(popup->AcceptButtons(), Each(Property(&QQuickItem::isVisible, false)));
}

TEST_F(CardInspectTest, CanGoOnWhileTheFirstCardStillGrows)
{
    DigitalCardInspectPopup* const popup =
        DigitalCardInspectPopup::Open({.Info = {1}, .List = {{1}, {2}, {3}}});
    const auto* const stage = popup->property("stage").value<CardStage*>();
    // Two short steps, so that the presses come while the card is still moving. At card 3 the
    // button is gone, hence the check before pressing.
    for (const double seconds : {0.1, 0.1, 1.0}) {
        Frames::Step(seconds);
        if (popup->NavButtons()[1]->isVisible()) popup->NavButtons()[1]->Press();
    }
    Frames::Step(1);
    EXPECT_EQ(stage->CardItem()->CardID(), 3);
    // The three movements have to reach their end at 1. A movement broken off by a press would
    // stay somewhere below.
    for (const char* const part : {"growth", "unfolding", "arrival"})
        EXPECT_EQ(stage->property(part).toDouble(), 1) << part;
}

/// Which tabs are there, and the open one in brackets.
static std::string Tabs(DigitalCardInspectPopup* popup)
{
    const auto* const info = FindComponent<DigitalCardInfoUI>(popup);
    const int chosen = info->property("tabGroup").value<BooleanObjectGroup*>()->ActiveIndex();
    // QQmlListReference takes only an object that isn't const. The list is merely read here.
    const QQmlListReference buttons(const_cast<DigitalCardInfoUI*>(info), "tabItems");
    std::string tabs;
    for (int i = 0; i < 4; ++i) {
        // Tab i is named by the letter at position i, so the letters have to follow the order of
        // tabItems.
        const std::string name(1, "ATPN"[i]);
        if (qobject_cast<QQuickItem*>(buttons.at(i))->isVisible())
            tabs += i == chosen ? "[" + name + "]" : name;
    }
    return tabs;
}

TEST_F(CardInspectTest, TellsWhatThereIsToTell)
{
    const auto tabs = [this](TraitType trait, EPersonalAttrib attribute, std::vector<Ability> abilities) {
        // Card 9 is replaced on each call, so every line below looks at a card of its own making.
        Add({.Id = 9, .PersonalAttribute = attribute, .Trait = trait, .Abilities = std::move(abilities)});
        return Tabs(DigitalCardInspectPopup::Open({.Info = {9}}));
    };
    using enum EPersonalAttrib;
    // A needs an ability, T a trait and P an attribute, while N is there for every known card. The
    // first tab present is the open one: without abilities it is T, without a trait P.
    EXPECT_EQ(tabs(TraitType::Fast, Power, {Boost}), "[A]TPN");
    EXPECT_EQ(tabs(TraitType::Fast, Power, {}), "[T]PN");
    EXPECT_EQ(tabs(TraitType::None, Power, {}), "[P]N");
    // Values for which the game has no texts.
    EXPECT_EQ(tabs(TraitType::Fast | TraitType::Range, Power, {}), "[P]N");
    // Two attributes at once are one value without a text, so the tab is left out as if there were
    // none.
    EXPECT_EQ(tabs(TraitType::None, Power | Speed, {}), "[N]");
    EXPECT_EQ(tabs(TraitType::None, None, {Boost}), "[A]N");
    Ability strange = Boost;
    // One part of an ability without a text is enough to lose the tab.
    strange.SelfRelativeTarget = MyTeamRelative(99);
    EXPECT_EQ(tabs(TraitType::None, Power, {strange}), "[P]N");

    EXPECT_EQ(Tabs(DigitalCardInspectPopup::Open({.Mode = Action::Remove, .Info = {77}})), "")
        << "the catalogue lacks it";
}

class DraftPopupTest : public CardInspectTest
{
protected:
    static DraftingDeck::OptionGroup Bucket(int id, std::vector<int> cards)
    {
        // Only the id matters for these tests; the other fields of the bucket keep their defaults.
        return {std::make_shared<DraftBucket>(DraftBucket{.Id = id}), std::move(cards)};
    }
    static std::string Ways(const DraftingBucketInspectPopup* popup)
    {
        return CardInspectTest::Ways(popup->property("stage").value<CardStage*>()->NavButtons());
    }
    static void Go(const DraftingBucketInspectPopup* popup, int way)
    {
        // Way 0 leads back and way 1 forward.
        popup->property("stage").value<CardStage*>()->NavButtons()[std::size_t(way)]->Press();
    }
    /// The enlarged card, or 0.
    static int Card(const DraftingBucketInspectPopup* popup)
    {
        const DigitalCardItem* const card = popup->property("stage").value<CardStage*>()->CardItem();
        return card->isVisible() ? card->CardID() : 0;
    }
};

TEST_F(DraftPopupTest, OffersBuckets)
{
    std::vector<int> accepted;
    const auto open = [&] {
        // The index counts from 0, so the popup opens at bucket 12, with its last card enlarged.
        return DraftingBucketInspectPopup::Open(
            {.BucketIndex = 1,
             .CardId = 4,
             .Buckets = {Bucket(11, {}), Bucket(12, {2, 3, 4}), Bucket(13, {5, 1, 2})},
             .OnAccept = [&](int bucket) { accepted.push_back(bucket); }});
    };
    DraftingBucketInspectPopup* popup = open();
    EXPECT_EQ(Card(popup), 4);
    EXPECT_EQ(Ways(popup), "<>");
    Go(popup, 1);
    // The ways lead from bucket to bucket, not from card to card: after 4 comes 5, the first card
    // of bucket 13.
    EXPECT_EQ(Card(popup), 5);
    EXPECT_EQ(Ways(popup), "<");
    qobject_cast<BaseButton*>(QQmlListReference(popup, "buttons").at(0))->Press();
    // What is handed out is the id of the bucket in sight, not its index 2.
    EXPECT_THAT(accepted, ElementsAre(13));

    popup = open();
    Go(popup, 1);
    Go(popup, 0);
    // Back in bucket 12, its first card is enlarged and not the 4 from the opening.
    EXPECT_EQ(Card(popup), 2);
    Go(popup, 0);
    EXPECT_EQ(Card(popup), 0) << "a bucket without cards";
    EXPECT_EQ(Ways(popup), ">");
}

using DraftRewardsTest = PlayerTest;

TEST_F(DraftRewardsTest, StandInARowForEachGroupOfRanks)
{
    const auto rows = [](const DraftRewardInfoPopup* popup) {
        return ChildObjects(popup->property("rewardGroupsRoot").value<QQuickItem*>());
    };
    // The titles are compared as readable text, so the translations have to be there before the
    // popup opens.
    ResultOf(Localization::Instance()->LoadTranslations());
    EXPECT_THAT(rows(DraftRewardInfoPopup::Open()), IsEmpty()) << "without an event";

    const auto draft = std::make_shared<DraftEventViewModel>();
    draft->EventData = std::make_shared<DraftEvent>();
    // The amounts left out are 0. Such rewards must not appear in the row.
    draft->EventData->RewardGroups = {
        std::make_shared<DraftRewardGroup>(
            DraftRewardGroup{.FromRank = 1, .ToRank = 1, .GemRewardCount = 50}),
        std::make_shared<DraftRewardGroup>(
            DraftRewardGroup{.FromRank = 4, .ToRank = 10, .GoldRewardCount = 100, .TokenARewardCount = 5})};
    m_Player->Economy->DraftEventViewModel = draft;

    std::vector<std::string> texts;
    for (const QQuickItem* const row : rows(DraftRewardInfoPopup::Open())) {
        texts.push_back(row->property("title").toString().toStdString());
        for (QQuickItem* const reward : ChildObjects(row->property("rewardsRoot").value<QQuickItem*>()))
            texts.back() += " " + qobject_cast<SimpleRewardView*>(reward)->Amount().toStdString();
    }
    // A group of a single rank names one number, and a wider one names both ends. The second row
    // has two rewards, in the order of gold and token.
    EXPECT_THAT(texts, ElementsAre("رتبهٔ 1 x50", "رتبهٔ 4 تا 10 x100 x5"));
}

static std::vector<DigitalCardInspectInfo> WholeCatalogue()
{
    std::vector<DigitalCardInspectInfo> list;
    // Every card whose id can be divided by 3 gets the mark, so that the pictures show both kinds:
    // 9 has it, 10 hasn't.
    for (const auto& [id, card] : *DigitalCard::CurrentCatalogue) list.push_back({id, id % 3 == 0});
    return list;
}

TEST_P(PictureTest, CardInspect)
{
    OpenHome();
    // The fixed positions used below reach up to 80, so the catalogue has to hold more cards than
    // that.
    const auto list = WholeCatalogue();
    const auto take = [&](Action mode, std::size_t card, const char* desc = "") {
        DigitalCardInspectPopup::Open(
            {.Mode = mode, .Desc = Translate(desc), .Info = list[card], .List = list});
        // The mode names the picture, so Add gives card-inspect-add. A mode taken twice would use
        // the same name again.
        Take("card-inspect-" + EnumName(mode).toLower());
        UIManager::Instance()->ClearPopupStack();
    };
    take(Action::None, 0);
    take(Action::Desc, 1, "msg_deck_player_is_full");
    take(Action::Add, 9);
    take(Action::Remove, 17);
    take(Action::ReplaceGK, 25, "msg_deck_replace_goalkeeper");

    DigitalCardInspectPopup* const popup = DigitalCardInspectPopup::Open({.Info = list[80]});
    FindComponent<BooleanObjectGroup>(popup)->SetActiveObject(DigitalCardInfoUI::TabIndex_Hint);
    Take("card-inspect-numbers");
    // Its gold dust has been hidden so far.
    popup->SetInspectInfo(list.back());
    Take("card-inspect-premium");
    const auto* const words = FindComponent<TaggedText>(popup);
    // One popup is reused for the whole catalogue. The implicit height is what the words need,
    // whatever room they are given, so a card with too long a text is found by its id.
    for (const auto& card : list) {
        popup->SetInspectInfo(card);
        EXPECT_LE(words->implicitHeight(), 210) << "of card " << card.CardID;
    }
}

TEST_P(PictureTest, CardInspectMoves)
{
    OpenHome();
    auto* const menu = UIManager::Instance()->SetMenu("CardCellsMenu", false);
    auto* const cell = FindComponent<DigitalCardItem>(menu);
    const auto list = WholeCatalogue();
    // The cell gets the same card as the popup, which is told of it as the one that was tapped.
    cell->SetCard(list[4].CardID);
    const auto open = [&] {
        return DigitalCardInspectPopup::Open({.Info = list[4], .List = list, .TappedCard = cell});
    };
    DigitalCardInspectPopup* const popup = open();
    Draw("card-inspect-has-grown");
    popup->NavButtons()[1]->Press();
    Draw("card-inspect-goes-on", 0.1);
    popup->Close();
    // Its pictures are there by now.
    open();
    Draw("card-inspect-grows", 0.1);
}

TEST_P(PictureTest, DraftPopups)
{
    OpenHome();
    const auto list = WholeCatalogue();
    // The card stands in the middle of three, so that both ways are drawn.
    DraftingCardInspectPopup::Open(
        {.Mode = Action::Add, .Info = list[70], .List = {list[69], list[70], list[71]}});
    Take("draft-card");
    UIManager::Instance()->ClearPopupStack();

    const DraftBucket bucket{.Id = 1, .Name = "دیوار دفاعی"};
    const DraftingDeck::OptionGroup group{std::make_shared<DraftBucket>(bucket),
                                          {list[20].CardID, list[42].CardID, list[64].CardID}};
    // The same bucket three times is enough to give the middle one a neighbour on either side.
    DraftingBucketInspectPopup::Open(
        {.BucketIndex = 1, .CardId = list[42].CardID, .Buckets = {group, group, group}});
    Take("draft-bucket");
    UIManager::Instance()->ClearPopupStack();

    const auto draft = std::make_shared<DraftEventViewModel>();
    draft->EventData = std::make_shared<DraftEvent>();
    for (const int rank : {1, 2, 3, 4, 11, 101}) {
        // The pay falls with the rank, and the whole divisions let small rewards vanish. Rank 4
        // reaches to 40 and gets 250, 2500, 125, 12 and 1; rank 101 reaches to 1010 and gets 9,
        // 90, 4, 0 and 0. The values are given by position, so they depend on the order of the
        // struct's fields.
        const int pay = 1000 / rank;
        draft->EventData->RewardGroups.push_back(std::make_shared<DraftRewardGroup>(DraftRewardGroup{
            rank, rank < 4 ? rank : 10 * rank, pay, 10 * pay, pay / 2, pay / 20, pay / 200}));
    }
    // The popup is opened without arguments and takes the event from the profile, so the event has
    // to be in place before.
    UserProfile::Current()->Economy->DraftEventViewModel = draft;
    DraftRewardInfoPopup::Open();
    Take("draft-rewards");
}

}
