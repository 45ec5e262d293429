#pragma once

#include "Account/UserProfile.h"

namespace OlvexApp {

/// A copy of the signed-in player for a scenario of the tutorial, which may change all of it. It takes the
/// player's place until it is disposed. A logout meanwhile ends both.
class UserProfile::UserProfileDouble
{
public:
    UserProfileDouble(std::shared_ptr<UserProfile> source,
                      std::shared_ptr<OlvexApp::BattleMakerChannel> battleMaker,
                      std::shared_ptr<OlvexApp::BattleRunnerChannel> battleRunner);
    UserProfileDouble(const UserProfileDouble&) = delete;
    ~UserProfileDouble() { Dispose(); }

    void Dispose();

    const std::shared_ptr<UserProfile> Original;
    /// Null after `Dispose`.
    std::shared_ptr<UserProfile> Clone;

    /// Replaces the catalogue of battle cards until `Dispose`. `cards` must include all that the player owns.
    void SetDigitalCards(DigitalCard::Catalogue cards);

    // What the scenario changes in the copy.
    auto& Library() { return Clone->m_Library; }
    auto& LibraryObtainedDate() { return Clone->m_LibraryObtainedDate; }
    auto& DeckPresets() { return Clone->m_DeckPresets; }
    int& ActiveDeckPreset() { return Clone->m_ActiveDeckPreset; }
};

}
