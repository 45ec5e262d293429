#pragma once

#include "Social/FriendListItemBase.h"

namespace OlvexApp {

/// A friend. Behind a tap on the row waits the way to end the friendship.
class FriendListItem : public FriendListItemBase
{
    Q_OBJECT
    QML_ELEMENT
    /// Made when it is first asked for. It lies on the row, and has an animator with the states
    /// "ShowDeleteButton", the first one, and "HideDeleteButton".
    Q_PROPERTY(QQmlComponent* deletePanel MEMBER m_DeletePanelTemplate)

public:
    /// The player doesn't want this friend any more.
    Event<> Deleted;

    Q_INVOKABLE void Delete() { FireAndForget(AskAndDelete()); }
    Q_INVOKABLE void DismissClosePanel();

protected:
    void OnCreated() override;

private:
    void ShowDeletePanel(BaseButton*);
    Task<> AskAndDelete();

    QQmlComponent* m_DeletePanelTemplate = nullptr;
    QQuickItem* m_DeletePanel = nullptr;
};

}
