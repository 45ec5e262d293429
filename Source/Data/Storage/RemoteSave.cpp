/*
 * Stores small values in the local preferences first and then sends them to the server. Next to
 * each unconfirmed value lies a mark, a second record under the prefixed key, which is removed
 * once the server confirms the latest value. TrySavePendings sends the marked values again, and
 * the loading methods combine the local and the remote value. A counter for each owner and key
 * ties a confirmation to the value that it belongs to.
 */
#include "Storage/RemoteSave.h"

#include "Account/UserSession.h"
#include "FrameWait.h"
#include "JsonHelper.h"
#include "Log.h"
#include "Realtime/AppChannel.h"
#include "Storage/UserPref.h"
#include "ToText.h"

#include <QHash>

namespace OlvexApp {

using UserPref = Storage::UserPref;

/// Comes before the key of each value that the server has not confirmed.
static const QString Pending = QStringLiteral("remote-save.pending.");

// Gives 0 when nobody is signed in, which is also the owner of what belongs to the whole device.
static int Owner() { return UserSession::Current() ? UserSession::Current()->IntExternalId() : 0; }

/// The player's connection to the app hub, or null. Get it again after each `co_await`: the player may have
/// logged out.
static AppChannel* CurrentAppChannel()
{
    return UserSession::Current() ? UserSession::Current()->AppChannel.get() : nullptr;
}

/// The number of the latest value of each key: only its confirmation counts.
static int& LatestOf(int owner, const QString& key)
{
    // A key that wasn't stored since the start has the number 0. The counters live in memory only.
    // A later insertion may move the entries, so use the returned reference at once and don't keep
    // it across a wait.
    static QHash<std::pair<int, QString>, int> latest;
    return latest[{owner, key}];
}

/// Whether the server has the value now.
static Task<bool> Send(const QString& key, const QString& value)
{
    if (!CurrentAppChannel())
        throw InvalidOperationException(QStringLiteral("Nobody is connected to the server."));
    return CurrentAppChannel()->User_SaveData(key, value);
}

Task<> RemoteSave::StoreValue(QString key, QString value)
{
    if (key.isNull()) {
        Log::Error("RemoteSave.StoreValue failed: key is null");
        co_return;
    }
    // A null text means elsewhere that there is no value, and SavePendings would not send it.
    if (value.isNull()) value = QStringLiteral("");
    // Taken before the wait, because another player may be signed in when the answer comes.
    const int owner = Owner();
    // If a second value is stored while the first is on its way, the numbers are 1 and 2. The
    // confirmation of the first then finds 2 as the latest and leaves the mark in place.
    const int number = ++LatestOf(owner, key);
    // Whatever happens from here on, the next start knows that the server lacks the value.
    std::vector<UserPref> records{UserPref::Create(owner, key, value),
                                  UserPref::Create(owner, Pending + key, key)};
    // The value and its mark are written in one transaction.
    UserPref::SaveAll(records);
    try {
        // The latest number is read after the wait, so it includes values stored in the meantime.
        if (co_await Send(key, value) && number == LatestOf(owner, key)) DeletePending(owner, key);
    } catch (const Exception& exception) {
        Log::Error("[RemoteSave] StoreValue failed:\n" + exception.Message());
    }
}

Task<> RemoteSave::StoreValue(QString key, int value) { return StoreValue(key, QString::number(value)); }
Task<> RemoteSave::StoreValue(QString key, float value)
{
    return StoreValue(key, JsonHelper::Serialize(value));
}
Task<> RemoteSave::StoreValue(QString key, bool value) { return StoreValue(key, ToText(value)); }

Task<QString> RemoteSave::LoadString(QString key, QString fallback)
{
    if (key.isNull()) {
        Log::Error("RemoteSave.LoadString failed: key is null");
        co_return fallback;
    }
    const std::optional<QString> value = co_await TryLoadString(key);
    // Only a server that couldn't be asked gives the fallback. A null text, for a value that
    // doesn't exist, passes through.
    co_return value.value_or(fallback);
}

Task<std::optional<QString>> RemoteSave::TryLoadString(QString key)
{
    if (!UserSession::Current()) throw InvalidOperationException(QStringLiteral("Nobody is signed in."));
    const int owner = Owner();
    const QString local = LocalLoad(owner, key);
    if (!local.isNull()) co_return local;
    if (!CurrentAppChannel()) co_return std::nullopt;

    const std::optional<QString> answer = co_await CurrentAppChannel()->User_LoadData(key);
    // A value may have been stored here during the wait. It is newer than the answer, so it wins
    // and isn't overwritten.
    const QString stored = LocalLoad(owner, key);
    if (!stored.isNull()) co_return stored;
    if (answer && !answer->isNull()) LocalStore(owner, key, *answer);
    co_return answer;
}

Task<std::optional<QString>> RemoteSave::LoadLatest(QString key)
{
    const int owner = Owner();
    // Copies the owner and the key, so both checks ask about the same player even if the login
    // changes in between.
    const auto isPending = [=] { return !LocalLoad(owner, Pending + key).isNull(); };
    if (!isPending()) {
        if (!CurrentAppChannel()) co_return std::nullopt;
        const std::optional<QString> answer = co_await CurrentAppChannel()->User_LoadData(key);
        // Asked again after the wait: a value stored meanwhile and not yet confirmed must not be
        // replaced by the older answer.
        if (!isPending()) {
            if (!answer) co_return std::nullopt;
            if (!answer->isNull()) LocalStore(owner, key, *answer);
        }
    }
    co_return LocalLoad(owner, key);
}

Task<int> RemoteSave::LoadInt(QString key, int fallback)
{
    // A missing value gives a null text, which is no number, so it ends in the fallback just like
    // unreadable text.
    const QString text = co_await LoadString(key);
    bool isNumber = false;
    const int value = text.toInt(&isNumber);
    co_return isNumber ? value : fallback;
}

Task<float> RemoteSave::LoadFloat(QString key, float fallback)
{
    const QString text = co_await LoadString(key);
    bool isNumber = false;
    const float value = text.toFloat(&isNumber);
    co_return isNumber ? value : fallback;
}

Task<bool> RemoteSave::LoadBool(QString key, bool fallback)
{
    const QString text = (co_await LoadString(key)).trimmed().toLower();
    if (text == "true") co_return true;
    co_return text == "false" ? false : fallback;
}

/// Ends with the login whose values it sends.
static Task<> SavePendings(std::stop_token ct, std::stop_token loginEnd)
{
    constexpr double Pause = 0.5;
    const int owner = Owner();
    for (const QString& key : RemoteSave::GetPendings(owner)) {
        // Checked before each value, because Send uses whatever connection is current: after a new
        // login it would send this owner's values to another player's account.
        if (ct.stop_requested() || loginEnd.stop_requested()) co_return;
        // Read without raising it, since sending again makes no new value. A StoreValue during the
        // wait raises it, and the mark then stays for that newer value.
        const int number = LatestOf(owner, key);
        const QString value = RemoteSave::LocalLoad(owner, key);
        try {
            if (!value.isNull() && co_await Send(key, value) && number == LatestOf(owner, key))
                RemoteSave::DeletePending(owner, key);
        } catch (const Exception&) {
            // It stays pending.
        }
        co_await FrameSeconds(Pause);
    }
}

void RemoteSave::TrySavePendings(std::stop_token ct)
{
    FireAndForget(SavePendings(std::move(ct), UserSession::LoginEnd()));
}

void RemoteSave::DeleteAllPending()
{
    // Without a player, Owner gives 0, and the marks stored under that owner would be deleted.
    if (UserSession::Current()) UserPref::DeleteAll(Owner(), Pending);
}

void RemoteSave::LocalStore(int owner, const QString& key, const QString& value)
{
    UserPref::SetString(owner, key, value);
}

QString RemoteSave::LocalLoad(int owner, const QString& key) { return UserPref::GetString(owner, key); }

std::vector<QString> RemoteSave::GetPendings(int owner)
{
    std::vector<QString> keys;
    // Each mark holds the plain key as its value, so the prefix needn't be cut off.
    for (const UserPref& mark : UserPref::Find(owner, Pending)) keys.push_back(mark.Value);
    return keys;
}

void RemoteSave::AddPending(int owner, const QString& key) { UserPref::SetString(owner, Pending + key, key); }

void RemoteSave::DeletePending(int owner, const QString& key) { UserPref::Delete(owner, Pending + key); }

}
