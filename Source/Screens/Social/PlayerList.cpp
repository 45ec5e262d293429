/*
 * Spreads the creation of rows over several frames. `Show` updates existing rows and queues the
 * other players; `OnUpdate` takes them from the front of the queue and turns them into rows.
 * `m_Rows` finds a row by its player's id, and `m_Waiting` holds those still without one, so
 * counting and dismissing look at both.
 */
#include "Social/PlayerList.h"

#include <set>

namespace OlvexApp {

// Ten waiting players take three frames: 4, 4 and 2.
static constexpr int RowsInAFrame = 4;

void PlayerList::Show(const std::vector<Player>& players)
{
    std::deque<Player> waiting;
    std::set<int> named;
    for (const Player& player : players) {
        if (!named.insert(player->UserId).second) continue;
        if (FriendListItemBase* const row = m_Rows.value(player->UserId)) {
            row->Init(player);
        } else {
            waiting.push_back(player);
        }
    }
    // Replaces the queue instead of extending it: waiting players whom this call doesn't name are
    // dropped, while existing rows stay.
    m_Waiting = std::move(waiting);
    emit countChanged();
}

void PlayerList::Welcome(const Player& player)
{
    AddRow(player)->AnimateEnter();
    emit countChanged();
}

void PlayerList::Dismiss(int userId, const QString& movement)
{
    std::erase_if(m_Waiting, [=](const Player& player) { return player->UserId == userId; });
    // Taken out of the lookup before the animation ends, so `Has` and the count ignore the leaving
    // row at once.
    if (FriendListItemBase* const row = m_Rows.take(userId))
        row->AnimateExit(movement, {this, [this, row] { Remove(row); }});
    emit countChanged();
}

void PlayerList::Empty()
{
    Clear();
    m_Rows.clear();
    m_Waiting.clear();
    emit countChanged();
}

bool PlayerList::IsWaiting(int userId) const
{
    return std::ranges::any_of(m_Waiting, [=](const Player& player) { return player->UserId == userId; });
}

std::vector<int> PlayerList::PlayerIds() const
{
    std::vector<int> ids(m_Rows.keyBegin(), m_Rows.keyEnd());
    for (const Player& player : m_Waiting) ids.push_back(player->UserId);
    return ids;
}

FriendListItemBase* PlayerList::AddRow(const Player& player)
{
    const FriendListItemBase* const last = Items().empty() ? nullptr : Items().back();
    FriendListItemBase* const row = Add(m_RowTemplate);
    // The column places it only when the frame is drawn.
    if (last) row->setY(last->y() + last->height());
    m_Rows[player->UserId] = row;
    // Registered and filled before the event, so that a handler can already read the row's player.
    row->Init(player);
    OnRowAdded.Raise(row);
    return row;
}

void PlayerList::OnUpdate()
{
    for (int i = 0; i < RowsInAFrame && !m_Waiting.empty(); ++i) {
        const Player next = m_Waiting.front();
        m_Waiting.pop_front();
        AddRow(next);
    }
}

void PlayerList::OnLateUpdate()
{
    const QRectF seen = ItemContent->mapRectFromItem(m_ScrollView, m_ScrollView->boundingRect());
    // A partly visible row counts: with 100 to 500 in view, one from 90 to 150 is in sight, but
    // one that ends at 100 isn't.
    for (FriendListItemBase* const row : Items())
        row->SetInSight(row->y() + row->height() > seen.top() && row->y() < seen.bottom());
}

}
