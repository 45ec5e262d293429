#pragma once

#include "Social/FriendListItemBase.h"

namespace OlvexApp {

/// A player in the search results: a friend to play against, or somebody who may become one.
class FriendFindItem : public FriendListItemBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* addButton MEMBER m_AddButton)
    Q_PROPERTY(bool isFriend READ IsFriend NOTIFY friendshipChanged)

public:
    /// The server has received the player's friend request.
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
