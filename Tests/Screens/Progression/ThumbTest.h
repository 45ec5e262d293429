#pragma once

#include "Economy/EconomyBar.h"
#include "Networking/RestAPI/Economy.h"
#include "PlayerTest.h"
#include "Texts/Localization.h"
#include "Touches.h"

namespace OlvexApp {

/// A new player who does everything by taps.
class ThumbTest : public PlayerTest
{
protected:
    ThumbTest()
    {
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
    }

    /// Taps the middle of the item, as it is drawn in the window.
    void Tap(const QQuickItem* item)
    {
        ASSERT_TRUE(item && item->isVisible());
        StartedGame::Window().grabWindow();
        m_Fingers.Tap(0, item->mapToScene(item->boundingRect().center()));
        StepFor(0.6);
    }

    /// Waits until all rewards have flown to their counters. The bar, the local wallet and the server's must
    /// then agree.
    void ExpectEqualWallets(int openPopups = 0) const
    {
        StepFor(8);
        const auto server = ResultOf(RestAPI::Economy::Wallet());
        const WalletDTO& local = *m_Player->Economy->Wallet;
        EXPECT_EQ(local, *server);
        const EconomyBarState& bar = *EconomyBar::Instance()->State();
        EXPECT_EQ(bar.GetScore(EScoreElement::Gold), server->Gold);
        EXPECT_EQ(bar.GetScore(EScoreElement::Gem), server->Gem);
        EXPECT_EQ(bar.GetScore(EScoreElement::TokenA), server->TokenA);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), openPopups);
    }

private:
    Touches m_Fingers{StartedGame::Window()};
};

}
