#pragma once

#include "AppFlow/RegisterPopup.h"

namespace OlvexApp {

/// Opens the player's registered account on this device.
class SignInPopup : public RegisterPopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    static SignInPopup* Open();

protected:
    Task<> RequestCode() override;
    Task<> VerifyCode() override;
    void RefuseValue() override;
    void Report(const QString& event) const override;
};

}
