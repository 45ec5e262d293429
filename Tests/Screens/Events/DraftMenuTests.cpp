#include "Dialogs/DialogPopup.h"
#include "Events/Draft/DraftEventMenu.h"
#include "Networking/RemoteConfig.h"
#include "PlayerTest.h"

#include <QJsonDocument>
#include <QJsonObject>

using namespace testing;

namespace OlvexApp {

class DraftMenuTest : public PlayerTest
{
protected:
    static constexpr char SubmitPath[] = "/api/v1/draft/event/current/user-deck/draft";

    DraftMenuTest()
    {
        Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.draft": "1"}})"});
        ResultOf(RemoteConfig::Load());
        // In the middle of a cup, whatever time it is.
        const DateTime now = UtcClock::now();
        const DateTime noon = std::chrono::floor<std::chrono::days>(now) + std::chrono::hours(36);
        Server.MoveClock(std::chrono::round<std::chrono::seconds>(noon - now));
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        m_Menu = DraftEventMenu::Open(false);
        StepFor(1);
    }

    const DraftEventViewModel& Model() const { return *m_Player->Economy->DraftEventViewModel; }
    DraftingArea& Area() const { return *m_Menu->findChild<DraftingArea*>("Draft"); }

    void Pay()
    {
        Press(m_Menu, "PayButton");
        WaitUntil([this] { return Model().DraftingDeck != nullptr; });
        StepFor(0.5);
    }
    /// Lifts the first option that is there, and takes it with a double tap.
    void Pick()
    {
        for (const char* const list : {"singleCardOptions", "bucketOptions"}) {
            auto* const option = qobject_cast<DraftOption*>(QQmlListReference(&Area(), list).at(0));
            if (!option->IsActive()) continue;
            option->Lift();
            Frames::Step(0.05);
            Press(option, "Take");
            Press(option, "Take");
        }
        StepFor(0.5);
    }

    DraftEventMenu* m_Menu;
};

TEST_F(DraftMenuTest, ANewcomerPaysAndPicksADeckInTenSteps)
{
    const int gold = m_Player->Economy->Wallet->Gold;
    Pay();
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold - Model().EventData->DraftCost);
    for (const int cards : {1, 2, 3, 4, 5, 8, 11, 14, 17}) {
        Pick();
        EXPECT_EQ(Model().DraftingDeck->Cards.Count(), cards);
    }
    Pick();
    WaitUntil([this] { return Model().UserData->State->Status == EDraftDeckStatus::Active; });
    EXPECT_EQ(Model().Deck->Cards.size(), 20u);
    WaitUntil([this] { return IsReported("Draft:Drafted"); });

    const auto requests = Server.Requests();
    const auto submit = std::ranges::find(requests, QString(SubmitPath), &SeenRequest::Path);
    ASSERT_NE(submit, requests.end());
    EXPECT_THAT(QJsonDocument::fromJson(submit->Body.toUtf8()).object().keys(),
                ElementsAre("bucketCardIds", "goalKeeperCardId", "olvexShowCardIds", "premiumCardIds"));
    m_Menu->BackPressed();
    WaitUntil([] { return UIManager::Instance()->CurrentMenu()->objectName() == "HomeMenu"; });
}

TEST_F(DraftMenuTest, ARefusedDeckBeginsAnew)
{
    Pay();
    for (int i = 0; i < 9; ++i) Pick();
    Server.Plan({.Path = SubmitPath, .Status = 400});
    Pick();
    WaitUntil([] { return Popup<DialogPopup>() != nullptr; });
    EXPECT_EQ(Popup<DialogPopup>()->Title(), Translate("draft_drafting_rejected_title"));
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 0);
    Popup<DialogPopup>()->CloseWithResult(DialogPopup::Ok);
    StepFor(0.5);
    Pick();
    EXPECT_EQ(Model().DraftingDeck->Cards.Count(), 1);
}

TEST_F(DraftMenuTest, WhoeverLacksTheGoldPaysNothing)
{
    m_Player->Economy->Wallet->Gold = Model().EventData->DraftCost - 1;
    Press(m_Menu, "PayButton");
    StepFor(0.5);
    EXPECT_TRUE(Popup<DialogPopup>());
    EXPECT_TRUE(IsReported("Draft:Enter:Fail"));
    EXPECT_EQ(Model().UserData->State->Status, EDraftDeckStatus::Idle);
}

}
