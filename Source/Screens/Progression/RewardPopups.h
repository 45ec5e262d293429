#pragma once

#include "Autoload.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Economy/IRewardPopups.h"
#include "Progression/LevelUpPopup.h"

namespace OlvexApp {

/// Shows claimed rewards on their own screens.
class RewardPopups : public Autoload<RewardPopups>, public IRewardPopups
{
public:
    RewardPopups() { Current = this; }
    ~RewardPopups() override { Current = nullptr; }

    Task<> ShowCardSetOpening(std::shared_ptr<CardSetDtoExtended> pack,
                              Task<CardPacksClaimDTO> result) override
    {
        return CardSetOpeningPopup::OpenAsync(*pack, std::move(result));
    }
    Task<> ShowLevelUp(int level) override { return LevelUpPopup::Open(level); }
};

}
