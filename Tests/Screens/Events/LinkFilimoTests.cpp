/*
 * Enters partner codes in the popup and checks both ways it can end, a linked account or an error
 * text. Submit types a code and sends it, and ErrorOf waits for a refusal. Success is followed
 * through the message box, the session's subscription state and the link event, which the fixture
 * counts in m_Links.
 */
#include "Account/FilimoLinkUpdatedEvent.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "LotteryTest.h"

using namespace testing;

namespace OlvexApp {

class LinkFilimoTest : public LotteryTest
{
protected:
    LinkFilimoTest()
    {
        EventHub<FilimoLinkUpdatedEvent>::Subscribe({&m_Life, [this](const auto&) { ++m_Links; }});
    }

    LinkFilimoPopup* Submit(const QString& code) const
    {
        // The result of Open isn't awaited, as the popup has to be used while it is still open.
        FireAndForget(LinkFilimoPopup::Open());
        auto* const popup = Popup<LinkFilimoPopup>();
        popup->findChild<InputField*>("Code")->SetText(code);
        popup->SubmitCode();
        return popup;
    }
    static QString ErrorOf(const LinkFilimoPopup* popup)
    {
        // The answer may come later, so this waits for a text. It suits codes that are refused,
        // since a success sets no error.
        WaitUntil([=] { return popup->property("error") != ""; });
        return popup->property("error").toString();
    }

    int m_Links = 0;

private:
    struct Listener : Mortal
    { } m_Life; };

TEST_F(LinkFilimoTest, ACodeLinksAlsoWhenThePopupIsClosedBeforeTheAnswer)
{
    const QByteArray code = NewPartnerCode();
    // The delay of 300 ms leaves time to close the popup before the answer comes.
    Server.Plan({.Path = "/api/v1/filimo/link", .DelayMilliseconds = 300});
    // Lower case and a trailing space are accepted.
    LinkFilimoPopup* const popup = Submit(QString(code).toLower() + ' ');
    EXPECT_EQ(popup->property("submitButtonTextState").value<PageSelector*>()->CurrentPage, 1);
    popup->Close();
    EXPECT_EQ(Dialog()->Title(), Translate("link_filimo_success_title"));
    EXPECT_TRUE(UserSession::IsFilimoSubActive());
    // The link is active already, but the event waits until the player has answered the message
    // box.
    EXPECT_EQ(m_Links, 0);
    Answer(DialogPopup::Ok);
    EXPECT_EQ(m_Links, 1);

    m_Player->Logout({});
    LogIn();
    EXPECT_TRUE(UserSession::IsFilimoSubActive()) << "After a restart, the message box knows it.";

    // Without the token the next login is another account, for which the same code is already used
    // up.
    m_Player->Logout(ELogoutFlags::DeleteToken);
    LogIn();
    EXPECT_EQ(ErrorOf(Submit(code)), Translate("cross_link_error_already_in_use"));
}

TEST_F(LinkFilimoTest, TellsWhyACodeIsRefused)
{
    // A Status of 0 means that no answer is planned: nine letters, or ten with a B, are refused
    // for their format. Error 3 has a text of its own. An unlisted number, a body that isn't JSON
    // and an empty one end as "unknown".
    const struct
    {
        const char* Code;
        int Status;
        const char* Body;
        const char* Error;
    } cases[]{
        {"ACEFGHJKL", 0, "", "invalid_format"},
        {"ACEFGHJKLB", 0, "", "invalid_format"},
        {"ACEFGHJKLM", 400, R"({"error": 3})", "already_linked"},
        {"ACEFGHJKLM", 400, R"({"error": 10})", "unknown"},
        {"ACEFGHJKLM", 400, "Sorry.", "unknown"},
        {"ACEFGHJKLM", 500, "", "unknown"},
    };
    for (const auto& refusal : cases) {
        SCOPED_TRACE(refusal.Body);
        if (refusal.Status)
            Server.Plan({.Path = "/api/v1/filimo/link", .Status = refusal.Status, .Body = refusal.Body});
        LinkFilimoPopup* const popup = Submit(refusal.Code);
        EXPECT_EQ(ErrorOf(popup), Translate((QByteArray("cross_link_error_") + refusal.Error).constData()));
        // Page 0 is the button's idle text and page 1 the busy one, so the player can submit
        // again.
        EXPECT_EQ(popup->property("submitButtonTextState").value<PageSelector*>()->CurrentPage, 0);
        // SetText isn't used here; the edit event is raised by hand to show that typing clears the
        // error.
        popup->findChild<InputField*>("Code")->OnEdit.Raise({});
        EXPECT_EQ(popup->property("error"), "") << "The player tries again.";
        popup->Close();
    }
}

}
