#pragma once

#include "Economy/ProfileStatsDTO.h"
#include "RestAPI/UserRecords.h"
#include "Task.h"

#include <stop_token>

/// The player's own account: name, address, phone, age.
namespace OlvexApp::RestAPI::User {

Task<std::shared_ptr<ProfileStatsDTO>> Profile(std::stop_token ct = {});
Task<> UpdateUsername(QString name, std::stop_token ct = {});
Task<std::shared_ptr<StatusResp>> UpdateEmail(QString address, std::stop_token ct = {});
Task<std::shared_ptr<StatusResp>> UpdatePhone(QString phone, std::stop_token ct = {});
/// Sets the age and the province. `province` is the province's number as text; any other text counts as 0.
Task<std::shared_ptr<BoolStatusResp>> UpdateAP(int age, QString province, std::stop_token ct = {});
Task<std::shared_ptr<VerifyPhoneResp>> VerifyPhone(QString phone, int code, std::stop_token ct = {});
Task<> UpdateFcmToken(QString token, std::stop_token ct = {});

}
