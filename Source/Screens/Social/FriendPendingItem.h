#pragma once

#include "Social/FriendListItemBase.h"

namespace OlvexApp {

/// Somebody who would like to be the player's friend.
class FriendPendingItem : public FriendListItemBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* addButton MEMBER m_AddButton)
    Q_PROPERTY(OlvexApp::BaseButton* deleteButton MEMBER m_DeleteButton)

public:
    /// Whether the player has accepted.
    Event<bool> RequestResolved;

protected:
    void OnCreated() override;

private:
    Task<> Accept(BaseButton*);
    void Decline(BaseButton*);
    void SetAnswerable(bool isAnswerable);

    BaseButton* m_AddButton = nullptr;
    BaseButton* m_DeleteButton = nullptr;
};

}
