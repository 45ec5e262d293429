/*
 * Lets tests read what a claim shows the player and in which order. One recorder serves as economy
 * bar, reward popups and badges at once, so their calls end up in a single list of lines, while
 * shown rewards are summed up separately. Its popups end with a task that the test controls, which
 * allows a claim to be held while its popup is open. The fixture signs a player in with this
 * recorder already in place.
 */
#pragma once

#include "../Account/ProfileTest.h"
#include "Account/IBadges.h"
#include "Economy/EconomyEvents.h"
#include "Economy/IEconomyBar.h"
#include "Economy/IRewardPopups.h"
#include "EnumNames.h"

namespace OlvexApp {

/// Records what the player sees of claims, as lines of text, and adds up the rewards.
class ClaimRecorder : public IEconomyBar, public IRewardPopups, public IBadges
{
public:
    ClaimRecorder()
    {
        IEconomyBar::Current = this;
        IRewardPopups::Current = this;
        IBadges::Current = this;
    }
    ~ClaimRecorder() override
    {
        // The pointers are global, so they must not outlast the recorder.
        IEconomyBar::Current = nullptr;
        IRewardPopups::Current = nullptr;
        IBadges::Current = nullptr;
    }

    QStringList Seen;
    ResourceAmounts Gains;
    /// All popups that open from now on close when this task ends.
    Task<> Closing;

    void UpdateForOptimisticPayment(const ResourceAmounts& payments, QVector3D) override
    {
        // Payments only become a line of text. They aren't subtracted from `Gains`, which holds
        // nothing but rewards.
        Seen += QStringLiteral("payment");
        for (const auto& [resource, amount] : payments)
            Seen.back() += QStringLiteral(" %1 %2").arg(EnumName(resource)).arg(amount);
    }
    void SignalPendingOptimisticUpdate() override { Seen += "a gain is coming"; }
    void CompareWallet() override {}
    void UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D, bool isPaid) override
    {
        Seen += isPaid ? "paid gain" : "gain";
        for (const auto& [resource, amount] : rewards) {
            Seen.back() += QStringLiteral(" %1 %2").arg(EnumName(resource)).arg(amount);
            // Adds up over several calls until a test empties it, so gains of 40 and 2 gold count
            // as 42.
            Gains[resource] += amount;
        }
    }
    void OnOlvexShowScore(EOlvexShowEventType type, int amount, QVector3D) override
    {
        Seen += QStringLiteral("%1 +%2").arg(EnumName(type)).arg(amount);
    }
    Task<> ShowInstantReward(int minutes, ResourceAmounts) override
    {
        return Show(QStringLiteral("income of %1 minutes").arg(minutes));
    }
    Task<> ShowSingleCard(int cardId, bool isNew) override
    {
        return Show((isNew ? "new card %1" : "card %1"), cardId);
    }
    Task<> ShowCardSetOpening(std::shared_ptr<CardSetDtoExtended> pack, Task<CardPacksClaimDTO>) override
    {
        return Show("pack %1", pack->Id);
    }
    Task<> ShowLevelUp(int level) override { return Show("level %1", level); }
    void Add(const QString& scope, const std::vector<QString>& ids) override
    {
        for (const QString& id : ids) Seen += scope + " marks " + id;
    }

private:
    Task<> Show(const QString& popup)
    {
        Seen += popup;
        // A popup keeps the task it was opened with. Assigning another one to `Closing` later
        // affects only later popups.
        return Closing;
    }
    Task<> Show(const char* popup, int number) { return Show(QString(popup).arg(number)); }
};

/// A new player who has just signed in.
class EconomyTest : public ProfileTest
{
protected:
    EconomyTest()
    {
        Login();
        Rest();
    }

    static UserEconomy& Economy() { return *UserProfile::Current()->Economy; }

    // Takes a copy because it fills in the player, so callers name only what is given.
    void Give(Gift gift)
    {
        gift.UserId = UserProfile::Current()->Id();
        Server.Give(gift);
    }

    // Members are constructed before the constructor's body runs, so the recorder is there before
    // `Login`. The type is qualified because the member has the same name.
    OlvexApp::ClaimRecorder ClaimRecorder;
};

}
