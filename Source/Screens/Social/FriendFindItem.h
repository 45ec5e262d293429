#pragma once

#include "Social/FriendListItemBase.h"

namespace OlvexApp {

/// Somebody whom the player has found: a friend to play against, or somebody who may become one.
class FriendFindItem : public FriendListItemBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* addButton MEMBER m_AddButton)
    Q_PROPERTY(bool isFriend READ IsFriend NOTIFY friendshipChanged)

public:
    /// The server knows that the player would like to be their friend.
    Event<> RequestSent;

    void Init(std::shared_ptr<FriendItem> item) override;
    bool IsFriend() const;

signals:
    void friendshipChanged();

protected:
    void OnCreated() override;

private:
    Task<> Add(BaseButton*);

    BaseButton* m_AddButton = nullptr;
};

}
