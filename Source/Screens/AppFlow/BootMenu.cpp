/*
 * Prepares the app behind the login background and then opens the welcome menu. `Load` runs the
 * preparation and turns a failure into a dialog, whose answer starts `Load` again. The welcome
 * menu opens only after every step has succeeded.
 */
#include "AppFlow/BootMenu.h"

#include "Account/UserProfile.h"
#include "AppFlow/WelcomeMenu.h"
#include "Dialogs/DialogPopup.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI.h"
#include "Resources/ResourceManager.h"
#include "Texts/Localization.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

void BootMenu::OnStarted()
{
    UIManager::Instance()->EnterLoginBackground();
    FireAndForget(Load());
}

Task<> BootMenu::Load()
{
    try {
        co_await Prepare();
        WelcomeMenu::Open(false);
    } catch (const HttpRequestException& failure) {
        OfferAnotherTry(failure.ErrorMessage);
    } catch (const OwnerGone&) {
        // Must stand before the general handler, which would otherwise offer another try for this
        // exception too.
        throw;
    } catch (...) {
        OfferAnotherTry(StringHelper::Translate(QStringLiteral("err_connection")));
    }
}

void BootMenu::OfferAnotherTry(const QString& error)
{
    // Relies on an exception being handled, so call this method only from a catch block.
    Log::CurrentException();
    DialogPopup::Error(error, {this, [this](DialogPopup::EButtons) { FireAndForget(Load()); }});
}

Task<> BootMenu::Prepare()
{
    // The steps run one after another, and the first that throws skips the rest. Another try
    // repeats them all from here.
    RestAPI::CleanRequestQueue();
    co_await ResourceManager::Instance()->PrepareChecksums();
    co_await Localization::Instance()->LoadTranslations();
    co_await RemoteConfig::Load();
    co_await UserProfile::LoadAuthSetting();
}

}
