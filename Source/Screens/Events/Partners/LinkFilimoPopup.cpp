/*
 * Checks a typed code, sends it through the player's profile and shows how that ended. The submit
 * button's page is the only record of a sending: page 1 blocks a second submit and keeps the dots
 * moving, page 0 allows another try. `SubmitCode` turns to page 1 and `OnSubmitError` back to page
 * 0, while success closes the popup. The request runs apart from the popup and reports back only
 * if that is still there.
 */
#include "Events/Partners/LinkFilimoPopup.h"

#include "Account/FilimoLinkUpdatedEvent.h"
#include "Account/UserProfile.h"
#include "App.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "Events/Partners/PartnerSites.h"
#include "FrameWait.h"
#include "JsonHelper.h"
#include "Manager/UIManager.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RemoteAddress.h"
#include "PhysicalCards/Film/VideoPlayerPopup.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <QRegularExpression>

namespace OlvexApp {

using StringHelper::Translate;

Task<bool> LinkFilimoPopup::Open() { return UIManager::Instance()->OpenPopup<LinkFilimoPopup>()->End(); }

void LinkFilimoPopup::OnCreated()
{
    const auto forgetError = [this](const QString&) {
        m_Error.clear();
        emit changed();
    };
    m_CodeInput->OnEdit.Add({this, forgetError});
    m_CodeInput->SetMode({.ContentType = InputField::Code});
    App::AllowLongAbsences(this);
}

void LinkFilimoPopup::OnStarted()
{
    AwaitedPopup::OnStarted();
    StartRoutine(ShowSending());
}

Routine LinkFilimoPopup::ShowSending()
{
    const QString words = Translate(StringIds::CrossLink::FilimoLinkSubmitButtonSent);
    // `dots` goes 0, 1, 2, 0, which shows one, two, three and again one dot. The loop has no end
    // of its own: between sendings it checks once a frame.
    for (int dots = 0;; dots = (dots + 1) % 3) {
        while (!IsSending()) co_await NextFrame();
        m_SubmitButtonSentText = words + ' ' + QString(dots + 1, u'.');
        emit changed();
        co_await FrameSeconds(0.5);
    }
}

// The link

static CrossLinkErrorReason ReasonOf(const Exception& failure)
{
    // Only an answer with code 400 and a readable body names its own reason. Any other failure is
    // logged and becomes `UnexpectedError`; an unreadable body is logged besides.
    const auto* const answer = dynamic_cast<const HttpRequestException*>(&failure);
    try {
        if (answer && answer->ResponseCode() == 400)
            return JsonHelper::Deserialize<CrossLinkBadResDTO>(answer->ErrorBody()).Error;
    } catch (const Exception& unreadable) {
        Log::Exception(unreadable);
    }
    Log::Exception(failure);
    return CrossLinkErrorReason::UnexpectedError;
}

/// A task of the profile, not of the popup: the player may close the popup before the server has answered.
static Task<> Link(UserProfile& player, QString code, QPointer<LinkFilimoPopup> popup)
{
    try {
        co_await player.LinkFilimo(code);
    } catch (const Exception& failure) {
        const CrossLinkErrorReason reason = ReasonOf(failure);
        if (popup && !popup->IsGone()) popup->OnSubmitError(reason);
        co_return;
    }
    if (popup && !popup->IsGone()) popup->Close();
    if (!UserProfile::IsFilimoLinked()) co_return;
    // Appears even if the popup has gone. Listeners hear of the link when the dialog calls back,
    // not when the server answers.
    DialogPopup::Info(Translate(StringIds::OlvexShow::FilimoLinkedTitle),
                      Translate(StringIds::OlvexShow::FilimoLinkedContent),
                      [](DialogPopup::EButtons) { EventHub<FilimoLinkUpdatedEvent>::Publish({}); });
}

void LinkFilimoPopup::SubmitCode()
{
    static const QRegularExpression pattern(QString::fromLatin1(Pattern));
    if (IsSending()) return;
    // The pattern knows capitals only, so "acef234679" passes as "ACEF234679". A code with B, 0, 1
    // or 5 fails here and is never sent.
    const QString code = m_CodeInput->Text().toUpper();
    if (!pattern.match(code).hasMatch()) return OnSubmitError(CrossLinkErrorReason::InvalidFormat);
    // Must come before the request: if that failed at once, turning the page afterwards would
    // leave the button stuck on page 1.
    m_SubmitButtonTextState->SetPage(1);
    FireAndForget(Link(*UserProfile::Current(), code, this));
}

static QString NameOf(CrossLinkErrorReason reason)
{
    switch (reason) {
    case CrossLinkErrorReason::InvalidFormat: return QStringLiteral("invalid_format");
    case CrossLinkErrorReason::InvalidToken: return QStringLiteral("invalid_token");
    case CrossLinkErrorReason::AlreadyInUse: return QStringLiteral("already_in_use");
    case CrossLinkErrorReason::AlreadyLinked: return QStringLiteral("already_linked");
    case CrossLinkErrorReason::AlreadyExpired: return QStringLiteral("already_expired");
    case CrossLinkErrorReason::UnexpectedError: break;
    }
    return QStringLiteral("unknown");
}

void LinkFilimoPopup::OnSubmitError(CrossLinkErrorReason reason)
{
    m_SubmitButtonTextState->SetPage(0);
    // `AlreadyInUse` gives the text id "cross_link_error_already_in_use", and `UnexpectedError`
    // gives "cross_link_error_unknown".
    m_Error = Translate("cross_link_error_" + NameOf(reason));
    emit changed();
}

// The ways to the partner

void LinkFilimoPopup::OpenFilimoURL() { PartnerSites::OpenFilimo(); }

void LinkFilimoPopup::OpenVideoGuide()
{
    VideoPlayerPopup::Open(RemoteAddress::Media() + "video/filimo_guide_linkAcc.mp4");
}

}
