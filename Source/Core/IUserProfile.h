#pragma once

#include <QFlags>

#include <boost/describe/enum.hpp>

namespace OlvexApp {

enum class ELogoutFlags
{
    None = 0,
    DeleteToken = 1,
    /// Drops the player's data that isn't saved on the server yet.
    DeleteRemoteSavePendings = 2
};
BOOST_DESCRIBE_ENUM(ELogoutFlags, None, DeleteToken, DeleteRemoteSavePendings)

/// Published at the end of every logout.
struct UserLogoutEvent
{};

/// The logged-in player, as far as Core needs one. The Data library sets `Current` at login and clears it at
/// logout.
class IUserProfile
{
public:
    static inline IUserProfile* Current = nullptr;

    virtual ~IUserProfile() = default;
    virtual void Logout(QFlags<ELogoutFlags> flags) = 0;
};

}
