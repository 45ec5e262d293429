#pragma once

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>

namespace LocalServer {

struct Account
{
    int Id = 0;
    /// Owns the player's settings on a device, so that it must differ between servers, too.
    unsigned ExternalId = 0;
    QString Username;
    QString PhoneNumber;
    QString EmailAddress;
    /// Once the player has told them.
    std::optional<int> Age;
    std::optional<int> Province;

    /// Whether its owner can sign in on another device.
    bool IsRegistered() const { return !PhoneNumber.isEmpty() || !EmailAddress.isEmpty(); }
};
BOOST_DESCRIBE_STRUCT(Account, (), (Id, ExternalId, Username, PhoneNumber, EmailAddress, Age, Province))

}
