#pragma once

#include "Economy/UserEconomy.h"

namespace OlvexApp {

/// Where players watch their gains arrive. The floor above sets `Current`; until then gains come with the
/// next fetch of the wallet.
class IEconomyBar
{
public:
    static inline IEconomyBar* Current = nullptr;

    virtual ~IEconomyBar() = default;
    /// A gain is on its way whose amount isn't known yet: what the server has said of the wallet is old now.
    virtual void SignalPendingOptimisticUpdate() = 0;
    /// Nobody holds the player's wallet any more: from now on it is the server's.
    virtual void CompareWallet() = 0;
    /// Takes the payment out of the wallet, and lets the numbers fall. Before the server has agreed.
    virtual void UpdateForOptimisticPayment(const ResourceAmounts& payments, QVector3D position) = 0;
    /// Adds the gains to the wallet, lets them fly from a place of the scene, and compares with the server.
    /// With a new level, the server's wallet counts alone.
    virtual void UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D position,
                                           bool levelUp) = 0;
    /// Lets points of a contest fly. Without a place, they come from the middle of the screen.
    virtual void OnOlvexShowScore(EOlvexShowEventType type, int amount, QVector3D position) = 0;
};

}
