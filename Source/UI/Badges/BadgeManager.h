#pragma once

#include "Account/IBadges.h"
#include "Account/UserProfile.h"
#include "Autoload.h"
#include "Event.h"
#include "Notifications/NotificationCenter.h"
#include "Storage/UserPref.h"

namespace OlvexApp {

struct BadgeChangedEvent
{
    enum class EChangeType
    {
        Add,
        Remove
    };

    EChangeType ChangeType;
    int User;
    QString Scope;
    std::vector<QString> Ids;
    /// How many marks the scope has now.
    int Count;
};

/// Remembers on this device what the player hasn't looked at yet: new printed cards ("album"), new battle
/// cards ("deck-builder"), a friend request.
class BadgeManager : public Autoload<BadgeManager>, public IBadges, public Mortal
{
public:
    BadgeManager() { Current = this; }
    ~BadgeManager() override { Current = nullptr; }
    void Init() override;

    void Add(const QString& scope, const std::vector<QString>& ids) override;
    static void Remove(const QString& scope, const QString& id);
    static bool Check(const QString& scope, const QString& id);
    static int Count(const QString& scope);
    static std::vector<Storage::UserPref> FindAll(const QString& scope);
    static std::vector<QString> GetAllInScope(const QString& scope);

    static bool HasFriendRequestPending();
    static void SetHasFriendRequestPending(bool isPending);
    static inline Event<> HasFriendRequestPendingChanged;

private:
    void OnRedeemSucceed(const RedeemSucceedEvent& event);
    void OnFriendRequested(const FriendRequestedEvent&);
};

}
