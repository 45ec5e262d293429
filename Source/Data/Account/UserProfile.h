#pragma once

#include "Account/Avatar.h"
#include "Account/FriendItem.h"
#include "Account/News.h"
#include "Account/Refresher.h"
#include "Account/ScreenOpenedEvent.h"
#include "Account/UserSession.h"
#include "Battle/CurrentBattleRunner.h"
#include "Cards/Card.h"
#include "Cards/DigitalCard.h"
#include "Decks/DeckPreset.h"
#include "Economy/BattleRewardsSummary.h"
#include "Economy/UserEconomy.h"
#include "Realtime/AppHubEvents.h"
#include "Realtime/BattleMakerChannel.h"
#include "RestAPI/AuthRecords.h"
#include "Storage/UserPref.h"

#include <functional>

namespace OlvexApp {

class UserProfile;

// Events of the player's account

struct UserLoginEvent
{
    std::shared_ptr<UserProfile> User;
};

struct AvatarChangedEvent
{
    std::shared_ptr<OlvexApp::Avatar> Avatar;
};

struct UsernameChangedEvent
{
    QString Name;
};

struct FriendsReloadedEvent
{};

/// A phone number or an e-mail address now belongs to the account.
struct UserAuthValueUpdatedEvent
{
    QString Value;
};

/// The signed-in player with all that the server knows of them.
class UserProfile : public UserSession
{
public:
    /// Null until a login has succeeded, and after the logout. During a scenario of the tutorial, a copy of
    /// the player's profile.
    static std::shared_ptr<UserProfile> Current()
    {
        return std::dynamic_pointer_cast<UserProfile>(UserSession::Current());
    }

    /// Loads how players sign in on this server: by phone or by e-mail. A failure keeps the previous setting,
    /// which is null before the first load.
    static Task<> LoadAuthSetting();
    static const std::shared_ptr<RestAPI::Auth::AuthSetting>& AuthSetting() { return s_AuthSetting; }
    static bool IsSmsAuth();

    /// The version of the server's catalogue of printed cards, as of the last login.
    static int PatchNumber()
    {
        return Storage::UserPref::GetInt(Storage::WHOLE_DEVICE, Storage::PATCH_NUMBER, 1);
    }

    /// Called after each step of the load, with the step's name and the progress from 0 to 1.
    using ProgressReport = std::function<void(const QString& step, float progress)>;
    /// Signs in and fetches everything. The profile becomes the current one when all steps have succeeded;
    /// the first that fails ends the load with its error.
    static Task<std::shared_ptr<UserProfile>> LoginAndLoadUser(ProgressReport report = {});

    // What the player has

    using CardCatalogue = OrderedMap<QString, std::shared_ptr<const Card>>;
    /// The printed cards and the battle cards of the game, by code and by id.
    const CardCatalogue& Cards() const { return *m_Cards; }
    const DigitalCard::Catalogue& DigitalCards() const { return *m_DigitalCards; }

    /// How many copies of each printed card the player has redeemed. Leaves out cards that the catalogue
    /// lacks.
    const OrderedMap<std::shared_ptr<const Card>, int>& Album() const { return m_Album; }
    Task<> UpdateAlbum(std::stop_token ct = {}) { return Update(ESyncedEntry::Album, std::move(ct)); }

    /// The player's battle cards. The reference stays valid until the logout: updates replace the contents.
    const std::vector<std::shared_ptr<const DigitalCard>>& Library() const { return m_Library; }
    DateTime GetLibraryObtainedDate(int cardId, DateTime fallback) const;
    Task<> UpdateLibrary(std::stop_token ct = {}) { return Update(ESyncedEntry::Library, std::move(ct)); }

    const std::vector<std::shared_ptr<DeckPreset>>& DeckPresets() const { return m_DeckPresets; }
    const std::shared_ptr<DeckPreset>& ActiveDeckPreset() const { return m_DeckPresets[m_ActiveDeckPreset]; }
    /// False when the server doesn't confirm it; then nothing has changed.
    Task<bool> SetActiveDeckPreset(int index);

    std::shared_ptr<UserEconomy> Economy;
    std::shared_ptr<BattleRewardsSummary> BattleRewardSummary;
    std::vector<std::shared_ptr<OlvexApp::News>> News;

    // Who the player is

    /// The phone number or the e-mail address, depending on how players sign in on this server.
    const QString& UserAuthValue() const;
    bool IsRegistered() const { return !UserAuthValue().trimmed().isEmpty(); }

    std::vector<std::shared_ptr<Avatar>> Avatars;
    /// Null when the server names an avatar that isn't in the list.
    std::shared_ptr<Avatar> ActiveAvatar;
    /// Changes the avatar at once. If the server refuses it, and the player hasn't chosen another one since,
    /// the last confirmed avatar comes back. Shows an error if the request fails, but doesn't throw it.
    Task<> ChangeAvatar(std::shared_ptr<Avatar> avatar, std::stop_token ct = {});
    /// Shows an error when it fails, and throws it.
    Task<> ChangeName(QString name, std::stop_token ct = {});
    Task<> LinkFilimo(QString code);

    // Friends

    using FriendMap = OrderedMap<int, std::shared_ptr<FriendItem>>;
    const FriendMap& Friends() const { return m_Friends; }
    QString GetFriendName(int userId) const;
    /// The ids of the players who have asked to be friends and wait for an answer.
    const std::set<int>& FriendRequests() const { return m_FriendRequests; }
    /// The ids of the players to whom this one has sent a request since the login, until they become friends.
    const std::set<int>& AskedPlayers() const { return m_AskedPlayers; }
    Task<> LoadFriends(std::stop_token ct = {});
    Task<> AskFriend(int userId);
    Task<> AcceptFriend(std::shared_ptr<FriendItem> item);
    Task<> RejectFriend(int userId);
    Task<> RemoveFriend(int userId);

    // What a new login would fetch

    /// In the order of the load. Whenever the connection is back, the `Refresher` fetches them again.
    std::vector<SyncedEntry> SyncedEntries();
    /// The server may have newer data for this entry.
    bool IsStale(SyncedEntryKey entry) const { return m_Refresher.IsStale(entry); }
    /// After an interruption, the client checks whether the game was updated meanwhile, and logs the player
    /// out in that case. It may wait with that for a while, unless this is called.
    void CheckServerNow();
    /// Also true while the connection that the check waits for is being made again.
    bool IsCheckingServer() const;
    /// No request is running in the background or waiting for the connection.
    bool IsQuiet() const { return m_Refresher.IsQuiet(); }

    // Battles

    /// Null before the first battle.
    const std::shared_ptr<OlvexApp::BattleRunnerChannel>& BattleRunnerChannel() const
    {
        return m_BattleRunner.Get();
    }
    Task<std::shared_ptr<OlvexApp::BattleRunnerChannel>> GetOrCreateRunner(QString address);

    /// The player's stand-in while a scenario of the tutorial runs.
    class UserProfileDouble;

protected:
    /// Ends the profile's own work. Screens that are still open go on reading it.
    void Dispose() override;

private:
    // The steps of the load. They must not send a request after `loginEnd`: it would carry the next player's
    // token.
    Task<> Login(std::stop_token);
    Task<> LoadPhysicalCardsData(std::stop_token loginEnd);
    Task<bool> FetchPhysicalCards(std::stop_token loginEnd);
    Task<> LoadDigitalCardsData(std::stop_token loginEnd);
    Task<> LoadUserAlbum(std::stop_token loginEnd);
    Task<> UpdateMessenger(std::stop_token loginEnd);
    Task<> LoadEconomy(std::stop_token loginEnd);
    Task<> LoadNews(std::stop_token loginEnd) { return Update(ESyncedEntry::News, std::move(loginEnd)); }
    Task<> LoadAvatars(std::stop_token loginEnd)
    {
        return Update(ESyncedEntry::Avatars, std::move(loginEnd));
    }
    Task<> StreamConnection(std::stop_token loginEnd);
    Task<> PrepareDeckPresets(std::stop_token);
    Task<> SendFCMToken(std::stop_token);

    Task<> Update(ESyncedEntry entry, std::stop_token ct);
    SyncedEntry AvatarsEntry();
    SyncedEntry AlbumEntry();
    SyncedEntry LibraryEntry();
    SyncedEntry DeckEntry(const std::shared_ptr<DeckPreset>& deck);
    SyncedEntry ActiveDeckEntry();
    SyncedEntry FriendsEntry();
    SyncedEntry FriendRequestsEntry();
    SyncedEntry MessagesEntry();

    // What keeps the profile up to date
    void OnLoadCompleted();
    void OnUserAuthValueUpdated(const UserAuthValueUpdatedEvent& event);
    void OnFriendAccepted(const FriendAcceptedEvent& event);
    void OnFriendRemoved(const FriendRemovedEvent& event);
    void OnOfferCreated(const OfferCreatedEvent& event);
    void OnRewardPageCreated(const RewardPageCreatedEvent& event);
    void UpdateStates(int seconds);
    void OnStreamStateChanged(RealtimeChannel::EState previous, RealtimeChannel::EState current);
    void OnResync(const ResyncUserStateEvent&);
    void OnDataStale(const DataStaleEvent& event);
    void OnScreenOpened(const ScreenOpenedEvent&) { RefreshStale(); }
    void RefreshStale();
    void OnConnectionLost();
    Task<> SyncGameState(std::stop_token connectionEnd);
    Task<> CheckServer(std::stop_token connectionEnd);
    static Task<> CorrectClock(std::stop_token connectionEnd);
    Task<bool> IsInBattle();

    void SetAvatar(std::shared_ptr<Avatar> avatar);

    static inline std::shared_ptr<RestAPI::Auth::AuthSetting> s_AuthSetting;

    std::shared_ptr<const CardCatalogue> m_Cards;
    /// The version of `m_Cards`. `PatchNumber` may be an older one: on a full disk it can't be stored.
    int m_Patch = 0;
    std::shared_ptr<const DigitalCard::Catalogue> m_DigitalCards;
    OrderedMap<std::shared_ptr<const Card>, int> m_Album;
    /// The codes of the player's printed cards that `m_Cards` lacks, in a fixed order.
    QString m_UnknownCards;
    std::vector<std::shared_ptr<const DigitalCard>> m_Library;
    OrderedMap<int, DateTime> m_LibraryObtainedDate;
    FriendMap m_Friends;
    std::set<int> m_FriendRequests;
    std::set<int> m_AskedPlayers;
    /// The player's avatar as the server knows it.
    std::shared_ptr<Avatar> m_ConfirmedAvatar;
    std::vector<std::shared_ptr<DeckPreset>> m_DeckPresets;
    int m_ActiveDeckPreset = 0;
    bool m_IsActiveDeckKnown = false;
    CurrentBattleRunner m_BattleRunner;
    // In game time
    double m_ConnectionLostAt = 0;
    double m_CheckNeededAt = 0;
    double m_NextCheckAt = 0;
    Refresher m_Refresher{[this] { return SyncedEntries(); }, [this] { return Current().get() == this; }};
    /// During a scenario, the player's own profile and its copy end together.
    std::weak_ptr<UserProfile> m_Counterpart;
};

}
