/*
 * Checks the printed cards from the catalogue to the album: which cards exist, who may redeem a
 * code, and what a redeemed card adds to the score and the contests. Redeem goes through the
 * server's interface for the account of the current Token, while CodeOf picks a suitable code
 * straight from the catalogue. Some tests also reach into the served state to create a second
 * account or to give cards directly.
 */
#include "EconomyTest.h"

#include "Catalogue/Catalogue.h"
#include "Catalogue/Printed/PrintedCards.h"
#include "Catalogue/Printed/PrintedCodes.h"
#include "Economy/RoadDTO.h"

#include <QRegularExpression>

using namespace LocalServer;
using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Cards;
using enum RedeemResp::EStatus;

namespace {

class PrintedCardTests : public EconomyTest
{
protected:
    // Returns the parsed body and leaves the HTTP status aside, so refusals are told by the Status
    // field.
    RedeemResp Redeem(const QString& code)
    {
        const QByteArray body = R"({"code": ")" + code.toUtf8() + R"("})";
        return JsonHelper::DeserializeUTF8<RedeemResp>(Send("PUT", "cards/redeem", body).Body);
    }

    /// A free code of the kind.
    static const Catalogue::PrintedCode& CodeOf(ERedeemType type, int place = 0)
    {
        // The place is counted down only at codes of the wanted type: place 1 passes over the
        // first match and returns the second. Whether a code has been redeemed is not checked; it
        // is free as long as the test has not used it.
        for (const Catalogue::PrintedCode& code : Catalogue::PrintedCodes())
            if (code.Worth.Type == type && place-- == 0) return code;
        throw Exception("There is none.");
    }
};

}

TEST_F(PrintedCardTests, HaveEveryKindYearAndPostAndEachFootballerOfTheBattles)
{
    // An empty list of ids asks for all cards.
    const HttpAnswer all = Send("POST", "cards/info", R"({"id": []})");
    const auto catalogue = JsonHelper::DeserializeUTF8<InfoResp>(all.Body);
    std::set<QString> codes, names, groups;
    std::set<EPlayerPost> posts;
    for (const auto& card : catalogue.GetAllCards()) {
        codes.insert(card->Id);
        names.insert(card->Name);
        // The three characters behind the first one: "X23B2101" gives "23B".
        groups.insert(card->Id.mid(1, 3));
        EXPECT_FALSE(card->Description.isEmpty());
    }
    for (const auto& player : *catalogue.Players) posts.insert(player->Post());
    // Equal sizes show that no id occurs twice.
    EXPECT_EQ(codes.size(), catalogue.GetAllCards().size());
    EXPECT_EQ(groups,
              (std::set<QString>{"23B", "23A", "23P", "23W", "24B", "24A", "24P", "25B", "25A", "25P"}));
    EXPECT_EQ(posts.size(), 4u);
    for (const DigitalCard& card : Catalogue::Cards()) EXPECT_TRUE(names.contains(card.Name));
    for (const bool isMissing :
         {catalogue.Coaches->empty(), catalogue.Journals.empty(), catalogue.Staffs.empty(),
          catalogue.Stadiums.empty(), catalogue.Referees.empty(), catalogue.Boosters.empty()})
        EXPECT_FALSE(isMissing);

    const auto named = JsonHelper::DeserializeUTF8<InfoResp>(
        Send("POST", "cards/info", R"({"id": ["X23B2101", "X24B0101"]})").Body);
    EXPECT_EQ(named.GetAllCards().size(), 2u);
}

TEST_F(PrintedCardTests, AreRedeemedOnceByWhoeverComesFirst)
{
    const auto& [code, worth] = CodeOf(ERedeemType::Single);
    const RedeemResp redeemed = Redeem(code);
    EXPECT_EQ(redeemed.Status, Success);
    EXPECT_EQ(redeemed.CardId, worth.CardId);
    EXPECT_EQ(Redeem(code).Status, AlreadyUsedByUser);
    // Built from permitted letters only, so it is refused for being unknown and not for its form.
    EXPECT_EQ(Redeem("ABCDEFGHKL").Status, NotExists);

    // Requests from here on come from a new account, for which the same code has a different
    // answer.
    Token = Served.Players.NewToken(Served.Players.Create()).toUtf8();
    EXPECT_EQ(Redeem(code).Status, AlreadyUsedByAnotherUser);
    EXPECT_TRUE(Get<AlbumResp>("cards/album").Items.empty());
}

TEST_F(PrintedCardTests, FillTheAlbumAndCountEverywhere)
{
    const RedeemResp pack = Redeem(CodeOf(ERedeemType::Multi).Code);
    EXPECT_EQ(pack.Type, ERedeemType::Multi);
    // The id of a pack is not the id of a card; its cards are listed in More.
    EXPECT_EQ(Catalogue::FindPrintedCard(pack.CardId), nullptr);
    // Gives the same cards a second time, so that the album holds two of each: one from the pack
    // and one from here.
    Give({.PrintedCards = pack.More});
    const auto album = Get<AlbumResp>("cards/album").Items;
    EXPECT_EQ(album.size(), pack.More.size());
    int score = 0;
    for (const QString& card : pack.More) {
        EXPECT_EQ(*album.Find(card), 2);
        // Both copies count, each with the score found under its rarity.
        score += 2 * Numbers().RedeemScores[int(Catalogue::FindPrintedCard(card)->Rarity())];
    }
    const auto road = Get<RoadDTO<VipLevelDTO>>("roads/vip");
    EXPECT_EQ(road.UserCurrentScore, score);
    EXPECT_GT(road.UserLevel, 1);
    const auto points = *Numbers().ContestPoints.Find(EOlvexShowEventActions::CardRedeemed);
    const auto contests = Served.Economies.Of(Player.Id).Contests;
    EXPECT_FALSE(contests.empty());
    // Points come only from redeeming: a pack of five cards earns five times the points, although
    // the album holds ten.
    for (const ContestEntry& contest : contests)
        EXPECT_EQ(contest.Points, points->WorldCupWeekly * int(pack.More.size()));
}

TEST_F(PrintedCardTests, HaveCodesThatACameraReads)
{
    std::set<QString> codes;
    std::set<EMultiRedeemSubType> packs;
    for (const auto& [code, worth] : Catalogue::PrintedCodes()) {
        codes.insert(code);
        // The permitted letters leave out I, J, O and Q.
        EXPECT_TRUE(QRegularExpression("^[A-HK-NPR-Z]{10}$").match(code).hasMatch()) << qPrintable(code);
        if (worth.Type == ERedeemType::Multi) packs.insert(worth.SubType);
    }
    EXPECT_EQ(codes.size(), Catalogue::PrintedCodes().size());
    EXPECT_EQ(packs.size(), 4u);

    const QStringList free = Served.PrintedCodes.FreeCodes(3);
    Redeem(free.front());
    const QStringList stillFree = Served.PrintedCodes.FreeCodes(3);
    // Still three, so another code has moved up for the redeemed one.
    EXPECT_EQ(stillFree.size(), 3u);
    EXPECT_THAT(stillFree, testing::Not(testing::Contains(free.front())));
}
