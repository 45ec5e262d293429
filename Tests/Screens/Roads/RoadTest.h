#pragma once

#include "Economy/EconomyBar.h"
#include "Layout/TransformHelper.h"
#include "Networking/RestAPI/Economy.h"
#include "PlayerTest.h"
#include "Progression/Roads/RoadRewardView.h"
#include "Progression/Roads/RoadView.h"
#include "Texts/Localization.h"
#include "Touches.h"

namespace OlvexApp {

/// A player who swipes over the roads, and taps on them.
class RoadTest : public PlayerTest
{
protected:
    RoadTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
    }

    /// Gives the player this progress, and signs in again.
    void Return(Gift gift)
    {
        gift.UserId = m_Player->Id();
        Server.Give(gift);
        UserSession::SetCurrent(nullptr);
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        Open("HomeMenu");
        StepFor(1);
    }

    void Tap(const QQuickItem* item)
    {
        ASSERT_TRUE(item && item->isVisible());
        m_Fingers.Tap(0, item->mapToScene(item->boundingRect().center()));
        Frames::Step(0.05);
    }

    static int IndexOf(const RoadView* road, const RewardDTO& reward)
    {
        const auto isIt = [&](const auto& item) {
            const auto* const other = dynamic_cast<const RewardViewModel*>(item.get());
            return other && other->Data->Id == reward.Id;
        };
        return int(std::ranges::find_if(road->Items(), isIt) - road->Items().begin());
    }
    /// The middle of the reward's row, in the window's coordinates.
    static QPointF PlaceOf(const RoadView* road, const RewardDTO& reward)
    {
        const QQuickItem* const content = road->Content();
        const double height = road->GetItemToContentEndInset(IndexOf(road, reward), 0.5);
        return content->mapToScene({content->width() / 2, content->height() - height});
    }
    /// Swipes until the row is in sight.
    void SwipeTo(const RoadView* road, const RewardDTO& reward)
    {
        const QPointF middle = road->mapToScene(road->boundingRect().center());
        for (int i = 0; i < 100; ++i) {
            const double way = middle.y() - PlaceOf(road, reward).y();
            if (std::abs(way) < 500) return;
            const double step = std::clamp(way, -800.0, 800.0);
            const QPointF from = middle - QPointF(0, step / 2);
            m_Fingers.Press(0, from);
            for (int part = 1; part <= 4; ++part) m_Fingers.Move(0, from + QPointF(0, step * part / 4));
            // The finger rests before it is lifted, so that the road doesn't go on scrolling.
            StepFor(0.2);
            m_Fingers.Lift(0, from + QPointF(0, step));
            Frames::Step(0.05);
        }
        FAIL() << "the road doesn't move";
    }
    void TapOn(const RoadView* road, const RewardDTO& reward)
    {
        SwipeTo(road, reward);
        m_Fingers.Tap(0, PlaceOf(road, reward));
        Frames::Step(0.05);
    }

    std::vector<LocalServer::SeenRequest> Claims() { return Server.Requests("/api/v1/roads/claim-reward"); }

    /// The economy bar, the local wallet and the server's must agree.
    void ExpectEqualWallets()
    {
        const auto wallet = ResultOf(RestAPI::Economy::Wallet());
        EXPECT_EQ(*m_Player->Economy->Wallet, *wallet);
        EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gold), wallet->Gold);
        EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gem), wallet->Gem);
    }

    Touches m_Fingers{StartedGame::Window()};
};

}
