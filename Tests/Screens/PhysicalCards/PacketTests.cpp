/*
 * Takes a player without a phone number through signing up, downloading the scanner data and
 * redeeming three printed codes by camera, then checks what later logins see. The constructor
 * gathers the codes from the player's news and returns the page to its state before sign-up. The
 * helpers build on each other: Register must come first, then FetchData, and then Scan once for
 * each code. Scan ends when the code stands in the field, and the test redeems it from there.
 */
#include "AppFlow/SignUpPopup.h"
#include "ApplicationPaths.h"
#include "Badges/BadgeManager.h"
#include "CameraRoll.h"
#include "PhysicalCards/RedeemTest.h"
#include "PhysicalCards/Scan/OcrDownloaderPopup.h"

#include <QRegularExpression>

using namespace testing;

namespace OlvexApp {

/// A new player with three printed cards, whose phone hasn't downloaded the scanner's data yet.
class PacketTest : public RedeemTest
{
protected:
    PacketTest()
    {
        QDir(ApplicationPaths::Data() + "/tessdata").removeRecursively();
        for (const auto& news : m_Player->News) {
            // Takes whole words of exactly ten capitals, so a longer word or one with a digit in
            // it is passed over.
            auto codes = QRegularExpression("\\b[A-Z]{10}\\b").globalMatch(news->Text);
            while (codes.hasNext()) m_Codes += codes.next().captured();
        }
        // The base constructor opened the page with a number set. Leaving the page and coming back
        // lets it notice that the number is gone.
        m_Player->UserInfo.PhoneNumber.clear();
        ShowPage(VipRoadMenu::AboutPageIndex);
        ShowPage(VipRoadMenu::RedeemPageIndex);
    }

    static void ShowPage(int index)
    {
        VipRoadMenu::Instance()->OpenPage(index);
        const auto* const pages = VipRoadMenu::Instance()->property("pageGroup").value<BooleanObjectGroup*>();
        WaitUntil([=] { return pages->ActiveIndex() == index; });
        StepFor(0.3);
    }
    void TapIn(QQuickItem* popup, const char* button) { Tap(popup->property(button).value<QQuickItem*>()); }

    void Register()
    {
        Tap("SignUpButton");
        StepFor(0.5);
        auto* const window = Popup<SignUpPopup>();
        auto* const number = window->property("valueField").value<InputField*>();
        Tap(number);
        for (const QChar c : QStringLiteral("09121234567")) {
            QKeyEvent press(QEvent::KeyPress, Qt::Key_unknown, {}, c);
            QCoreApplication::sendEvent(number->findChild<QQuickTextInput*>(), &press);
        }
        TapIn(window, "requestButton");
        const auto* const code = window->property("codeField").value<InputField*>();
        // The code arrives in its field without typing, so the test waits for the text before it
        // taps the verify button.
        WaitUntil([=] { return !code->Text().isEmpty(); });
        StepFor(0.5);
        TapIn(window, "verifyButton");
        Answer(DialogPopup::Confirm);
        StepFor(0.5);
    }
    void FetchData()
    {
        Tap("ScanButton");
        StepFor(0.5);
        Tap(Part(Popup<OcrDownloaderPopup>(), "Download"));
        WaitUntil([] { return Part(Popup<OcrDownloaderPopup>(), "Done")->isVisible(); });
        // A second tap any sooner counts as accidental.
        StepFor(0.5);
        Tap(Part(Popup<OcrDownloaderPopup>(), "Done"));
        StepFor(0.3);
    }
    void Scan(const QString& code)
    {
        // The last card is taken away first, so that the scanner can't read the old code again.
        m_Camera.Clear();
        m_Camera.AddCard(QImage::fromData(Server.Send("GET", "/media/printed-codes/" + code + ".png").Body));
        Tap("ScanButton");
        WaitUntil([=, this] { return Field()->Text() == code; });
        StepFor(0.3);
    }

    CameraRoll m_Camera;
    QStringList m_Codes;
};

TEST_F(PacketTest, ComesIntoTheAlbumCardByCard)
{
    ASSERT_EQ(m_Codes.size(), 3);
    Register();
    FetchData();
    QStringList titles;
    for (const QString& code : m_Codes) {
        Scan(code);
        Tap("redeemButton");
        const auto* const show = FindComponent<RedeemFeedbackItem>(Reveal());
        titles += show->property("look").value<RedeemLook>().Title;
        Watch();
        if (titles.size() == 1) {
            EXPECT_EQ(m_Player->Economy->VipRoad->UserLevel, 2) << "VIP 1";
        }
        // Redeeming can end with a celebration and a move to another page, so both are dealt with
        // before the next scan.
        WaitUntilDone();
        StepFor(0.5);
        ShowPage(VipRoadMenu::RedeemPageIndex);
    }
    // removeDuplicates returns how many entries it removed, so 0 means that the three looks had
    // different titles.
    EXPECT_EQ(titles.removeDuplicates(), 0);

    const std::size_t cards = m_Player->Album().size();
    EXPECT_GT(cards, 3u);
    // The album is loaded afresh, which shows that the cards were kept by the server and not just
    // in the client.
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    EXPECT_EQ(m_Player->Album().size(), cards);
    EXPECT_EQ(std::size_t(BadgeManager::Count("album")), cards) << "all are new";

    // The emptied authorization keeps the next login from carrying on the old session. The code
    // stays claimed all the same, and the refusal leaves it in the field.
    UserSession::SetAuthorization({});
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    Open("HomeMenu");
    OpenPage();
    Redeem(m_Codes.front());
    EXPECT_EQ(Dialog()->Text(), Translate("err_redeem_claimed"));
    EXPECT_EQ(Field()->Text(), m_Codes.front());
}

}
