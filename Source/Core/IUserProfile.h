#pragma once

#include <QFlags>

namespace OlvexApp {

enum class ELogoutFlags
{
    None = 0,
    DeleteToken = 1,
    DeleteRemoteSavePendings = 2
};

/// The logged-in player, as far as this floor knows one. The floor above sets `Current` at login and clears
/// it at logout.
class IUserProfile
{
public:
    static inline IUserProfile* Current = nullptr;

    virtual ~IUserProfile() = default;
    virtual void Logout(QFlags<ELogoutFlags> flags) = 0;
};

}
