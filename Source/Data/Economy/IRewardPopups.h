#pragma once

#include "Economy/UserEconomy.h"

namespace OlvexApp {

/// Shows players what they have claimed. Each operation ends when its popup has closed or was cleared away; a
/// popup that doesn't exist counts as closed at once. The Screens library sets `Current`.
class IRewardPopups
{
public:
    static inline IRewardPopups* Current = nullptr;

    /// Returns `Current`, or an object without popups if that isn't set.
    static IRewardPopups& Get();

    virtual ~IRewardPopups() = default;
    virtual Task<> ShowInstantReward(int /*minutes*/, ResourceAmounts /*rewards*/) { co_return; }
    virtual Task<> ShowSingleCard(int /*cardId*/, bool /*isNew*/) { co_return; }
    /// Plays the pack's opening while the result is on its way.
    virtual Task<> ShowCardSetOpening(std::shared_ptr<CardSetDtoExtended> /*pack*/,
                                      Task<CardPacksClaimDTO> /*result*/)
    {
        co_return;
    }
    virtual Task<> ShowLevelUp(int /*level*/) { co_return; }
    /// A match has led the player into a new arena.
    virtual Task<> ShowArenaLevelUp(int /*trophiesBefore*/, int /*trophies*/) { co_return; }
};

inline IRewardPopups& IRewardPopups::Get()
{
    static IRewardPopups none;
    return Current ? *Current : none;
}

}
