/*
 * Checks how card records are read from JSON and what is worked out from them: image addresses,
 * rarity, year, sort value and kind. Album cards come as one list for each kind, which GetAllCards
 * joins into a single sequence. An id such as X24A0007 carries the year in its second and third
 * characters and the rarity in its fourth. Digital cards are instead looked up by number in the
 * static DigitalCard::CurrentCatalogue, which the DigitalCardTest fixture fills before a test and
 * clears after it.
 */
#include "Cards/AlbumCardType.h"
#include "RecordJson.h"
#include "RestAPI/CardsRecords.h"

using namespace testing;

namespace OlvexApp {

using RestAPI::Cards::InfoResp;

// The lists stand in the reverse of the order GetAllCards gives, so a result that merely followed
// the text would fail. The second player has no scores.
static const QByteArray WholeCatalogue = R"({
    "boosters": [{"id": "X23P0421"}],
    "referees": [{"id": "X24B0006", "scores": {"redCardAverage": 0.30, "decisiveness": 4}}],
    "stadiums": [{"id": "X23P0420"}],
    "staffs": [{"id": "X24B0004", "scores": {"vision": 3, "overall": 9}}],
    "journals": [{"id": "X23B0003"}],
    "coaches": [{"id": "X24A0002", "name": "<b>Omid</b>", "tactic": "<i>Press</i>", "scores": {"overall": 77}}],
    "players": [{"id": "X24A0007", "name": "Zed", "post": "Midfielder", "scores": {"overall": 81}},
                {"id": "X23B0001", "name": "alpha", "post": "Forward"}]
})";

TEST(Card, CatalogueGivesItsKindsInTheirOrder)
{
    const auto cards = JsonHelper::DeserializeUTF8<InfoResp>(WholeCatalogue).GetAllCards();
    QStringList thumbnails;
    for (const auto& card : cards) thumbnails += card->ThumbnailAddr();
    // The year becomes a folder, 24 giving 2024, but the player and the stadium of 23 have neither
    // folder nor year: X23B0001 turns into XB0001. The journal and the booster of 23 keep both.
    EXPECT_THAT(thumbnails, ElementsAre("thumbnails/2024/X24A0007.png", "thumbnails/XB0001.png",
                                        "thumbnails/2024/X24A0002.png", "thumbnails/2023/X23B0003.png",
                                        "thumbnails/2024/X24B0004.png", "thumbnails/XP0420.png",
                                        "thumbnails/2024/X24B0006.png", "thumbnails/2023/X23P0421.png"));

    std::vector<int> overall;
    for (const auto& card : cards)
        if (const auto* role = dynamic_cast<const RoleCard*>(card.get())) overall.push_back(role->Overall());
    // Five of the eight cards are RoleCards. The player without scores counts as 0, and the 9 in
    // the staff's scores does not come through.
    EXPECT_THAT(overall, ElementsAre(81, 0, 77, 0, -1));
    EXPECT_EQ(dynamic_cast<const PlayerCard&>(*cards[0]).Post(), EPlayerPost::Midfielder);
    const auto& coach = dynamic_cast<const CoachCard&>(*cards[2]);
    EXPECT_EQ(coach.Name + ' ' + coach.Tactic, "Omid Press");
    EXPECT_EQ(dynamic_cast<const RefereeCard&>(*cards[6]).Scores.RedCardAverage, Decimal("0.3"));
    EXPECT_EQ(dynamic_cast<const PlayerCard&>(*cards[1]).FigureImageAddr(), "figures/XB0001.png");
}

TEST(Card, BadDataIsAnErrorThatNamesTheCard)
{
    // Returns a callable instead of reading at once, so that the exception is thrown inside
    // MessageOf.
    const auto read = [](const char* json) {
        return [json] { JsonHelper::DeserializeUTF8<InfoResp>(json).GetAllCards(); };
    };
    // The empty coaches list makes sure that the incomplete player, not a missing list, is what
    // fails.
    EXPECT_THAT(MessageOf(read(R"({"players": [{"id": "X24A0007"}], "coaches": []})")),
                HasSubstr("X24A0007"));
    EXPECT_THAT(MessageOf(read(R"({"coaches": []})")), HasSubstr("players"));
    EXPECT_THAT(MessageOf(read(R"({"players": []})")), HasSubstr("coaches"));

    JournalCard card;
    card.Id = "X24Z0001";
    EXPECT_THAT(MessageOf([&] { card.Rarity(); }), StrEq("Wrong Rarity for id 'X24Z0001'"));
    // For the same id with the unknown letter Z, Rarity throws while HasRarity just answers false.
    EXPECT_FALSE(card.HasRarity(ECardRarity::Premium));
    card.Id = "X24P0001";
    // P is a valid rarity, so here it is the missing name that leaves the card without a sort
    // value.
    EXPECT_THAT(MessageOf([&] { card.GetSortValue(); }), HasSubstr("X24P0001"));
    card.Id = "X2";
    // Year and Rarity read fixed positions of the id, which a text of two characters does not
    // have.
    EXPECT_THROW(card.Year(), ArgumentOutOfRangeException);
    EXPECT_THROW(card.Rarity(), ArgumentOutOfRangeException);
}

TEST(Card, TellsItsKind)
{
    const auto cards = JsonHelper::DeserializeUTF8<InfoResp>(WholeCatalogue).GetAllCards();
    QStringList kinds;
    for (const auto& card : cards) kinds += StringIds::Gallery::GetAlbumCardTypeId(card.get());
    EXPECT_THAT(kinds,
                ElementsAre("album_card_type_player", "album_card_type_player", "album_card_type_coach",
                            "album_card_type_journal", "album_card_type_staff", "album_card_type_stadium",
                            "album_card_type_referee", "album_card_type_booster"));
    // A null card is not an error; it gets the id of a player.
    EXPECT_EQ(StringIds::Gallery::GetAlbumCardTypeId(nullptr), "album_card_type_player");
}

TEST(Card, RareCardsComeFirstThenNames)
{
    const auto valueOf = [](const char* code, const char* name) {
        JournalCard card;
        card.Id = code;
        card.Name = name;
        return card.GetSortValue();
    };
    // Rarity P adds 200000000, A adds 100000000 and B nothing, so rarity outweighs the name. The
    // rest fits 1000 minus the code of the first letter in lower case: 1000 - 97 = 903 for "alpha"
    // and 1000 - 122 = 878 for "Zed". Higher values come first, which puts a before z.
    EXPECT_EQ(valueOf("X24P0001", "alpha"), 200000903);
    EXPECT_EQ(valueOf("X24A0001", "Zed"), 100000878);
    EXPECT_EQ(valueOf("X24B0001", "Zed"), 878);
    // The letter W weighs the same as B here, and the year QQ, which is not a number, reads as 23.
    EXPECT_EQ(valueOf("XQQW0001", "Zed"), 878);
    EXPECT_EQ(Card::ParseCardYear("XQQW0001"), 23);
}

class DigitalCardTest : public Test
{
protected:
    DigitalCardTest()
    {
        const auto catalogue = std::make_shared<DigitalCard::Catalogue>();
        for (const int id : {5, 6}) {
            const auto card = std::make_shared<DigitalCard>();
            card->Id = id;
            card->Name = "Müller";
            // These cards are built by hand and not by the deserializer, so this step has to be
            // called here.
            card->OnDeserialized();
            (*catalogue)[id] = card;
        }
        DigitalCard::CurrentCatalogue = catalogue;
    }
    // The catalogue is static and would otherwise still be there for tests that run later.
    ~DigitalCardTest() override { DigitalCard::CurrentCatalogue = nullptr; }
};

TEST_F(DigitalCardTest, IsFoundByItsId)
{
    const auto cards = DigitalCard::Get({5, 999, 6});
    ASSERT_EQ(cards.size(), 3u);
    EXPECT_EQ(cards[0]->ToString(), "[5] Müller");
    // An unknown id leaves a null in its place, so the results line up with the ids asked for.
    EXPECT_EQ(cards[1], nullptr);
    EXPECT_EQ(cards[2], DigitalCard::Get(6));
    DigitalCard::CurrentCatalogue = nullptr;
    EXPECT_EQ(DigitalCard::Get(5), nullptr);
}

TEST_F(DigitalCardTest, TakesWhatABattleKnowsIntoACopy)
{
    BattleEngine::CardInfoDto battle;
    battle.DeployEnergyCost = 1;
    battle.AttackValue = 2;
    battle.DefenseValue = 3;
    battle.AssistValue = 4;
    battle.PersonalAttribute = EPersonalAttrib::Power;
    const auto card = DigitalCard::Get(5, &battle);
    // The extra parentheses keep the macro from splitting its arguments at the commas between the
    // braces.
    EXPECT_THAT((std::vector{card->Energy, card->Attack, card->Defense, card->Assist}),
                ElementsAre(1, 2, 3, 4));
    EXPECT_EQ(card->PersonalAttribute, EPersonalAttrib::Power);
    EXPECT_EQ(card->NameUnaccent, "Muller");
    // The two are equal although Attack is 2 in one and 0 in the other, so equality does not cover
    // the values a battle sets.
    EXPECT_EQ(*card, *DigitalCard::Get(5));
    // The catalogue's card is shared by later lookups, so the battle's values must not be written
    // into it.
    EXPECT_EQ(DigitalCard::Get(5)->Attack, 0);
}

TEST(DigitalCard, RecordsHaveTheirNamesInJson)
{
    ExpectJson<DigitalCard>(
        R"({"id":1,"rarity":2,"name":"a","energy":3,"post":4,"attack":5,"defense":6,"assist":7,)"
        R"("personalAttribute":8,"trait":9,"abilities":[{"trigger":1,"ability":2,"stat":3,"targetSelf":true,)"
        R"("positionalTarget":4,"selfRelativeTarget":null,"opponentRelativeTarget":null,"duration":1,)"
        R"("durationValue":2,"energy":null}],"flag":"f","club":"c","league":"l"})");
    ExpectJson<RestAPI::DigitalCards::LibraryResp>(R"({"ids":[{"id":1,"obtainedDate":5}]})");
    ExpectJson<PlayerCard>(
        R"({"id":"X24A0007","name":"n","description":"d","videoLink":"v","flag":"f","club":"c",)"
        R"("league":"l","variation":29,"post":"Forward","shirtNumber":7,)"
        R"("scores":{"attack":1,"defense":2,"control":3,"overall":4}})");
}

TEST(DigitalCard, KnowsItsRarityAndWhetherItKeepsTheGoal)
{
    const auto read = [](const char* json) { return JsonHelper::DeserializeUTF8<DigitalCard>(json); };
    // The numbers start at 1 for Basic; a 0 reads as Advance and does not throw.
    EXPECT_EQ(read(R"({"rarity": 0})").Rarity(), EDigitalCardRarity::Advance);
    EXPECT_EQ(read(R"({"rarity": 1})").Rarity(), EDigitalCardRarity::Basic);
    EXPECT_EQ(read(R"({"rarity": 3})").Rarity(), EDigitalCardRarity::Premium);
    const DigitalCard keeper =
        read(R"({"trait": 3, "defense": 8, "abilities": [{"ability": 4, "trigger": 1}]})");
    // The keeper blocks with its defense of 8, while the same defense without the trait and the
    // ability gives 0.
    EXPECT_EQ(keeper.ShotBlockingValue(), 8);
    EXPECT_EQ(keeper.Abilities.at(0).Function, BattleEngine::FunctionType::BoostDefense);
    EXPECT_EQ(read(R"({"defense": 8})").ShotBlockingValue(), 0);
}

}
