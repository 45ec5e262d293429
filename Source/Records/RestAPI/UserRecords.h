#pragma once

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>

namespace OlvexApp::RestAPI::User {

/// Whether the server accepts a new e-mail address or phone number.
struct StatusResp
{
    /// 0: accepted. 1: the phone number belongs to another player.
    int Status = 0;
    /// The one-time code, if the server sends no message with it.
    std::optional<int> Otp{};
};
BOOST_DESCRIBE_STRUCT(StatusResp, (), (Status, Otp))

struct BoolStatusResp
{
    bool Success = false;
};
BOOST_DESCRIBE_STRUCT(BoolStatusResp, (), (Success))

struct VerifyPhoneResp
{
    /// 0: the code was right, and the phone number is changed. 1: the code was wrong. 2: too many tries.
    int Status = 0;
    /// Neither this nor `IsNewUser` is used: after the change, the player signs in again.
    QString Token{};
    bool IsNewUser = false;
};
BOOST_DESCRIBE_STRUCT(VerifyPhoneResp, (), (Status, Token, IsNewUser))

}
