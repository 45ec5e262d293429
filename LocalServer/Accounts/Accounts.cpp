/*
 * Keeps the players' accounts in an SQL database, each as a JSON record under its id. Two more
 * tables lead from the hash of a token or a device to an account, so neither is stored in plain
 * form and every search has to hash its input first. An Account is a plain copy: changes last only
 * after Save, which Create and SignIn call themselves. For a request, SignedIn takes the token out
 * of the header and finds its account or refuses.
 */
#include "Accounts/Accounts.h"

#include "Accounts/Avatars.h"
#include "Http/HttpAnswer.h"
#include "Random.h"

#include <QCryptographicHash>
#include <QLocale>
#include <QRandomGenerator>

using namespace OlvexApp;

namespace LocalServer {

static QByteArray HashOf(const QByteArray& secret)
{
    return QCryptographicHash::hash(secret, QCryptographicHash::Sha256);
}

// Four digits, from 1000 to 9999: the id 123456789 leaves 3789 and becomes 4789, in Persian digits
// and without a separator. Two players may get the same name.
static QString NameForNewcomer(unsigned externalId)
{
    QLocale persian(QLocale::Persian);
    persian.setNumberOptions(QLocale::OmitGroupSeparator);
    return QStringLiteral("بازیکن %1").arg(persian.toString(1000 + externalId % 9000));
}

static Account RecordIn(const QSqlQuery& row)
{
    return JsonHelper::Deserialize<Account>(row.value(0).toString());
}

// Reads only the first row and gives nothing if there is none. The record must be the first column
// of the query.
static std::optional<Account> AccountIn(QSqlQuery found)
{
    if (!found.next()) return std::nullopt;
    return RecordIn(found);
}

Accounts::Accounts(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS Accounts (Id INTEGER PRIMARY KEY, Record TEXT NOT NULL)");
    m_Database.Run("CREATE UNIQUE INDEX IF NOT EXISTS ExternalIds"
                   " ON Accounts (json_extract(Record, '$.externalId'))");
    // No two accounts can share a phone number or an e-mail address. Records without a value there
    // don't collide, as SQLite takes each NULL in a unique index as different.
    for (const char* contact : {"phoneNumber", "emailAddress"})
        m_Database.Run(QStringLiteral("CREATE UNIQUE INDEX IF NOT EXISTS %1 ON Accounts"
                                      " (json_extract(Record, '$.%1'))")
                           .arg(QLatin1String(contact)));
    m_Database.Run("CREATE TABLE IF NOT EXISTS Tokens (Hash BLOB PRIMARY KEY, Account INTEGER NOT NULL)");
    m_Database.Run("CREATE TABLE IF NOT EXISTS Devices (Hash BLOB PRIMARY KEY, Account INTEGER NOT NULL)");
}

Account Accounts::Create() const
{
    // In an empty table max gives NULL, so the first account gets 0 + 1 = 1.
    QSqlQuery next = m_Database.Run("SELECT coalesce(max(Id), 0) + 1 FROM Accounts");
    next.next();
    Account account;
    account.Id = next.value(0).toInt();
    // Nine or ten digits, since the upper bound is exclusive. Chance alone doesn't rule out
    // duplicates; the unique index does.
    account.ExternalId = QRandomGenerator::system()->bounded(100'000'000, std::numeric_limits<int>::max());
    account.Username = NameForNewcomer(account.ExternalId);
    account.Avatar = SharedRandom().bounded(int(Avatars().size())) + 1;
    Save(account);
    return account;
}

void Accounts::Save(const Account& account) const
{
    // Inserts a new id or replaces the record of a known one. A clash of external ids or contacts
    // isn't covered by this clause and remains an error.
    m_Database.Run(
        "INSERT INTO Accounts VALUES (?, ?) ON CONFLICT (Id) DO UPDATE SET Record = excluded.Record",
        account.Id, JsonHelper::Serialize(account));
}

void Accounts::Remember(const QByteArray& device, const Account& account) const
{
    // Clients that send no device would all share one hash and so one account. A known device
    // moves to the account given last.
    if (!device.isEmpty())
        m_Database.Run("INSERT OR REPLACE INTO Devices VALUES (?, ?)", HashOf(device), account.Id);
}

static QString PhoneNamed(const QByteArray& device) { return HashOf(device).toHex(); }

void Accounts::SignIn(Account& account, const QByteArray& device, const QString& model) const
{
    account.Phone = PhoneNamed(device);
    account.PhoneModel = model;
    Save(account);
}

// An account that nobody has signed in to yet may be played on every device. After that, only the
// device of the last SignIn matches.
bool Accounts::IsPlayedOn(const Account& account, const QByteArray& device)
{
    return account.Phone.isEmpty() || account.Phone == PhoneNamed(device);
}

QString Accounts::NewToken(const Account& account) const
{
    // 32 random bytes make 43 characters that need no escaping in a header or an address. Only the
    // returned string holds the token itself.
    QByteArray random(32, Qt::Uninitialized);
    QRandomGenerator::system()->generate(random.begin(), random.end());
    const QByteArray token = random.toBase64(QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals);
    m_Database.Run("INSERT INTO Tokens VALUES (?, ?)", HashOf(token), account.Id);
    return token;
}

std::optional<Account> Accounts::FindByToken(const QByteArray& token) const
{
    return AccountIn(m_Database.Run("SELECT Record FROM Accounts JOIN Tokens ON Account = Id WHERE Hash = ?",
                                    HashOf(token)));
}

std::optional<Account> Accounts::FindByDevice(const QByteArray& device) const
{
    return AccountIn(m_Database.Run("SELECT Record FROM Accounts JOIN Devices ON Account = Id WHERE Hash = ?",
                                    HashOf(device)));
}

std::optional<Account> Accounts::FindByContact(const QString& contact) const
{
    // The same test as in Account::Register. The name also completes the expression of the unique
    // index, so the search can use it.
    const QString kind = contact.contains(u'@') ? "emailAddress" : "phoneNumber";
    return AccountIn(m_Database.Run(
        QStringLiteral("SELECT Record FROM Accounts WHERE json_extract(Record, '$.%1') = ?").arg(kind),
        contact));
}

Account Accounts::Get(int id) const
{
    // Throws if there is no such account, so the id must come from a stored one.
    return AccountIn(m_Database.Run("SELECT Record FROM Accounts WHERE Id = ?", id)).value();
}

std::vector<Account> Accounts::All() const
{
    std::vector<Account> accounts;
    QSqlQuery found = m_Database.Run("SELECT Record FROM Accounts ORDER BY Id DESC");
    while (found.next()) accounts.push_back(RecordIn(found));
    return accounts;
}

// An account without contacts is given up once its phone belongs to another one: if the phone of
// account 7 is later remembered for account 9, nobody can get back to 7. Phone holds the hash as
// hex, so it is decoded rather than hashed again. An empty one finds no row, and the account
// counts as kept.
bool Accounts::IsGivenUp(const Account& account) const
{
    if (account.IsRegistered()) return false;
    QSqlQuery found = m_Database.Run("SELECT Account FROM Devices WHERE Hash = ?",
                                     QByteArray::fromHex(account.Phone.toLatin1()));
    return found.next() && found.value(0).toInt() != account.Id;
}

Account Accounts::SignedIn(const HttpRequest& request) const
{
    if (const auto account = FindByToken(TokenOf(request))) return *account;
    throw HttpRefusal(401, QStringLiteral("This needs a good bearer token."));
}

// Gives an empty token if the header is missing or has another scheme; SignedIn then finds no
// account and answers 401. The scheme must be written exactly like this, with its space.
QByteArray TokenOf(const HttpRequest& request)
{
    const QByteArray authorization = request.Header("Authorization");
    const QByteArray scheme = "Bearer ";
    return authorization.startsWith(scheme) ? authorization.mid(scheme.size()).trimmed() : QByteArray();
}

}
