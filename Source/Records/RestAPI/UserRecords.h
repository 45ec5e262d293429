#pragma once

#include <boost/describe/class.hpp>

#include <QString>

namespace OlvexApp::RestAPI::User {

struct StatusResp
{
    int Status = 0;
};
BOOST_DESCRIBE_STRUCT(StatusResp, (), (Status))

struct BoolStatusResp
{
    bool Success = false;
};
BOOST_DESCRIBE_STRUCT(BoolStatusResp, (), (Success))

struct VerifyPhoneResp
{
    /// 0 for a changed number, 1 for a wrong code, 2 after too many tries.
    int Status = 0;
    QString Token{};
    bool IsNewUser = false;
};
BOOST_DESCRIBE_STRUCT(VerifyPhoneResp, (), (Status, Token, IsNewUser))

}
