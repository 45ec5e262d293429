/*
 * Reaches the popups of this module through two interfaces whose static `Current` points to the
 * one object here. The constructor registers the object for both and the destructor clears both,
 * so a caller finds either this living object or null. Most calls open a popup and end when its
 * task ends, while a new level is handed to the landing chain, which picks the moment.
 */
#pragma once

#include "Autoload.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Economy/IRewardPopups.h"
#include "Home/Landing/LandingChain.h"
#include "Messages/ISeasonalResetPopup.h"
#include "Progression/Claims/InstantRewardPopup.h"
#include "Progression/Claims/SeasonalResetPopup.h"
#include "Progression/Claims/SingleCardRewardPopup.h"
#include "Progression/Roads/ArenaLevelUpPopup.h"

namespace OlvexApp {

/// Shows claimed rewards, and what a new season brings, on their own screens.
class RewardPopups : public Autoload<RewardPopups>, public IRewardPopups, public ISeasonalResetPopup
{
public:
    RewardPopups()
    {
        IRewardPopups::Current = this;
        ISeasonalResetPopup::Current = this;
    }
    ~RewardPopups() override
    {
        IRewardPopups::Current = nullptr;
        ISeasonalResetPopup::Current = nullptr;
    }

    Task<> ShowInstantReward(int minutes, ResourceAmounts rewards) override
    {
        co_await InstantRewardPopup::Open(minutes, rewards);
    }
    Task<> ShowSingleCard(int cardId, bool isNew) override
    {
        co_await SingleCardRewardPopup::Open(cardId, isNew);
    }
    Task<> ShowCardSetOpening(std::shared_ptr<CardSetDtoExtended> pack,
                              Task<CardPacksClaimDTO> result) override
    {
        // This is no coroutine: `pack` is dereferenced at once and must not be null, and the claim
        // is moved on without being awaited here.
        return CardSetOpeningPopup::OpenAsync(*pack, std::move(result));
    }
    Task<> ShowLevelUp(int level) override
    {
        const auto landing = LandingChain::Current();
        // Without a login there is no chain, so an empty task is returned.
        return landing ? landing->ShowLevelUp(level) : Task<>();
    }
    Task<> Show(int trophies) override { co_await SeasonalResetPopup::Open(trophies); }
    Task<> ShowArenaLevelUp(int trophiesBefore, int trophies) override
    {
        co_await ArenaLevelUpPopup::Open({trophiesBefore, trophies});
    }
};

}
