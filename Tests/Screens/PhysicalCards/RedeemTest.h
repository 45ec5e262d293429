/*
 * Gives the redeem tests a loaded game with the code page open, and the means to act on it as a
 * player would. Taps and keys go through real input events, while PlanCards and PlanAnswer set the
 * server's reply and must be called before Redeem. After Redeem, a test usually calls Watch for
 * the reveal and then WaitUntilDone.
 */
#pragma once

#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "PhysicalCards/Redeem/RedeemUI.h"
#include "PlayerTest.h"
#include "Progression/Vip/VipLevelUpPopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Texts/Localization.h"
#include "Touches.h"

namespace OlvexApp {

/// A registered player on the page for codes.
class RedeemTest : public PlayerTest
{
protected:
    RedeemTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
        AssetBundleDownloadProgressReporter reporter;
        ResultOf(reporter.HandleDownload({}));
        OpenPage();
    }

    // Sets the number before opening the menu, so that the page doesn't ask for an account. Call
    // it again after m_Player was replaced, since it writes to the current player and renews
    // m_Page.
    void OpenPage()
    {
        m_Player->UserInfo.PhoneNumber = "09120000000";
        m_Page = VipRoadMenu::Open(false)->property("redeemUI").value<RedeemUI*>();
        StepFor(0.5);
    }

    // A missing or hidden item fails the test, but the assertion returns from this method alone
    // and the caller goes on.
    void Tap(const QQuickItem* item)
    {
        ASSERT_TRUE(item && item->isVisible());
        const QPointF place = item->mapToScene(item->boundingRect().center());
        m_Fingers.Press(0, place);
        StepFor(0.1);
        m_Fingers.Lift(0, place);
        StepFor(0.05);
    }
    void Tap(const char* part) { Tap(GameTest::Find(m_Page, part)); }

    InputField* Field() const { return m_Page->property("redeemField").value<InputField*>(); }
    void Type(const QString& text)
    {
        Tap(Field());
        auto* const line = Field()->findChild<QQuickTextInput*>();
        // The first key replaces the selected text. With an empty text no key follows, and the old
        // text stays.
        line->selectAll();
        for (const QChar c : text) {
            QKeyEvent press(QEvent::KeyPress, Qt::Key_unknown, {}, c);
            QCoreApplication::sendEvent(line, &press);
        }
        // Wait until the field has moved above the keyboard.
        StepFor(0.3);
    }
    void Redeem(const QString& code)
    {
        Type(code);
        Tap("redeemButton");
    }
    /// Plans what the next code brings. The server gives the player these cards now, and counts them as
    /// usual.
    void PlanCards(const std::vector<QString>& cards, const char* type = R"("type": 0)")
    {
        Server.Give({.UserId = m_Player->Id(), .PrintedCards = cards});
        PlanAnswer(QStringLiteral(R"({"status": 0, %1, "cardId": "%2", "more": %3})")
                       .arg(type, cards.front(), JsonHelper::Serialize(cards)));
    }
    void PlanAnswer(const QString& answer) { Server.Plan({.Path = "/api/v1/cards/redeem", .Body = answer}); }

    static RedeemPopup* Reveal()
    {
        WaitUntil([] { return Popup<RedeemPopup>(); });
        return Popup<RedeemPopup>();
    }
    /// The player watches to the end, and taps.
    void Watch()
    {
        RedeemPopup* const reveal = Reveal();
        // Waits up to 12 × 0.5 = 6 seconds for the tap to be offered, and then up to 20 × 0.05 = 1
        // second for the popup to close.
        for (int i = 0; i < 12 && !reveal->UserTap()->isVisible(); ++i) StepFor(0.5);
        Tap(reveal->UserTap());
        for (int i = 0; i < 20 && Popup<RedeemPopup>(); ++i) StepFor(0.05);
    }
    /// Waits until the code is redeemed, and closes celebrations meanwhile.
    void WaitUntilDone()
    {
        // Each check also closes a celebration, so a test that wants to see one must look for it
        // before calling WaitUntilDone.
        const auto isDone = [this] {
            if (auto* const celebration = Popup<VipLevelUpPopup>()) celebration->Close();
            return !m_Page->IsRedeeming();
        };
        WaitUntil(isDone);
    }

    // The place goes down just for cards of the wanted rarity: place 1 skips the first match and
    // returns the second. Too few matches give an empty string.
    QString CardOf(ECardRarity rarity, int place = 0) const
    {
        for (const auto& [code, card] : m_Player->Cards())
            if (card->Rarity() == rarity && place-- == 0) return code;
        return {};
    }

    RedeemUI* m_Page = nullptr;
    Touches m_Fingers{StartedGame::Window()};
};

}
