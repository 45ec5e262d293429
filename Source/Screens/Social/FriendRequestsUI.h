#pragma once

#include "Motion/Tween.h"
#include "Realtime/AppHubEvents.h"
#include "Social/PlayerList.h"

namespace OlvexApp {

/// The friend requests that wait for an answer, in a panel that opens and closes.
class FriendRequestsUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PlayerList* requests MEMBER m_Requests)
    Q_PROPERTY(bool loading READ IsLoading NOTIFY changed)
    Q_PROPERTY(bool expanded READ IsExpanded NOTIFY changed)
    /// How far the panel is open, from 0 to 1.
    Q_PROPERTY(double openness READ Openness NOTIFY opennessChanged)

public:
    /// Loads the requests from the server.
    Task<> Reload();
    Q_INVOKABLE void ToggleExpand();

    bool IsLoading() const { return m_IsLoading; }
    bool IsExpanded() const { return m_IsExpanded; }
    double Openness() const { return m_Openness; }

signals:
    void changed();
    void opennessChanged();

protected:
    void OnCreated() override;

private:
    void FollowRow(FriendListItemBase* row);
    void OnFriendRequest(const FriendRequestedEvent& event);
    void OnFriendAccepted(const FriendAcceptedEvent& event);
    void DismissAnswered();
    void SetLoading(bool isLoading);
    void SetOpenness(double openness);

    PlayerList* m_Requests = nullptr;
    bool m_IsLoading = false;
    bool m_IsExpanded = false;
    double m_Openness = 0;
    Tween m_ExpandTween;
};

}
