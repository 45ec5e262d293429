#include "Account/UserProfile.h"

#include "Analytics/Analytics.h"
#include "Device.h"
#include "EventHub.h"
#include "Frames.h"
#include "InBackground.h"
#include "JsonHelper.h"
#include "Lottery/LotteryManager.h"
#include "Messages/Messenger.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Auth.h"
#include "Networking/RestAPI/Cards.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Server.h"
#include "Notifications/NotificationCenter.h"
#include "Settings/GlobalData.h"

#include <QCoreApplication>

namespace OlvexApp {

using RestAPI::Present;
using UserPref = Storage::UserPref;

static std::weak_ptr<UserProfile> s_LatestLogin;

/// The program may end while a request is running, also during a login. The logout cancels it: its callers
/// must not resume after the static objects are destroyed. No event loop runs any more to delete what the
/// logout releases.
static void LogOutLatest()
{
    if (const auto latest = s_LatestLogin.lock()) latest->Logout(ELogoutFlags::None);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}

Task<std::shared_ptr<UserProfile>> UserProfile::LoginAndLoadUser(ProgressReport report)
{
    struct Step
    {
        const char* Name;
        Task<> (UserProfile::*Run)(std::stop_token loginEnd);
    };
    static constexpr Step Steps[] = {
        {"Login", &UserProfile::Login},
        {"LoadPhysicalCardsData", &UserProfile::LoadPhysicalCardsData},
        {"LoadDigitalCardsData", &UserProfile::LoadDigitalCardsData},
        {"LoadUserAlbum", &UserProfile::LoadUserAlbum},
        {"LoadUserLibrary", &UserProfile::UpdateLibrary},
        {"LoadFriends", &UserProfile::LoadFriends},
        {"UpdateMessenger", &UserProfile::UpdateMessenger},
        {"LoadEconomy", &UserProfile::LoadEconomy},
        {"LoadNews", &UserProfile::LoadNews},
        {"LoadAvatars", &UserProfile::LoadAvatars},
        {"StreamConnection", &UserProfile::StreamConnection},
        {"PrepareDeckPresets", &UserProfile::PrepareDeckPresets},
        {"SendFCMToken", &UserProfile::SendFCMToken},
    };
    constexpr int Count = std::size(Steps);

    const auto profile = std::make_shared<UserProfile>();
    s_LatestLogin = profile;
    [[maybe_unused]] static const bool isRegistered = (qAddPostRoutine(&LogOutLatest), true);
    // The first step may bring another token, which begins another login.
    std::stop_token loginEnd;
    try {
        for (int i = 0; i < Count; ++i) {
            const double start = Frames::RealTime();
            co_await (profile.get()->*Steps[i].Run)(loginEnd);
            if (i == 0) loginEnd = UserSession::LoginEnd();
            if (loginEnd.stop_requested()) throw OperationCancelledException();
            if (GlobalData::Get().Debug.LogHttpRequests)
                Log::Trace(QStringLiteral("[Loading] Step (%1/%2) %3 took %4 ms")
                               .arg(i + 1)
                               .arg(Count)
                               .arg(QLatin1String(Steps[i].Name))
                               .arg(qRound(1000 * (Frames::RealTime() - start))));
            if (report) report(QString::fromLatin1(Steps[i].Name), float(i) / (Count - 1));
        }
        if (loginEnd.stop_requested()) throw OperationCancelledException();
    } catch (...) {
        profile->Dispose();
        if (loginEnd.stop_requested()) throw OperationCancelledException();
        throw;
    }
    SetCurrent(profile);
    profile->OnLoadCompleted();
    EventHub<UserLoginEvent>::Publish({profile});
    UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::SIGNIN_PENDING, false);
    co_return profile;
}

Task<> UserProfile::Login(std::stop_token)
{
    // A late answer must not take the place of a token that came meanwhile.
    const auto answer = Present(co_await RestAPI::Auth::Login(LoginEnd()));
    if (answer->Status == RestAPI::Auth::LoginResp::ELoginStatus::Invalid) {
        SetAuthorization({});
        throw Exception(QStringLiteral("The server doesn't know the player's token."));
    }
    if (!answer->AccessToken.trimmed().isEmpty()) SetAuthorization("Bearer " + answer->AccessToken);
    Name = answer->Username;
    UserInfo = *Present(answer->UserInfo);
    Analytics::SetSegment(UserInfo.Experiment ? UserInfo.Experiment->Segment : 0);
    const double requestedAt = Frames::RealTime();
    SetServerTime(co_await RestAPI::Server::Ping(), requestedAt);
}

// The catalogues

/// Reads the server's answer. May run on any thread.
static std::shared_ptr<const UserProfile::CardCatalogue> ReadCards(const QByteArray& json)
{
    const auto answer = JsonHelper::DeserializeUTF8<RestAPI::Cards::InfoResp>(json);
    auto cards = std::make_shared<UserProfile::CardCatalogue>();
    for (const auto& card : answer.GetAllCards()) {
        if (cards->contains(card->Id))
            throw InvalidOperationException(QStringLiteral("The printed card %1 comes twice.").arg(card->Id));
        (*cards)[card->Id] = card;
    }
    return cards;
}

Task<> UserProfile::LoadPhysicalCardsData(std::stop_token loginEnd)
{
    const int seen = UserPref::GetInt(PrefsId(), Storage::PATCH_NOTE_SEEN, 1);
    const auto notes = co_await RestAPI::Server::PatchNote(seen, loginEnd);
    m_Patch = notes.PatchNo;
    UserPref::SetInt(Storage::WHOLE_DEVICE, Storage::PATCH_NUMBER, notes.PatchNo);

    const QString file = Storage::FILE_CACHED_PHYSICAL_CARDS;
    if (seen == notes.PatchNo && Storage::FileExists(file)) {
        try {
            m_Cards = co_await InBackground([file] { return ReadCards(Storage::LoadFile(file)); });
            co_return;
        } catch (const Exception& failure) {
            Log::Warning(QStringLiteral("[UserProfile] The stored catalogue is fetched again: ") +
                         failure.Message());
        }
    }
    if (!co_await FetchPhysicalCards(loginEnd)) co_return;
    // When the same catalogue is fetched again, the server sends no notes. The player may not have read the
    // stored ones yet.
    if (!notes.Changes.isEmpty()) UserPref::SetString(PrefsId(), Storage::PATCH_NOTE_CONTENT, notes.Changes);
    UserPref::SetInt(PrefsId(), Storage::PATCH_NOTE_SEEN, notes.PatchNo);
}

/// Returns false if the catalogue can't be stored: the game works on a full disk, too, and the next login
/// fetches it again.
Task<bool> UserProfile::FetchPhysicalCards(std::stop_token loginEnd)
{
    const QByteArray json = co_await RestAPI::Cards::Info(loginEnd);
    m_Cards = co_await InBackground([json] { return ReadCards(json); });
    try {
        // The server may still get its first printed cards. The empty file makes the next login ask again.
        const QByteArray kept = m_Cards->empty() ? QByteArray() : json;
        co_await InBackground([kept] { Storage::StoreFile(Storage::FILE_CACHED_PHYSICAL_CARDS, kept); });
    } catch (const Exception& failure) {
        Log::Exception(failure);
        co_return false;
    }
    co_return true;
}

/// If the catalogue lacks cards of the album, it may be old or damaged, and is fetched again. What is unknown
/// even then needs a newer version of the client: until there is one, the next logins don't fetch it again.
Task<> UserProfile::LoadUserAlbum(std::stop_token loginEnd)
{
    const QString version = Device::AppVersion() + ' ';
    co_await UpdateAlbum(loginEnd);
    if (m_UnknownCards.isEmpty() ||
        version + m_UnknownCards == UserPref::GetString(PrefsId(), Storage::UNKNOWN_PHYSICAL_CARDS))
        co_return;
    Log::Warning("[UserProfile] The catalogue lacks the player's printed cards " + m_UnknownCards);
    co_await FetchPhysicalCards(loginEnd);
    co_await UpdateAlbum(loginEnd);
    UserPref::SetString(PrefsId(), Storage::UNKNOWN_PHYSICAL_CARDS, version + m_UnknownCards);
}

Task<> UserProfile::LoadDigitalCardsData(std::stop_token loginEnd)
{
    const auto answer = Present(co_await RestAPI::DigitalCards::Info(loginEnd));
    auto cards = std::make_shared<DigitalCard::Catalogue>();
    for (const auto& card : answer->Cards) {
        if (cards->contains(card->Id))
            throw InvalidOperationException(QStringLiteral("The battle card %1 comes twice.").arg(card->Id));
        (*cards)[card->Id] = card;
    }
    m_DigitalCards = std::move(cards);
}

// The rest

Task<> UserProfile::UpdateMessenger(std::stop_token loginEnd)
{
    const auto self = std::static_pointer_cast<UserProfile>(shared_from_this());
    co_await Messenger::Reload(self, loginEnd);
    if (LotteryManager::Instance()) FireAndForget(LotteryManager::Instance()->UpdateModels(self));
}

Task<> UserProfile::LoadEconomy(std::stop_token loginEnd)
{
    Economy = co_await UserEconomy::Create(loginEnd);
    Analytics::SetArena(Economy->TrophyRoad->UserLevel);
    co_await Update(ESyncedEntry::BattleRewards, loginEnd);
}

Task<> UserProfile::StreamConnection(std::stop_token loginEnd)
{
    AppChannel = std::make_shared<OlvexApp::AppChannel>();
    co_await AppChannel->Connect();
    if (loginEnd.stop_requested()) throw OperationCancelledException();
    BattleMakerChannel = std::make_shared<OlvexApp::BattleMakerChannel>();
    co_await BattleMakerChannel->Connect();
}

Task<> UserProfile::PrepareDeckPresets(std::stop_token)
{
    constexpr int Presets = 5;
    for (int i = 0; i < Presets; ++i) {
        const auto cards = co_await AppChannel->Deck_GetCards(i);
        m_DeckPresets.push_back(std::make_shared<DeckPreset>(i, cards));
    }
    const auto active = co_await AppChannel->Deck_GetActive();
    m_IsActiveDeckKnown = active.has_value();
    m_ActiveDeckPreset = std::clamp(active.value_or(0), 0, Presets - 1);
}

Task<> UserProfile::SendFCMToken(std::stop_token)
{
    if (!NotificationCenter::Instance()) co_return;
    try {
        co_await NotificationCenter::Instance()->TrySendToken();
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
}

}
