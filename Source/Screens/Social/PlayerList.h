#pragma once

#include "Lists/CollectionView.h"
#include "Social/FriendListItemBase.h"
#include "Widgets/ScrollView.h"

#include <deque>

namespace OlvexApp {

/// Other players, each in one row. There may be a thousand: what a screen holds is there at once, the others
/// come a few in each frame, and only rows in sight are drawn.
class PlayerList : public CollectionView<FriendListItemBase>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* rowTemplate MEMBER m_RowTemplate)
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    /// Of the players, also those whose row is still to come. Who is on the way out doesn't count.
    Q_PROPERTY(int count READ PlayerCount NOTIFY countChanged)

public:
    using Player = std::shared_ptr<FriendItem>;

    /// For whoever wants to hear what the player does with a row.
    Event<FriendListItemBase*> OnRowAdded;

    /// Adds the players who aren't there yet, and tells the others' rows what is new.
    void Show(const std::vector<Player>& players);
    /// One more, who comes in before the player's eyes.
    void Welcome(const Player& player);
    /// The row leaves with that movement.
    void Dismiss(int userId, const QString& movement);
    /// Everybody is gone at once.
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
    void AddWaiting(int most);

    QQmlComponent* m_RowTemplate = nullptr;
    ScrollView* m_ScrollView = nullptr;
    QHash<int, FriendListItemBase*> m_Rows;
    std::deque<Player> m_Waiting;
};

}
