/*
 * Breaks off the answer to a card pack purchase and checks that its repetition neither charges the
 * player again nor changes the cards. The same test runs once for each interruption, which happens
 * after the first request has reached the server and before the purchase is awaited. Library and
 * wallet are read from the server before and after, so the result doesn't depend on what the
 * client believes.
 */
#include "../Account/ProfileTest.h"
#include "Networking/RestAPI/CardSet.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Economy.h"

#include <set>

namespace OlvexApp {

namespace {

/// What happens between a purchase whose answer is lost and its repetition.
struct Interruption
{
    const char* Name;
    void (*Happen)(ServerControl&);
};

const Interruption Interruptions[] = {
    {"Nothing", [](ServerControl&) {}},
    // The client fetches all its data again.
    {"TheLineComesAndGoes",
     [](ServerControl& server) {
         // Has to be planned before the event, which makes the client fetch its data again. The
         // slow logins stretch the time in which the purchase is repeated.
         server.Plan({.Path = "/api/v1/auth/login", .Times = 5, .DelayMilliseconds = 700});
         EventHub<DataStaleEvent>::Publish({});
         for (const QString& hub : {AppHub, BattleHub}) server.DropClients(hub);
     }},
    {"AnotherPhoneSignsIn", [](ServerControl& server) { ThisPlayer(server, "another phone").Login(); }},
};

class PackPurchaseTest : public ProfileTest, public testing::WithParamInterface<Interruption>
{
protected:
    // A set ignores order and repetition, so a card that the player already had changes nothing in
    // the comparison.
    static std::set<int> Library()
    {
        const auto library = ResultOf(RestAPI::DigitalCards::Library());
        std::set<int> cards;
        for (const auto& item : library->Items) cards.insert(item.Id);
        return cards;
    }
};

// Lets GoogleTest print the name of a case instead of its bytes.
std::ostream& operator<<(std::ostream& stream, const Interruption& interruption)
{
    return stream << interruption.Name;
}

}

TEST_P(PackPurchaseTest, PaysOnceWhenTheAnswerBreaksOff)
{
    Login();
    Rest();
    const auto pack = ResultOf(RestAPI::CardSet::Info()).front();
    const auto before = ResultOf(RestAPI::Economy::Wallet());
    std::set<int> expected = Library();

    const QString path = "/api/v1/cardset/purchase";
    Server.Plan({.Path = path, .BreakAfter = 10});
    const auto purchase = RestAPI::CardSet::Purchase(pack->Id, false, false);
    // Without this wait, the interruption could come before the purchase has reached the server.
    WaitUntil([&] { return Server.Requests(path).size() == 1; });
    GetParam().Happen(Server);
    const auto opening = ResultOf(purchase);
    EXPECT_EQ(Server.Requests(path).size(), 2u);

    for (const CardAllocationData& card : opening->Cards) expected.insert(card.CardId);
    EXPECT_EQ(Library(), expected);
    const auto after = ResultOf(RestAPI::Economy::Wallet());
    // With 500 gold, a price of 100 and a refund of 40, 440 must be left. Paying twice would leave
    // less.
    EXPECT_EQ(after->Gold, before->Gold - pack->GoldCost + opening->RefundedGold);
    EXPECT_EQ(*after->TokenA, *before->TokenA - pack->TokenCost + opening->RefundedToken);
}

INSTANTIATE_TEST_SUITE_P(Each, PackPurchaseTest, testing::ValuesIn(Interruptions),
                         [](const auto& info) { return std::string(info.param.Name); });

}
