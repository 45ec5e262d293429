#pragma once

#include <QByteArray>
#include <QString>

namespace OlvexApp {

/// What the client remembers on this device: preferences (Storage/UserPref.h) in one database, and large
/// texts as files. It opens on first use and closes when the client quits.
class Storage
{
public:
    class UserPref;
    class LotteryArchived;

    /// Owns what belongs to no player.
    static constexpr int WHOLE_DEVICE = 0;

    static constexpr char LANGUAGE[] = "Language";
    static constexpr char MUSIC_MUTED[] = "audio.music.muted";
    static constexpr char SFX_MUTED[] = "audio.sfx.muted";
    static constexpr char SIGNIN_PENDING[] = "SignInPending";
    static constexpr char TOKEN_DELETED[] = "TokenDeleted";
    static constexpr char LOADING_FAILURE[] = "LoadingFailure";
    static constexpr char USER_AGREEMENT_ACCEPTED[] = "UserAgreementAccepted";
    static constexpr char PATCH_NUMBER[] = "PatchNumber";
    static constexpr char PATCH_NOTE_SEEN[] = "patch-note.seen";
    static constexpr char PATCH_NOTE_CONTENT[] = "patch-note.content";
    static constexpr char FILE_CACHED_PHYSICAL_CARDS[] = "cards.json";
    static constexpr char UNKNOWN_PHYSICAL_CARDS[] = "cards.unknown";
    static constexpr char BattleStartUserStateCache[] = "BattleStartUserState";

    /// Replaces the whole file.
    static void StoreFile(const QString& name, const QByteArray& content);
    /// Throws when there is no such file.
    static QByteArray LoadFile(const QString& name);
    static bool FileExists(const QString& name);

    /// A number that names a user's key. Two keys may share it.
    static int MakeId(int user, const QString& key);
    /// The version that the database's file states.
    static int UserVersion();
};

}
