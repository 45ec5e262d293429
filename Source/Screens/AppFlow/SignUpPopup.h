#pragma once

#include "AppFlow/RegisterPopup.h"
#include "RestAPI/AuthRecords.h"

namespace OlvexApp {

/// Registers the player, whom until then only this device knows, under a phone number or an e-mail address.
/// If another account has it already, the player may change to that one.
class SignUpPopup : public RegisterPopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    static SignUpPopup* Open();

protected:
    void OnCreated() override;
    Task<> RequestCode() override;
    Task<> VerifyCode() override;
    void RefuseValue() override;
    void Report(const QString& event) const override;

private:
    static void NotifySuccess();
    static void NotifyFailed();
    Task<> OfferOtherAccount(RestAPI::Auth::SignUpVerifyResp other);
};

}
