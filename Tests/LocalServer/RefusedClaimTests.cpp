/*
 * Sends claims and purchases that the server has to turn down, and checks that each gets status
 * 400 with a fitting reason and leaves the stored economy as it was. The test first makes the
 * successful claims that some refusals depend on, then empties the gold, and only then takes the
 * saved record as the reference for a table of bad requests. Since no row may change the record,
 * the rows don't depend on each other.
 */
#include "EconomyTest.h"

#include "Economy/DailyCycle.h"

using namespace LocalServer;
using namespace OlvexApp;
using testing::ContainsRegex;

namespace {

class RefusedClaimTests : public EconomyTest
{
protected:
    static QByteArray Daily(int id) { return JsonHelper::SerializeUTF8(DailyRewardClaim{id}); }

    // Reads the record from the database instead of asking the server, so a change that no answer
    // shows is noticed too. The query names no player and takes the first row, so it relies on
    // that row being this player's.
    QString Saved() const
    {
        QSqlQuery record = Served.Store.Run("SELECT Record FROM Economies");
        record.next();
        return record.value(0).toString();
    }
};

}

TEST_F(RefusedClaimTests, HaveAReasonAndChangeNothing)
{
    // The other daily rewards are addressed by their distance from this id, so the table needs no
    // fixed ids.
    const int slot = Get<DailyRewardsDTO>("dailyrewards/info").Offers.front()->Id;
    Send("POST", "roads/claim-reward", R"({"roadType": 2, "rewardId": 1})");
    Send("POST", "RewardPages/claim", R"({"rewardPageId": 1, "itemId": 3})");
    Send("POST", "dailyrewards/claim", Daily(slot));
    // Giving the negative balance brings the gold to exactly 0, which the "lacks the .* Gold" rows
    // need. It has to follow the claims above, as they may pay out gold.
    Give({.Resources = {{EResourceType::Gold, -Get<WalletDTO>("economy/wallet").Gold}}});
    const QString before = Saved();

    struct Refused
    {
        const char* Path;
        QByteArray Body;
        const char* Reason;
    };
    for (const auto& [path, body, reason] : std::vector<Refused>{
             {"roads/claim-reward", R"({"roadType": 2, "rewardId": 1})", "is Claimed"},
             {"roads/claim-reward", R"({"roadType": 1, "rewardId": 2})", "is Unlocked"},
             {"roads/claim-reward", R"({"roadType": 1, "rewardId": 20})", "is Locked"},
             {"roads/claim-reward", R"({"roadType": 1, "rewardId": 0})", "no reward 0"},
             {"roads/claim-reward", R"({"roadType": 4, "rewardId": 1})", "no road 4"},
             {"RewardPages/claim", R"({"rewardPageId": 1, "itemId": 3})", "Reward 3"},
             {"RewardPages/claim", R"({"rewardPageId": 1, "itemId": 4})", "Reward 4"},
             {"RewardPages/claim", R"({"rewardPageId": 2, "itemId": 1})", "page 2"},
             {"dailyrewards/claim", Daily(slot), "is Claimed"},
             {"dailyrewards/claim", Daily(slot + 2), "lacks the .* Gold"},
             {"dailyrewards/claim", Daily(slot + 3), "is Locked"},
             {"dailyrewards/claim", Daily(slot + 10), "no daily reward"},
             {"dailyrewards/claim", Daily(slot - 20), "no daily reward"},
             {"cardset/purchase", R"({"cardSetId": 1})", "lacks the .* Gold"},
             {"cardset/purchase", R"({"cardSetId": 1, "payByGem": true})", "lacks the .* Gem"},
             {"cardset/purchase", R"({"cardSetId": 1, "multiple": true})", "Only gems"},
             {"cardset/purchase", R"({"cardSetId": 4})", "locked"},
             {"cardset/purchase", R"({"cardSetId": 10})", "no pack 10"},
             {"idlerewards/claim", R"({"elapsedTicks": "soon"})", "elapsedTicks"},
         }) {
        const HttpAnswer answer = Send("POST", path, body);
        EXPECT_EQ(answer.Status, 400) << path << body.constData();
        EXPECT_THAT(answer.Body.toStdString(), ContainsRegex(reason)) << path << body.constData();
        // Comparing inside EXPECT_TRUE keeps two whole records out of the message when a row
        // fails.
        EXPECT_TRUE(Saved() == before) << path << body.constData();
    }
    // This claim succeeds and changes the record, so it must stay behind the loop.
    EXPECT_EQ(Send("POST", "dailyrewards/claim", Daily(slot - 9)).Status, 200) << "Yesterday's still counts.";
}

TEST_F(RefusedClaimTests, AreNegativePricesWhichWouldPayThePlayer)
{
    PlayerEconomy economy = Served.Economies.Of(Player.Id);
    EXPECT_THROW(economy.Charge(EResourceType::Gold, -1), HttpRefusal);
}
