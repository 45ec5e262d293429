#pragma once

#include "AppFlow/RegisterPopup.h"
#include "RestAPI/AuthRecords.h"

namespace OlvexApp {

/// Adds a phone number or an e-mail address to the player's account, which until then is bound to this
/// device. If another account has it already, the player may log in to that account instead.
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
