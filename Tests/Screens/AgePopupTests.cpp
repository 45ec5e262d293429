/*
 * Fills in the age popup against a test server and checks that its reward is paid before the
 * server has answered. Purse takes the role of the current economy bar and keeps the rewards it is
 * told of, while the fixture counts how often the confirmation callback runs. A second test lets
 * the request for the provinces fail and expects a message and a closed popup.
 */
#include "AppFlow/AgePopup.h"

#include "Economy/IEconomyBar.h"
#include "Layout/MiscHelper.h"
#include "PlayerTest.h"

using namespace testing;

namespace OlvexApp {

/// An economy bar that records all rewards.
struct Purse : IEconomyBar
{
    Purse() { Current = this; }
    // Without this, Current would point to a destroyed purse after the test.
    ~Purse() override { Current = nullptr; }

    void UpdateForOptimisticPayment(const ResourceAmounts&, QVector3D) override {}
    void SignalPendingOptimisticUpdate() override {}
    void CompareWallet() override {}
    void UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D, bool) override
    {
        Gains.push_back(rewards);
    }
    void OnOlvexShowScore(EOlvexShowEventType, int, QVector3D) override {}

    std::vector<ResourceAmounts> Gains;
};

class AgePopupTest : public PlayerTest
{
protected:
    void OpenForm()
    {
        AgePopup::Open([this] { ++m_Confirmed; });
        Frames::Step(0);
        Press(Popup<AgePopup>(), "UnwrapButton");
    }

    /// What the template has given the popup.
    template <class T>
    static T* Part(const char* property)
    {
        return Popup<AgePopup>()->property(property).template value<T*>();
    }

    const QString UpdatePath = "/api/v1/user/update-ap";
    Purse m_Purse;
    int m_Confirmed = 0;
};

TEST_F(AgePopupTest, PaysForTheWholeFormAtOnce)
{
    // The zero amount must not show up: only the gems are expected, on the form and in the purse.
    m_Player->Economy->Settings->AgeAndProvinceReward = {{EResourceType::Gold, 0}, {EResourceType::Gem, 50}};
    OpenForm();
    std::vector<std::string> shown;
    MiscHelper::ForeachComponent<SimpleRewardView>(Popup<AgePopup>(), true, [&](SimpleRewardView* reward) {
        if (IsActiveSelf(reward)) shown.push_back(reward->Amount().toStdString());
    });
    EXPECT_THAT(shown, ElementsAre("x50"));

    Part<NumericUpDown>("ageNumeric")->SetNumber(17);
    // An age without a province is not enough. The popup stays open for the second try.
    Part<BaseButton>("confirmButton")->Press();
    EXPECT_EQ(Dialog()->Text(), Translate("err_form_incomplete"));
    Answer(DialogPopup::Confirm);

    auto* const provinces = Part<ComboBox>("stateComboBox");
    // The choice is repeated until it holds, as the list may not be filled yet.
    WaitUntil([&] { return provinces->SetSelected("14"), provinces->HasSelection(); });
    // The delay keeps the answer on its way while the checks below see the popup closed, the
    // callback run and the reward paid.
    Server.Plan({.Path = UpdatePath, .DelayMilliseconds = 100});
    Part<BaseButton>("confirmButton")->Press();
    EXPECT_FALSE(Popup<AgePopup>());
    EXPECT_EQ(m_Confirmed, 1);
    EXPECT_TRUE(m_Player->UserInfo.HasAgeProvince);
    EXPECT_THAT(m_Purse.Gains, ElementsAre(ResourceAmounts{{EResourceType::Gem, 50}}));

    // The report comes only after the delayed answer, so it must still be missing here.
    EXPECT_FALSE(IsReported("Menu:UserInfo:Confirm"));
    WaitUntil([this] { return IsReported("Menu:UserInfo:Confirm"); });
    const auto requests = Server.Requests(UpdatePath);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].Body, R"({"age":17,"province":14})");
}

TEST_F(AgePopupTest, ClosesWithAMessageWhenThereAreNoProvinces)
{
    Server.Plan({.Path = "/api/v1/server/provinces", .Status = 500});
    OpenForm();
    EXPECT_EQ(Dialog()->Text(), Translate("err_server"));
    EXPECT_FALSE(Popup<AgePopup>());
}

}
