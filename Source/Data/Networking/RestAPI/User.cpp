/*
 * Reads the profile and changes the account through PUT requests. Names, addresses, phones and
 * tokens all travel under the same JSON key, "value", so the path alone tells the server what to
 * change.
 */
#include "Networking/RestAPI/User.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::User {

Task<std::shared_ptr<ProfileStatsDTO>> Profile(std::stop_token ct)
{
    return Get<std::shared_ptr<ProfileStatsDTO>>("/api/v1/user/profile", std::move(ct), EconomyRelated);
}

Task<> UpdateUsername(QString name, std::stop_token ct)
{
    return Put("/api/v1/user/update-username", {{"value", name}}, std::move(ct));
}

// Whatever the status record says goes to the caller unread; it isn't turned into an exception
// here.
Task<std::shared_ptr<StatusResp>> UpdateEmail(QString address, std::stop_token ct)
{
    return Put<std::shared_ptr<StatusResp>>("/api/v1/user/update-email", {{"value", address}}, std::move(ct));
}

Task<std::shared_ptr<StatusResp>> UpdatePhone(QString phone, std::stop_token ct)
{
    return Put<std::shared_ptr<StatusResp>>("/api/v1/user/update-phone", {{"value", phone}}, std::move(ct));
}

Task<std::shared_ptr<BoolStatusResp>> UpdateAP(int age, QString province, std::stop_token ct)
{
    // The province goes out as a number: " 7 " becomes 7, "abc" becomes 0.
    return Put<std::shared_ptr<BoolStatusResp>>("/api/v1/user/update-ap",
                                                {{"age", age}, {"province", province.trimmed().toInt()}},
                                                std::move(ct), EconomyRelated);
}

// The phone number goes along with the code, so one request names both.
Task<std::shared_ptr<VerifyPhoneResp>> VerifyPhone(QString phone, int code, std::stop_token ct)
{
    return Put<std::shared_ptr<VerifyPhoneResp>>(
        "/api/v1/user/verify-phone", {{"value", phone}, {"code", code}}, std::move(ct), EconomyRelated);
}

Task<> UpdateFcmToken(QString token, std::stop_token ct)
{
    return Put("/api/v1/user/update-fcm-token", {{"value", token}}, std::move(ct));
}

}
