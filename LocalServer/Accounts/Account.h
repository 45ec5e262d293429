#pragma once

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>

namespace LocalServer {

struct Account
{
    int Id = 0;
    /// Clients store the player's settings under this id, so it must differ between servers, too.
    unsigned ExternalId = 0;
    QString Username;
    QString PhoneNumber;
    QString EmailAddress;
    /// The avatar's id.
    int Avatar = 1;
    /// Empty until the player has entered them.
    std::optional<int> Age;
    std::optional<int> Province;
    bool IsRated = false;
    /// The phone that has signed in last: the hash of its id, and its model. Empty before the first one.
    QString Phone;
    QString PhoneModel;

    /// Whether its owner can sign in on another device.
    bool IsRegistered() const { return !PhoneNumber.isEmpty() || !EmailAddress.isEmpty(); }

    /// Lets the owner sign in with this phone number or e-mail address.
    void Register(const QString& contact) { (contact.contains(u'@') ? EmailAddress : PhoneNumber) = contact; }

    /// Eight digits by which friends find the player. Every id has its own.
    QString FriendCode() const { return QString::number(10'000'000 + Id * 7'654'321LL % 90'000'000); }
};
BOOST_DESCRIBE_STRUCT(Account, (),
                      (Id, ExternalId, Username, PhoneNumber, EmailAddress, Avatar, Age, Province, IsRated,
                       Phone, PhoneModel))

}
