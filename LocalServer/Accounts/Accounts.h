#pragma once

#include "Accounts/Account.h"
#include "Database.h"
#include "Http/HttpRequest.h"

#include <optional>
#include <vector>

namespace LocalServer {

using OlvexApp::Database;

/// The players' accounts, with their tokens and devices, of which only hashes are stored.
class Accounts
{
public:
    explicit Accounts(const Database& database);

    /// Creates an account with a made-up name.
    Account Create() const;
    void Save(const Account& account) const;

    /// From now on, the device recovers this account. Does nothing if the device's id is empty.
    void Remember(const QByteArray& device, const Account& account) const;

    /// From now on the account is played on this phone, and on no other.
    void SignIn(Account& account, const QByteArray& device, const QString& model) const;
    /// Whether the account is played on this phone, or on none yet.
    static bool IsPlayedOn(const Account& account, const QByteArray& device);

    /// A further token for the account; earlier ones stay good.
    QString NewToken(const Account& account) const;

    std::optional<Account> FindByToken(const QByteArray& token) const;
    std::optional<Account> FindByDevice(const QByteArray& device) const;
    std::optional<Account> FindByContact(const QString& contact) const;
    /// Throws when there is no such account.
    Account Get(int id) const;
    /// The newest first.
    std::vector<Account> All() const;
    /// Whether nobody can play it any more: its phone recovers another account, and it has no other key.
    bool IsGivenUp(const Account& account) const;

    /// The player who has sent the request. Throws an `HttpRefusal` if the request has no valid token.
    Account SignedIn(const HttpRequest& request) const;

private:
    const Database& m_Database;
};

/// The bearer token of a request, or nothing.
QByteArray TokenOf(const HttpRequest& request);

}
