#pragma once

#include "Lists/CollectionView.h"
#include "Social/FriendListItemBase.h"
#include "Widgets/ScrollView.h"

#include <deque>

namespace OlvexApp {

/// Other players, each in one row. There may be a thousand: the rows come a few in each frame, and only those
/// in sight are drawn.
class PlayerList : public CollectionView<FriendListItemBase>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* rowTemplate MEMBER m_RowTemplate)
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    /// The number of players, with those whose row is still to come, without those whose row is disappearing.
    Q_PROPERTY(int count READ PlayerCount NOTIFY countChanged)

public:
    using Player = std::shared_ptr<FriendItem>;

    /// Raised for each new row, so that the owner can subscribe to the row's events.
    Event<FriendListItemBase*> OnRowAdded;

    /// Adds the players who aren't there yet, and updates the rows of the others. If the server names a
    /// player twice, the first record counts.
    void Show(const std::vector<Player>& players);
    /// Adds a player, whose row appears with an animation.
    void Welcome(const Player& player);
    /// Removes a player. `movement` is the state that the row plays before it disappears.
    void Dismiss(int userId, const QString& movement);
    /// Removes all players at once, without an animation.
    void Empty();

    bool Has(int userId) const { return m_Rows.contains(userId) || IsWaiting(userId); }
    std::vector<int> PlayerIds() const;
    int PlayerCount() const { return int(m_Rows.size() + m_Waiting.size()); }

signals:
    void countChanged();

private:
    void OnUpdate() override;
    void OnLateUpdate() override;

    bool IsWaiting(int userId) const;
    FriendListItemBase* AddRow(const Player& player);

    QQmlComponent* m_RowTemplate = nullptr;
    ScrollView* m_ScrollView = nullptr;
    QHash<int, FriendListItemBase*> m_Rows;
    std::deque<Player> m_Waiting;
};

}
