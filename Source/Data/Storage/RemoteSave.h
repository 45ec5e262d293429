#pragma once

#include "Task.h"

#include <boost/describe/enum.hpp>

#include <QString>

#include <optional>
#include <stop_token>
#include <vector>

namespace OlvexApp {

/// Small values that follow the player to other devices. Each is written here first and then sent to the
/// server. What the server hasn't confirmed is pending, and goes out again with `TrySavePendings`.
class RemoteSave
{
public:
    static constexpr char TUTORIAL_V1_PROGRESS_KEY[] = "tutorial.progress";
    static constexpr char CARD_TRANSITION_SEEN[] = "cards-transition.seen";

    enum class ETutorialv1Progress
    {
        None = 0,
        Battle1 = 1,
        Battle2 = 2,
        DeckBuilder1 = 3,
        Battle3 = 4,
        DeckBuilder2 = 5,
        Battle4 = 6,
        Completed = 6
    };

    /// Never fails: without the server the value stays pending.
    static Task<> StoreValue(QString key, QString value);
    static Task<> StoreValue(QString key, const char* value) { return StoreValue(key, QString(value)); }
    static Task<> StoreValue(QString key, int value);
    static Task<> StoreValue(QString key, float value);
    static Task<> StoreValue(QString key, bool value);

    /// The local value, or else the server's. `fallback` stands for a server that can't be asked. Where no
    /// such value exists, the text is null.
    static Task<QString> LoadString(QString key, QString fallback = {});
    /// Like `LoadString`. None when the server couldn't be asked, and a null text when there is no such
    /// value.
    static Task<std::optional<QString>> TryLoadString(QString key);
    /// The server's value, which another device may have changed. The local one counts while it is pending.
    /// None when the server hasn't answered, and a null text when there is no such value.
    static Task<std::optional<QString>> LoadLatest(QString key);
    static Task<int> LoadInt(QString key, int fallback = 0);
    static Task<bool> LoadBool(QString key, bool fallback = false);
    static Task<float> LoadFloat(QString key, float fallback = 0);

    /// Sends what is pending, one value after the other, until the login ends.
    static void TrySavePendings(std::stop_token ct = {});
    static void DeleteAllPending();

    // `owner` is the player's external id.

    static void LocalStore(int owner, const QString& key, const QString& value);
    static QString LocalLoad(int owner, const QString& key);

    static std::vector<QString> GetPendings(int owner);
    static void AddPending(int owner, const QString& key);
    static void DeletePending(int owner, const QString& key);
};

}
