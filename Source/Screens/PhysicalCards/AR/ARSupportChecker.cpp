#include "PhysicalCards/AR/ARSupportChecker.h"

#include "DeferredCall.h"
#include "Dialogs/DialogPopup.h"
#include "PhysicalCards/AR/ARSession.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

void ARSupportChecker::OnStarted()
{
    if (CheckOnStart) ARSession::Current->CheckAvailability();
}

void ARSupportChecker::CallIfSupported(Handler<> callback)
{
    using enum ARSession::EState;
    _checkCallback = std::move(callback);
    const std::shared_ptr<ARSession> session = ARSession::Current;
    if (session->State() == None) session->CheckAvailability();

    switch (session->State()) {
    case None:
    case Unsupported:
        DialogPopup::Info(Translate("ar_not_supported_title"), Translate("ar_not_supported_content"));
        break;
    case CheckingAvailability: {
        const auto isKnown = [session] { return session->State() != CheckingAvailability; };
        _checking.Stop();
        _checking = DeferredCall::WaitUntil(Instance, isKnown, [] { CallIfSupported(_checkCallback); });
        break;
    }
    case NeedsInstall: {
        const auto install = [session](DialogPopup::EButtons button) {
            if (button == DialogPopup::Yes) session->Install();
        };
        DialogPopup::YesOrNo(Translate("ar_needs_install_title"), Translate("ar_needs_install_content"),
                             install);
        break;
    }
    case Installing:
        DialogPopup::YesOrNo(Translate("ar_installing_title"), Translate("ar_installing_content"));
        break;
    case Ready:
    case SessionInitializing:
    case SessionTracking: std::exchange(_checkCallback, {})(); break;
    }
}

}
