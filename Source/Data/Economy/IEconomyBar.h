#pragma once

#include "Economy/UserEconomy.h"

namespace OlvexApp {

/// The bar that shows the player's wallet, and rewards on their way into it. The UI library sets `Current`.
/// Without it, rewards appear only when the wallet is fetched again.
class IEconomyBar
{
public:
    static inline IEconomyBar* Current = nullptr;

    virtual ~IEconomyBar() = default;
    /// Call it when a reward of yet unknown amount is on its way: answers to earlier requests for the wallet
    /// are outdated then.
    virtual void SignalPendingOptimisticUpdate() = 0;
    /// Compares the wallet with the server's. Called when the last `UserEconomy::WalletHold` is released.
    virtual void CompareWallet() = 0;
    /// Subtracts the payment from the wallet and shows that, before the server has confirmed it.
    virtual void UpdateForOptimisticPayment(const ResourceAmounts& payments, QVector3D position) = 0;
    /// Adds the rewards to the wallet, shows them flying from a place of the scene, and compares the wallet
    /// with the server's. With `isPaid` nothing is added: the wallet has been fetched since, and has them.
    virtual void UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D position,
                                           bool isPaid) = 0;
    /// Shows the points that the player has got in a contest, for a moment: above `position`, or above the
    /// middle of the screen if that is null.
    virtual void OnOlvexShowScore(EOlvexShowEventType type, int amount, QVector3D position) = 0;
};

}
