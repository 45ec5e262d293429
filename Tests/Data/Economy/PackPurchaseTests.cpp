#include "Account/UserSession.h"
#include "Networking/RestAPI/CardSet.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Economy.h"
#include "ServerTest.h"
#include "SignIn.h"

#include <set>

namespace OlvexApp {

class PackPurchaseTest : public ServerTest
{
protected:
    PackPurchaseTest() { ResultOf(SignIn()); }
    ~PackPurchaseTest() override { UserSession::SetCurrent(nullptr); }

    static std::set<int> Library()
    {
        const auto library = ResultOf(RestAPI::DigitalCards::Library());
        std::set<int> cards;
        for (const auto& item : library->Items) cards.insert(item.Id);
        return cards;
    }
};

TEST_F(PackPurchaseTest, PaysOnceWhenTheAnswerBreaksOff)
{
    const auto pack = ResultOf(RestAPI::CardSet::Info()).front();
    const auto before = ResultOf(RestAPI::Economy::Wallet());
    std::set<int> expected = Library();

    Server.Plan({.Path = "/api/v1/cardset/purchase", .BreakAfter = 10});
    const auto opening = ResultOf(RestAPI::CardSet::Purchase(pack->Id, false, false));
    EXPECT_EQ(Server.Requests("/api/v1/cardset/purchase").size(), 2u);

    for (const CardAllocationData& card : opening->Cards) expected.insert(card.CardId);
    EXPECT_EQ(Library(), expected);
    const auto after = ResultOf(RestAPI::Economy::Wallet());
    EXPECT_EQ(after->Gold, before->Gold - pack->GoldCost + opening->RefundedGold);
    EXPECT_EQ(*after->TokenA, *before->TokenA - pack->TokenCost + opening->RefundedToken);
}

}
