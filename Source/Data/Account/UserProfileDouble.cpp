/*
 * Puts a copy of the player's profile in the place of the real one and later takes it out again.
 * The constructor fills the copy, links both profiles and makes the copy current; `Dispose` makes
 * the original current again, ends the copy and reports the data as stale. The card catalogues are
 * shared by pointer, while decks, friends, news, economy and rewards are cloned, so that a
 * scenario can change them without touching the original.
 */
#include "Account/UserProfileDouble.h"

#include "EventHub.h"
#include "JsonHelper.h"

namespace OlvexApp {

static QString ConnectionOf(const std::shared_ptr<UserProfile>& profile)
{
    const auto text = [](bool value) { return value ? QStringLiteral("True") : QStringLiteral("False"); };
    const auto channel = profile ? profile->AppChannel : nullptr;
    // Any state but `Disconnected` counts as connected. Without a profile or a channel, both
    // values read False.
    const bool isConnected = channel && channel->State() != RealtimeChannel::EState::Disconnected;
    return QStringLiteral(" AppChannel: %1 Hub: %2").arg(text(channel != nullptr), text(isConnected));
}

UserProfile::UserProfileDouble::UserProfileDouble(std::shared_ptr<UserProfile> source,
                                                  std::shared_ptr<OlvexApp::BattleMakerChannel> battleMaker,
                                                  std::shared_ptr<OlvexApp::BattleRunnerChannel> battleRunner)
    : Original(std::move(source)),
      Clone(std::make_shared<UserProfile>())
{
    Clone->Name = Original->Name;
    Clone->UserInfo = Original->UserInfo;
    Clone->m_Cards = Original->m_Cards;
    Clone->m_DigitalCards = Original->m_DigitalCards;
    Clone->m_Album = Original->m_Album;
    Clone->m_Library = Original->m_Library;
    Clone->m_LibraryObtainedDate = Original->m_LibraryObtainedDate;
    Clone->m_Friends = JsonHelper::Clone(Original->m_Friends);
    Clone->News = JsonHelper::Clone(Original->News);
    // This line and the next dereference the original's pointers, so its load must be complete.
    Clone->BattleRewardSummary = std::make_shared<BattleRewardsSummary>(*Original->BattleRewardSummary);
    Clone->Economy = UserEconomy::Clone(*Original->Economy);
    Clone->Avatars = Original->Avatars;
    Clone->ActiveAvatar = Original->ActiveAvatar;
    Clone->m_ConfirmedAvatar = Original->m_ConfirmedAvatar;
    // One connection serves both profiles, which is why `Dispose` takes it from the copy before
    // ending the copy.
    Clone->AppChannel = Original->AppChannel;
    Clone->BattleMakerChannel = std::move(battleMaker);
    Clone->m_BattleRunner.Set(std::move(battleRunner));
    for (const auto& preset : Original->m_DeckPresets)
        Clone->m_DeckPresets.push_back(std::make_shared<DeckPreset>(preset->DeckId, preset->Cards, true));
    Clone->m_ActiveDeckPreset = Original->m_ActiveDeckPreset;

    Clone->m_Counterpart = Original;
    Original->m_Counterpart = Clone;
    SetCurrent(Clone);
    Log::Trace("[UserProfile] ProfileDouble Created & Replaced the Actual Profile." + ConnectionOf(Clone));
}

void UserProfile::UserProfileDouble::SetDigitalCards(DigitalCard::Catalogue cards)
{
    Clone->m_DigitalCards = std::make_shared<const DigitalCard::Catalogue>(std::move(cards));
    DigitalCard::CurrentCatalogue = Clone->m_DigitalCards;
    // Rebuilt from the original's library: what the scenario has changed in the copy's library
    // before this call is lost.
    Clone->m_Library.clear();
    for (const auto& card : Original->m_Library) Clone->m_Library.push_back(DigitalCard::Get(card->Id));
}

void UserProfile::UserProfileDouble::Dispose()
{
    // The destructor calls this again after an explicit call, and then finds null and returns.
    const auto clone = std::exchange(Clone, nullptr);
    // After a logout the next player may have signed in already.
    if (!clone || clone->IsGone()) return;
    SetCurrent(Original);
    DigitalCard::CurrentCatalogue = Original->m_DigitalCards;
    Log::Trace("[UserProfile] ProfileDouble Disposed & the Actual Profile Restored: True." +
               ConnectionOf(Original));
    // Profiles joined by this link end together, so it is cut before the copy ends and the
    // original lives on.
    clone->m_Counterpart.reset();
    clone->AppChannel.reset();
    clone->Dispose();
    // The player may have changed something on the server during the scenario.
    EventHub<DataStaleEvent>::Publish({});
}

}
